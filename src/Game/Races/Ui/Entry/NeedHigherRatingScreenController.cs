using System.Globalization;

namespace Hairpin.Game;

/// <summary>
/// Warns of a race that is too hard: what the car has beside what the race takes, and how much of the power that it takes to buy is
/// bought. One may race all the same.
/// </summary>
public sealed class NeedHigherRatingScreenController : Component, IInitializable
{
    [Inject] DueRace _race = null!;
    [Inject] ILevelSettingsProvider _levelSettings = null!;
    [Inject("RaceMode")] GenericParameter<RaceMode> _raceMode = null!;

    public required Text PlayerRatingLabel { get; init; }
    public required Text NeededRatingLabel { get; init; }

    /// <summary>Bought so far.</summary>
    public required Text PlayerPowerText { get; init; }

    /// <summary>To be bought in all.</summary>
    public required Text OpponentPowerText { get; init; }

    /// <summary>The share of it.</summary>
    public required Image Bought { get; init; }

    public required Button UpgradeButton { get; init; }
    public required Button RaceAnywayButton { get; init; }
    public required Button CloseButton { get; init; }
    public required Button BackgroundCloseButton { get; init; }

    public void Initialize()
    {
        PlayerRatingLabel.Value = InWhole(_race.PlayerPower);
        NeededRatingLabel.Value = InWhole(_race.Difficulty ?? 0);
        PlayerPowerText.Value = InWhole(GetUpgradeOnlyPlayerPower());
        if (!TryGetUpgradeOnlyRaceDifficulty(out var difficulty)) return;
        OpponentPowerText.Value = InWhole(difficulty);
        Bought.FillAmount = GetUpgradeOnlyPlayerPower() / difficulty;
    }

    /// <summary>Without what the car had from the start.</summary>
    public float GetUpgradeOnlyPlayerPower() => _race.PlayerPower - _levelSettings.LevelSettings?.TopSpeedBase ?? 0;

    /// <inheritdoc cref="GetUpgradeOnlyPlayerPower"/>
    public bool TryGetUpgradeOnlyRaceDifficulty(out float difficulty)
    {
        difficulty = _race.Row?.RaceDifficulty ?? 0;
        return _race.Row is not null;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref UpgradeButton.Clicked, BackToRoad);
        wires.On(ref RaceAnywayButton.Clicked, OnRaceAnywayButtonClicked);
        wires.On(ref CloseButton.Clicked, BackToRoad);
        wires.On(ref BackgroundCloseButton.Clicked, BackToRoad);
    }

    static string InWhole(float power) => power.ToString("0", CultureInfo.InvariantCulture);

    static void BackToRoad() => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);

    void OnRaceAnywayButtonClicked()
    {
        _raceMode.Value = RaceMode.TimeAgainst;
        RaceDoors.Enter(nameof(NeedHigherRatingScreenController));
    }
}
