namespace Hairpin.Game;

/// <summary>One hill: its road pieces in driving order and what stands along them. All distances count from the hill's start.</summary>
/// <param name="name">For the log.</param>
/// <param name="roadSets">Each a template key, and after a blank the name of a feature if the piece shows its sign.</param>
public sealed class MountainSegmentSO(string name, IReadOnlyList<string> roadSets)
{
    /// <summary>A piece takes the reward whose snapped place is nearer than this to its reward point.</summary>
    const float RewardTolerance = 5;

    readonly Entry[] _entries = [.. roadSets.Select(Entry.Parse)];
    IRoadSet[]? _pieces;
    float? _totalLength;

    public int RoadSetCount => roadSets.Count;
    public IReadOnlyList<string> RoadSetKeys => roadSets;

    /// <summary>The ground of the pieces, in their order.</summary>
    public IReadOnlyList<RoadSetProperties> RoadSetTypes { get; init; } = [];

    public IReadOnlyList<RoadQuestData> mountainEvents { get; private set; } = [];
    public IReadOnlyList<RoadQuestDataB> mountainEventsB { get; private set; } = [];
    public IReadOnlyList<RoadRewardData> roadRewards { get; private set; } = [];
    public IReadOnlyList<RaceRoadData> raceRoadDatas { get; private set; } = [];

    public void SetMountainEventData(IEnumerable<RoadQuestData> quests) =>
        mountainEvents = [.. quests.OrderBy(quest => quest.startDistance)];

    public void SetMountainEventDataB(IEnumerable<RoadQuestDataB> quests) =>
        mountainEventsB = [.. quests.OrderBy(quest => quest.startDistance)];

    public void SetMountainRewardData(IEnumerable<RoadRewardData> rewards) => roadRewards = [.. rewards.OrderBy(reward => reward.distance)];

    public void SetMountainRaceRoadData(IEnumerable<RaceRoadData> races) => raceRoadDatas = [.. races.OrderBy(race => race.distance)];

    /// <summary>How the log and the console call this hill.</summary>
    public string GetSegmentAssetPath() => name;

    public string? GetRoadSetKeyAt(int index) => _entries.ElementAtOrDefault(index)?.Key;

    public FeatureType GetFeatureKeyAt(int index) => _entries.ElementAtOrDefault(index)?.Feature ?? FeatureType.None;

    /// <summary>The road set of the piece's template, not one that stands in the world.</summary>
    public IRoadSet? GetRoadSetAt(int index)
    {
        if (GetRoadSetKeyAt(index) is not { Length: > 0 } key) return null;

        RoadSetPrefabLoader.LoadContext = $"MountainSegmentSO '{name}' road[{index}] ({name})";
        var roadSet = RoadSetPrefabLoader.GetRoadSetFromPrefab(key);
        RoadSetPrefabLoader.LoadContext = null;
        return roadSet;
    }

    public float GetTotalLength() => _totalLength ??= Pieces().Sum(piece => piece.Length);

    public float GetFinishPos() => Pieces() is [.., var last] ? GetTotalLength() - last.Length + last.FinishPos : 0;

    /// <summary>The first point at or after a distance where this cargo can be picked up or dropped; -1 if there is none.</summary>
    public float GetActualEventPos(float distance, RoadQuestType eventType, bool isPickup) =>
        Snap(distance, piece => piece.EventPos(eventType, isPickup));

    /// <summary>The first reward point at or after a distance; -1 if there is none.</summary>
    public float GetActualRewardPos(double distance) => Snap(distance, piece => piece.RewardPos);

    /// <summary>A race waits just where its row puts it.</summary>
    public static float GetActualRaceRoadPos(double distance) => (float)distance;

    /// <summary>What the reward point at this distance pays; an empty list for most points.</summary>
    public List<Reward> GetRewardAtPos(float distance)
    {
        float GapTo(RoadRewardData reward) => Math.Abs(GetActualRewardPos(reward.distance) - distance);

        return roadRewards.MinBy(GapTo) is { } nearest && GapTo(nearest) < RewardTolerance ? nearest.rewards : [];
    }

    float Snap(double distance, Func<IRoadSet, float> pointOf)
    {
        float start = 0;
        foreach (var piece in Pieces())
        {
            var point = pointOf(piece);
            if (point >= 0 && start + point >= distance) return start + point;
            start += piece.Length;
        }
        return -1;
    }

    IRoadSet[] Pieces() => _pieces ??= [.. Enumerable.Range(0, RoadSetCount).Select(GetRoadSetAt).OfType<IRoadSet>()];

    sealed record Entry(string Key, FeatureType Feature)
    {
        public static Entry Parse(string text)
        {
            var words = text.Split(' ');
            return new(words[0], Enum.TryParse(words.ElementAtOrDefault(1), out FeatureType feature) ? feature : FeatureType.None);
        }
    }
}
