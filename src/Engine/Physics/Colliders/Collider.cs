using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Hairpin.Engine;

/// <summary>
/// A shape that bodies bump into and rays find. Below a <see cref="Engine.Rigidbody"/> it is part of that body; anywhere else it is
/// scenery that stands where its transform stands.
/// </summary>
public abstract class Collider : Component
{
    RigidBody? _scenery;
    IEnumerator<RigidBodyShape>? _missingShapes;
    Vector3 _placedAt;
    Quaternion _placedRotation;

    public PhysicsMaterial? Material { get; init; }

    /// <summary>Nothing bumps into a trigger and no wheel rolls on it; rays find it when they ask for triggers.</summary>
    public bool IsTrigger { get; init; }

    /// <summary>One bit for each layer whose things, wheels among them, pass through this collider.</summary>
    public int ExcludedLayers { get; set; }

    /// <summary>The body that this collider is part of; none for scenery and for triggers.</summary>
    public Rigidbody? Rigidbody { get; private set; }

    /// <summary>The box around the shape in world space.</summary>
    public Bounds Bounds => LocalBounds.Transformed(Transform.LocalToWorld);

    internal abstract Bounds LocalBounds { get; }

    /// <summary>Whether some of this scenery's shapes are not in the solver yet.</summary>
    internal bool IsArriving => _missingShapes is not null;

    protected override void Enabled()
    {
        Rigidbody = IsTrigger ? null : GetInParents<Rigidbody>();
        if (Rigidbody is null) Physics.World.Add(this);
        else Rigidbody.Attach(this);
    }

    protected override void Disabled()
    {
        if (Rigidbody is not null)
        {
            Rigidbody.Detach(this);
            return;
        }

        Physics.World.Remove(this, _scenery);
        (_scenery, _missingShapes) = (null, null);
    }

    /// <summary>New solver shapes about the collider's own origin, in metres of the world.</summary>
    internal abstract IEnumerable<RigidBodyShape> CreateShapes();

    /// <summary>Gives scenery its place in the solver, or moves it to where its transform has gone.</summary>
    internal void Place()
    {
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        if (_scenery is not null && position == _placedAt && rotation == _placedRotation) return;

        (_placedAt, _placedRotation) = (position, rotation);
        if (_scenery is null) (_scenery, _missingShapes) = (CreateSceneryBody(), CreateShapes().GetEnumerator());
        _scenery.Position = position;
        _scenery.Orientation = rotation;
    }

    /// <summary>Hands the solver some more of the shapes of placed scenery.</summary>
    internal void Arrive(int shapes = int.MaxValue)
    {
        for (; shapes > 0 && _missingShapes is not null; shapes--)
        {
            if (_missingShapes.MoveNext()) _scenery!.AddShape(_missingShapes.Current, MassInertiaUpdateMode.Preserve);
            else _missingShapes = null;
        }
    }

    RigidBody CreateSceneryBody()
    {
        var body = Physics.World.Solver.CreateRigidBody();
        body.MotionType = MotionType.Static;
        body.Friction = Material?.Friction ?? PhysicsMaterial.DefaultFriction;
        body.Tag = this;
        return body;
    }
}
