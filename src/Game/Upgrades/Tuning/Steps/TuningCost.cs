namespace Hairpin.Game;

/// <summary>What a step costs on one level, in money or in keys, and what it gives.</summary>
/// <param name="StatAmount">Upgrade levels added to <paramref name="StatType"/>.</param>
/// <param name="MultiplierAmount">Added to the income multiplier instead, in key variant B.</param>
public sealed record TuningCost(int TuningID, double Cost, CarUpgradeCondition_A StatType, int StatAmount, double MultiplierAmount);
