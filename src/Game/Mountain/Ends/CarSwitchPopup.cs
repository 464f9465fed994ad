namespace Hairpin.Game;

/// <summary>The end of a hill: the next car and the rewards.</summary>
public sealed class CarSwitchPopup : EndPopup
{
    [Inject] EndRewards _rewards = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] LevelSettingsSO _levelSettings = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] RollScreenAb _rollScreen = null!;
    [Inject] WeekendChallengeObserver _weekend = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("carUnlockCount")] GenericParameter<int> _carUnlockCount = null!;

    public required Image CarImage { get; init; }
    public required Text CarName { get; init; }

    /// <summary>Stands over a car that is still to be revealed.</summary>
    public required SceneObject Mystery { get; init; }

    /// <summary>
    /// A new car has less power than the old one had in the end. That is no loss: it says how both begin. On a weekend's mountain it says how
    /// many challenges stay behind with the old one.
    /// </summary>
    public required Text PowerText { get; init; }

    /// <summary>Says how much more everything earns with the keys. Hidden if there are too few for that.</summary>
    public required SceneObject Income { get; init; }

    public required Text IncomeText { get; init; }

    /// <summary>Points at the button, the first time only.</summary>
    public required SceneObject NavigationObject { get; init; }

    bool ComesWithRoll => _rollScreen.RollScreenA && !EventManager.WeekendEventLoaded && RollScreenCameraController.Instance is not null;

    public override void Initialize()
    {
        // After a restart the car may be at the end before there is a bar to name the hill.
        var hill = TelemetryMapUI_B.CapturedHillCompleteNumber;
        Title.SetTerm("HillComplete/HillComplete", hill > 0 ? hill : _rewards.Hill);
        NavigationObject.Active = _carUnlockCount.Value == 1 && !EventManager.WeekendEventLoaded;
        IReadOnlyList<Reward> keys = _rewards.MissedKeys > 0 ? [new(RewardType.Key, _rewards.MissedKeys)] : [];
        Show([.. keys, .. _rewards.OfHill, .. _rewards.OfNextCar]);
        ShowIncome(BoostManager.TotalMultiplier, _rewards.IncomeFactorWithMissedKeys);
        if (_levelDatabase.GetNextLevelData() is not { } next) return;
        Mystery.Active = ComesWithRoll;
        var lost = _weekend.LostWithCar;
        PowerText.IsEnabled = !EventManager.WeekendEventLoaded || lost > 0;
        if (lost > 0) PowerText.SetTerm("HillComplete/ChallengesLost", lost);
        else if (PowerText.IsEnabled) PowerText.SetTerm("HillComplete/Power", FirstPowerOf(next.LevelID), FirstPowerOf(_currentLevelID.Value));
        CarImage.Sprite = ComesWithRoll ? CarPortraits.Covered : next.FreshPicture;
        CarName.Value = ComesWithRoll ? "???" : next.CarName.ToUpperInvariant();
    }

    void ShowIncome(double now, double then)
    {
        Income.Active = then > now;
        IncomeText.SetTerm("HillComplete/AllIncome", GameUtilities.FormatMultiplier(now), GameUtilities.FormatMultiplier(then));
    }

    string FirstPowerOf(int level) =>
        _levelSettings.GetCurrentLevelSettings(level, EventTypes.None) is { } car ? $"{_stats.GetFirstPower(car):0}" : "0";

    protected override void Claim()
    {
        if (ComesWithRoll && _levelDatabase.GetNextLevelData() is { } next) RevealOnRollScreen(_levelDatabase, next);
        else EventManager.OnCarSwitchNeeded?.Invoke();
    }
}
