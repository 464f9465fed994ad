namespace Hairpin.Game;

/// <summary>
/// A car. It turns a driver's inputs into revolutions, gears, torque, brakes and steering for its wheels. This file holds its life and
/// the order of its work; each file beside it holds one subject. Numbers that don't change while driving are in <see cref="Tuning"/>.
/// </summary>
[Order(ExecutionOrder)]
public sealed partial class DVK_CarControllerV4 : DVK_Core
{
    /// <summary>After those who give the car its inputs and its power, before its wheels.</summary>
    public const int ExecutionOrder = 10;

    bool _isDummyCar;

    /// <summary>At the end of the frame in which a car that isn't externally controlled was enabled.</summary>
    [field: ThreadStatic] public static event Action<DVK_CarControllerV4>? OnDVKPlayerSpawned;

    [field: ThreadStatic] public static event Action<DVK_CarControllerV4>? OnDVKPlayerDestroyed;

    /// <summary>Marks the centre of mass; a child of the car.</summary>
    public required Transform COM { get; init; }

    public required DVK_WheelCollider FrontLeftWheelCollider { get; init; }
    public required DVK_WheelCollider FrontRightWheelCollider { get; init; }
    public required DVK_WheelCollider RearLeftWheelCollider { get; init; }
    public required DVK_WheelCollider RearRightWheelCollider { get; init; }
    public DVK_WheelCollider[] ExtraRearWheelsCollider { get; init; } = [];

    public DVK_WheelCollider[] AllWheelColliders => field ??=
        [FrontLeftWheelCollider, FrontRightWheelCollider, RearLeftWheelCollider, RearRightWheelCollider, .. ExtraRearWheelsCollider];

    public Rigidbody Rigid => field ??= SceneObject.Require<Rigidbody>();

    /// <summary>In km/h, and never negative: also when the car slides back down.</summary>
    public float speed { get; private set; }

    /// <summary>At least one wheel touches the ground.</summary>
    public bool isGrounded { get; private set; }

    protected override void Created()
    {
        _isDummyCar = Get<DVK_DummyCar>() is not null;
        _spawnPose = (Transform.Position, Transform.Rotation);
        Rigid.MaxAngularVelocity = Settings.maxAngularVelocity;
        Rigid.CenterOfMass = COM.LocalPosition;
        Rigid.CollisionEntered += OnCollision;
        PrimaryGround = GroundMaterials.frictions[0];
        _initialSpeedLimit = (overrideBehavior ? Tuning : behaviorType ?? Tuning).limitMaxSpeedAt;
        Tuning = behaviorType ?? Tuning;
        TakeTuning();
        orgSteerAngle = steerAngle;
        if (_isDummyCar)
            return;

        CheckBehavior();
        if (Tuning.RunEngineAtAwake || externalController)
            StartEngine(instantStart: true);
    }

    protected override void Listen(Wires wires)
    {
        if (_isDummyCar)
            return;

        wires.On(ref DVK_SceneManager.OnBehaviorChanged, CheckBehavior);
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnAttributeTriggered);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnAttributeExpired);
        ListenToDriver(wires);
    }

    protected override void Enabled()
    {
        if (_isDummyCar)
            return;

        ResetSpeedLimit();
        ResetDrivetrain();
        ResetHandling();
        ClearInputs();
        resetTime = 0;
        AnnounceSpawn().Forget();
    }

    protected override void Frame()
    {
        PollDeveloperKeys();
        ProcessInputs(Time.Delta);
        RightIfOverturned();
        TurnSteeringWheel();
        indicatorTimer += Time.Delta;
        driftAngle = (RearLeftWheelCollider.wheelHit.SidewaysSlip + RearRightWheelCollider.wheelHit.SidewaysSlip) / 2;
    }

    protected override void PhysicsStep()
    {
        ShiftCentreOfMass();
        speed = Rigid.Velocity.Length() * Maths.KmhPerMps;
        PublishSpeed();
        RunAutoBrake();

        FinishGearChange();
        ProcessInputs(elapsed: 0);
        TrackLaunch();
        CountPoweredWheels();
        CalculateMaxSpeed();
        RunEngine();
        ChooseSteerAngle();
        DriveWheels();
        if (canControl && Tuning.automaticClutch)
            WorkClutch();
        if (canControl && Tuning.automaticGear && !_isDummyCar)
            ChooseGear();

        ApplyAntiRollBars();
        isGrounded = Array.Exists(AllWheelColliders, wheel => wheel.isGrounded);
        RevLimiter();
        BurnFuel();
        HeatEngine();
        ApplyDrivingAids();
        ApplyDownforce();
        RefreshLimitMaxSpeedMultipliers();
    }

    protected override void Disabled()
    {
        if (!_isDummyCar)
            ResetSpeedLimit();
    }

    protected override void Destroyed() => OnDVKPlayerDestroyed?.Invoke(this);

    async Task AnnounceSpawn()
    {
        await Wait.EndOfFrame(WhileEnabled);
        if (!externalController)
            OnDVKPlayerSpawned?.Invoke(this);
    }
}
