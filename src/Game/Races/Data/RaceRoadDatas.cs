namespace Hairpin.Game;

/// <summary>A race that waits at the roadside.</summary>
public sealed record RaceRoadData(double distance, List<RaceRewardPack> rewards, int mountainId, int raceId);

/// <summary>A race that waits at the roadside, and its prize.</summary>
public sealed class RaceRoadDatas : RewardRow
{
    public int Mountain { get; init; }
    public int Segment { get; init; }
    public double Distance { get; init; }
    public int MountainId { get; init; }
    public int RaceId { get; init; }
}
