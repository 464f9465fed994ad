/*
 * Runs an offer of two chests against one named timer. Initialize draws the chests and starts the
 * timer, or finds both in the timer service, and Restore puts them on the screen. From there
 * OnTick moves the bars until OnExpired gives the free chest, or Watch gives the better one after
 * a clip. Both ways lead through End, which drops the timer with its metadata, so that the next
 * Initialize draws anew.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>
/// Offers a chest on the driving screen for some seconds, and a better one for a clip. Whoever does nothing gets the first. The game
/// keeps it switched off: its offers come as a popup.
/// </summary>
public sealed class ChestOfferDisplayController : Component
{
    const string IdlePlacement = "intIdleCarChest";
    const float LastSeconds = 3;

    [Inject] IChestFunnelProvider _chestFunnelProvider = null!;
    [Inject] ChestManager _chestManager = null!;
    [Inject] IOfferTimerService _offerTimerService = null!;
    [Inject] IOfferStateService _offerStateService = null!;
    [Inject] AdManager _ads = null!;
    [Inject("adName")] GenericParameter<string> _adName = null!;

    string? _lastShownRwAdName;
    /// <summary>
    /// The second that the countdown shows, or -1 while it is hidden.
    /// </summary>
    int _lastDisplayedCountdown = -1;

    /// <summary>Lets offers appear.</summary>
    public bool IsOn { get; init; }

    public required ChestOfferDisplay freeOfferDisplay { get; init; }
    public required ChestOfferDisplay rwdOfferDisplay { get; init; }

    /// <summary>Warns of a clip that comes with the end.</summary>
    public required CanvasGroup countdownParent { get; init; }

    public required Text countdownText { get; init; }
    public float offerDuration { get; init; } = 5;
    /// <summary>
    /// Controllers with the same key would share one timer and its metadata.
    /// </summary>
    public string timerKey { get; init; } = "CustomizationChestOffer";

    /// <summary>Begins an offer, or goes on with the one that runs.</summary>
    public void Initialize()
    {
        if (FeatureGateDisabled()) return;

        // Chests are drawn only without a timer, so an offer that runs keeps its two however often
        // this is called.
        if (!_offerTimerService.IsRunning(timerKey))
        {
            var free = _chestFunnelProvider.GetNextChestType();
            // The better chest is one step up, but no higher than MYTHICAL: if the free one is
            // MYTHICAL, both are.
            _offerTimerService.SetMetadata(timerKey, new OfferMetadata(free, (ChestType)Math.Min((int)free + 1, (int)ChestType.MYTHICAL), false));
        }
        // Has to come before AddListeners, which does nothing for a key without a timer.
        _offerTimerService.StartIfMissing(timerKey, offerDuration, fillCountsDown: true);
        // Enabled and ShowChestOffer both lead here. Without the removal a second call would add
        // the listeners twice, and the end would ask for two clips.
        _offerTimerService.RemoveListeners(timerKey, OnTick, OnExpired);
        _offerTimerService.AddListeners(timerKey, OnTick, OnExpired);
        Restore();
    }

    /// <summary>True while it is switched off; an offer that runs then ends, and counts as taken.</summary>
    public bool FeatureGateDisabled()
    {
        if (IsOn) return false;

        End();
        return true;
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ShowChestOffer, Initialize);

    protected override void Enabled()
    {
        _offerStateService.OnShouldPauseChanged += OnShouldPauseChanged;
        Initialize();
    }

    protected override void Disabled()
    {
        _offerStateService.OnShouldPauseChanged -= OnShouldPauseChanged;
        _offerTimerService.RemoveListeners(timerKey, OnTick, OnExpired);
        // Paused and not cancelled: the seconds left and the two chests stay in the service for
        // the next time.
        _offerTimerService.Pause(timerKey);
    }

    void Restore()
    {
        if (!_offerTimerService.TryGetMetadata<OfferMetadata>(timerKey, out var offer)) return;

        freeOfferDisplay.Show(offer.Free);
        rwdOfferDisplay.Show(offer.Rewarded);
        // Assigned and not added, so repeated calls leave a single handler.
        rwdOfferDisplay.chestClaimButton.Clicked = () => Watch(offer.Rewarded);
        _offerTimerService.SetMetadata(timerKey, offer with { UiShown = true });
        _adName.Value = $"rw{GameUtilities.GetChestName(offer.Rewarded)}CarChest";
        // Counts an offer once, though Restore may run several times for it. End clears the name,
        // so the next offer counts even with the same chest.
        if (_lastShownRwAdName != _adName.Value) VelloranAPI.TrackEvent("rwAdShown");
        _lastShownRwAdName = _adName.Value;
        // A paused timer sends no ticks, so the bars are set here by hand.
        OnTick(_offerTimerService.GetProgress(timerKey), _offerTimerService.GetRemaining(timerKey));
    }

    void OnTick(float progress, float remaining)
    {
        freeOfferDisplay.SetDuration(progress);
        rwdOfferDisplay.SetDuration(progress);
        // Rounded up: 2.3 seconds left show 3, and 0.4 show 1. Above 3, at 0 or without a clip
        // that is ready it is -1.
        var seconds = remaining is > 0 and <= LastSeconds && _ads.IsInterstitialReady() ? (int)MathF.Ceiling(remaining) : -1;
        // Ticks come with each frame; text and fade change only with the second.
        if (seconds == _lastDisplayedCountdown) return;
        _lastDisplayedCountdown = seconds;
        countdownText.SetTerm(seconds < 0 ? null : "Clip/RewardIn", seconds);
        countdownParent.DOFade(seconds < 0 ? 0 : 1, 0.15f).SetEase(Ease.InOutSine).SetUnscaled();
    }

    void OnExpired()
    {
        // The timer calls this before the service removes the metadata. The record is copied here,
        // so Give still has it when the clip ends later.
        if (!_offerTimerService.TryGetMetadata<OfferMetadata>(timerKey, out var offer)) return;
        // Give stands for all three outcomes: the free chest doesn't depend on how the clip goes.
        _ads.ShowInterstitial(Give, Give, Give, placement: IdlePlacement);

        void Give()
        {
            _chestManager.AddChest(offer.Free, ChestDropType.idle, manipulated: true, isRewarded: false);
            End();
        }
    }

    /// <summary>A clip that isn't watched to its end lets the offer go on.</summary>
    void Watch(ChestType type)
    {
        // Keeps the offer from running out, and the free chest from being given, behind the clip.
        _offerTimerService.Pause(timerKey);
        void GoOn() => _offerTimerService.Resume(timerKey);
        _ads.ShowReward(Give, GoOn, GoOn, placement: _adName.Value);

        void Give()
        {
            _chestManager.AddChest(type, ChestDropType.idle, manipulated: true, isRewarded: true);
            // Cancels the timer, so that the free chest can't follow the one just given.
            End();
            EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
            _chestManager.OpenChests(returnTo: ScreenType.Idle);
            SoundManager.PlaySound(SoundType.Success);
        }
    }

    void End()
    {
        _offerTimerService.Cancel(timerKey);
        freeOfferDisplay.Hide();
        rwdOfferDisplay.Hide();
        countdownParent.Alpha = 0;
        (_lastDisplayedCountdown, _lastShownRwAdName) = (-1, null);
        // ChestRewardIdleTimer listens to this, and begins a new wait if the offer was its own.
        EventManager.OnChestRewardGranted?.Invoke();
    }

    void OnShouldPauseChanged(bool shouldPause)
    {
        if (shouldPause) _offerTimerService.Pause(timerKey);
        else _offerTimerService.Resume(timerKey);
    }
}
