namespace Hairpin.Game;

// What keeps the car steerable and upright: steering lock, helpers, stability check, anti-roll bars.
public sealed partial class DVK_CarControllerV4
{
    /// <summary>The steering helper takes a bigger turn within one step for a jump of the angle, and leaves the velocity alone.</summary>
    const float MostDegreesAStep = 10;

    /// <summary>In m/s. A car that falls faster is not pressed down, or its own fall would press it on and on.</summary>
    const float FastestPressedFall = 20;

    float _previousYaw;
    float _turnHeading;
    Quaternion? _steeringWheelAtRest;

    /// <summary>The model of the wheel in the driver's hands, if the car has one.</summary>
    public Transform? SteeringWheel { get; init; }

    /// <summary>Degrees of lock at the present speed.</summary>
    public float steerAngle { get; set; }

    /// <summary>Degrees of lock when the car was created.</summary>
    public float orgSteerAngle { get; private set; }

    /// <summary>The mean sideways slip of the rear wheels.</summary>
    public float driftAngle { get; private set; }

    /// <summary>The summed sideways slip of the front wheels; 0 without stability control.</summary>
    public float frontSlip { get; private set; }

    public float rearSlip { get; private set; }
    public bool underSteering => IsStabilized && MathF.Abs(frontSlip) >= ESPThreshold;
    public bool overSteering => IsStabilized && MathF.Abs(rearSlip) >= ESPThreshold;
    public bool ESPAct => underSteering || overSteering;

    /// <summary>Stability control fails, as it does with a wheel missing.</summary>
    public bool ESPBroken { get; set; }

    /// <summary>The tyres are losing grip as they slip.</summary>
    public bool driftMode { get; set; }

    public bool ABSAct { get; internal set; }
    public bool TCSAct { get; internal set; }

    bool IsStabilized => ESP && !ESPBroken;
    float YawRate => Transform.InverseTransformDirection(Rigid.AngularVelocity).Y;

    /// <summary>In m/s; below 0 it rolls back.</summary>
    float ForwardSpeed => Vector3.Dot(Rigid.Velocity, Transform.Forward);

    void ResetHandling()
    {
        ABSAct = TCSAct = false;
        driftAngle = frontSlip = rearSlip = _turnHeading = 0;
        _previousYaw = Transform.EulerAngles.Y;
    }

    void ShiftCentreOfMass()
    {
        var shift = COMAssister switch
        {
            COMAssisterTypes.Slight => YawRate / 10,
            COMAssisterTypes.Medium => YawRate / 5,
            COMAssisterTypes.Opposite => YawRate / -5,
            _ => 0,
        };
        Rigid.CenterOfMass = COM.LocalPosition + Vector3.UnitX * shift;
    }

    void ChooseSteerAngle() => steerAngle = steeringType switch
    {
        SteeringType.Curve => steerAngleCurve.Evaluate(speed),
        SteeringType.Simple => Maths.Lerp(orgSteerAngle, highspeedsteerAngle, speed / highspeedsteerAngleAtspeed),
        _ => orgSteerAngle,
    };

    void ApplyDrivingAids()
    {
        if (steeringHelper) HelpSteering();
        if (tractionHelper && isGrounded) HelpTraction();
        if (angularDragHelper) Rigid.AngularDamping = 10 * Maths.Clamp01(speed * angularDragHelperStrength / 1000);

        frontSlip = IsStabilized ? FrontLeftWheelCollider.wheelHit.SidewaysSlip + FrontRightWheelCollider.wheelHit.SidewaysSlip : 0;
        rearSlip = IsStabilized ? RearLeftWheelCollider.wheelHit.SidewaysSlip + RearRightWheelCollider.wheelHit.SidewaysSlip : 0;

        if (isGrounded && GetBehaviorApplyRelativeTorque())
            Rigid.AddRelativeTorque(Vector3.UnitY * (inputs.steerInput * Maths.Sign(ForwardSpeed) * 1.5f), ForceMode.Acceleration);
    }

    void ApplyDownforce()
    {
        if (Vector3.Dot(Rigid.Velocity, Transform.Up) < -FastestPressedFall) return;

        var force = -Transform.Up * (speed * downForce);
        if (COMAssister == COMAssisterTypes.Off) Rigid.AddForce(force);
        else Rigid.AddForceAtPosition(force, COM.Position);
    }

    void HelpSteering()
    {
        if (EventManager.IsGarageOpened || Rigid.IsKinematic || !Array.TrueForAll(AllWheelColliders, wheel => wheel.isGrounded)) return;

        TurnBodyTowardsWheels();
        TurnVelocityWithBody();
    }

    void TurnBodyTowardsWheels()
    {
        var turning = YawRate * Maths.Clamp(ForwardSpeed, -1, 1) * Maths.Rad2Deg;
        _turnHeading = Maths.Lerp(_turnHeading, Maths.Clamp(turning / 3, -45, 45), Time.FixedDelta * 20);
        var missing = FrontLeftWheelCollider.WheelCollider.SteerAngle - _turnHeading;
        var correction = Maths.Clamp(ForwardSpeed, -10, 10) / 1000 * missing * steerHelperAngularVelStrength;
        Rigid.AddRelativeTorque(Vector3.UnitY * correction, ForceMode.VelocityChange);
    }

    void TurnVelocityWithBody()
    {
        var yaw = Transform.EulerAngles.Y;
        var turned = yaw - _previousYaw;
        if (MathF.Abs(turned) < MostDegreesAStep)
            Rigid.Velocity = Rotation.AngleAxis(turned * steerHelperLinearVelStrength / 2, Vector3.UnitY).Rotate(Rigid.Velocity);
        _previousYaw = yaw;
    }

    /// <summary>Takes sideways grip off a front wheel that steers into a slide, so that it doesn't snap the car round.</summary>
    void HelpTraction()
    {
        var slide = Vector3.Dot(Rigid.Velocity, Transform.Right);
        var eased = 1 - Maths.Clamp01(tractionHelperStrength * MathF.Abs(YawRate));
        foreach (var wheel in (ReadOnlySpan<DVK_WheelCollider>)[FrontLeftWheelCollider, FrontRightWheelCollider])
            wheel.tractionHelpedSidewaysStiffness = slide * wheel.WheelCollider.SteerAngle > 0 ? eased : 1;
    }

    void ApplyAntiRollBars()
    {
        ApplyAntiRollBar(FrontLeftWheelCollider, FrontRightWheelCollider, antiRollFrontHorizontal);
        ApplyAntiRollBar(RearLeftWheelCollider, RearRightWheelCollider, antiRollRearHorizontal);
        ApplyAntiRollBar(FrontLeftWheelCollider, RearLeftWheelCollider, antiRollVertical);
        ApplyAntiRollBar(FrontRightWheelCollider, RearRightWheelCollider, antiRollVertical);
    }

    void ApplyAntiRollBar(DVK_WheelCollider first, DVK_WheelCollider second, float stiffness)
    {
        if (stiffness == 0 || !first.IsRunning || !second.IsRunning) return;

        var force = Transform.Up * ((first.Travel - second.Travel) * stiffness);
        if (first.isGrounded) Rigid.AddForceAtPosition(-force, first.Transform.Position);
        if (second.isGrounded) Rigid.AddForceAtPosition(force, second.Transform.Position);
    }

    void TurnSteeringWheel()
    {
        if (SteeringWheel is null) return;

        _steeringWheelAtRest ??= SteeringWheel.LocalRotation;
        var axis = steeringWheelRotateAround switch
        {
            SteeringWheelRotateAround.XAxis => Vector3.UnitX,
            SteeringWheelRotateAround.YAxis => Vector3.UnitY,
            _ => Vector3.UnitZ,
        };
        var target = _steeringWheelAtRest.Value * Rotation.AngleAxis(-steeringWheelAngleMultiplier * steerInput * steerAngle, axis);
        SteeringWheel.LocalRotation = Quaternion.Lerp(SteeringWheel.LocalRotation, target, Maths.Clamp01(Time.Delta * 25));
    }
}
