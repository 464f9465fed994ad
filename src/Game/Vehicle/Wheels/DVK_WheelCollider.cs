using static Hairpin.Game.DVK_CarControllerV4;

namespace Hairpin.Game;

/// <summary>
/// A wheel of a car. It hands the car's torque, brake and steering to the <see cref="Engine.WheelCollider"/> beside it, through the
/// driving aids and limits; it takes its grip from the surface below; and it moves the visible wheel.
/// </summary>
[Order(ExecutionOrder + 1)]
public sealed partial class DVK_WheelCollider : DVK_Core
{
    /// <summary>A rise of the load within one step, in N, from which it counts as a bump, a medium one and a heavy one.</summary>
    public const float LightBump = 5_000, MediumBump = 7_500, HeavyBump = 12_000;

    /// <summary>The share of first gear's speed that the car reaches backwards.</summary>
    const float ReverseSpeedShare = 0.65f;

    /// <summary>The share of its gear's speed to which a wheel may spin up: enough to change up, just short of the rev limiter.</summary>
    const float SpinShare = 0.975f;

    /// <summary>With fixed wheel colliders, a car weighs as much as so many wheels.</summary>
    const float CarMassInWheels = 25;

    float _inflatedRadius;
    float _previousLoad;
    float _knock;
    float _spinAngle;

    /// <summary>The tyre went flat, or was mended.</summary>
    public event Action? DeflatedChanged;

    /// <summary>The visible wheel, with its pivot in the hub.</summary>
    public required Transform wheelModel { get; init; }

    public WheelCollider WheelCollider => field ??= SceneObject.Require<WheelCollider>();

    public bool canPower { get; set; }
    public bool canSteer { get; set; }
    public bool canBrake { get; set; }
    public bool canHandbrake { get; set; }
    public float powerMultiplier { get; set; } = 1;
    public float steeringMultiplier { get; set; } = 1;
    public float brakingMultiplier { get; set; } = 1;
    public float handbrakeMultiplier { get; set; } = 1;

    // How the wheel stands, in degrees and mirrored from side to side

    /// <summary>Below 0 the tops lean inward.</summary>
    public float camber { get; set; }

    public float caster { get; set; }

    /// <summary>Above 0 the fronts point inward.</summary>
    public float toe { get; set; }

    /// <summary>Between the axles, and between the wheels of one; the third length only bends the steering's geometry.</summary>
    public float ackermanWheelBase { get; set; } = 2.55f;

    public float ackermanTrackWidth { get; set; } = 1.5f;
    public float ackermanSteerReference { get; set; } = 6;

    /// <summary>Factors of the grip, 0 to 1.</summary>
    public float forwardGrip { get; set; } = 1;

    public float sidewaysGrip { get; set; } = 1;

    /// <summary>What is left of the radius and of the grip of a flat tyre.</summary>
    public float deflateRadiusMultiplier { get; set; } = 0.8f;

    public float deflatedStiffnessMultiplier { get; set; } = 0.5f;

    /// <summary>Of its skid marks, in metres.</summary>
    public float wheelWidth { get; set; } = 0.3f;

    /// <summary>How far it is meant to stand out, for those who dress the car; nothing drives by it.</summary>
    public float wheelOffset { get; set; }

    public bool drawSkid { get; set; } = true;

    /// <summary>Whether the visible wheel follows this one.</summary>
    public bool alignWheel { get; set; } = true;

    /// <summary>Where the wheel is to be seen in this frame.</summary>
    public Vector3 wheelPosition { get; private set; }

    public Quaternion wheelRotation { get; private set; } = Quaternion.Identity;

    /// <summary>A special area of the road has set this wheel's grip, and the car's power must leave it alone.</summary>
    public bool OnSpecialRoad { get; set; }

    public WheelHit wheelHit => WheelCollider.Hit;
    public bool isGrounded => WheelCollider.IsGrounded;

    /// <summary>Which of the <see cref="DVK_GroundMaterials"/> the wheel stands on; 0 in the air.</summary>
    public int groundIndex { get; private set; }

    public GroundMaterialFrictions Ground => groundIndex == 0 ? CarController.PrimaryGround : GroundMaterials.frictions[groundIndex];

    public float wheelSlipAmountForward => wheelHit.ForwardSlip;
    public float wheelSlipAmountSideways => wheelHit.SidewaysSlip;

    /// <summary>The mean of both, smoothed.</summary>
    public float totalSlip { get; private set; }

    /// <summary>The one signal that marks, smoke and squeal all follow.</summary>
    public bool IsSlipping => totalSlip > Ground.slip;

    /// <summary>The km/h that the wheel's spin alone would give; negative backwards.</summary>
    public float wheelRPM2Speed => WheelCollider.Rpm * KmhPerRpm(WheelCollider.Radius);

    /// <summary>How fast the wheel turns; negative backwards.</summary>
    public float DegreesASecond => WheelCollider.Rpm * (360 / 60);

    /// <summary>By how much the load has risen in the last step, in N.</summary>
    public float bumpForce { get; private set; }

    /// <summary>Likewise, with the knocks that the physics doesn't know.</summary>
    public float FeltBump { get; private set; }

    /// <summary>The car is seen to fly, and this wheel to touch nothing.</summary>
    public bool IsSeenInTheAir { get; set; }

    public bool deflated { get; private set; }

    public bool IsFront => this == CarController.FrontLeftWheelCollider || this == CarController.FrontRightWheelCollider;

    /// <summary>One of the two wheels of the rear axle; the extra wheels of a long car are neither front nor rear.</summary>
    public bool IsRear => this == CarController.RearLeftWheelCollider || this == CarController.RearRightWheelCollider;

    internal float tractionHelpedSidewaysStiffness { get; set; } = 1;

    /// <summary>0 fully compressed, 1 hanging.</summary>
    internal float Travel => isGrounded ? 1 - WheelCollider.Compression / WheelCollider.SuspensionDistance : 1;

    /// <summary>Whether any wheel of this wheel's car slips.</summary>
    public bool IsSkidding() => Array.Exists(CarController.AllWheelColliders, wheel => wheel.IsSlipping);

    public void ApplyMotorTorque(float torque)
    {
        if (CarController.TCS) torque = ControlTraction(torque);

        var car = CarController;
        var gearLimit = car.gears[car.currentGear].maxSpeed * (car is { currentGear: 0, direction: -1 } ? ReverseSpeedShare : 1);
        var speedLimit = car.limitMaxSpeed ? MathF.Min(car.limitMaxSpeedAt, car.maxspeed) : car.maxspeed;
        var isCut = !car.engineRunning || car.speed >= speedLimit || MathF.Abs(wheelRPM2Speed) >= gearLimit;
        WheelCollider.MotorTorque = isCut || MathF.Abs(torque) <= 1 ? 0 : torque;

        // Cuts act a step late, and one step of this engine spins a wheel up by 60 km/h. So the wheel is also told how fast it may get.
        // Near the car's limit that closes in on the limit itself, or a cruising car would spin its wheels every other step.
        var cruiseLimit = speedLimit * 1.1f + 12 * MathF.Max(speedLimit - car.speed, 0);
        WheelCollider.MotorRpmLimit = MathF.Min(gearLimit * SpinShare, cruiseLimit) / KmhPerRpm(WheelCollider.Radius);
    }

    public void ApplyBrakeTorque(float torque)
    {
        if (CarController.ABS && CarController.handbrakeInput <= 0.1f)
        {
            CarController.ABSAct = Maths.Clamp01(torque) * MathF.Abs(wheelSlipAmountForward) >= CarController.ABSThreshold;
            if (CarController.ABSAct) torque = 0;
        }
        WheelCollider.BrakeTorque = torque > 1 ? torque : 0;
    }

    /// <summary>The right wheel turns further than the left one, whichever way the car steers.</summary>
    public void ApplySteering(float steerInput, float angle)
    {
        float side = IsOnTheLeft ? 1 : -1;
        var share = ackermanWheelBase * MathF.Atan(ackermanWheelBase / (ackermanSteerReference + side * ackermanTrackWidth / 2));
        WheelCollider.SteerAngle = angle * steerInput * share + side * toe;
    }

    /// <summary>A bump that is only seen, heard and felt: like the lightest at 0, and like the heaviest at 1.</summary>
    public void Knock(float strength) => _knock = Maths.Lerp(LightBump, HeavyBump, strength);

    public void Deflate()
    {
        if (deflated) return;

        deflated = true;
        _inflatedRadius = WheelCollider.Radius;
        WheelCollider.Radius *= deflateRadiusMultiplier;
        CarController.Rigid.AddForceAtPosition(Transform.Right * Chance.Range(-30f, 30f), Transform.Position, ForceMode.Acceleration);
        DeflatedChanged?.Invoke();
    }

    public void Inflate()
    {
        if (!deflated) return;

        deflated = false;
        WheelCollider.Radius = _inflatedRadius;
        DeflatedChanged?.Invoke();
    }

    internal static float KmhPerRpm(float radius) => radius * MathF.Tau * 60 / 1000;

    protected override void Created()
    {
        if (Settings.useFixedWheelColliders) WheelCollider.Mass = CarController.Rigid.Mass / CarMassInWheels;
        UpdateWheelFrictions();
        if (!CarController.overrideAllWheels) TakeUsualRole();
    }

    protected override void Enabled()
    {
        wheelModel.SceneObject.Active = true;
        LetGo();
    }

    protected override void Disabled()
    {
        // A wheel that goes alone takes its model along. With the whole car, the model goes anyway.
        if (CarController.SceneObject.ActiveInHierarchy) wheelModel.SceneObject.Active = false;
        LetGo();
    }

    protected override void PhysicsStep()
    {
        if (!CarController.IsRunning) return;

        if (!CarController.overrideAllWheels)
            canPower = CarController.wheelTypeChoise switch { WheelType.FWD => IsFront, WheelType.RWD => IsRear, _ => true };
        groundIndex = GroundMaterials.IndexAt(wheelHit.Collider, wheelHit.Point);
        TakeGripFromGround();
        var slip = (MathF.Abs(wheelSlipAmountSideways) + MathF.Abs(wheelSlipAmountForward)) / 2;
        totalSlip = Maths.Lerp(totalSlip, slip, Time.FixedDelta * 10);
        FeelBumps();
        if (isGrounded && Ground.deflate) Deflate();
        BrakeForStability();
    }

    protected override void Frame()
    {
        if (!CarController.IsRunning) return;

        _spinAngle = Maths.Repeat(_spinAngle + DegreesASecond * Time.Delta, 360);
        float side = IsOnTheLeft ? -1 : 1;
        var alignment = Rotation.Euler(side * caster, 0, side * camber);
        var turn = Rotation.Euler(_spinAngle, WheelCollider.SteerAngle, 0);
        wheelPosition = WheelCollider.HubPosition;
        wheelRotation = Transform.Rotation * alignment * turn;
        if (!alignWheel) return;

        if (wheelModel.Lives()) wheelModel.SetPose(wheelPosition, wheelRotation);
        else Log.Warning($"{Name} wheel of the {CarController.Name} is missing wheel model.");
    }

    void TakeUsualRole()
    {
        if (IsFront)
        {
            canSteer = canBrake = true;
            brakingMultiplier = WheelOverrideSettings.Front.brakingMultiplier;
        }
        else if (IsRear)
        {
            canHandbrake = canBrake = true;
            brakingMultiplier = WheelOverrideSettings.Rear.brakingMultiplier;
        }
    }

    void LetGo()
    {
        totalSlip = bumpForce = FeltBump = _previousLoad = _knock = 0;
        WheelCollider.MotorTorque = WheelCollider.BrakeTorque = WheelCollider.SteerAngle = 0;
    }

    float ControlTraction(float torque)
    {
        var rpm = WheelCollider.Rpm;
        var slip = MathF.Abs(wheelSlipAmountForward);
        CarController.TCSAct = MathF.Abs(rpm) >= 1 && slip > Ground.slip;
        if (!CarController.TCSAct) return torque;

        // Taken off twice, and never so far that the motor works against the wheel.
        var left = MathF.Max(1 - slip * CarController.TCSStrength, 0);
        return torque * rpm > 0 ? torque * left * left : 0;
    }

    void FeelBumps()
    {
        bumpForce = wheelHit.Force - _previousLoad;
        _previousLoad = wheelHit.Force;
        FeltBump = MathF.Max(bumpForce, _knock);
        _knock = 0;
        if (FeltBump < LightBump || !EventManager.AllowEngineSfx) return;

        CarController.PlayBump(FeltBump);
        if (CarController.IsRival) return;

        EventManager.HapticPulse?.Invoke(FeltBump switch
        {
            >= HeavyBump => HapticType.Heavy,
            >= MediumBump => HapticType.Medium,
            _ => HapticType.Light,
        });
    }

    /// <summary>Brakes one side of the axle that slides, by how much the other axle slides.</summary>
    void BrakeForStability()
    {
        var car = CarController;
        var axleSlides = (IsFront && car.underSteering) || (IsRear && car.overSteering);
        if (!axleSlides || car.brakeInput >= 0.5f || car.handbrakeInput >= 0.5f) return;

        var slip = IsFront ? car.rearSlip : car.frontSlip;
        ApplyBrakeTorque(car.brakeTorque * car.ESPStrength * MathF.Max(IsOnTheLeft ? -slip : slip, 0));
    }
}
