namespace Hairpin.Game;

/// <summary>The line from which a race's distances count.</summary>
public sealed class StartLineRace : Component
{
    /// <summary>World x, like the distances of the road.</summary>
    public float StartDistanceMeters => Transform.Position.X;

    protected override void Enabled() => RaceTelemetryDistance.StartLine = this;

    protected override void Disabled()
    {
        if (RaceTelemetryDistance.StartLine == this) RaceTelemetryDistance.StartLine = null;
    }
}
