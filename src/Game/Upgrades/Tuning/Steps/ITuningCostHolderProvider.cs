namespace Hairpin.Game;

/// <summary>
/// The prices and gains of tuning steps. They cost money and give stat levels; in key variant A they cost keys; in variant B they cost
/// keys and raise the income multiplier.
/// </summary>
public interface ITuningCostHolderProvider
{
    /// <summary>The price in money; 0 without a row.</summary>
    double GetCost(int levelID, int tuningID);

    /// <summary>The price in keys; 0 without a row.</summary>
    double GetKeyCost(int levelID, int tuningID);

    /// <summary>The price in whatever tuning is paid with now. A step without one is not for sale.</summary>
    double? GetPrice(int levelID, int tuningID);

    /// <summary>What the player has of whatever tuning is paid with now.</summary>
    double GetBalance();

    double GetCompletedTuningKeyCost(LevelData levelData);
    double GetTuningMultiplier(int levelID, int tuningID);
    double GetCompletedTuningMultiplier(LevelData levelData);

    /// <summary>The step's row of the money table.</summary>
    TuningCost? GetTuningCostData(int levelID, int tuningID);

    bool IsAnyTuningAvailable(int levelID);

    /// <summary>Whether the level's first row is still open and can be paid.</summary>
    bool IsFirstTuningAvailable(int levelID);

    int GetTuningStatUpgradeLevel(CarUpgradeCondition_A statType, LevelData levelData);
}
