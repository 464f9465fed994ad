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
