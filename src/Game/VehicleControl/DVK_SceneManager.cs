namespace Hairpin.Game;

/// <summary>Knows the cars of the scene, which of them is the player's, and which camera follows it.</summary>
[Order(-70)]
public sealed partial class DVK_SceneManager : DVK_Singleton<DVK_SceneManager>
{
    const float SlowMotion = 0.2f;

    [ThreadStatic] public static Action? OnVehicleChanged;
    [ThreadStatic] public static Action? OnBehaviorChanged;

    readonly List<DVK_CarControllerV4> _allVehicles = [];
    float _orgTimeScale = 1;

    /// <summary>Every car that is awake, but for parked ones.</summary>
    public IReadOnlyList<DVK_CarControllerV4> AllVehicles => _allVehicles;

    public DVK_CarControllerV4? ActivePlayerVehicle { get => field.Lives() ? field : null; private set; }
    public DVK_Camera? ActivePlayerCamera { get => field.Lives() ? field : null; set; }

    /// <summary>The camera that fills the window.</summary>
    public Camera? ActiveMainCamera { get; private set; }

    /// <summary>Whether a car that appears becomes the player's, unless it is a rival.</summary>
    public bool RegisterLastSpawnedVehicleAsPlayerVehicle { get; set; } = true;

    public void RegisterPlayer(DVK_CarControllerV4 car) => RegisterPlayer(car, car.canControl);

    public void RegisterPlayer(DVK_CarControllerV4 car, bool isControllable)
    {
        car.canControl = isControllable;
        if (car == ActivePlayerVehicle) return;
        ActivePlayerVehicle = car;
        ActivePlayerCamera?.SetTarget(car);
        OnVehicleChanged?.Invoke();
    }

    public void RegisterPlayer(DVK_CarControllerV4 car, bool isControllable, bool engineState)
    {
        RegisterPlayer(car, isControllable);
        car.SetEngine(engineState);
    }

    public void DeRegisterPlayer()
    {
        ActivePlayerVehicle?.canControl = false;
        ActivePlayerVehicle = null;
        ActivePlayerCamera?.RemoveTarget();
        OnVehicleChanged?.Invoke();
    }

    /// <summary>Makes every car drive with one of the behaviours in the settings.</summary>
    public void SetBehavior(int behaviorIndex)
    {
        Settings.overrideBehavior = true;
        Settings.behaviorSelectedIndex = behaviorIndex;
        OnBehaviorChanged?.Invoke();
    }

    public void ChangeCamera() => ActivePlayerCamera?.ChangeCamera();

    public void Transport(Vector3 position, Quaternion rotation) => Transport(ActivePlayerVehicle, position, rotation);

    /// <summary>Puts a car somewhere else: at rest, in first gear, on the brake. What hangs on it comes to rest too.</summary>
    public void Transport(DVK_CarControllerV4? car, Vector3 position, Quaternion rotation)
    {
        if (car is null) return;
        foreach (var body in car.GetAllInChildren<Rigidbody>(includeInactive: true)) body.Velocity = body.AngularVelocity = Vector3.Zero;
        car.Rigid.Teleport(position, rotation);
        car.currentGear = 0;
        car.engineRPM = car.minEngineRPM;
        car.throttleInput = 0;
        car.brakeInput = 1;
        foreach (var wheel in car.AllWheelColliders) wheel.WheelCollider.MotorTorque = 0;
        Physics.SyncTransforms();
    }

    protected override void Created()
    {
        _orgTimeScale = Time.Scale;
        if (Settings.overrideFixedTimeStep) Time.FixedDelta = Settings.fixedTimeStep;
        if (Settings.overrideFPS) RenderQuality.Current = RenderQuality.Current with { FrameRate = Settings.maxFPS };
        Pointer.IsLocked |= Settings.lockAndUnlockCursor;
        ActivePlayerCamera = Scene.Find<DVK_Camera>();
        if (Settings is { useTelemetry: true, DVKTelemetry: { } telemetry }) Scene.Active.Add(telemetry.Build());
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref DVK_InputManager.OnSlowMotion, OnSlowMotion);
        wires.On(ref DVK_InputManager.OnChangeCamera, ChangeCamera);
        wires.On(ref DVK_Camera.OnDVKCameraSpawned, OnCameraSpawned);
        wires.On(ref DVK_MainCameraProvider.OnMainCameraChanged, OnMainCameraChanged);
        ListenToDrivers(wires);
    }

    protected override void Enabled()
    {
        DVK_CarControllerV4.OnDVKPlayerSpawned += OnVehicleSpawned;
        DVK_CarControllerV4.OnDVKPlayerDestroyed += OnVehicleDestroyed;
        ActiveMainCamera = DVK_MainCameraProvider.MainCamera;
    }

    protected override void Frame() => ShowInstruments();

    protected override void LateFrame() => DVK_MainCameraProvider.ForceRefresh();

    protected override void Disabled()
    {
        DVK_CarControllerV4.OnDVKPlayerSpawned -= OnVehicleSpawned;
        DVK_CarControllerV4.OnDVKPlayerDestroyed -= OnVehicleDestroyed;
    }

    void Know(DVK_CarControllerV4 car)
    {
        if (!_allVehicles.Contains(car)) _allVehicles.Add(car);
    }

    void OnVehicleSpawned(DVK_CarControllerV4 car)
    {
        Know(car);
        if (RegisterLastSpawnedVehicleAsPlayerVehicle && !car.IsRival) RegisterPlayer(car);
    }

    void OnVehicleDestroyed(DVK_CarControllerV4 car) => _allVehicles.Remove(car);

    void OnCameraSpawned(SceneObject rig) => ActivePlayerCamera = rig.Get<DVK_Camera>() ?? ActivePlayerCamera;

    void OnMainCameraChanged(Camera camera) => ActiveMainCamera = camera;

    void OnSlowMotion(bool isOn) => Time.Scale = isOn ? SlowMotion : _orgTimeScale;
}
