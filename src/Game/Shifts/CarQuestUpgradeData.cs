namespace Hairpin.Game;

/// <summary>What a car can be paid for beside its drive.</summary>
public enum CarUpgradeQuestType { Shift, Overtake, Drift }

/// <summary>Prices and pay of one of a car's own income upgrades.</summary>
public sealed class CarQuestUpgradeData
{
    public int LevelID { get; init; }
    public CarUpgradeQuestType QuestType { get; init; }
    public double UnlockCost { get; init; }
    public int MaxLevel { get; init; }
    public double BaseCost { get; init; }
    public float CostMultiplier { get; init; }
    public double BaseIncome { get; init; }
    public float IncomeIncreaseRate { get; init; }

    /// <summary>Every so many levels the pay doubles; 0 means never.</summary>
    public int DoubleIncomeInterval { get; init; }

    /// <summary>A term.</summary>
    public string Header { get; init; } = "";
}
