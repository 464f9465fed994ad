namespace Hairpin.Game;

/// <summary>A race that waits at the roadside.</summary>
public sealed record RaceRoadData(double distance, List<RaceRewardPack> rewards, int mountainId, int raceId);
