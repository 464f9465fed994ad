namespace Hairpin.Game;

/// <summary>
/// Answers <see cref="EventManager.LoadParameterAssets"/>: the common values first, then which car is current, then that car's own
/// values and all that depends on them.
/// </summary>
[Order(-650)]
public sealed class ParameterAssetLoader : Component
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] IFeatureDataProvider _features = null!;
    [Inject] ICarUpgradeQuestHolderProvider _carUpgradeQuests = null!;
    [Inject] IVaultData _vaultData = null!;
    [Inject] ILevelRewardsProvider _levelRewards = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] LevelSettingsSO _levelSettings = null!;
    [Inject] SavedPower _savedPower = null!;
    [Inject] ICurrentEventProvider _event = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCarId = null!;
    [Inject("LastSelectedActiveCarID")] GenericParameter<int> _lastSelectedActiveCarID = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;
    [Inject("ParameterAssetsLoaded")] GenericParameter<bool> _parameterAssetsLoaded = null!;

    bool _hasChosenFirstCar;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.LoadParameterAssets, LoadAllParameterAssets);
        wires.On(ref KeyTuningState.OnActiveStateChanged, ChooseLevelSettings);
    }

    void LoadAllParameterAssets()
    {
        SaveSystem.LoadCommonParameterAssets();
        if (!EventManager.WeekendEventLoaded) ChooseFirstCar();
        else if (!EventManager.IsGarageOpened) ChooseEventCar();

        var level = EventManager.CurrentLevelData = _levels.GetCurrentLevelData();
        SaveSystem.LoadLevelParameterAssets(_levels.GetCurrentLevelID(), _levels.GetUniqueSaveKey(level) ?? "");
        _carUpgradeQuests.LoadCurrentLevelQuestData();
        _vaultData.LoadData();
        _levelRewards.LoadCompletedLevelRewards();
        _features.Load();
        ChooseLevelSettings();
        _savedPower.Follow();

        if (!EventManager.WeekendEventLoaded) _carID.Value = _lastSelectedActiveCarID.Value;
        _parameterAssetsLoaded.Value = true;
    }

    /// <summary>Stats and prices belong to the car, and key-tuning variant B has its own.</summary>
    void ChooseLevelSettings() =>
        _stats.LevelSettings = _levelSettings.GetCurrentLevelSettings(_currentLevelID.Value, _event.GetCurrentEventType());

    /// <summary>A session starts with the newest car; once all are reached, with the one that was chosen last.</summary>
    void ChooseFirstCar()
    {
        if (_hasChosenFirstCar) return;

        _hasChosenFirstCar = true;
        var hasAllCars = _reachedMaxLevelID.Value == _levels.GetUniqueLevelCount();
        _currentLevelID.Value = hasAllCars ? _lastSelectedActiveCarID.Value : _reachedMaxLevelID.Value;
        SaveSystem.SaveCommonParameterAssets();
    }

    /// <summary>The saved level id may be the main road's, which means nothing in the event's own list of cars.</summary>
    void ChooseEventCar()
    {
        var cars = _levels.GetCurrentEventDataList();
        if (cars.Count == 0) return;

        var chosen = _currentEventCarId.Value;
        if (cars.Any(car => car.LevelID == chosen))
        {
            if (_currentLevelID.Value != chosen)
                Log.Info($"[ParameterAssetLoader] Weekend reentry realign applied. CurrentEventCarId: {chosen}");
            _currentLevelID.Value = chosen;
        }
        else if (!cars.Any(car => car.LevelID == _currentLevelID.Value))
        {
            Log.Warning($"[ParameterAssetLoader] CurrentLevelID was outside weekend list. Realigned to CurrentEventCarId: {chosen}");
            _currentLevelID.Value = chosen;
        }
        _carID.Value = _currentLevelID.Value;
    }
}
