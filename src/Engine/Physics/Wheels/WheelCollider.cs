namespace Hairpin.Engine;

/// <summary>How a wheel stands on the ground. All zero while it is in the air.</summary>
/// <param name="Force">The load on the wheel in N.</param>
/// <param name="ForwardSlip">Positive when the wheel turns faster than it rolls.</param>
/// <param name="SidewaysSlip">Positive when the tyre slides to its right.</param>
public readonly record struct WheelHit(
    Vector3 Point, Vector3 Normal, float Force, float ForwardSlip, float SidewaysSlip, Collider? Collider);

/// <summary>A wheel's spring in N/m and damper in N·s/m. At rest the wheel is compressed by the target's share of its travel.</summary>
public readonly record struct SuspensionSpring(float Spring, float Damper, float TargetPosition = 0.5f);

/// <summary>
/// A wheel of a <see cref="Rigidbody"/>: a ray that finds the scenery below, a spring, and a tyre that pushes as hard as its friction
/// curves allow. Its transform marks the hub at full compression; the travel hangs below that, along the body's own down.
/// </summary>
public sealed class WheelCollider : Component
{
    /// <summary>The ray starts this far above the hub, so that a wheel pressed into the road by a hard landing still finds it.</summary>
    const float RayHeadroom = 0.5f;
    const float BumpStopSpring = 200_000;
    const float BumpStopDamper = 8_000;

    /// <summary>In loads at rest. A landing may press a tyre with 25 of them, but it mustn't grip like that.</summary>
    const float MaxGripLoad = 4;

    /// <summary>The share of its sideways grip that a tyre loses when it uses all of its forward grip.</summary>
    const float SharedGrip = 0.5f;

    /// <summary>
    /// The least speeds that slip is a share of: tiny for the solver, or cars creep; large for reports, or they are noise.
    /// </summary>
    const float SolverRollSpeed = 0.0001f, ReportedRollSpeed = 2;
    const float MaxReportedSlip = 2;

    /// <summary>How fast a wheel that has left the ground sinks to the end of its travel, in m/s.</summary>
    const float DroopSpeed = 1.5f;

    Rigidbody? _body;
    RaycastHit _ground;
    Vector3 _up, _heading, _arm;
    Lever _normal, _forward, _right;
    float _compression, _previousCompression;
    float _restLoad, _load, _gripImpulse, _rollSpeed;

    /// <summary>
    /// In radians a second: the wheel's spin, what it would be without motor, brake and road, and what the first two can change.
    /// </summary>
    float _spin, _coastingSpin, _motorSpin, _brakeSpin;

    float _forwardImpulse, _sidewaysImpulse;

    public float Radius { get; set; } = 0.33f;

    /// <summary>In kg; it only makes the wheel harder to turn.</summary>
    public float Mass { get; set; } = 60;

    public float SuspensionDistance { get; set; } = 0.2f;

    public SuspensionSpring SuspensionSpring { get; set; } = new(45_000, 2_500);

    /// <summary>How far above the ground the wheel's forces act on the body.</summary>
    public float ForceAppPointDistance { get; set; }

    /// <summary>The torque that slows the wheel, for each radian a second.</summary>
    public float WheelDampingRate { get; set; } = 0.25f;

    public WheelFrictionCurve ForwardFriction { get; set; } = new(0.4f, 1, 0.8f, 0.5f);

    public WheelFrictionCurve SidewaysFriction { get; set; } = new(0.2f, 1, 0.5f, 0.75f);

    public float MotorTorque { get; set; }

    /// <summary>
    /// The motor turns the wheel no faster than this. A strong one would otherwise overshoot by hundreds in a single step.
    /// </summary>
    public float MotorRpmLimit { get; set; } = float.PositiveInfinity;

    public float BrakeTorque { get; set; }

    /// <summary>In degrees, positive to the right.</summary>
    public float SteerAngle { get; set; }

    /// <summary>Negative when the wheel turns backwards.</summary>
    public float Rpm => _spin * 60 / MathF.Tau;

    public bool IsGrounded => Hit.Collider is not null;

    public WheelHit Hit { get; private set; }

    /// <summary>How far the wheel is pushed up from the end of its travel, in metres.</summary>
    public float Compression => _compression;

    /// <summary>Where the hub is to be seen in this frame.</summary>
    public Vector3 HubPosition =>
        Transform.Position - Transform.Up * (SuspensionDistance - float.Lerp(_previousCompression, _compression, Time.StepFraction));

    /// <summary>The hub at full compression, from the centre of mass in the body's axes.</summary>
    internal Vector3 Mount { get; private set; }

    float Inertia => Mass * Radius * Radius / 2;

    float MotorSpinLimit => MotorRpmLimit * MathF.Tau / 60;

    protected override void Enabled()
    {
        _body = GetInParents<Rigidbody>() ?? throw new InvalidOperationException("A wheel collider needs a Rigidbody above it.");
        _body.Wheels.Add(this);
        Halt();
    }

    protected override void Disabled()
    {
        _body?.Wheels.Remove(this);
        Halt();
        Hit = default;
    }

    internal void Halt()
    {
        _spin = _forwardImpulse = _sidewaysImpulse = 0;
        _previousCompression = _compression = SuspensionDistance * SuspensionSpring.TargetPosition;
    }

    internal void FindGround(Rigidbody body, Vector3 centreOfMass, Quaternion rotation)
    {
        Mount = body.LocalPoseOf(Transform).Position - body.CenterOfMass;
        _up = Vector3.Transform(Vector3.UnitY, rotation);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(SteerAngle));
        _heading = Vector3.Transform(new Vector3(sin, 0, cos), rotation);

        var start = Vector3.Transform(Mount, rotation) + _up * RayHeadroom;
        var reach = RayHeadroom + SuspensionDistance + Radius;
        bool Cast(Vector3 aside) => Physics.World.FindScenery(centreOfMass + start + aside, -_up, reach, SceneObject.Layer, out _ground);

        // A ray can slip through the crack that rounding leaves between two triangles; one a little further on can't.
        var found = Cast(Vector3.Zero) || IsGrounded && Cast(new Vector3(0.01f, 0, 0.007f));

        _arm = start - _up * (_ground.Distance - ForceAppPointDistance);
        Hit = new WheelHit(_ground.Point, _ground.Normal, 0, 0, 0, _ground.Collider);
        _previousCompression = _compression;
        if (!body.IsKinematic) _compression = found ? reach - _ground.Distance : MathF.Max(0, _compression - DroopSpeed * Time.FixedDelta);
    }

    /// <summary>Finds the load: spring and damper as they will be at the end of the step, which keeps a stiff spring calm.</summary>
    internal void Weigh(in BodyMotion motion, float restLoad, float step)
    {
        _restLoad = restLoad;
        _load = 0;
        if (!IsGrounded) return;

        var (spring, damper, target) = SuspensionSpring;
        var force = restLoad + spring * (_compression - SuspensionDistance * target);
        if (_compression > SuspensionDistance)
        {
            force += BumpStopSpring * (_compression - SuspensionDistance);
            spring += BumpStopSpring;
            damper += BumpStopDamper;
        }

        _normal = motion.LeverAt(_arm, _ground.Normal);
        var resistance = damper + spring * step;
        _load = MathF.Max(0, (force - resistance * motion.SpeedAlong(_normal)) / (1 + step * resistance * _normal.Give));
    }

    /// <summary>Lets spring and motor act, and starts the tyre with the impulses of the last step.</summary>
    internal void Carry(ref BodyMotion motion, in BodyMotion before, float step)
    {
        _coastingSpin = _spin / (1 + step * WheelDampingRate / Inertia);
        _motorSpin = MotorTorque * step / Inertia;
        _brakeSpin = BrakeTorque * step / Inertia;

        // A first guess: the spin of a wheel without load. The solver's rounds correct it for one that grips.
        var limit = MathF.Max(MathF.Abs(_coastingSpin), MotorSpinLimit);
        var free = Math.Clamp(_coastingSpin + _motorSpin, -limit, limit);
        _spin = MathF.CopySign(MathF.Max(0, MathF.Abs(free) - _brakeSpin), free);

        var right = Vector3.Cross(_ground.Normal, _heading);
        if (_load <= 0 || right.LengthSquared() < 1e-4f)
        {
            _load = _forwardImpulse = _sidewaysImpulse = 0;
            return;
        }

        right = Vector3.Normalize(right);
        _right = motion.LeverAt(_arm, right);
        _forward = motion.LeverAt(_arm, Vector3.Cross(right, _ground.Normal));
        _gripImpulse = MathF.Min(_load, _restLoad * MaxGripLoad) * step;
        // Without this step's gravity, or a car parked on a slope creeps half a metre a minute.
        _rollSpeed = MathF.Max(MathF.Abs(before.SpeedAlong(_forward)), SolverRollSpeed);

        motion.Push(_normal, _load * step);
        motion.Push(_forward, _forwardImpulse);
        motion.Push(_right, -_sidewaysImpulse);
    }

    /// <summary>Corrects the tyre's impulses for what the other wheels have done since its last turn.</summary>
    internal void Grip(ref BodyMotion motion)
    {
        if (_load <= 0) return;

        var forward = ForwardImpulse(motion.SpeedAlong(_forward) - _forward.Give * _forwardImpulse);
        motion.Push(_forward, forward - _forwardImpulse);
        _forwardImpulse = forward;

        var used = forward / (_gripImpulse * ForwardFriction.ExtremumValue * ForwardFriction.Stiffness + 1e-9f);
        var left = 1 - SharedGrip * (1 - MathF.Sqrt(MathF.Max(0, 1 - used * used)));
        var slide = motion.SpeedAlong(_right) + _right.Give * _sidewaysImpulse;
        var sideways = _gripImpulse * SidewaysFriction.Solve(slide, _rollSpeed, _gripImpulse * _right.Give, left);
        motion.Push(_right, _sidewaysImpulse - sideways);
        _sidewaysImpulse = sideways;
    }

    internal void Report(in BodyMotion motion)
    {
        if (_load <= 0) return;

        var rollSpeed = MathF.Max(_rollSpeed, ReportedRollSpeed);
        Hit = Hit with
        {
            Force = _load,
            ForwardSlip = Math.Clamp((_spin * Radius - motion.SpeedAlong(_forward)) / rollSpeed, -MaxReportedSlip, MaxReportedSlip),
            SidewaysSlip = Math.Clamp(motion.SpeedAlong(_right) / rollSpeed, -MaxReportedSlip, MaxReportedSlip),
        };
    }

    /// <summary>The push along the road at a ground speed, and with it the wheel's new spin.</summary>
    float ForwardImpulse(float groundSpeed)
    {
        var spinPerImpulse = Radius / Inertia;
        float HeldAt(float fixedSpin) =>
            _gripImpulse * ForwardFriction.Solve(fixedSpin * Radius - groundSpeed, _rollSpeed, _gripImpulse * _forward.Give);

        // The brake holds the wheel still if it is strong enough, and otherwise slows it all it can.
        var spin = _coastingSpin + _motorSpin;
        float braking = 0;
        if (_brakeSpin > 0)
        {
            var locked = HeldAt(0);
            braking = spin - locked * spinPerImpulse;
            if (MathF.Abs(braking) <= _brakeSpin)
            {
                _spin = 0;
                return locked;
            }
            braking = MathF.CopySign(_brakeSpin, braking);
        }

        // In the same way the motor holds the wheel at its limit, with as much of its torque as that takes.
        if (_motorSpin != 0 && MathF.Abs(spin) > MotorSpinLimit)
        {
            var limit = MathF.CopySign(MotorSpinLimit, _motorSpin);
            var held = HeldAt(limit);
            var share = (limit - _coastingSpin + braking + held * spinPerImpulse) / _motorSpin;
            if (share is >= 0 and <= 1)
            {
                _spin = limit;
                return held;
            }
            spin = share < 0 ? _coastingSpin : spin;
        }

        spin -= braking;
        var give = _gripImpulse * (_forward.Give + Radius * spinPerImpulse);
        var impulse = _gripImpulse * ForwardFriction.Solve(spin * Radius - groundSpeed, _rollSpeed, give);
        _spin = spin - impulse * spinPerImpulse;
        return impulse;
    }
}
