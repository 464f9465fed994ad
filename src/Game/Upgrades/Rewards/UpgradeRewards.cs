namespace Hairpin.Game;

/// <summary>One thing that a milestone of an upgrade may bring.</summary>
public sealed class UpgradeRewardSettings(RewardType rewardAnimatorType)
{
    readonly RewardAnimationTriggerCondition _condition = RewAnimationTriggerFactory.Create(rewardAnimatorType);

    public RewardType RewardAnimatorType => rewardAnimatorType;

    public bool IsAvailable() => _condition.IsAvailable();

    /// <summary>Grants one. A wrench is a step of the key multiplier.</summary>
    public void Pay()
    {
        if (rewardAnimatorType == RewardType.Wrench) EventManager.OnWrenchAnimCompleted?.Invoke();
        else CurrencyFlyActionHandler.HandleExtremeState(1, rewardAnimatorType);
    }
}

/// <summary>What a level has brought besides itself.</summary>
/// <param name="Paid">One of each of these.</param>
/// <param name="DoubledIncome">A completed cycle of variant B.</param>
public readonly record struct UpgradeRewards(IReadOnlyList<RewardType> Paid, bool DoubledIncome)
{
    /// <summary>A step of the key multiplier.</summary>
    public bool Milestone => Paid.Contains(RewardType.Wrench);
}
