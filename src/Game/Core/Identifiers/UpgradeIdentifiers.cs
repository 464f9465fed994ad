namespace Hairpin.Game;

/// <summary>The three stats that money buys.</summary>
public enum CarUpgradeCondition_A { STAMINA, POWER, INCOME }

/// <summary>The sources of the income multiplier.</summary>
public enum BoostType
{
    None, ProfitX2, ProfitX5, ForeverX2, IncomeBoost, ClubBoost, GeneratorBoost, KeyBoost, TuningMultiplierBoost,
}

/// <summary>What the developer's automatic buyer can buy.</summary>
public enum TestUpgradeTypes { None, Shift, Overtake, Drift, Stamina, Power, Income, Tuning }
