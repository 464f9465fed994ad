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
    Vector3 _placedAt;
    Quaternion _placedRotation;

    public PhysicsMaterial? Material { get; init; }

    /// <summary>Nothing bumps into a trigger and no wheel rolls on it; rays find it when they ask for triggers.</summary>
    public bool IsTrigger { get; init; }

    /// <summary>The body that this collider is part of; none for scenery and for triggers.</summary>
    public Rigidbody? Rigidbody { get; private set; }

    /// <summary>The box around the shape in world space.</summary>
    public Bounds Bounds => LocalBounds.Transformed(Transform.LocalToWorld);

    internal abstract Bounds LocalBounds { get; }

    protected override void Enabled()
    {
        Rigidbody = IsTrigger ? null : GetInParents<Rigidbody>();
        if (Rigidbody is null)
            Physics.World.Add(this);
        else
            Rigidbody.Attach(this);
    }

    protected override void Disabled()
    {
        if (Rigidbody is not null)
        {
            Rigidbody.Detach(this);
            return;
        }

        Physics.World.Remove(this);
        if (_scenery is not null)
            Physics.World.Solver.Remove(_scenery);
        _scenery = null;
    }

    /// <summary>New solver shapes about the collider's own origin, in metres of the world.</summary>
    internal abstract IEnumerable<RigidBodyShape> CreateShapes();

    /// <summary>Puts scenery into the solver, or moves it to where its transform has gone.</summary>
    internal void Place()
    {
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        if (_scenery is not null && position == _placedAt && rotation == _placedRotation)
            return;

        (_placedAt, _placedRotation) = (position, rotation);
        _scenery ??= CreateSceneryBody();
        _scenery.Position = position;
        _scenery.Orientation = rotation;
        if (_scenery.Shapes.Count == 0)
            _scenery.AddShapes(CreateShapes(), MassInertiaUpdateMode.Preserve);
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
