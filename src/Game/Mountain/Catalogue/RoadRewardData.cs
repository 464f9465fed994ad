namespace Hairpin.Game;

/// <summary>A pick-up of a hill. Its distance counts from the hill's start, before it is snapped to a reward point.</summary>
public sealed record RoadRewardData(double distance, List<Reward> rewards);
