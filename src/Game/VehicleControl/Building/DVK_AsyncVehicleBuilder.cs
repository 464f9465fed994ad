using static System.FormattableString;
using static Hairpin.Game.DVK_BuilderState;

namespace Hairpin.Game;

/// <summary>
/// Puts the player's car on the road at the current hill distance, stage by stage over several frames. A failed attempt is cleared
/// away and tried again. It never throws: failure and cancellation come back as results.
/// </summary>
public sealed class DVK_AsyncVehicleBuilder : DVK_Core
{
    const string Topic = nameof(DVK_AsyncVehicleBuilder);
    const float GuideCubeLead = 5;

    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("LastDrivenCarID")] GenericParameter<int> _lastDrivenLevelID = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    CancellationTokenSource? _runningBuild;
    CarType _lastBuildCarType;

    public event Action<DVK_BuildResult>? OnBuildCompleted;

    /// <summary>The player's car lives below this, and so goes with its mode.</summary>
    [field: ThreadStatic]
    public static Transform? VehicleBuilderTransform { get; set; }

    public required GuideCubeCarrier ReferencedGuideCube { get; init; }
    public required DVK_VehicleInputBridge InputBridge { get; init; }
    public DVK_BuilderConfiguration Configuration { get; init; } = new();

    public DVK_BuilderProgressReporter ProgressReporter { get; } = new();
    public DVK_BuildResult? LastBuildResult { get; private set; }
    public DVK_BuilderState CurrentState => ProgressReporter.CurrentState;
    public bool IsBuildInProgress => _runningBuild is not null;

    public async Task<DVK_BuildResult> BuildAsync(CarType carType, CancellationToken token = default)
    {
        _lastBuildCarType = carType;
        if (IsBuildInProgress) return Refuse("Build already in progress");

        var start = Time.Unscaled;
        using var build = _runningBuild = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        ProgressReporter.Reset();
        DVK_BuildResult result;
        try
        {
            var car = await BuildWithRetries(carType, build.Token);
            TraceLog.Write(Topic, $"Build complete! Vehicle: {car.Name}, Guide: {ReferencedGuideCube.Name}");
            ProgressReporter.SetComplete();
            result = DVK_BuildResult.CreateSuccess(car, ReferencedGuideCube.SceneObject, Duration());
        }
        catch (OperationCanceledException)
        {
            TraceLog.Write(Topic, $"Build cancelled by user");
            ProgressReporter.SetCancelled();
            result = DVK_BuildResult.CreateCancelled(Duration());
        }
        catch (Exception error)
        {
            Log.Error($"[DVK_AsyncVehicleBuilder] Building {carType}", error);
            ProgressReporter.SetError(error.Message);
            result = DVK_BuildResult.CreateFailure(error.Message, Duration(), Error);
        }

        if (!result.Success) DestroyCars();
        _runningBuild = null;
        LastBuildResult = result;
        OnBuildCompleted?.Invoke(result);
        return result;

        float Duration() => (float)(Time.Unscaled - start);
    }

    public Task<DVK_BuildResult> RebuildAsync(CancellationToken token = default) => LastBuildResult is null
        ? Task.FromResult(Refuse("No previous build to rebuild"))
        : BuildAsync(_lastBuildCarType, token);

    /// <summary>Takes the player's car away. A build that is running ends as cancelled in the next frame.</summary>
    public void ClearPlayerVehicleForRebuild()
    {
        if (_runningBuild is null) ProgressReporter.Reset();
        else _runningBuild.Cancel();
        var car = DVKSceneManager.ActivePlayerVehicle;
        DVK.DeRegisterPlayerVehicle();
        car?.SceneObject.Destroy();
        DestroyCars();
    }

    protected override void Created()
    {
        VehicleBuilderTransform = Transform;

        // On the road, who spawns a car says whose it is.
        DVKSceneManager.RegisterLastSpawnedVehicleAsPlayerVehicle = false;
    }

    static DVK_BuildResult Refuse(string why)
    {
        TraceLog.Write(Topic, $"{why}");
        return DVK_BuildResult.CreateFailure(why, 0, Error);
    }

    async Task<DVK_CarControllerV4> BuildWithRetries(CarType carType, CancellationToken token)
    {
        var retries = Configuration.EnableRetry ? Configuration.MaxRetryCount : 0;
        for (var retry = 0; ; retry++)
        {
            if (retry > 0) TraceLog.Write(Topic, $"Retry attempt {retry}/{retries}");
            try
            {
                return await Attempt(carType, token);
            }
            catch (Exception error) when (error is not OperationCanceledException && retry < retries)
            {
                Log.Warning(Invariant(
                    $"[DVK_AsyncVehicleBuilder] Build failed: {error.Message}. Retrying in {Configuration.RetryDelay}s..."));
            }
            await Wait.Seconds(Configuration.RetryDelay, token);
        }
    }

    async Task<DVK_CarControllerV4> Attempt(CarType carType, CancellationToken token)
    {
        await Validate(carType, token);
        await ClearTheRoad(token);
        await PlaceGuideCube(token);
        var car = await Spawn(carType, token);
        await ConnectInputs(car, token);
        await Verify(car, token);
        return car;
    }

    async Task Validate(CarType carType, CancellationToken token)
    {
        Report(0, "Validating configuration", Validating);
        if (!Configuration.Validate(out var fault)) throw new ReadableException("Configuration validation failed: " + fault);
        if (!Enum.IsDefined(carType)) throw new ReadableException($"CarType {carType} is not mapped in PlayerCarKeysHolder.");
        await Wait.Frame(token);
        Report(0.1f, "Validation complete", Validating);
    }

    async Task ClearTheRoad(CancellationToken token)
    {
        Report(0.1f, "Cleaning up existing spawns", LoadingGuideCube);
        DestroyCars();
        await Wait.Frame(token);
    }

    async Task PlaceGuideCube(CancellationToken token)
    {
        Report(0.2f, "Spawning guide cube", SpawningGuideCube);
        ReferencedGuideCube.ApplyFollowCubePosition(_hillDistance.Current.Value + GuideCubeLead);
        Report(0.3f, "Guide cube spawned", SpawningGuideCube);

        Report(0.35f, "Waiting for guide registration", SpawningGuideCube);
        if (!await Wait.Until(DVK_SteeringGuideContext.Instance.HasGuideCube, Configuration.GuideRegistrationTimeout, token))
            throw new ReadableException("Timeout waiting for guide cube registration");
        Report(0.4f, "Guide cube registered", SpawningGuideCube);
    }

    async Task<DVK_CarControllerV4> Spawn(CarType carType, CancellationToken token)
    {
        if (Configuration.SpawnDelay > 0)
        {
            Report(0.4f, Invariant($"Waiting {Configuration.SpawnDelay}s before vehicle spawn"), LoadingVehicle);
            await Wait.Seconds(Configuration.SpawnDelay, token);
        }

        Report(0.5f, "Calculating vehicle spawn position", SpawningVehicle);
        _lastDrivenLevelID.Value = _currentLevelID.Value;
        var distance = _hillDistance.Current.Value;
        var road = RoadPoint.At(distance)
            ?? throw new ReadableException(Invariant($"There is no road at {distance:0} m to put the car on"));

        Report(0.52f, "Spawning vehicle", SpawningVehicle);
        var template = PlayerCarVehiclePrefabLoader.LoadVehiclePrefabForCarType(carType);
        var position = road.Position + Vector3.UnitY * Configuration.VehicleSpawnHeightOffset;
        var car = DVK.SpawnDVK(
            template, position, road.Facing, registerAsPlayerVehicle: true, isControllable: true, isEngineRunning: true, _carModification);
        car.SceneObject.Add(new HeldAsset(PlayerCarKeysHolder.GetPlayerCarKeys(carType)));
        car.SceneObject.SetParent(SceneObject, keepWorldPose: true);
        car.SceneObject.Name = "Vehicle_" + template.Name;
        await Wait.Frame(token);
        Report(0.6f, "Vehicle spawned", SpawningVehicle);
        return car;
    }

    async Task ConnectInputs(DVK_CarControllerV4 car, CancellationToken token)
    {
        Report(0.7f, "Waiting for scene manager registration", SpawningVehicle);
        if (!await Wait.Until(() => DVKSceneManager.ActivePlayerVehicle == car, Configuration.InputSetupTimeout, token))
            throw new ReadableException("Timeout waiting for scene manager registration");
        Report(0.75f, "Scene manager registration complete", SpawningVehicle);

        Report(0.8f, "Setting up input providers", SettingUpInputs);
        if (!await Wait.Until(() => InputBridge.CurrentVehicle == car, Configuration.InputSetupTimeout, token))
            throw new ReadableException("Timeout waiting for input bridge setup");
        Report(0.9f, "Input providers connected", SettingUpInputs);
    }

    async Task Verify(DVK_CarControllerV4 car, CancellationToken token)
    {
        Report(0.95f, "Verifying build", SettingUpInputs);
        await Wait.Frame(token);
        if (!car.Lives() || !ReferencedGuideCube.Lives())
            throw new ReadableException("Build verification failed - spawned objects are null");
        if (!DVK_SteeringGuideContext.Instance.HasGuideCube())
            throw new ReadableException("Build verification failed - guide cube not in context");
    }

    void Report(float progress, string stage, DVK_BuilderState state)
    {
        ProgressReporter.Update(progress, stage, state);
        TraceLog.Write(Topic, $"Progress: {ProgressReporter.ProgressPercentage:F1}% - {stage}");
    }

    void DestroyCars()
    {
        foreach (var car in GetAllInChildren<DVK_CarControllerV4>(includeInactive: true)) car.SceneObject.Destroy();
    }
}
