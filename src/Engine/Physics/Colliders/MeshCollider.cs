using Jitter2.Collision.Shapes;

namespace Hairpin.Engine;

/// <summary>Scenery of any form, such as a piece of road. It is never scaled and never part of a body.</summary>
public sealed class MeshCollider : Collider
{
    public required CollisionMesh Mesh { get; init; }

    internal override Bounds LocalBounds => Mesh.Bounds;

    internal override IEnumerable<RigidBodyShape> CreateShapes() =>
        Enumerable.Range(0, Mesh.TriangleCount).Select(index => new TriangleShape(Mesh.Triangles, index));
}
