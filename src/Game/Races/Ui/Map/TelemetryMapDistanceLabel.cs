namespace Hairpin.Game;

/// <summary>The distance beside a map. A race's begins at its starting line.</summary>
public sealed class TelemetryMapDistanceLabel : DistanceReadout
{
    protected override float MetresOfRace(float distance) =>
        RaceTelemetryDistance.ToRaceRelative(distance, RaceBuilder.RaceStartDistanceMeters);
}
