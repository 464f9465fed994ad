namespace Hairpin.Game;

/// <summary>
/// The cars of the progression: which one is driven, which come next, which are unlocked. While a weekend event is loaded, every
/// answer is about the event's cars. A row that doesn't exist is null.
/// </summary>
public interface ILevelDatabaseProvider
{
    /// <summary>Whether the last level change really led to another row; the garage reads and clears it.</summary>
    bool SettedCurrentLevelData { get; set; }

    /// <summary>The row that was being driven when the garage opened.</summary>
    LevelData? LastPlayedLevelData { get; set; }

    int GetUniqueLevelCount();
    int GetCurrentLevelID();

    /// <summary>The current id wrapped into the list, from 1; -1 for an empty list.</summary>
    int GetRealLevelID();
    int GetReachedMaxLevelID();

    /// <summary>
    /// The number of a car's latest turn on the road: up to the last summit its level, and then it counts on. Earlier cars come again, and no
    /// turn does. So what belongs to a turn is saved under this number, and nobody has to clear it.
    /// </summary>
    int TurnOf(int levelID);
    int GetPreviousLevelID();
    int GetLevelIDOfLevelData(LevelData levelData);
    LevelMode GetCurrentLevelMode();

    LevelData? GetCurrentLevelData();
    LevelData? GetLevelDataByID(int levelID);

    /// <summary>The next car; after the last of 24 comes the first.</summary>
    LevelData? GetNextLevelData();
    LevelData? GetPreviousLevelData();

    /// <summary>The next car among the four of the current mountain, going round.</summary>
    LevelData? GetNextLevelData4Group();
    LevelData? GetPreviousLevelData4Group();
    CarType GetCurrentCarType();
    CarType GetNextCarType();
    IReadOnlyList<LevelData> GetMainFunnelLevelDataList();
    LevelData? GetMainFunnelLastCar();
    IReadOnlyList<LevelData> GetCurrentEventDataList();
    IReadOnlyList<LevelData> GetLevelDataListByEventType(EventTypes eventType);

    RollScreenEnvironmentType GetNextEnvironmentType();
    RollScreenEnvironmentType GetEffectiveRollScreenEnvironmentType(LevelData? levelData);
    bool GetEffectiveRollScreenIsNight(LevelData? levelData);

    /// <summary>A garage holds eight cars; the first has the id 1.</summary>
    int GetCurrentGarageID();
    List<LevelData> GetGarageCars();

    /// <summary>The cars of the garages up to the one that the player has reached, from the first on.</summary>
    List<LevelData> GetCarsOfAllGarages();
    List<LevelData> GetGarageCarsWithoutCurrent();

    /// <summary>The unlocked cars of a tier in the current garage.</summary>
    List<LevelData> GetLevelDataByTier(CarTier carTier);
    LevelData? GetGarageFirstLevelData(int garageIndex);
    LevelData? GetNextGaragesFirstLevelData();
    LevelData? GetPreviousGaragesFirstLevelData();

    /// <summary>What all saved values of a car are named by, such as PS_001_Variant1. It doesn't change with the car order.</summary>
    string? GetUniqueSaveKey(LevelData? levelData);
    string? GetSaveKeyToDeleteForWeekendEvents(LevelData? levelData);

    bool IsCurrentLevelLocked();
    bool IsLevelUnlocked(int levelID);

    /// <summary>Whether the current car is the first locked one and the car before it is fully tuned.</summary>
    bool CanUnlockCurrentLevel();

    /// <summary>No: the next car comes from the end of the hill alone, and with it the next garage.</summary>
    bool CanUnlockNextLevel();

    /// <inheritdoc cref="CanUnlockNextLevel"/>
    bool CanUnlockNextGarage();

    /// <summary>Saves the upgrades of the car that is left and makes the target current. It neither unlocks nor loads it.</summary>
    void SetCurrentLevelData(LevelData? targetLevelData, LevelData? currentLevelData);

    /// <summary>The part of <see cref="SetCurrentLevelData"/> that moves the player along the main road, without the car's stats.</summary>
    void SetCurrentLevelForDefault(LevelData? targetLevel, LevelData? currentLevel);

    /// <summary>The same among the cars of a weekend event.</summary>
    void SetCurrentLevelForEvent(LevelData? targetLevel, LevelData? currentLevel);
    void UnlockCurrentLevel();

    /// <summary>What a card gives a new car to begin with. Unlocking a car for the first time does this by itself.</summary>
    void GrantOpeningBonus();
    void SetCurrentLevelIDToLastActiveCar();
}
