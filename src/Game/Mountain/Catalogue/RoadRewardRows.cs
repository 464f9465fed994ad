namespace Hairpin.Game;

public sealed partial record CrestwayData
{
    /// <summary>Hills of the main road that are another road in the roll-screen flow. That flow shares all others.</summary>
    public IReadOnlyList<HillRoadSet> HillRoadSets_A { get; init; } = [];

    /// <summary>The roads of weekend events. In the other sheets of these events "Mountain" counts the hills of one event.</summary>
    public IReadOnlyList<HillRoadSet> WeekendHillRoadSets { get; init; } = [];

    /// <summary>"Mountain" counts the hills of all weekend roads.</summary>
    public IReadOnlyList<DifficultyNodeRow> WeekendDifficultyNodes { get; init; } = [];

    /// <summary>The roads of races. A race names its road by its place here, from 0.</summary>
    public IReadOnlyList<HillRoadSet> RaceHillRoadSets { get; init; } = [];

    /// <summary>"Mountain" counts the hills of all race roads. A difficulty of 10 leaves the race's own as it is.</summary>
    public IReadOnlyList<DifficultyNodeRow> RaceDifficultyNodes { get; init; } = [];
}

/// <summary>A pick-up of a hill. Its distance counts from the hill's start, before it is snapped to a reward point.</summary>
public sealed record RoadRewardData(double distance, List<Reward> rewards);

/// <summary>The three slots of the popup at a hill's end.</summary>
public sealed record HillCompleteRewards(List<Reward> rewards);

/// <summary>What the end of a hill pays, by the hill's number within its mountain.</summary>
public sealed class HillCompleteRewardsSO : IExcelDataSO
{
    List<HillCompleteRewards> _hills = [];

    public string SheetName => "HillCompleteRewards";

    public void LoadFromRawData(CrestwayData rawData) =>
        _hills = [.. rawData.HillCompleteRewards.Select(row => new HillCompleteRewards(row.ToRewards()))];

    /// <summary>An index outside the table gets the nearest row.</summary>
    public HillCompleteRewards GetHillCompleteReward(int hillIndex) => _hills[Math.Clamp(hillIndex, 0, _hills.Count - 1)];
}

/// <summary>The three slots of the popup on a summit.</summary>
public sealed record MountainCompleteRewards(List<Reward> rewards);

/// <summary>What the summit of each mountain pays.</summary>
public sealed class MountainCompleteRewardsSO : IExcelDataSO
{
    List<MountainCompleteRewards> _mountains = [];

    public string SheetName => "MountainCompleteRewards";

    public void LoadFromRawData(CrestwayData rawData) =>
        _mountains = [.. rawData.MountainCompleteRewards.Select(row => new MountainCompleteRewards(row.ToBaseRewards()))];

    /// <summary>The count of climbed mountains goes on after the last one; those all get the last row.</summary>
    public MountainCompleteRewards GetMountainCompleteRewards(int mountainIndex) =>
        _mountains[Math.Clamp(mountainIndex, 0, _mountains.Count - 1)];
}
