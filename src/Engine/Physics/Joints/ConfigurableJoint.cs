using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using JitterAngles = Jitter2.Dynamics.Constraints.AngularLimit;
using JitterLengths = Jitter2.Dynamics.Constraints.LinearLimit;

namespace Hairpin.Engine;

/// <summary>
/// Ties its object's <see cref="Engine.Rigidbody"/> to another body, or to the world. How both lie when they are connected is the middle of
/// every limit. Tied bodies don't bump into each other.
/// </summary>
public sealed class ConfigurableJoint : Component
{
    /// <summary>The solver's own softness lets a car's weight bend a hinge by many degrees.</summary>
    const float Rigid = 0;

    readonly List<Constraint> _constraints = [];
    Rigidbody _body = null!;
    RigidBody? _stand;
    Matrix4x4 _ownInConnected;
    bool _isConnected;
    bool _isBuilt;

    /// <summary>Null for a joint to the world.</summary>
    public Rigidbody? ConnectedBody
    {
        get;
        set
        {
            if (value == field) return;
            Release();
            (field, _isConnected) = (value, false);
        }
    }

    /// <summary>The point that both bodies share, in the object's own space.</summary>
    public Vector3 Anchor { get; set => Change(ref field, value); }

    /// <summary>The joint's x axis, in the object's own space.</summary>
    public Vector3 Axis { get; set => Change(ref field, value); } = Vector3.UnitX;

    /// <summary>Roughly the joint's y axis.</summary>
    public Vector3 SecondaryAxis { get; set => Change(ref field, value); } = Vector3.UnitY;

    /// <summary>Both axes are the world's instead of the object's.</summary>
    public bool ConfiguredInWorldSpace { get; set => Change(ref field, value); }

    public JointMotion MotionX { get; set => Change(ref field, value); } = JointMotion.Free;
    public JointMotion MotionY { get; set => Change(ref field, value); } = JointMotion.Free;
    public JointMotion MotionZ { get; set => Change(ref field, value); } = JointMotion.Free;
    public JointMotion AngularMotionX { get; set => Change(ref field, value); } = JointMotion.Free;
    public JointMotion AngularMotionY { get; set => Change(ref field, value); } = JointMotion.Free;
    public JointMotion AngularMotionZ { get; set => Change(ref field, value); } = JointMotion.Free;

    /// <summary>To either side, for every limited motion along an axis.</summary>
    public JointLimit LinearLimit { get; set => Change(ref field, value); }

    public JointLimit LowAngularXLimit { get; set => Change(ref field, value); }
    public JointLimit HighAngularXLimit { get; set => Change(ref field, value); }

    /// <summary>To either side.</summary>
    public JointLimit AngularYLimit { get; set => Change(ref field, value); }

    /// <summary>To either side.</summary>
    public JointLimit AngularZLimit { get; set => Change(ref field, value); }

    /// <summary>Off, the other body moves as if nothing hung on it: a light part then costs a car none of its climb.</summary>
    public bool PullsConnectedBody { get; set => Change(ref field, value); } = true;

    /// <summary>Sets all six motions.</summary>
    public void SetMotions(JointMotion motion) =>
        MotionX = MotionY = MotionZ = AngularMotionX = AngularMotionY = AngularMotionZ = motion;

    protected override void Enabled()
    {
        _body = SceneObject.Require<Rigidbody>();
        Physics.World.Add(this);
    }

    protected override void Disabled()
    {
        Release();
        _isConnected = false;
        Physics.World.Remove(this);
    }

    internal bool Joins(Rigidbody first, Rigidbody second) =>
        _constraints.Count > 0 && (first, second) is var pair && (pair == (_body, ConnectedBody) || pair == (ConnectedBody, _body));

    internal bool Holds(Rigidbody body) => body == _body || body == ConnectedBody;

    /// <summary>Before a step: hands the solver what has changed.</summary>
    internal void Sync()
    {
        if (_body.SolverBody is not { } own || ConnectedBody is { SolverBody: null }) return;

        if (!_isBuilt) Build(own);
        if (_stand is null) return;

        var other = ConnectedBody!.SolverBody!;
        (_stand.Position, _stand.Orientation) = (other.Position, other.Orientation);
        (_stand.Velocity, _stand.AngularVelocity) = (other.Velocity, other.AngularVelocity);
    }

    /// <summary>Takes the constraints out of the solver, until the next step.</summary>
    internal void Release()
    {
        foreach (var constraint in _constraints) Physics.World.Solver.Remove(constraint);
        _constraints.Clear();
        if (_stand is not null) Physics.World.Solver.Remove(_stand);
        (_stand, _isBuilt) = (null, false);
    }

    static Matrix4x4 PoseOf(Rigidbody? body) => body is null
        ? Matrix4x4.Identity
        : Matrix4x4.CreateFromQuaternion(body.Rotation) * Matrix4x4.CreateTranslation(body.Position);

    static JitterLengths ToJitter(JointMotion motion, JointLimit limit) =>
        motion == JointMotion.Limited ? new(-limit.Limit, limit.Limit) : JitterLengths.Fixed;

    static JitterAngles ToJitter(JointMotion motion, float low, float high) => motion switch
    {
        JointMotion.Locked => JitterAngles.Fixed,
        JointMotion.Limited => JitterAngles.FromDegree(low, high),
        _ => JitterAngles.Full,
    };

    void Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return;

        setting = value;
        Release();
    }

    void Build(RigidBody own)
    {
        _isBuilt = true;
        var connectedPose = PoseOf(ConnectedBody);
        Matrix4x4.Invert(connectedPose, out var toConnected);
        if (!_isConnected) (_isConnected, _ownInConnected) = (true, PoseOf(_body) * toConnected);

        // The solver measures from how the bodies lie now, so the joint is built with its body where it was connected.
        var (position, orientation) = (own.Position, own.Orientation);
        var pose = _ownInConnected * connectedPose;
        var rotation = Quaternion.CreateFromRotationMatrix(pose);
        own.Orientation = rotation;
        own.Position = pose.Translation + rotation.Rotate(_body.CenterOfMass);
        Constrain(own, Other(), Vector3.Transform(Anchor, pose), ConfiguredInWorldSpace ? Quaternion.Identity : rotation);
        (own.Position, own.Orientation) = (position, orientation);
    }

    RigidBody Other()
    {
        var solver = Physics.World.Solver;
        if (ConnectedBody?.SolverBody is not { } other) return solver.NullBody;
        if (PullsConnectedBody) return other;

        _stand = solver.CreateRigidBody();
        _stand.MotionType = MotionType.Kinematic;
        (_stand.Position, _stand.Orientation) = (other.Position, other.Orientation);
        return _stand;
    }

    void Constrain(RigidBody own, RigidBody other, Vector3 anchor, Quaternion space)
    {
        var x = space.Rotate(Axis).Normalized();
        var z = Vector3.Cross(x, space.Rotate(SecondaryAxis)).Normalized();
        var y = Vector3.Cross(z, x);

        if (MotionX == JointMotion.Locked && MotionY == JointMotion.Locked && MotionZ == JointMotion.Locked)
        {
            var ball = Add<BallSocket>();
            ball.Initialize(anchor);
            ball.Softness = Rigid;
        }
        else
        {
            foreach (var (axis, motion) in ((Vector3, JointMotion)[])[(x, MotionX), (y, MotionY), (z, MotionZ)])
            {
                if (motion == JointMotion.Free) continue;

                var plane = Add<PointOnPlane>();
                plane.Initialize(axis, anchor, anchor, ToJitter(motion, LinearLimit));
                plane.Softness = Rigid;
            }
        }

        var aboutX = ToJitter(AngularMotionX, LowAngularXLimit.Limit, HighAngularXLimit.Limit);
        var aboutY = ToJitter(AngularMotionY, -AngularYLimit.Limit, AngularYLimit.Limit);
        var aboutZ = ToJitter(AngularMotionZ, -AngularZLimit.Limit, AngularZLimit.Limit);
        switch (AngularMotionX != JointMotion.Locked, AngularMotionY != JointMotion.Locked, AngularMotionZ != JointMotion.Locked)
        {
            case (false, false, false):
                var weld = Add<FixedAngle>();
                weld.Initialize();
                weld.Softness = Rigid;
                break;
            case (true, false, false):
                Hinge(x, aboutX);
                break;
            case (false, true, false):
                Hinge(y, aboutY);
                break;
            case (false, false, true):
                Hinge(z, aboutZ);
                break;
            default:
                if (AngularMotionX != JointMotion.Free) Twist(x, aboutX);
                if (AngularMotionY != JointMotion.Free || AngularMotionZ != JointMotion.Free) Lean(x, z);
                break;
        }

        void Hinge(Vector3 axis, JitterAngles limit)
        {
            var hinge = Add<HingeAngle>();
            hinge.Initialize(axis, limit);
            hinge.Softness = hinge.LimitSoftness = Rigid;
        }

        void Twist(Vector3 axis, JitterAngles limit)
        {
            var twist = Add<TwistAngle>();
            twist.Initialize(axis, axis, limit);
            twist.Softness = Rigid;
        }

        void Lean(Vector3 axis, Vector3 towards)
        {
            var cone = Add<EllipticalConeLimit>();
            cone.Initialize(axis, towards, Swing(AngularMotionY, AngularYLimit), Swing(AngularMotionZ, AngularZLimit));
            cone.Softness = Rigid;
        }

        T Add<T>() where T : Constraint, new()
        {
            var constraint = Physics.World.Solver.CreateConstraint<T>(other, own);
            _constraints.Add(constraint);
            return constraint;
        }
    }

    /// <summary>How far the x axis may lean while the body turns about another one. A cone can't be quite flat, nor quite open.</summary>
    static JitterAngles Swing(JointMotion motion, JointLimit limit) => JitterAngles.FromDegree(
        0,
        motion switch
        {
            JointMotion.Locked => 0.5f,
            JointMotion.Limited => Math.Clamp(limit.Limit, 0.5f, 175),
            _ => 175,
        });
}
