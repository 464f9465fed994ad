namespace Hairpin.Game;

/// <summary>One of a car's own income upgrades, and how far the player has taken it.</summary>
public sealed class UpgradeQuest_A(int questID, CarQuestUpgradeData row)
{
    /// <summary>Its place in the car's list, from 1.</summary>
    public int QuestID => questID;

    public CarUpgradeQuestType QuestType => row.QuestType;
    public double UnlockCost => row.UnlockCost;
    public int MaxLevel => row.MaxLevel;
    public int DoubleIncomeInterval => row.DoubleIncomeInterval;
    public string Header => row.Header;

    public bool IsUnlocked { get; set; } = row.QuestType == CarUpgradeQuestType.Drift;
    public int Level { get; set; } = 1;

    /// <summary>From this level to the next.</summary>
    public double UpgradeCost() => row.BaseCost * Math.Pow(row.CostMultiplier, Level - 1);

    public bool IsMaximized() => Level >= MaxLevel;

    public double CurrentIncome() => IncomeAt(Level);

    public double IncomeAt(int level) => (row.BaseIncome + row.IncomeIncreaseRate * (level - 1)) * MultiplierAt(level);

    /// <summary>What the next level adds, unless it doubles all.</summary>
    public double PlusIncome() => row.IncomeIncreaseRate * GetIncomeMultiplier();

    public int GetIncomeMultiplier() => MultiplierAt(Level);

    int MultiplierAt(int level) => IsUnlocked && DoubleIncomeInterval > 0 ? 1 << level / DoubleIncomeInterval : 1;
}

/// <summary>An unlocked one as it is saved; the flag is "T".</summary>
[SavedRecord]
public sealed record SerializableUpgradeQuest_A(int QuestID, string IsUnlocked, int Level);

/// <summary>What the current car is paid for each shift, each car that it overtakes, and for drifting.</summary>
public readonly record struct UpgradedValues_A(double ShiftIncome, double OvertakeIncome, double DriveIncome);
