using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Where things are on the rival's lane of a race road. Distances are metres of world x, like the player's.</summary>
public static class OpponentSplineTrackHelper
{
    const float EndInset = 0.1f;
    const float ShortestSpline = 0.01f;

    /// <summary>Searches the piece at that place and its two neighbours, however far the player is from there.</summary>
    public static bool TryGetClosestOpponentCumulative(
        MountainManager? mountainManager, Vector3 worldPosition, out float cumulativeDistance, out float distanceToSpline)
    {
        (cumulativeDistance, distanceToSpline) = (0, float.MaxValue);
        if (mountainManager is null) return false;

        var current = mountainManager.FindRoadSetInfoIndexForDistance(worldPosition.X);
        foreach (var neighbour in (ReadOnlySpan<int>)[0, -1, 1])
        {
            var lane = mountainManager.GetOpponentSplineForIndex(current + neighbour);
            if (!IsSplineReady(lane) || MetresBeyond(lane, worldPosition.X) >= distanceToSpline) continue;
            var point = lane.PositionAt(lane.NearestParameter(worldPosition));
            var distance = Vector3.Distance(worldPosition, point);
            if (distance < distanceToSpline) (cumulativeDistance, distanceToSpline) = (point.X, distance);
        }
        return distanceToSpline < float.MaxValue;
    }

    public static bool IsSplineReady([NotNullWhen(true)] Spline? spline) => spline.Lives() && spline.Length > ShortestSpline;

    /// <summary>A place on the lane and the level direction in which the lane goes on there.</summary>
    public static bool TryGetWorldPositionAtCumulative(
        MountainManager? mountainManager, float cumulativeDistance, out Vector3 worldPosition, out Vector3 tangentForward)
    {
        worldPosition = tangentForward = Vector3.Zero;
        if (!TryGetPlace(mountainManager, cumulativeDistance, out var lane, out var distance)) return false;
        worldPosition = lane.PositionAtDistance(distance);
        var level = lane.TangentAtDistance(distance) with { Y = 0 };
        if (level.LengthSquared() > 0.01f) tangentForward = Vector3.Normalize(level);
        return true;
    }

    /// <summary>In degrees, positive uphill; 0 where there is no lane.</summary>
    public static float GetClimbAngle(MountainManager? mountainManager, float cumulativeDistance) =>
        TryGetPlace(mountainManager, cumulativeDistance, out var lane, out var distance)
            ? MathF.Asin(Maths.Clamp(lane.TangentAtDistance(distance).Y, -1, 1)) * Maths.Rad2Deg
            : 0;

    /// <summary>How far a world x lies before a lane's start or after its end: the lane is no nearer than that.</summary>
    static float MetresBeyond(Spline lane, float x) => MathF.Max(lane.PositionAt(0).X - x, x - lane.PositionAt(1).X);

    static bool TryGetPlace(MountainManager? mountain, float cumulative, [NotNullWhen(true)] out Spline? lane, out float distance)
    {
        lane = mountain?.GetOpponentSplineForDistance(cumulative);
        distance = 0;
        if (!IsSplineReady(lane)) return false;
        distance = Maths.Clamp(lane.ToDistance(lane.ParameterAtX(cumulative)), EndInset, lane.Length - EndInset);
        return true;
    }
}
