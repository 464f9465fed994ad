namespace Hairpin.Game;

/// <summary>How far the car may stray from the spline at this child of the spline's object; +z is the driver's left.</summary>
public sealed class RoadWidthSegment : Component
{
    public float MinZ { get; init; } = -2.5f;
    public float MaxZ { get; init; } = 2.5f;
}

/// <summary>On a spline's object: the lane's limits anywhere along it, from the <see cref="RoadWidthSegment"/>s on its children.</summary>
public sealed class RoadWidthController : Component
{
    readonly record struct SegmentData(float Distance, RoadWidthSegment Segment);

    SegmentData[] Markers => field ??=
    [
        .. from child in SceneObject.Children
           let segment = child.Get<RoadWidthSegment>()
           where segment is not null
           orderby child.Transform.LocalPosition.X
           select new SegmentData(child.Transform.LocalPosition.X, segment),
    ];

    /// <summary>Without any marker the lane has no width.</summary>
    public void GetInterpolatedWidthAtDistance(float distance, out float minZ, out float maxZ)
    {
        (minZ, maxZ) = (0, 0);
        if (Markers.Length == 0) return;
        var index = 0;
        while (index + 1 < Markers.Length && Markers[index + 1].Distance <= distance) index++;
        var (lower, upper) = (Markers[index], Markers[Math.Min(index + 1, Markers.Length - 1)]);
        var share = Maths.InverseLerp(lower.Distance, upper.Distance, distance);
        minZ = Maths.Lerp(lower.Segment.MinZ, upper.Segment.MinZ, share);
        maxZ = Maths.Lerp(lower.Segment.MaxZ, upper.Segment.MaxZ, share);
    }

    /// <summary>The limits that stand on one point of the lane itself, or else the given ones.</summary>
    public static void GetWidthForPoint(SceneObject controlPoint, float fallbackMinZ, float fallbackMaxZ, out float minZ, out float maxZ)
    {
        var segment = controlPoint.Get<RoadWidthSegment>();
        (minZ, maxZ) = (segment?.MinZ ?? fallbackMinZ, segment?.MaxZ ?? fallbackMaxZ);
    }
}
