namespace Hairpin.Game;

/// <summary>A place on the middle line of the road that is spawned.</summary>
public readonly record struct RoadPoint(Spline Spline, float Parameter)
{
    public Vector3 Position => Spline.PositionAt(Parameter);
    public Vector3 Direction => Spline.TangentAt(Parameter);
    public float DistanceOnSpline => Spline.ToDistance(Parameter);

    /// <summary>How a car stands here: facing uphill, leaning with the slope.</summary>
    public Quaternion Facing => Rotation.Look(Direction);

    /// <summary>Where the road has this world x; none where no piece is spawned.</summary>
    public static RoadPoint? At(float distance) =>
        EventManager.MountainManager?.GetSplineForDistance(MathF.Max(distance, 0)) is { } spline
            ? new(spline, spline.ParameterAtX(distance))
            : null;
}
