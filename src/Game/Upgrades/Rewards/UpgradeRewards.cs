namespace Hairpin.Game;

/// <summary>What a level has brought besides itself.</summary>
/// <param name="Paid">One of each of these.</param>
/// <param name="DoubledIncome">A completed cycle of variant B.</param>
public readonly record struct UpgradeRewards(IReadOnlyList<RewardType> Paid, bool DoubledIncome)
{
    /// <summary>A step of the key multiplier.</summary>
    public bool Milestone => Paid.Contains(RewardType.Wrench);
}
