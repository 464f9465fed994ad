namespace Hairpin.Content;

/// <summary>What the screens that show a car with its stats have in common: the car's state, and the way out after an unlock.</summary>
public abstract class GarageCarScreen : GarageScreenController
{
    const double UnlockSeconds = 1.5;

    [Inject] protected ILevelDatabaseProvider _levelDatabaseProvider = null!;
    [Inject] protected ILevelSettingsProvider _levelSettingsProvider = null!;
    [Inject] ILevelUpgradeSettingsProvider _levelUpgradeSettingsProvider = null!;
    [Inject] CarSpriteHolderSO _carSpriteHolder = null!;
    [Inject("StaminaUpgradeLevel")] protected GenericParameter<int> _staminaUpgradeLevel = null!;
    [Inject("PowerUpgradeLevel")] protected GenericParameter<int> _powerUpgradeLevel = null!;
    [Inject("IncomeUpgradeLevel")] protected GenericParameter<int> _incomeUpgradeLevel = null!;
    [Inject] protected ClimbedMountain _climbed = null!;
    [Inject("CurrentMountain")] protected GenericParameter<int> _currentMountain = null!;
    [Inject("carUnlockCount")] GenericParameter<int> _carUnlockCount = null!;

    public required Text TuningProgressText { get; init; }
    public required Text CarTierText { get; init; }

    /// <summary>They take the colour of the car's tier.</summary>
    public required IReadOnlyList<Graphic> TierImages { get; init; }

    public required SceneObject LockedCarInfo { get; init; }
    public required SceneObject UnlockedCarInfo { get; init; }
    public required Text LockedCarInfoText { get; init; }
    public required QVButton DriveButton { get; init; }

    /// <summary>Offered in the state <see cref="GarageUIStateKeys.NextLevel"/> alone.</summary>
    public required QVButton UnlockButton { get; init; }

    public required GarageUIStateApplier GarageUIStateApplier { get; init; }
    public required GarageDriveButton_B DriveButtonAction { get; init; }

    protected bool IsOrdinary => GarageUIStateApplier.CurrentState == GarageUIStateKeys.None;

    /// <summary>Shows the current car anew.</summary>
    public void UpdateVisuals()
    {
        if (_levelDatabaseProvider.GetCurrentLevelData() is not { } level) return;
        var isLocked = _levelDatabaseProvider.IsCurrentLevelLocked();
        var (all, completed) = _carModification.GetTuningCounts(level);
        TuningProgressText.Value = isLocked ? "???" : $"{completed}/{all}";
        var color = _carSpriteHolder.GetCarTierColor(level.CarTier);
        foreach (var image in TierImages) image.Color = color;
        LockedCarInfo.Active = isLocked;
        ShowWhatUnlocks(_levelDatabaseProvider.GetPreviousLevelID());
        UnlockedCarInfo.Active = !isLocked;
        Show(level, isLocked, _levelUpgradeSettingsProvider.GetLevelUpgradeSettings(_levelDatabaseProvider.GetRealLevelID())?.MaxUpgradeAmount ?? 0);
    }

    protected override void Created() => UnlockButton.Clicked += () => OnUnlockButtonClicked().Forget();

    protected abstract void Show(LevelData level, bool isLocked, int maxUpgrades);

    protected abstract Task OnUnlockButtonClicked();

    /// <summary>Hills are counted as on the road: anew on each mountain.</summary>
    void ShowWhatUnlocks(int previousCar)
    {
        var (hill, mountain) = (_climbed.HillOf(previousCar), LevelDatabaseSO.MountainOf(previousCar));
        if (EventManager.WeekendEventLoaded || mountain == _currentMountain.Value) LockedCarInfoText.SetTerm("Tuning/CompleteHill", hill);
        else LockedCarInfoText.SetTerm("Tuning/CompleteHillOf", hill, mountain + 1);
    }

    protected static void ShowProgress(StatRow row, int level, int max)
    {
        // Not how many are left: an upgrade can go on beyond those that fill the bar.
        row.Progress.SetTerm("Kit/Level", level);
        row.Bar.FillAmount = max == 0 ? 0 : (float)level / max;
    }

    /// <summary>After an unlock the garage is in its ordinary state, and the camera moves at the next tab.</summary>
    protected void LeaveUnlockState()
    {
        GarageUIStateApplier.SetState(GarageUIStateKeys.None);
        EventManager.GarageOpenedForUnlock = EventManager.GarageScreenOpenedForUnlock = false;
        EventManager.ForceGarageCameraTabAnimation = EventManager.GiveLevelRewards = true;
        Initialize();
    }

    protected void CountUnlock()
    {
        _carUnlockCount.Value++;
        VelloranAPI.TrackEvent(nameof(AnalyticEventTypeEnum.carUnl));
        SendAdjustEvent();
        SaveSystem.SaveCommonParameterAssets();
    }

    protected void SendAdjustEvent() => AdjustTokens.TrackCarUnlocked(_carUnlockCount.Value);

    protected async Task DriveOff(CancellationToken token)
    {
        await Wait.Seconds(UnlockSeconds, token);
        await DriveButtonAction.OnButtonClickedAsync();
    }
}

/// <summary>The pieces of one stat: its value, its level, and a bar that is full once it brings no more keys.</summary>
public sealed record StatRow(Text Value, Text Progress, BarFill Bar);
