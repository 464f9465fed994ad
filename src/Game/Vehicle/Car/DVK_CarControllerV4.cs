namespace Hairpin.Game;

/// <summary>
/// A car. It turns a driver's inputs into revolutions, gears, torque, brakes and steering for its wheels. This file holds its life and
/// the order of its work; each file beside it holds one subject.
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
    public Transform COM { get; set; } = null!;

    public DVK_WheelCollider FrontLeftWheelCollider { get; set; } = null!;
    public DVK_WheelCollider FrontRightWheelCollider { get; set; } = null!;
    public DVK_WheelCollider RearLeftWheelCollider { get; set; } = null!;
    public DVK_WheelCollider RearRightWheelCollider { get; set; } = null!;
    public DVK_WheelCollider[] ExtraRearWheelsCollider { get; set; } = [];

    public DVK_WheelCollider[] AllWheelColliders => field ??=
        [FrontLeftWheelCollider, FrontRightWheelCollider, RearLeftWheelCollider, RearRightWheelCollider, .. ExtraRearWheelsCollider];

    public List<DVK_Light> AllLights => field is { Count: > 0 } ? field : field = GetAllInChildren<DVK_Light>(includeInactive: true);

    public Rigidbody Rigid => field ??= SceneObject.Require<Rigidbody>();

    /// <summary>It is driven against the player.</summary>
    public bool IsRival => Get<RaceOpponentVehicleMarker>() is not null;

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
        _cachedInitialMaxSpeed = behaviorType is { } preset && !overrideBehavior ? preset.limitMaxSpeedAt : limitMaxSpeedAt;
        if (!_isDummyCar) CheckBehavior();
        orgSteerAngle = steerAngle;
        if (!_isDummyCar && (RunEngineAtAwake || externalController)) StartEngine(instantStart: true);
    }

    protected override void Listen(Wires wires)
    {
        if (_isDummyCar) return;

        wires.On(ref DVK_SceneManager.OnBehaviorChanged, CheckBehavior);
        wires.On(ref DVK_BehaviorType.OnBehaviorTypeChanged, OnBehaviorTypeChanged);
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnAttributeTriggered);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnAttributeExpired);
        ListenToDriver(wires);
    }

    protected override void Enabled()
    {
        if (_isDummyCar) return;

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

    protected override void LateFrame() => FollowSounds();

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
        if (canControl && automaticClutch) WorkClutch();
        if (canControl && automaticGear && !_isDummyCar) ChooseGear();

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
        if (!_isDummyCar) ResetSpeedLimit();
    }

    protected override void Destroyed()
    {
        OnDVKPlayerDestroyed?.Invoke(this);
        damage.Cleanup();
    }

    async Task AnnounceSpawn()
    {
        await Wait.EndOfFrame(WhileEnabled);
        if (!externalController) OnDVKPlayerSpawned?.Invoke(this);
    }
}
