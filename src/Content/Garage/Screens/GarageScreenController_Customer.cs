namespace Hairpin.Content;

/// <summary>The garage in which the cars of customers stand. The first visit ends by itself: the player drives off in his new car.</summary>
public sealed class GarageScreenController_Customer : GarageCarScreen
{
    [Inject("Mph")] GenericParameter<bool> _isMph = null!;

    public required Text CarRatingText { get; init; }
    public required StatRow Acceleration { get; init; }
    public required StatRow TopSpeed { get; init; }
    public required StatRow Stamina { get; init; }

    public override void Initialize()
    {
        SetUpTabs();
        GarageUIStateApplier.SetState(EventManager.GarageScreenOpenedForUnlock ? GarageUIStateKeys.NextLevel : GarageUIStateKeys.None);
        UpdateVisuals();
        CheckNewCarUnlock();
        if (IsOrdinary) SelectFirstTab();
        CustomerGarageFirstJoinCheck().Forget();
    }

    protected override void Show(LevelData level, bool isLocked, int maxUpgrades)
    {
        CarTierText.SetTerm("Garage/CustomersTier", $"{level.CarTier}");
        CarRatingText.Value = isLocked ? "???" : $"{_levelSettingsProvider.GetCarRating()}";
        ShowProgress(Acceleration, _incomeUpgradeLevel.Value, maxUpgrades);
        ShowProgress(TopSpeed, _powerUpgradeLevel.Value, maxUpgrades);
        ShowProgress(Stamina, _staminaUpgradeLevel.Value, maxUpgrades);
        var (income, speed) = (_levelSettingsProvider.GetIncome(), _levelSettingsProvider.GetTopSpeed());
        var unit = Localization.Translate(Units.SpeedTerm(_isMph.Value));
        Acceleration.Value.Value = $"{(_isMph.Value ? GameUtilities.ConvertToMPH(income) : income)} {unit}";
        TopSpeed.Value.Value = $"{(_isMph.Value ? GameUtilities.ConvertToMPHRounded(speed) : speed)} {unit}";
        Stamina.Value.Value = Units.Seconds(_levelSettingsProvider.GetStamina());
        DriveButton.Interactable = !isLocked;
    }

    protected override async Task OnUnlockButtonClicked()
    {
        if (IsOrdinary) return;

        EventManager.CurrentCarUnlocked?.Invoke();
        LeaveUnlockState();
        EventManager.ChangeScreen?.Invoke(ScreenType.None);
        CountUnlock();
        await DriveOff(Lifetime);
    }

    void CheckNewCarUnlock()
    {
        if (!EventManager.GarageScreenOpenedForUnlock || !_levelDatabaseProvider.CanUnlockNextLevel()) return;
        EventManager.CustomerGarageChangeCarToUnlock?.Invoke();
        GarageUIStateApplier.SetState(GarageUIStateKeys.NextLevel);
    }

    async Task CustomerGarageFirstJoinCheck()
    {
        if (!EventManager.CustomerGarageOpenedForUnlock) return;
        EventManager.CustomerGarageOpenedForUnlock = false;
        await DriveOff(Lifetime);
    }
}
