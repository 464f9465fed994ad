/*
 * Gives the solver a box scaled to world metres, while its local bounds stay unscaled.
 */
using Jitter2.Collision.Shapes;

namespace Hairpin.Engine;

/// <summary>A box in the space of its transform.</summary>
public class BoxCollider : Collider
{
    public Vector3 Center { get; init; }

    public Vector3 Size { get; init; } = Vector3.One;

    internal override Bounds LocalBounds => new(Center - Size / 2, Center + Size / 2);

    internal override IEnumerable<RigidBodyShape> CreateShapes()
    {
        // Mirrored scales count as positive, and a flat side still gets 0.001.
        var size = Vector3.Max(Vector3.Abs(Size * Transform.WorldScale), new Vector3(0.001f));
        return [new TransformedShape(new BoxShape(size), Center * Transform.WorldScale)];
    }
}
