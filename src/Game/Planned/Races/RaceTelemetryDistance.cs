namespace Hairpin.Game;

/// <summary>Where the race that is on ends, as distances along its road.</summary>
public static class RaceTelemetryDistance
{
    /// <summary>In metres; the finish line gives it while it stands.</summary>
    [ThreadStatic] public static float? FinishLine;

    public static bool TryGetFinishDistanceMeters(out float distance)
    {
        distance = FinishLine ?? 0;
        return FinishLine is not null;
    }

    /// <summary>A car that runs out behind the line counts as standing on it.</summary>
    public static float ClampTrackDistanceToFinish(float distance) =>
        TryGetFinishDistanceMeters(out float finish) ? MathF.Min(distance, finish) : distance;
}
