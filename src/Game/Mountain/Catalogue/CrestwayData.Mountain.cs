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
