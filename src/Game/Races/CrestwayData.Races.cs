namespace Hairpin.Game;

// The sheets of races.
public sealed partial record CrestwayData
{
    public IReadOnlyList<RaceRoadDatas> RaceRoadDatas { get; init; } = [];
    public IReadOnlyList<RaceFunnelData> RaceFunnelDatas { get; init; } = [];
}
