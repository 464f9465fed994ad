namespace Hairpin.Content;

/// <summary>The main garage: all its cars, what the one on show can do, and its parts.</summary>
public sealed class GarageScreenController_B : GarageCarScreen
{
    [Inject] IncomeFactors _factors = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;

    public required Text GarageNameText { get; init; }
    public required Text CarNameText { get; init; }

    /// <summary>On the button that drives off. It names the car, if another one is on show.</summary>
    public required Text DriveText { get; init; }
    public required Text KeyCountText { get; init; }

    /// <summary>The hill that the car on show climbs, with a tick once it has: a newer car needn't be better yet to go on from there.</summary>
    public required SceneObject HillSign { get; init; }

    /// <inheritdoc cref="HillSign"/>
    public required Text HillText { get; init; }

    /// <inheritdoc cref="HillSign"/>
    public required Image HillFlag { get; init; }

    /// <inheritdoc cref="HillSign"/>
    public required Image HillTick { get; init; }

    public required StatRow Stamina { get; init; }
    public required StatRow TopSpeed { get; init; }
    public required StatRow Income { get; init; }
    public required SceneObject LockPanel { get; init; }

    /// <summary>As many as there are cars.</summary>
    public required IReadOnlyList<CarTierPart> CarTierParts { get; init; }

    public required ScrollRect CarRow { get; init; }

    public required QVButton NextCarButton { get; init; }
    public required QVButton PreviousCarButton { get; init; }
    public QVButton? GarageUnlockButton { get; init; }
    public QVButton? CustomerGarageUnlockButton { get; init; }

    public override void Initialize()
    {
        SetUpTabs();
        GarageUIStateApplier.SetState(EventManager.GarageScreenOpenedForUnlock ? GarageUIStateKeys.NextLevel : GarageUIStateKeys.None);
        UpdateVisuals();
        InitializeCarTierParts();
        if (IsOrdinary) SelectFirstTab();
    }

    public void InitializeCarTierParts()
    {
        var cars = _levelDatabaseProvider.GetCarsOfAllGarages();
        foreach (var (index, part) in CarTierParts.Index())
        {
            part.SceneObject.Active = index < cars.Count;
            if (index < cars.Count) part.Initialize(cars[index]);
        }
        if (CarTierParts.FirstOrDefault(part => part.IsSelected) is { } shown) CarRow.CenterOn(shown.RectTransform);
    }

    public void OnNextCarButtonClicked() => EventManager.ChangeToNextCar?.Invoke();

    public void OnPreviousCarButtonClicked() => EventManager.ChangeToPreviousCar?.Invoke();

    public void OnGarageUnlockButtonClicked() => ReloadGarage().Forget();

    public void OnCustomerGarageUnlockButtonClicked() => UnlockCustomerGarage().Forget();

    protected override void Created()
    {
        base.Created();
        NextCarButton.Clicked += OnNextCarButtonClicked;
        PreviousCarButton.Clicked += OnPreviousCarButtonClicked;
        GarageUnlockButton?.Clicked += OnGarageUnlockButtonClicked;
        CustomerGarageUnlockButton?.Clicked += OnCustomerGarageUnlockButtonClicked;
    }

    protected override void Show(LevelData level, bool isLocked, int maxUpgrades)
    {
        var driven = _levelDatabaseProvider.LastPlayedLevelData ?? level;
        GarageNameText.Value = TitleOf(level, driven);
        CarNameText.Value = CarTierPart.NameOf(level, !isLocked);
        CarTierText.SetTerm("Customization/TierX", $"{level.CarTier}");
        KeyCountText.Value = isLocked ? "???" : $"{_levelSettingsProvider.GetCarKeyCount()}/{EndRewards.KeysOfACar}";
        HillSign.Active = !isLocked && !EventManager.WeekendEventLoaded;
        HillText.Value = $"{Localization.Translate("Generic/Hill")} {_climbed.HillOf(level.LevelID)}";
        HillTick.SceneObject.Active = HasClimbed(level, driven);
        HillFlag.IsEnabled = !HillTick.SceneObject.Active;
        ShowProgress(Income, _incomeUpgradeLevel.Value, maxUpgrades);
        ShowProgress(TopSpeed, _powerUpgradeLevel.Value, maxUpgrades);
        ShowProgress(Stamina, _staminaUpgradeLevel.Value, maxUpgrades);
        Stamina.Value.Value = Units.Seconds(_levelSettingsProvider.GetFinalStamina());
        TopSpeed.Value.Value = Units.Write(_levelSettingsProvider.GetFinalPower(), "Generic/HorsepowerAbr");
        Income.Value.Value = $"$ {CurrencyFormatter.FormatGain(_factors.OfTick)}";
        LockPanel.Active = isLocked;
        DriveButton.Interactable = true;
        if (driven != level) DriveText.SetTerm("Garage/DriveThat", CarTierPart.NameOf(driven, isUnlocked: true));
        else DriveText.Term = "Garage/Drive";
    }

    /// <summary>The mountain of the car on show, among whose cars the arrows go round.</summary>
    string TitleOf(LevelData shown, LevelData driven)
    {
        if (EventManager.WeekendEventLoaded)
            return Localization.Translate($"Event/{(EventManager.WeekendEventAmericaLoaded ? EventTypes.AmericanCountryside : EventTypes.TokyoStreets)}");

        var mountain = AreOfOneMountain(shown, driven) ? _currentMountain.Value : LevelDatabaseSO.MountainOf(shown.LevelID);
        return $"{Localization.Translate("Generic/Mountain")} {mountain + 1}";
    }

    /// <summary>After the last mountain the road goes on with cars that the player has had before: they have their hill ahead again.</summary>
    bool HasClimbed(LevelData shown, LevelData driven) => AreOfOneMountain(shown, driven)
        ? shown.LevelID < driven.LevelID
        : _levelDatabaseProvider.IsLevelUnlocked(Math.Min(shown.LevelID + 1, LevelDatabaseSO.CarsOnTheRoad));

    static bool AreOfOneMountain(LevelData one, LevelData other) =>
        LevelDatabaseSO.MountainOf(one.LevelID) == LevelDatabaseSO.MountainOf(other.LevelID);

    protected override async Task OnUnlockButtonClicked()
    {
        if (!_levelDatabaseProvider.CanUnlockCurrentLevel()) return;

        _levelDatabaseProvider.UnlockCurrentLevel();
        if (IsOrdinary) EventManager.CreateNewPlayerCarToUnlock?.Invoke();
        else EventManager.CurrentCarUnlocked?.Invoke();
        LeaveUnlockState();
        _carID.Value++;
        CountUnlock();
        EventManager.ChangeScreen?.Invoke(ScreenType.None);
        await DriveOff(CancellationToken.None);
    }

    /// <summary>Unlocks the next garage with its first car.</summary>
    async Task ReloadGarage()
    {
        GarageUIStateApplier.SetState(GarageUIStateKeys.None);
        await GarageExit.CloseBehindTransition(Lifetime);
        _levelDatabaseProvider.SetCurrentLevelData(
            _levelDatabaseProvider.GetNextGaragesFirstLevelData(), _levelDatabaseProvider.GetCurrentLevelData());
        _levelDatabaseProvider.UnlockCurrentLevel();
        _carID.Value++;
        CountUnlock();
        OpenAgain();
        await DriveOff(Lifetime);
    }

    async Task UnlockCustomerGarage()
    {
        await GarageExit.CloseBehindTransition(Lifetime);
        CountUnlock();
        EventManager.CustomerGarageOpenedForUnlock = true;
        OpenAgain();
    }

    static void OpenAgain()
    {
        EventManager.GiveLevelRewards = true;
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.Place.Garage = GarageVisit.Inside;
        EventManager.NewGarageUnlockedYet?.Invoke();
    }
}
