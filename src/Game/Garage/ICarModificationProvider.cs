namespace Hairpin.Game;

/// <summary>The game's way to a car's looks and tuning. What takes no level row is about the current level's car.</summary>
public interface ICarModificationProvider
{
    LevelData? GetCurrentLevelData();

    /// <summary>What a level's saved values are named by, such as PS_001_Variant1.</summary>
    string GetSaveKey(LevelData levelData);
    string GetCurrentCarSaveKey();

    /// <summary>What a body can wear; none for a car type that the game has no model of.</summary>
    CarCustomizationSO? GetSelectedCarCustomization(CarType carType);

    /// <summary>What a level's car owns and wears, read from the saved game when it is first asked for.</summary>
    CarCustomizationState GetCustomizationState(LevelData levelData);

    /// <summary>Which steps a level's car has completed, read from the saved game when it is first asked for.</summary>
    CarTuningState GetTuningState(LevelData levelData);

    TuningItems GetSelectedCarTuningItems(LevelData levelData);
    List<TuningItem> GetSelectedCarCompletedTuningItems(LevelData levelData);
    TuningItem? GetFirstAvailableTuningItem(LevelData levelData);

    /// <summary>The price in money; 0 for a step that has none.</summary>
    double GetTuningCost(LevelData levelData, int tuningID);
    TuningCost? GetTuningCostData(LevelData levelData, int tuningID);
    double GetAvailableTuningItemsTotalCost();

    /// <summary>Whether the player can pay for a step that is still open.</summary>
    bool IsAnyTuningAvailable();
    bool IsFirstTuningAvailable();

    bool IsTuningCompleted(int tuningID);
    bool IsTuningCompleted(CustomizationType customizationType);
    bool IsAnyTuningCompleted();
    bool IsAllTuningCompleted(LevelData levelData);
    int CompletedTuningsCount();

    (int Total, int Completed) GetTuningCounts();
    (int Total, int Completed) GetTuningCounts(LevelData levelData);
    (int Total, int Completed) GetTuningCountsWithLevelID(int levelID);

    /// <summary>The upgrade levels that completed steps add to a stat.</summary>
    int GetTuningStatUpgradeLevel(CarUpgradeCondition_A statType);

    /// <summary>What a car has won for a slot that its tuning hasn't opened yet.</summary>
    List<CustomizationItemBase> GetWaitingItems(LevelData levelData, CustomizationType slot);

    /// <summary>What a step hands over; the last item is the one worn.</summary>
    List<CustomizationItemBase> GetTuningRewards(LevelData levelData, TuningItem step);

    /// <summary>Completes a step and hands over its items, both in one save.</summary>
    void CompleteTuning(LevelData levelData, TuningItem step);

    /// <summary>A car that is left behind can't be tuned any more. Where it has won something, its tab opens all the same.</summary>
    void OpenTabsOfPrizes(LevelData levelData);

    void SaveCustomizationData(LevelData levelData);
    void LoadCustomizationData(LevelData levelData);
    void SaveTuningData(LevelData levelData);
    void LoadTuningData(LevelData levelData);

    /// <summary>A developer's switch: items can be worn without owning them.</summary>
    bool TestCustomization();

    /// <summary>Every car is rusty again. For a new mountain.</summary>
    void ResetAllCustomizationAndTuningData();

    /// <summary>Every car's stamina, power and income levels are forgotten. For a new mountain.</summary>
    void DeleteAllLevelUpgradeSaves();

    void DeleteWeekendEventLevelDataSave(LevelData levelData);
    void DeleteDungeonLevelDataSave(LevelData levelData);
}
