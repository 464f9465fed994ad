namespace Hairpin.Game;

/// <summary>What a level has brought besides itself.</summary>
/// <param name="Milestone">A step of the key multiplier.</param>
/// <param name="TuningKey">A key to pay for tuning with.</param>
/// <param name="DoubledIncome">A completed cycle of variant B.</param>
public readonly record struct UpgradeRewards(bool Milestone, bool TuningKey, bool DoubledIncome);
