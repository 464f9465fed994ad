/*
 * Presents a lost race and sends the player back into it or out of it. Initialize fills the labels
 * from DueRace and lets AsksForMorePower pick which of two button pairs is visible; both pairs
 * lead to the same two handlers. A click passes through AfterClip, which asks for an interstitial
 * and hands it the step that calls RaceDoors.Enter or RaceDoors.Leave. Initialize has to run
 * before the screen is used again, since it alone makes clicks count once more.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>A race is lost: what the car has beside what the race takes, and the choice to try again or to go back and upgrade.</summary>
public sealed class RaceFailScreen : UIScreen, IInitializable
{
    const string RetryPlacement = "intHillRaceRetry";
    const string BackPlacement = "intHillRaceFail";

    [Inject] DueRace _race = null!;
    [Inject] AdManager _ads = null!;
    [Inject("raceId")] GenericParameter<int> _raceId = null!;
    [Inject("raceDifficulty")] GenericParameter<string> _raceDifficulty = null!;

    /// <summary>
    /// Raised by the first accepted click and lowered in Initialize alone, so one showing leads to
    /// one choice.
    /// </summary>
    bool _isHandlingClick;

    public required Button TryAgainButton { get; init; }
    public required Button BackButton { get; init; }

    /// <summary>The same two answers the other way round. Who had the power is to try again, and who hadn't is to upgrade.</summary>
    public required Button TryAgainFirst { get; init; }

    /// <inheritdoc cref="TryAgainFirst"/>
    public required Button BackLast { get; init; }

    public required Text RaceFunnelIdTitle { get; init; }
    public required Text FunnelRatingLabel { get; init; }
    public required Text PlayerRatingLabel { get; init; }
    public required ScreenAnimator ScreenAnimator { get; init; }

    /// <summary>For a rating below what the race takes.</summary>
    public Color TooWeakColor { get; init; } = new(1, 0, 0);

    public Color StrongEnoughColor { get; init; } = new(0, 1, 0);

    public void Initialize()
    {
        _isHandlingClick = false;
        SoundManager.StopUISound?.Invoke(SoundType.Countdown);
        SoundManager.PlaySound(SoundType.RaceLost);
        ScreenAnimator.ShowAsync(WhileEnabled).Forget();
        // Without a row or a difficulty the labels and button pairs stay as they were, and neither
        // the race parameters nor the raceFail event are written. The buttons still answer,
        // because Listen wires them independently of this.
        if (_race.Row is not { } row || _race.Difficulty is not { } needed)
        {
            Log.Warning("[RaceFailScreen] No RaceFunnel row for current level/race.");
            return;
        }
        RaceFunnelIdTitle.SetTerm("Race/Lost", new Localized("Race/Race"), row.RaceFunnelId);
        // The format rounds to a whole number, so 99.6 reads as 100. The colour below follows
        // AsksForMorePower, not these rounded texts.
        FunnelRatingLabel.Value = needed.ToString("0", CultureInfo.InvariantCulture);
        PlayerRatingLabel.Value = _race.PlayerPower.ToString("0", CultureInfo.InvariantCulture);
        PlayerRatingLabel.Color = _race.AsksForMorePower ? TooWeakColor : StrongEnoughColor;
        BackButton.SceneObject.Active = TryAgainButton.SceneObject.Active = _race.AsksForMorePower;
        TryAgainFirst.SceneObject.Active = BackLast.SceneObject.Active = !_race.AsksForMorePower;
        (_raceId.Value, _raceDifficulty.Value) = (row.RaceFunnelId, _race.DifficultyWord()!);
        VelloranAPI.TrackEvent("raceFail");
    }

    public void RaceTryAgainButton() => AfterClip(RetryPlacement, OnTryAgainInterstitialSuccess);

    public void RaceBackButton() => AfterClip(BackPlacement, OnBackButtonInterstitialSuccess);

    public void OnTryAgainInterstitialSuccess() => RaceDoors.Enter(nameof(RaceFailScreen));

    public void OnBackButtonInterstitialSuccess() => ExitRace();

    public void ExitRace() => RaceDoors.Leave(nameof(RaceFailScreen));

    protected override void Listen(Wires wires)
    {
        wires.On(ref TryAgainButton.Clicked, RaceTryAgainButton);
        wires.On(ref BackButton.Clicked, RaceBackButton);
        wires.On(ref TryAgainFirst.Clicked, RaceTryAgainButton);
        wires.On(ref BackLast.Clicked, RaceBackButton);
    }

    protected override void Enabled() => EventManager.IsAnyRacePanelActive = true;

    protected override void Disabled() => EventManager.IsAnyRacePanelActive = false;

    /// <summary>Goes on however the clip ends, and once.</summary>
    void AfterClip(string placement, Action goOn)
    {
        // Covers both choices: after a press on try again, a press on back is dropped too.
        if (_isHandlingClick) return;
        _isHandlingClick = true;
        _ads.ShowInterstitial(goOn, goOn, goOn, placement: placement);
    }
}
