/*
 * Builds the rival in a fixed order beneath one root object. BuildAsync removes the former rival,
 * puts a guide on the lane at the start distance, spawns the car at the guide's pose, lets physics
 * run and then connects the driver. The car comes out kinematic, without control and with its
 * engine off; RaceOpponentCoordinator starts it later through the returned result. Failures end up
 * as an ErrorMessage, while cancellation passes through to the caller. SetGuideCubeTemplate and
 * SetPowerIntervals take effect only on builds that reach their use after the call.
 */
namespace Hairpin.Game;

/// <summary>Puts a rival on its lane: a car like the player's, dressed at random, and its driver. It stands until it is started.</summary>
public sealed class RaceOpponentVehicleBuilder : Component
{
    /// <summary>
    /// Counted in physics steps, not frames.
    /// </summary>
    const int StepsToSettle = 2;

    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] ILevelSettingsProvider _levelSettings = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] IRaceFunnelProvider _raceFunnel = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("OpponentDistance")] GenericParameter<float> _opponentDistance = null!;
    [Inject("OpponentGapToPlayer")] GenericParameter<float> _opponentGapToPlayer = null!;
    [Inject("RivalSpeed")] GenericParameter<float> _rivalSpeed = null!;

    /// <summary>
    /// Null makes CreateGuideCube build a bare object that has only a SplineFollower.
    /// </summary>
    Template? _guideCubeTemplate;
    PowerIntervalsSO? _powerIntervals;
    /// <summary>
    /// Guide, car and input stack all hang beneath it, so destroying it removes the whole rival.
    /// Null when there is none.
    /// </summary>
    SceneObject? _rivalRoot;

    /// <summary>The rival's driver: pedals, steering, and what helps it when it is stuck.</summary>
    public required Template InputStackTemplate { get; init; }

    /// <summary>The bar over the rival, with its <see cref="OpponentStaminaWorldIndicator"/>.</summary>
    public required Template StaminaWorldBarTemplate { get; init; }

    /// <summary>Where the bar floats, from the car's origin.</summary>
    public Vector3 StaminaBarLocalOffset { get; init; } = new(0, 2.15f, 0);

    /// <summary>Metres above the road.</summary>
    public float VehicleSpawnHeightOffset { get; init; } = 0.2f;

    /// <summary>Metres ahead of the player at the start.</summary>
    public float OpponentLaneWorldXOffset { get; init; }

    /// <summary>Never throws but when it is cancelled. What can't be built is explained in the result.</summary>
    public async Task<RaceOpponentBuildResult> BuildAsync(
        RivalType rivalType, OpponentBehaviorProfileSO profile, float startDistance, Template? carTemplateOverride, CancellationToken token)
    {
        // Stands before the Cleanup and outside the try: a build cancelled during this frame
        // leaves the former rival as it was.
        await Wait.Frame(token);
        Cleanup();
        try
        {
            var mountain = EventManager.MountainManager ?? throw new ReadableException("There is no road for the rival.");
            // Kept in the field at once, so that Cleanup can find the root however far the build
            // gets.
            var root = _rivalRoot = SceneObject.Add(new SceneObject("RaceOpponentRoot"));
            // The guide comes before the car, because its transform, once set on the lane, is
            // where the car is spawned.
            var guide = CreateGuideCube(root);
            if (!mountain.SetupOpponentSplineControllerAtDistance(guide, startDistance, forwardOffset: 0))
                throw new ReadableException($"The rival has no lane at {startDistance:0} m.");

            var car = SpawnCar(guide.Transform, rivalType, carTemplateOverride);
            // Beneath the root the car goes away with Cleanup. Keeping the world pose leaves it
            // where it was spawned.
            car.SceneObject.SetParent(root, keepWorldPose: true);
            // The car is in the scene but has no driver yet. ConnectInputs follows only after
            // these steps.
            for (var step = 0; step < StepsToSettle; step++) await Wait.PhysicsStep(token);
            return ConnectInputs(root, car, guide, mountain, profile);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Removes the half-built rival before the failure is reported. A cancelled build
            // doesn't come through here: its root stays until the next Cleanup, which the
            // coordinator's TearDown calls and a new BuildAsync begins with.
            Cleanup();
            Log.Error("[RaceOpponent] BuildAsync EXCEPTION", error);
            return new() { ErrorMessage = error.Message };
        }
    }

    /// <summary>The cube that runs ahead of the rival, with its <see cref="SplineFollower"/>. Without one nothing is seen of it.</summary>
    public void SetGuideCubeTemplate(Template template) => _guideCubeTemplate = template;

    /// <summary>What the rival's wheels make of its power. Without it, it drives with what its car brings along.</summary>
    public void SetPowerIntervals(PowerIntervalsSO intervals) => _powerIntervals = intervals;

    /// <summary>Takes away the car, its cube and its driver.</summary>
    public void Cleanup()
    {
        // Can be called at any time and repeatedly, as the field is null once the root is
        // destroyed.
        _rivalRoot?.Destroy();
        _rivalRoot = null;
    }

    SplineFollower CreateGuideCube(SceneObject root)
    {
        const string name = "OpponentGuideCube";
        var guide = _guideCubeTemplate?.Build() ?? new SceneObject(name).With(new SplineFollower());
        guide.Name = name;
        // Inactive cubes are included, so that one which is switched on later is already set up
        // for the rival.
        foreach (var cube in guide.GetAllInChildren<DVK_SteeringGuideCube>(includeInactive: true))
            cube.ConfigureForDedicatedOpponentGuide();
        // The follower may sit anywhere in the template, even on an inactive child. A template
        // without one fails the build, since neither the car's place nor its driver could do
        // without it.
        return root.Add(guide).GetInChildren<SplineFollower>(includeInactive: true)
            ?? throw new ReadableException($"The rival's cube {_guideCubeTemplate} has no {nameof(SplineFollower)}.");
    }

    DVK_CarControllerV4 SpawnCar(Transform place, RivalType rivalType, Template? carTemplateOverride)
    {
        // An override skips the loader, and with it the reference that a load takes.
        var template = carTemplateOverride ?? RivalCarVehiclePrefabLoader.LoadVehiclePrefabForRivalType(rivalType);
        var vehicle = template.Build();
        vehicle.Name = $"Opponent_{rivalType}";
        // Hands over the same keys that the loader used, for the reference it took. An override
        // was not loaded here, so it has none to hold.
        if (carTemplateOverride is null) vehicle.With(new HeldAsset(PlayerCarKeysHolder.GetRivaKeys(rivalType)));
        // A template may bring its own marker; a second one is not added.
        if (vehicle.Get<RaceOpponentVehicleMarker>() is null) vehicle.With(new RaceOpponentVehicleMarker());

        // Both offsets are along world axes, whatever way the lane points. With an x offset of 3
        // and the default height, a guide at (100, 5, 2) puts the car at (103, 5.2, 2).
        var position = place.Position + new Vector3(OpponentLaneWorldXOffset, VehicleSpawnHeightOffset, 0);
        var car = DVK.SpawnDVK(
            vehicle, position, place.Rotation, registerAsPlayerVehicle: false, isControllable: false, isEngineRunning: false,
            carModification: null);
        // Holds the car in place until the coordinator's StartOpponentEngine turns this off.
        car.Rigid.IsKinematic = true;
        ConfigureAsRival(car);
        RaceOpponentCustomizationApplier.Apply(
            car, rivalType, carTemplateOverride, _carModification, _levelDatabase, _currentLevelID.Value,
            _raceFunnel.GetActiveRaceId(_currentLevelID.Value), _gameSettings);
        return car;
    }

    /// <summary>It drives as the player's car does, and no faster: the race is decided by power and stamina.</summary>
    void ConfigureAsRival(DVK_CarControllerV4 car)
    {
        car.externalController = car.NGear = false;
        car.direction = 1;
        car.semiAutomaticGear = true;
        // Takes over the handling preset of the player's car. Where there is no such car, the
        // rival keeps the behaviour of its template.
        if (DVK_GameInputProvider.CurrentCarController?.behaviorType is { } preset) car.ApplyBehaviorType(preset);
        // Set after the preset, so that the helper ends up off whatever the preset does with it.
        car.steeringHelper = false;
        // The limit comes from the player's level settings, not from the rival's profile.
        car.SetSpeedLimit(_levelSettings.GetIdleSpeed());
        car.SetCanControl(false);
    }

    RaceOpponentBuildResult ConnectInputs(
        SceneObject root, DVK_CarControllerV4 car, SplineFollower guide, MountainManager mountain, OpponentBehaviorProfileSO profile)
    {
        // The stack hangs beneath the root, not beneath the car, so it has to be told which car it
        // drives.
        var stack = root.Add(InputStackTemplate.Build());
        var inputs = stack.Require<DVK_InputAggregator>();
        var driver = stack.Require<DVK_OpponentInputProvider>();
        var steering = stack.Require<DVK_OpponentSteeringInputProvider>();
        var antiStuck = stack.Require<OpponentAntiStuckController>();

        // Initialized before the steering, which is given this driver. The three parameters for
        // distance, gap and speed are shared ones, and the coordinator's TearDown sets the first
        // two back to 0.
        driver.Initialize(
            car, mountain, profile, _hillDistance, _opponentDistance, _opponentGapToPlayer, _rivalSpeed,
            mountain.GetTotalTrackLength(), guide, _powerIntervals, _gameSettings.DisableStamina);
        // Steers by the car's look-at target, or by the car's own transform where it has none.
        steering.Initialize(mountain, DVK_VehicleInputBridge.FindLookAtTarget(car.SceneObject) ?? car.Transform, car, driver);
        steering.SetEnabled(false);
        antiStuck.Initialize(car, mountain, guide);
        // Off until the start, like the steering: otherwise it could move a car that is meant to
        // wait on the line. The coordinator's LetDrive switches both on.
        antiStuck.IsEnabled = false;
        inputs.Initialize(car);
        // The providers join last, when they and the aggregator have been initialized.
        inputs.AddProvider(driver);
        inputs.AddProvider(steering);
        return new()
        {
            Vehicle = car,
            GuideCube = guide.SceneObject,
            GuideSplineController = guide,
            InputAggregator = inputs,
            OpponentInputProvider = driver,
            SteeringInputProvider = steering,
            AntiStuckController = antiStuck,
            StaminaWorldIndicator = _gameSettings.DisableStamina ? null : AttachStaminaWorldBar(car, driver),
        };
    }

    OpponentStaminaWorldIndicator AttachStaminaWorldBar(DVK_CarControllerV4 car, DVK_OpponentInputProvider driver)
    {
        var bar = StaminaWorldBarTemplate.Build();
        // The offset is local to the car, so the bar travels with it, and it is removed along with
        // the car.
        bar.Transform.LocalPosition = StaminaBarLocalOffset;
        var indicator = car.SceneObject.Add(bar).Require<OpponentStaminaWorldIndicator>();
        indicator.Initialize(driver);
        return indicator;
    }
}
