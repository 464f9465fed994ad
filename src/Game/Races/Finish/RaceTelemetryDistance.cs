namespace Hairpin.Game;

/// <summary>Where the race that is on starts and ends, as distances along its road.</summary>
public static class RaceTelemetryDistance
{
    /// <summary>The lines that stand on the road.</summary>
    [ThreadStatic] public static StartLineRace? StartLine;
    [ThreadStatic] public static RaceFinishLine? FinishLine;

    public static bool TryGetStartDistanceMeters(out float distance)
    {
        distance = StartLine?.StartDistanceMeters ?? 0;
        return StartLine is not null;
    }

    public static float GetStartDistanceMeters(float fallback) => StartLine?.StartDistanceMeters ?? fallback;

    /// <summary>Metres from the starting line, never less than 0.</summary>
    public static float ToRaceRelative(float distance, float fallbackStart) =>
        MathF.Max(0, distance - GetStartDistanceMeters(fallbackStart));

    public static bool TryGetFinishDistanceMeters(out float distance)
    {
        distance = FinishLine?.FinishDistanceMeters ?? 0;
        return FinishLine is not null;
    }

    /// <summary>A car that runs out behind the line counts as standing on it.</summary>
    public static float ClampTrackDistanceToFinish(float distance) =>
        TryGetFinishDistanceMeters(out var finish) ? MathF.Min(distance, finish) : distance;

    /// <summary>Of a line with all that the cars touch of it, seen from the side.</summary>
    internal static Vector2 MiddleOf(Component line)
    {
        var middle = line.GetInChildren<Collider>()?.Bounds.Center ?? line.Transform.Position;
        return new(middle.X, middle.Y);
    }
}
