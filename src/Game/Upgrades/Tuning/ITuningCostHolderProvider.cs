namespace Hairpin.Game;

/// <summary>What a step costs on one level, in money or in keys, and what it gives.</summary>
/// <param name="StatAmount">Upgrade levels added to <paramref name="StatType"/>.</param>
/// <param name="MultiplierAmount">Added to the income multiplier instead, in key variant B.</param>
public sealed record TuningCost(int TuningID, double Cost, CarUpgradeCondition_A StatType, int StatAmount, double MultiplierAmount);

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
