namespace Hairpin.Game;

/// <summary>
/// The list of cars and the player's place in it. Every change of car goes through here; only the loading of a mode sets the current
/// level by itself, to the car that the mode begins with.
/// </summary>
public sealed partial class LevelDatabaseSO : ILevelDatabaseProvider, IExcelDataSO
{
    public const int CarsOnTheRoad = 24;
    public const int CarsPerMountain = 4;
    public const int CarsPerGarage = 8;
    public const int CarsPerEvent = 3;

    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCar = null!;
    [Inject("ReachedMaxEventLevelID")] GenericParameter<int> _reachedEventLevel = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedLevel = null!;
    [Inject("LastSelectedActiveCarID")] GenericParameter<int> _lastActiveCar = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;
    [Inject] ICarModificationProvider _carModifications = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ICurrentEventProvider _currentEvent = null!;
    [Inject] LevelSettingsSO _levelSettings = null!;
    [Inject] ILevelSettingsProvider _carStats = null!;

    CrestwayData _sheets = null!;
    Dictionary<EventTypes, List<LevelData>> _eventCars = [];

    public string SheetName => "LevelDatabase";

    public bool SettedCurrentLevelData { get; set; }
    public LevelData? LastPlayedLevelData { get; set; }

    static bool InEvent => EventManager.WeekendEventLoaded;
    int Reached => (InEvent ? _reachedEventLevel : _reachedLevel).Value;

    IReadOnlyList<LevelData>? OtherOrder =>
        _gameSettings.CarOrderA ? _sheets.LevelData_A
        : _gameSettings.CarOrderB ? _sheets.LevelData_B
        : _gameSettings.CarOrderC ? _sheets.LevelData_C
        : null;

    public void LoadFromRawData(CrestwayData rawData)
    {
        _sheets = rawData;
        _eventCars = rawData.WeekendEventLevelData.GroupBy(row => row.EventTypes).ToDictionary(rows => rows.Key, rows => rows.ToList());
    }

    public IReadOnlyList<LevelData> GetCurrentLevelDataList() => InEvent ? GetCurrentEventDataList() : GetMainFunnelLevelDataList();

    /// <summary>A remote value may ask for a car order that this game has no sheet of; the usual one is better than no car.</summary>
    public IReadOnlyList<LevelData> GetMainFunnelLevelDataList() => OtherOrder is { Count: > 0 } order ? order : _sheets.LevelData;

    public IReadOnlyList<LevelData> GetCurrentEventDataList()
    {
        var eventType = _currentEvent.GetCurrentEventType();
        if (eventType != EventTypes.None) return GetLevelDataListByEventType(eventType);

        Log.Warning("[LevelDatabaseSO] Current event instance is null while weekend event is loaded.");
        return [];
    }

    public IReadOnlyList<LevelData> GetLevelDataListByEventType(EventTypes eventType) =>
        _eventCars.TryGetValue(eventType, out var cars) ? cars : [];

    public int GetUniqueLevelCount() => GetCurrentLevelDataList().Count;
    public int GetCurrentLevelID() => _currentLevel.Value;
    public int GetReachedMaxLevelID() => _reachedLevel.Value;
    public int GetPreviousLevelID() => GetPreviousLevelData()?.LevelID ?? -1;
    public int GetLevelIDOfLevelData(LevelData levelData) => levelData.LevelID;
    public LevelMode GetCurrentLevelMode() => LevelMode.MainFunnel;

    public int GetRealLevelID()
    {
        var count = GetUniqueLevelCount();
        if (count == 0) return -1;
        if (_currentLevel.Value > 0) return (_currentLevel.Value - 1) % count + 1;

        Log.Warning($"[LevelDatabaseSO] CurrentLevelID is invalid ({_currentLevel.Value}). Falling back to LevelID 1 for safe indexing.");
        return 1;
    }

    /// <summary>An event's cars begin anew with its next run: they need no turns.</summary>
    public int TurnOf(int levelID)
    {
        var (mountain, first) = (_currentMountain.Value, MountainOf(levelID));
        if (InEvent || mountain < first) return levelID;

        while (mountain > first && MountainManager.GetLoopedMountainIndex(mountain, CarsOnTheRoad / CarsPerMountain) != first) mountain--;
        return mountain * CarsPerMountain + (levelID - 1) % CarsPerMountain + 1;
    }

    /// <summary>The car that has a turn.</summary>
    public static int LevelOfTurn(int turn)
    {
        var mountain = MountainManager.GetLoopedMountainIndex((turn - 1) / CarsPerMountain, CarsOnTheRoad / CarsPerMountain);
        return mountain * CarsPerMountain + (turn - 1) % CarsPerMountain + 1;
    }

    public LevelData? GetCurrentLevelData()
    {
        if (InEvent) return GetCurrentEventLevelData();

        var levels = GetMainFunnelLevelDataList();
        return levels.Count == 0 ? null : levels[GetRealLevelID() - 1];
    }

    LevelData? GetCurrentEventLevelData()
    {
        var eventType = _currentEvent.GetCurrentEventType();
        if (eventType == EventTypes.None) return null;

        var levels = GetLevelDataListByEventType(eventType);
        var (current, eventCar) = (_currentLevel.Value, _currentEventCar.Value);
        if (levels.Count == 0)
        {
            Log.Error($" [LevelDatabaseSO] No level data found for the current event type: {eventType}");
            return null;
        }
        if (Find(levels, current) is { } level) return level;
        if (Find(levels, eventCar) is { } chosen)
        {
            Log.Warning($"[LevelDatabaseSO] CurrentLevelID {current} not found in weekend list. " +
                $"Falling back to CurrentEventCarId {eventCar}.");
            return chosen;
        }
        Log.Warning($"[LevelDatabaseSO] Neither CurrentLevelID {current} nor CurrentEventCarId {eventCar} exist in weekend list. " +
            "Falling back to first level.");
        return levels.MinBy(row => row.LevelID);
    }

    public LevelData? GetLevelDataByID(int levelID) => Find(GetCurrentLevelDataList(), levelID);
    public LevelData? GetNextLevelData() => StepWithin(CarsOnTheRoad, 1);
    public LevelData? GetPreviousLevelData() => StepWithin(CarsOnTheRoad, -1);
    public LevelData? GetNextLevelData4Group() => StepWithin(CarsPerMountain, 1);
    public LevelData? GetPreviousLevelData4Group() => StepWithin(CarsPerMountain, -1);

    /// <summary>The car one step ahead or back among the current one's group of so many, going round.</summary>
    LevelData? StepWithin(int group, int step)
    {
        var size = InEvent ? CarsPerEvent : group;
        var index = GetRealLevelID() - 1;
        var groupStart = index / size * size;
        return GetLevelDataByID(groupStart + (index + step + size) % size + 1);
    }

    /// <summary>A loop, because a lambda would leave garbage.</summary>
    static LevelData? Find(IReadOnlyList<LevelData> levels, int levelID)
    {
        for (var i = 0; i < levels.Count; i++)
        {
            if (levels[i].LevelID == levelID) return levels[i];
        }
        return null;
    }

    public LevelData? GetMainFunnelLastCar()
    {
        var last = GetCurrentLevelDataList().MaxBy(row => row.LevelID);
        if (last is null) Log.Warning("[LevelDatabaseSO] Level list is empty.");
        return last;
    }

    public CarType GetCurrentCarType()
    {
        if (GetCurrentLevelData() is { } level) return level.CarType;

        Log.Error("[LevelDatabaseSO] Current level data is null when trying to get current car type.");
        return CarType.PS_001;
    }

    public CarType GetNextCarType()
    {
        if (GetNextLevelData() is { } next) return next.CarType;
        if (InEvent && GetCurrentLevelData() is { } current)
        {
            Log.Warning($"[LevelDatabaseSO] Weekend next level data is null. Using current event car type as fallback: {current.CarType}");
            return current.CarType;
        }
        Log.Error("[LevelDatabaseSO] Next level data is null when trying to get next car type.");
        return CarType.PS_001;
    }

    public RollScreenEnvironmentType GetNextEnvironmentType() => GetEffectiveRollScreenEnvironmentType(GetNextLevelData());

    public RollScreenEnvironmentType GetEffectiveRollScreenEnvironmentType(LevelData? levelData) =>
        SceneryOf(levelData)?.RollScreenEnvironmentType ?? RollScreenEnvironmentType.Default;

    public bool GetEffectiveRollScreenIsNight(LevelData? levelData) => SceneryOf(levelData)?.RollScreenIsNight ?? false;

    /// <summary>The default car order borrows its sceneries from order A, where that has the level. An event's cars don't.</summary>
    LevelData? SceneryOf(LevelData? level) =>
        level is null || level.EventTypes != EventTypes.None || OtherOrder is not null ? level : Find(_sheets.LevelData_A, level.LevelID) ?? level;

    public int GetCurrentGarageID() => GetUniqueLevelCount() == 0 ? -1 : GarageOf(GetRealLevelID());
    public LevelData? GetGarageFirstLevelData(int garageIndex) => GetLevelDataByID((garageIndex - 1) * CarsPerGarage + 1);
    public LevelData? GetNextGaragesFirstLevelData() => GetGarageFirstLevelData(GetCurrentGarageID() + 1);
    public LevelData? GetPreviousGaragesFirstLevelData() => GetGarageFirstLevelData(GetCurrentGarageID() - 1);
    public bool IsNextGarageUnlocked() => GarageOf(_currentLevel.Value) < GarageOf(_reachedLevel.Value);
    public bool IsOnLastGarage() => GarageOf(_currentLevel.Value) == GetUniqueLevelCount() / CarsPerGarage;
    public bool IsCurrentGaragesLastLevel() => GetRealLevelID() % CarsPerGarage == 0;

    /// <summary>Counted from 0.</summary>
    public static int MountainOf(int levelID) => (levelID - 1) / CarsPerMountain;

    static int GarageOf(int levelID) => (levelID - 1) / CarsPerGarage + 1;

    public List<LevelData> GetGarageCars()
    {
        var size = InEvent ? CarsPerEvent : CarsPerGarage;
        var garage = (GetRealLevelID() - 1) / size;
        return [.. GetCurrentLevelDataList().Where(row => (row.LevelID - 1) / size == garage)];
    }

    public List<LevelData> GetCarsOfAllGarages() => InEvent
        ? GetGarageCars()
        : [.. GetMainFunnelLevelDataList().Where(row => GarageOf(row.LevelID) <= GarageOf(_reachedLevel.Value))];

    public List<LevelData> GetGarageCarsWithoutCurrent()
    {
        if (GetUniqueLevelCount() == 0) Log.Warning("Garage: Level list is null or empty.");
        return GetGarageCars().FindAll(row => row.LevelID != _currentLevel.Value);
    }

    public List<LevelData> GetLevelDataByTier(CarTier carTier) =>
        GetGarageCars().FindAll(row => row.CarTier == carTier && IsLevelUnlocked(row.LevelID));

    public string? GetUniqueSaveKey(LevelData? levelData)
    {
        var defaultOrder = _sheets.LevelData;
        if (levelData is null || defaultOrder.Count == 0) return null;
        return KeyOf(InEvent ? levelData : defaultOrder[(levelData.LevelID - 1) % defaultOrder.Count]);
    }

    public string? GetSaveKeyToDeleteForWeekendEvents(LevelData? levelData) => levelData is null ? null : KeyOf(levelData);

    static string KeyOf(LevelData level) => $"{level.CarType}_{level.CarVariantType}";

    public bool IsCurrentLevelLocked() => !IsLevelUnlocked(_currentLevel.Value);
    public bool IsLevelUnlocked(int levelID) => Reached >= levelID;
    public bool CanUnlockNextLevel() => false;
    public bool CanUnlockNextGarage() => false;

    public bool CanUnlockCurrentLevel() =>
        IsCurrentLevelLocked() && GetPreviousLevelData() is { } previous && previous.LevelID == Reached
        && _carModifications.IsAllTuningCompleted(previous);
}
