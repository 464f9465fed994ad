namespace Hairpin.Game;

/// <summary>One prize of a race or an event.</summary>
public sealed record RaceRewardPack(RewardType RewardType, double RewardAmountBase, double RewardAmountKeyTuningB = 0)
{
    public double RewardAmount => GameSettingsSO.ForVariant(RewardAmountBase, RewardAmountKeyTuningB);

    /// <summary>The prizes of a row's slots, without the empty ones.</summary>
    public static List<RaceRewardPack> Filled(params IEnumerable<RaceRewardPack> slots) =>
        [.. slots.Where(slot => slot.RewardType != RewardType.None)];
}

/// <summary>A row that names prizes.</summary>
public interface IRaceRewardProvider
{
    int GetFunnelID();
    List<RaceRewardPack> GetRaceRewardPacks();
}
