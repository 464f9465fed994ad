using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Hairpin.Engine;

/// <summary>What a collider is made of. Wheels tell surfaces apart by it; the friction is that of a body sliding on it.</summary>
public sealed record PhysicsMaterial(string Name, float Friction = PhysicsMaterial.DefaultFriction)
{
    public const float DefaultFriction = 0.2f;
}

/// <summary>A box in the space of its transform.</summary>
public class BoxCollider : Collider
{
    public Vector3 Center { get; init; }

    public Vector3 Size { get; init; } = Vector3.One;

    internal override Bounds LocalBounds => new(Center - Size / 2, Center + Size / 2);

    internal override IEnumerable<RigidBodyShape> CreateShapes()
    {
        var size = Vector3.Max(Vector3.Abs(Size * Transform.WorldScale), new Vector3(0.001f));
        return [new TransformedShape(new BoxShape(size), Center * Transform.WorldScale)];
    }
}

/// <summary>A ball in the space of its transform. Uneven scales make it as large as the largest of them.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center { get; init; }

    public float Radius { get; init; } = 0.5f;

    internal override Bounds LocalBounds => new Bounds(Center, Center).Grown(Radius);

    internal override IEnumerable<RigidBodyShape> CreateShapes()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        var radius = Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return [new TransformedShape(new SphereShape(MathF.Max(radius, 0.001f)), Center * Transform.WorldScale)];
    }
}

/// <summary>The smallest convex shape around some points in the space of its transform.</summary>
public sealed class HullCollider : Collider
{
    public required IReadOnlyList<Vector3> Points { get; init; }

    internal override Bounds LocalBounds => Bounds.Around([.. Points]);

    internal override IEnumerable<RigidBodyShape> CreateShapes() =>
        [new PointCloudShape(Points.Select(point => (JVector)(point * Transform.WorldScale)))];
}

/// <summary>Scenery of any form, such as a piece of road. It is never scaled and never part of a body.</summary>
public sealed class MeshCollider : Collider
{
    public required CollisionMesh Mesh { get; init; }

    internal override Bounds LocalBounds => Mesh.Bounds;

    internal override IEnumerable<RigidBodyShape> CreateShapes() =>
        Enumerable.Range(0, Mesh.TriangleCount).Select(index => new TriangleShape(Mesh.Triangles, index));
}
