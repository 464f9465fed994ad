/*
 * Renders a mountain's quests and rewards as text, one block per hill. Each Refresh method passes
 * its list and the fitting Describe to ListHills, and stores the result, which stays as it is
 * until the next refresh. Places are snapped to the points of the road pieces, so a refresh may
 * have to load their templates.
 */
using static System.FormattableString;

namespace Hairpin.Game;

// For whoever writes the sheets: where the quests and pick-ups really lie, from the mountain's foot ("actual") and in their hill.
public sealed partial class MountainSO
{
    public string eventDataDebugInfo { get; private set; } = "";
    public string rewardDataDebugInfo { get; private set; } = "";

    public void RefreshEventDebugInfo() => eventDataDebugInfo = ListHills("  (no events)", hill => hill.mountainEvents, Describe);

    public void RefreshRewardDataInfo() => rewardDataDebugInfo = ListHills("  (no rewards)", hill => hill.roadRewards, Describe);

    /// <summary>
    /// A quest at raw 120 whose next pick-up point lies at 135, in a hill starting at 800, shows
    /// relative 135.0 and actual 935.0. A relative place of -1.0 means that no such point follows.
    /// </summary>
    static string Describe(RoadQuestData quest, MountainSegmentSO hill, float start)
    {
        var pickup = hill.GetActualEventPos((float)quest.startDistance, quest.eventType, isPickup: true);
        var drop = hill.GetActualEventPos((float)quest.endDistance, quest.eventType, isPickup: false);
        return Invariant($"  [{quest.eventType}] raw({quest.startDistance:F1} → {quest.endDistance:F1}) ")
            + Invariant($"actual({start + pickup:F1} → {start + drop:F1}) relative({pickup:F1} → {drop:F1}) ")
            + $"rewards={ListRewards(quest.rewards)}";
    }

    static string Describe(RoadRewardData reward, MountainSegmentSO hill, float start)
    {
        var place = hill.GetActualRewardPos(reward.distance);
        return Invariant($"  raw({reward.distance:F1}) actual({start + place:F1}) relative({place:F1}) ")
            + $"rewards={ListRewards(reward.rewards)}";
    }

    static string ListRewards(List<Reward> rewards) => string.Join(", ",
        from reward in rewards
        where reward.rewardType != RewardType.None
        select Invariant($"{reward.rewardAmount} {reward.rewardType}"));

    string ListHills<T>(string none, Func<MountainSegmentSO, IEnumerable<T>> itemsOf, Func<T, MountainSegmentSO, float, string> describe)
    {
        List<string> lines = [];
        foreach (var (index, hill) in hills.Index())
        {
            lines.Add($"=== Segment {index + 1}: {hill.GetSegmentAssetPath()} ===");
            // The heading counts hills from 1, as the sheets do. A hill without items still gets a
            // line.
            lines.AddRange(itemsOf(hill).Select(item => describe(item, hill, StartOf(index))).DefaultIfEmpty(none));
        }
        return string.Join('\n', lines);
    }
}
