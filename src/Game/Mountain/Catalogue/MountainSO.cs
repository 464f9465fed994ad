namespace Hairpin.Game;

/// <summary>The road of a mountain: its hills in climbing order. Hill 0 is the intro.</summary>
public sealed partial class MountainSO(string name, IReadOnlyList<MountainSegmentSO> hills)
{
    public string Name => name;
    public IReadOnlyList<MountainSegmentSO> MountainSegments => hills;
    public ProgressMapPointsSO ProgressMapPointsData { get; init; } = new([]);
    public float TotalLength => hills.Sum(hill => hill.GetTotalLength());

    /// <summary>Metres from the mountain's foot to where a hill begins.</summary>
    public float StartOf(int hill)
    {
        float start = 0;
        for (var before = 0; before < hill; before++) start += hills[before].GetTotalLength();
        return start;
    }

    public float EndOf(int hill) => StartOf(hill + 1);

    /// <summary>Where a hill is climbed: its car rolls out on the metres that are left to the hill's end.</summary>
    public float FinishOf(int hill) => StartOf(hill) + hills[hill].GetFinishPos();

    /// <summary>The pick-ups of a hill where they really lie, which is on the next reward point of its road.</summary>
    public IEnumerable<PickUp> PickUpsOf(int hill) =>
        from entry in hills[hill].roadRewards
        let place = hills[hill].GetActualRewardPos(entry.distance)
        where place >= 0 && entry.rewards.Count > 0
        select new PickUp(StartOf(hill) + place, entry.rewards[0].rewardType);

    /// <summary>The hill at a distance from the mountain's foot; (-1, null, 0) beyond its ends.</summary>
    public (int Index, MountainSegmentSO? Hill, float HillStart) FindSegmentForDistance(float distance)
    {
        float start = 0;
        for (var i = 0; i < hills.Count; i++)
        {
            var end = start + hills[i].GetTotalLength();
            if (start <= distance && distance < end) return (i, hills[i], start);
            start = end;
        }
        return (-1, null, 0);
    }
}

/// <summary>A pick-up as maps show it: in metres from the mountain's foot, with the kind of its first reward.</summary>
public readonly record struct PickUp(float Distance, RewardType Kind);
