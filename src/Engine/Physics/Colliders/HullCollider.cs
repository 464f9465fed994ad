using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Hairpin.Engine;

/// <summary>The smallest convex shape around some points in the space of its transform.</summary>
public sealed class HullCollider : Collider
{
    public required IReadOnlyList<Vector3> Points { get; init; }

    internal override Bounds LocalBounds => Bounds.Around([.. Points]);

    internal override IEnumerable<RigidBodyShape> CreateShapes() =>
        [new PointCloudShape(Points.Select(point => (JVector)(point * Transform.WorldScale)))];
}
