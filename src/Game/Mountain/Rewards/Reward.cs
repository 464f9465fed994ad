namespace Hairpin.Game;

/// <summary>Something that the road, a hill or a quest pays. The type None marks an empty slot.</summary>
[SavedRecord]
public sealed record Reward(RewardType rewardType, double rewardAmountBase, double rewardAmountKeyTuningB = 0)
{
    public double rewardAmount => GameSettingsSO.ForVariant(rewardAmountBase, rewardAmountKeyTuningB);
}
