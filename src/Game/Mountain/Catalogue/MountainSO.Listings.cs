using static System.FormattableString;

namespace Hairpin.Game;

// For whoever writes the sheets: where the quests and pick-ups of each hill really lie, from the mountain's foot and from the hill's start.
public sealed partial class MountainSO
{
    public string eventDataDebugInfo { get; private set; } = "";
    public string rewardDataDebugInfo { get; private set; } = "";

    public void RefreshEventDebugInfo() => eventDataDebugInfo = ListHills("  (no events)", (hill, start) => hill.mountainEvents.Select(quest =>
    {
        var pickup = hill.GetActualEventPos((float)quest.startDistance, quest.eventType, isPickup: true);
        var drop = hill.GetActualEventPos((float)quest.endDistance, quest.eventType, isPickup: false);
        return Invariant($"  [{quest.eventType}] raw({quest.startDistance:F1} → {quest.endDistance:F1}) ")
            + Invariant($"actual({start + pickup:F1} → {start + drop:F1}) relative({pickup:F1} → {drop:F1}) rewards={ListRewards(quest.rewards)}");
    }));

    public void RefreshRewardDataInfo() => rewardDataDebugInfo = ListHills("  (no rewards)", (hill, start) => hill.roadRewards.Select(reward =>
    {
        var place = hill.GetActualRewardPos(reward.distance);
        return Invariant($"  raw({reward.distance:F1}) actual({start + place:F1}) relative({place:F1}) rewards={ListRewards(reward.rewards)}");
    }));

    static string ListRewards(IEnumerable<Reward> rewards) => string.Join(", ",
        rewards.Where(reward => reward.rewardType != RewardType.None).Select(reward => Invariant($"{reward.rewardAmount} {reward.rewardType}")));

    string ListHills(string none, Func<MountainSegmentSO, float, IEnumerable<string>> linesOf) => string.Join('\n', hills.Index().SelectMany(each =>
    {
        var (index, hill) = each;
        return linesOf(hill, StartOf(index)).DefaultIfEmpty(none).Prepend($"=== Segment {index + 1}: {hill.Name} ===");
    }));
}
