using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Hairpin.Engine;

/// <summary>What the number given to a body means. Forces and accelerations act for the coming step.</summary>
public enum ForceMode
{
    Force,
    Acceleration,
    Impulse,
    VelocityChange,
}

/// <summary>Whether a body is looked for only where a step leaves it, or on the whole way there.</summary>
public enum CollisionDetectionMode
{
    Discrete,
    Continuous,
}

/// <summary>
/// Hands its object to the physics, with the colliders and wheels below it. Between steps the transform lies between the last two poses:
/// rules read <see cref="Position"/>, looks read the transform. Moving the transform moves the body and keeps its velocities.
/// </summary>
public sealed class Rigidbody : Component
{
    /// <summary>In m/s and radians a second: what is slower counts as standing.</summary>
    const float Standing = 0.3f;

    readonly List<Collider> _colliders = [];
    readonly CollisionTracker _collisions;
    RigidBody? _body;
    bool _shapesChanged = true;
    Vector3 _shapesScale;
    Vector3 _inertia;
    Vector3 _velocityChange;
    Vector3 _angularVelocityChange;
    Vector3 _angularVelocityBeforeContacts;

    /// <summary>
    /// What contacts and joints gave a standing body in the last step. Its wheels count on as much in the next: a tyre that braces itself
    /// against weight which something else carries would push the body along.
    /// </summary>
    (Vector3 Velocity, Vector3 AngularVelocity) _support;

    (Vector3 Position, Quaternion Rotation) _pose, _previousPose, _shownPose;
    SceneObject? _parent;
    Rigidbody? _carrier;
    bool _fallsAsleep;
    int _holds;

    public Rigidbody() => _collisions = new CollisionTracker(this);

    public event Action<Collision>? CollisionEntered;

    public event Action<Collision>? CollisionStayed;

    public event Action<Collision>? CollisionExited;

    public float Mass
    {
        get;
        set
        {
            _shapesChanged |= field != value;
            field = value;
        }
    } = 1;

    /// <summary>In the object's own axes.</summary>
    public Vector3 CenterOfMass
    {
        get;
        set
        {
            if (field == value) return;
            (field, _shapesChanged) = (value, true);
            if (IsRunning) Physics.World.ReleaseJoints(this);
        }
    }

    /// <summary>The share of the velocity that is lost in a second.</summary>
    public float LinearDamping { get; set; }

    public float AngularDamping { get; set; } = 0.05f;

    /// <summary>In radians a second.</summary>
    public float MaxAngularVelocity { get; set; } = 7;

    /// <summary>Without it the transform shows the last step's pose.</summary>
    public bool Interpolate { get; set; } = true;

    /// <summary>Continuous costs more, and keeps small fast things from passing through thin ones.</summary>
    public CollisionDetectionMode CollisionDetection { get; set; }

    /// <summary>See <see cref="Sleep"/>.</summary>
    public bool IsAsleep { get; private set; }

    /// <summary>A kinematic body stands where it is put, and others bump into it. Switching this on stops the body.</summary>
    public bool IsKinematic
    {
        get => field || _holds > 0;
        set
        {
            if (value && !IsKinematic) Halt();
            field = value;
        }
    }

    /// <summary>Of the centre of mass, in m/s.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>In world axes, in radians a second.</summary>
    public Vector3 AngularVelocity { get; set; }

    /// <summary>Where the last step left the object.</summary>
    public Vector3 Position
    {
        get => Pose.Position;
        set => MoveTo(value, Rotation);
    }

    public Quaternion Rotation
    {
        get => Pose.Rotation;
        set => MoveTo(Position, value);
    }

    public Vector3 WorldCenterOfMass => Position + Vector3.Transform(CenterOfMass, Rotation);

    internal WheelSet Wheels { get; } = new();

    internal RigidBody? SolverBody => _body;

    /// <summary>
    /// The body above this one in the tree. Each moves by itself, so what its motion does to this transform counts for nothing. Only when
    /// it is put somewhere else does this one go along. A kinematic part rides on it like any other object.
    /// </summary>
    internal Rigidbody? Carrier
    {
        get
        {
            if (_parent != SceneObject.Parent) (_parent, _carrier) = (SceneObject.Parent, SceneObject.Parent?.GetInParents<Rigidbody>());
            return _carrier;
        }
    }

    (Vector3 Position, Quaternion Rotation) TransformPose =>
        IsKinematic || Carrier is null ? (Transform.Position, Transform.Rotation) : (Transform.LocalPosition, Transform.LocalRotation);

    internal Collider? MainCollider => _colliders.Count > 0 ? _colliders[0] : null;

    /// <summary>The box around all colliders, in the object's own axes.</summary>
    internal Bounds ShapeBounds { get; private set; }

    internal Vector3 StepMotion => _pose.Position - _previousPose.Position;

    internal Vector3 VelocityBeforeContacts { get; private set; }

    (Vector3 Position, Quaternion Rotation) Pose
    {
        get
        {
            FollowTransform();
            return _pose;
        }
    }

    /// <summary>Puts the body somewhere else, at rest. It passes no trigger on the way.</summary>
    public void Teleport(Vector3 position, Quaternion rotation)
    {
        MoveTo(position, rotation);
        Halt();
    }

    /// <summary>Makes the body kinematic until it is released again, whoever else switches that on or off meanwhile.</summary>
    public void Hold()
    {
        if (!IsKinematic) Halt();
        _holds++;
    }

    public void Release() => _holds--;

    /// <summary>Rests as it is, without weight or cost, until something bumps into it or pushes it.</summary>
    public void Sleep()
    {
        Halt();
        IsAsleep = _fallsAsleep = true;
    }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) => _velocityChange += ToImpulse(force, mode) / Mass;

    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force)
    {
        AddForce(force, mode);
        AddTorque(Vector3.Cross(position - WorldCenterOfMass, ToImpulse(force, mode)), ForceMode.Impulse);
    }

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force) =>
        AddRelativeTorque(Vector3.Transform(torque, Quaternion.Conjugate(Rotation)), mode);

    /// <summary>A torque in the object's own axes.</summary>
    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        RebuildShapes();
        if (mode is ForceMode.Force or ForceMode.Acceleration) torque *= Time.FixedDelta;
        if (mode is ForceMode.Force or ForceMode.Impulse) torque /= _inertia;
        _angularVelocityChange += Vector3.Transform(torque, Rotation);
    }

    protected override void Enabled()
    {
        _body = Physics.World.Solver.CreateRigidBody();
        _body.Tag = this;
        // The solver damps by the step, not by the second, and a body that it has put to sleep would ignore its wheels.
        _body.Damping = (0, 0);
        _body.DeactivationTime = TimeSpan.FromDays(1000);
        _shapesChanged = true;
        MoveTo(Transform.Position, Transform.Rotation);
        Physics.World.Add(this);
    }

    protected override void Disabled()
    {
        Physics.World.Remove(this);
        Physics.World.Solver.Remove(_body!);
        _body = null;
    }

    internal void Attach(Collider collider)
    {
        _colliders.Add(collider);
        _shapesChanged = true;
    }

    internal void Detach(Collider collider)
    {
        _colliders.Remove(collider);
        _shapesChanged = true;
    }

    /// <summary>Tells the solver what the game has changed.</summary>
    internal void Sync()
    {
        FollowTransform();
        RebuildShapes();
        var motionType = IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (_body!.MotionType != motionType) _body.MotionType = motionType;
        _body.EnableCcd = CollisionDetection == CollisionDetectionMode.Continuous;
    }

    /// <summary>Sets the transform to a point between the last two steps: 0 is the one before, 1 the last.</summary>
    internal void Show(float share)
    {
        FollowTransform();
        if (IsKinematic) return;

        if (share < 1 && Interpolate)
            SetTransform(Vector3.Lerp(_previousPose.Position, _pose.Position, share),
                Quaternion.Lerp(_previousPose.Rotation, _pose.Rotation, share));
        else
            SetTransform(_pose.Position, _pose.Rotation);
    }

    /// <summary>Lets gravity, forces and wheels change the velocities; the solver then adds contacts and moves the body.</summary>
    internal void BeforeSolver(float step)
    {
        Sync();
        Wheels.FindGround(this);
        if (IsKinematic) VelocityBeforeContacts = _body!.Velocity = _body.AngularVelocity = Vector3.Zero;
        else if (!StaysAsleep()) Accelerate(step);
        _velocityChange = _angularVelocityChange = Vector3.Zero;
    }

    /// <summary>A box that the body can't leave within a step, however it is turned.</summary>
    internal Bounds ReachIn(float step) => new Bounds(_pose.Position, _pose.Position)
        .Grown(ShapeBounds.Center.Length() + ShapeBounds.Extents.Length() + VelocityBeforeContacts.Length() * step);

    internal void AfterSolver()
    {
        _previousPose = _pose;
        _collisions.Gather(_body!);
        IsAsleep &= !_body!.IsActive;
        if (IsKinematic || IsAsleep) return;

        Velocity = _body!.Velocity;
        AngularVelocity = _body.AngularVelocity;
        _support = Velocity.Length() < Standing && AngularVelocity.Length() < Standing
            ? (Velocity - VelocityBeforeContacts, AngularVelocity - _angularVelocityBeforeContacts)
            : default;
        Quaternion rotation = _body.Orientation;
        _pose = ((Vector3)_body.Position - Vector3.Transform(CenterOfMass, rotation), rotation);
        SetTransform(_pose.Position, _pose.Rotation);
    }

    internal void AnnounceCollisions() => _collisions.Announce();

    internal void Announce(Collision collision) =>
        (collision.Contacts.Count == 0 ? CollisionExited : collision.IsNew ? CollisionEntered : CollisionStayed)?.Invoke(collision);

    bool StaysAsleep()
    {
        IsAsleep &= (Velocity, AngularVelocity, _velocityChange, _angularVelocityChange) == default;
        if (IsAsleep && _fallsAsleep) Physics.World.Solver.ForceSleepIsland(_body!.Island);
        _fallsAsleep = false;
        return IsAsleep;
    }

    void Accelerate(float step)
    {
        var turn = Matrix4x4.CreateFromQuaternion(_pose.Rotation);
        var inverseInertia = Matrix4x4.Transpose(turn) * Matrix4x4.CreateScale(Vector3.One / _inertia) * turn;
        var before = new BodyMotion(Velocity, AngularVelocity, 1 / Mass, inverseInertia);
        var motion = before;
        motion.Velocity = (Velocity + _velocityChange + Physics.Gravity * step) / (1 + LinearDamping * step);
        motion.AngularVelocity = (AngularVelocity + _angularVelocityChange) / (1 + AngularDamping * step);

        motion.Velocity += _support.Velocity;
        motion.AngularVelocity += _support.AngularVelocity;
        Wheels.Push(ref motion, before, step);
        motion.Velocity -= _support.Velocity;
        motion.AngularVelocity -= _support.AngularVelocity;

        var spin = motion.AngularVelocity.Length();
        _angularVelocityBeforeContacts =
            spin > MaxAngularVelocity ? motion.AngularVelocity * (MaxAngularVelocity / spin) : motion.AngularVelocity;
        _body!.AngularVelocity = _angularVelocityBeforeContacts;
        _body.Velocity = VelocityBeforeContacts = motion.Velocity;
    }

    Vector3 ToImpulse(Vector3 force, ForceMode mode) => mode switch
    {
        ForceMode.Force => force * Time.FixedDelta,
        ForceMode.Acceleration => force * (Time.FixedDelta * Mass),
        ForceMode.VelocityChange => force * Mass,
        _ => force,
    };

    void Halt()
    {
        if (IsRunning) MoveTo(Position, Rotation);
        Velocity = AngularVelocity = _velocityChange = _angularVelocityChange = Vector3.Zero;
        _support = default;
        Wheels.Halt();
        if (IsRunning) Physics.World.ForPartsOf(this, static part => part.Halt());
    }

    void FollowTransform()
    {
        if (TransformPose != _shownPose) MoveTo(Transform.Position, Transform.Rotation);
    }

    void MoveTo(Vector3 position, Quaternion rotation)
    {
        _previousPose = _pose = (position, Quaternion.Normalize(rotation));
        if (Transform.Position != position || Transform.Rotation != rotation) SetTransform(position, rotation);
        else _shownPose = TransformPose;
        PlaceInSolver();
        if (IsRunning) Physics.World.ForPartsOf(this, static part => part.MoveTo(part.Transform.Position, part.Transform.Rotation));
    }

    void SetTransform(Vector3 position, Quaternion rotation)
    {
        Transform.SetPose(position, rotation);
        // Read back, because the way through a parent rounds.
        _shownPose = TransformPose;
    }

    /// <summary>The solver knows a body by its centre of mass.</summary>
    void PlaceInSolver()
    {
        if (_body is null) return;

        _body.Position = _pose.Position + Vector3.Transform(CenterOfMass, _pose.Rotation);
        _body.Orientation = _pose.Rotation;
    }

    void RebuildShapes()
    {
        if (!_shapesChanged && _shapesScale == Transform.WorldScale) return;

        (_shapesChanged, _shapesScale) = (false, Transform.WorldScale);
        _body?.ClearShapes(MassInertiaUpdateMode.Preserve);
        ShapeBounds = new Bounds(Vector3.Zero, Vector3.One);
        foreach (var collider in _colliders)
        {
            var (offset, turn) = LocalPoseOf(collider.Transform);
            var toBody = Matrix4x4.CreateScale(collider.Transform.WorldScale) * Matrix4x4.CreateFromQuaternion(turn);
            var bounds = collider.LocalBounds.Transformed(toBody with { Translation = offset });
            ShapeBounds = collider == MainCollider ? bounds : ShapeBounds.Including(bounds);
            foreach (var shape in collider.CreateShapes())
            {
                var placed = new TransformedShape(shape, offset - CenterOfMass, JMatrix.CreateFromQuaternion(turn));
                _body?.AddShape(placed, MassInertiaUpdateMode.Preserve);
            }
        }

        // As hard to turn as an evenly filled box around the colliders.
        var squares = Vector3.Max(ShapeBounds.Size * ShapeBounds.Size, new Vector3(0.01f));
        _inertia = new Vector3(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y) * (Mass / 12);
        if (_body is null) return;

        _body.SetMassInertia(new JSymmetricMatrix(_inertia.X, 0, 0, _inertia.Y, 0, _inertia.Z), Mass);
        _body.Friction = MainCollider?.Material?.Friction ?? PhysicsMaterial.DefaultFriction;
        PlaceInSolver();
    }

    /// <summary>
    /// Where a part lies in the body's axes. Summed from local poses: far from the origin, world positions are too coarse.
    /// </summary>
    internal (Vector3 Position, Quaternion Rotation) LocalPoseOf(Transform part)
    {
        var (position, rotation) = (Vector3.Zero, Quaternion.Identity);
        for (; part != Transform; part = part.Parent!)
        {
            position = part.LocalPosition + Vector3.Transform(position * part.LocalScale, part.LocalRotation);
            rotation = part.LocalRotation * rotation;
        }
        return (position * Transform.WorldScale, rotation);
    }
}
