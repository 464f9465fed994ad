namespace Hairpin.Game;

/// <summary>The line from which a race's distances count.</summary>
public sealed class StartLineRace : Component
{
    /// <summary>World x, like the distances of the road.</summary>
    public float StartDistanceMeters => RaceTelemetryDistance.MiddleOf(this).X;

    /// <summary>The middle of what marks it, seen from the side. Every line has one.</summary>
    public bool TryGetStartWorldPosition(out Vector2 position)
    {
        position = RaceTelemetryDistance.MiddleOf(this);
        return true;
    }

    protected override void Enabled() => RaceTelemetryDistance.StartLine = this;

    protected override void Disabled()
    {
        if (RaceTelemetryDistance.StartLine == this) RaceTelemetryDistance.StartLine = null;
    }
}
