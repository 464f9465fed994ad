using Jitter2.Collision.Shapes;

namespace Hairpin.Engine;

/// <summary>A ball in the space of its transform. Uneven scales make it as large as the largest of them.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center { get; init; }

    public float Radius { get; init; } = 0.5f;

    internal override Bounds LocalBounds => new Bounds(Center, Center).Grown(Radius);

    internal override IEnumerable<RigidBodyShape> CreateShapes()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        float radius = Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return [new TransformedShape(new SphereShape(MathF.Max(radius, 0.001f)), Center * Transform.WorldScale)];
    }
}
