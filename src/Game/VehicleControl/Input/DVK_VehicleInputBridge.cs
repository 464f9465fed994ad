namespace Hairpin.Game;

/// <summary>Points the player's input and steering at each car that becomes the player's.</summary>
public sealed class DVK_VehicleInputBridge : DVK_Singleton<DVK_VehicleInputBridge>
{
    const string Topic = nameof(DVK_VehicleInputBridge);
    const string LookAtTarget = "LookAtTarget";

    static readonly string[] LookAtNames = [LookAtTarget, "RotationCube", "SteeringReference", "SteeringTarget"];
    static readonly string[] LookAtNameParts = ["LookAt", "RotationCube", "SteeringReference"];

    DateTime _lastSetupTime;

    /// <summary>Whether it acts by itself when the player's car changes.</summary>
    public bool AutoSetupProviders { get; init; } = true;

    /// <summary>Whether a car that marks no point to steer from gets one.</summary>
    public bool AutoCreateLookAtTarget { get; init; } = true;

    /// <summary>Where that point is put, from the car's middle.</summary>
    public Vector3 LookAtTargetOffset { get; init; } = new(0, 0, 2);

    public DVK_CarControllerV4? CurrentVehicle { get => field.Lives() ? field : null; private set; }
    public Transform? CurrentLookAtTarget { get => field.Lives() ? field : null; private set; }

    /// <summary>The point of a car that was made for steering, if it has one.</summary>
    public static Transform? FindLookAtTarget(SceneObject car) =>
        car.Children.Where(child => LookAtNames.Contains(child.Name)).MinBy(child => LookAtNames.IndexOf(child.Name))?.Transform;

    /// <summary>By the device's clock, in UTC.</summary>
    public DateTime GetLastSetupTime() => _lastSetupTime;

    public bool IsSetup() => CurrentVehicle is not null;

    /// <summary>For when the providers have changed and the car hasn't.</summary>
    public void RefreshProviders()
    {
        if (DVKSceneManager.ActivePlayerVehicle is not { } vehicle)
        {
            Log.Warning("[DVK_VehicleInputBridge] Cannot refresh - no active player vehicle!");
            return;
        }
        SetupProvidersForVehicle(vehicle);
        Log.Info("[DVK_VehicleInputBridge] Providers refreshed manually.");
    }

    public void SetupProvidersForVehicle(DVK_CarControllerV4 vehicle)
    {
        TraceLog.Write(Topic, $"Setting up providers for vehicle: {vehicle.Name}");
        CurrentVehicle = vehicle;
        CurrentLookAtTarget = FindOrCreateLookAtTarget(vehicle);
        _lastSetupTime = Time.DeviceUtcNow;
        if (CurrentLookAtTarget is null)
            Log.Warning($"[DVK_VehicleInputBridge] Failed to find or create lookAtTarget for vehicle: {vehicle.Name}");

        var aggregator = vehicle.GetInChildren<DVK_InputAggregator>(includeInactive: true) ?? Nearest<DVK_InputAggregator>();
        var steering = Nearest<DVK_SteeringInputProvider>();
        if (aggregator is null) TraceLog.Write(Topic, $"DVK_InputAggregator not found in scene or on vehicle!");
        if (steering is null) TraceLog.Write(Topic, $"DVK_SteeringInputProvider not found in scene!");
        aggregator?.SetupForVehicle(vehicle);
        steering?.SetupForVehicle(vehicle, CurrentLookAtTarget);
        TraceLog.Write(Topic, $"✓ Setup complete for vehicle: {vehicle.Name}");
    }

    protected override void Listen(Wires wires) => wires.On(ref DVK_SceneManager.OnVehicleChanged, TakePlayerVehicle);

    /// <summary>The one of the rig that this is on; a rival has his own.</summary>
    T? Nearest<T>() where T : Component => GetInChildren<T>() ?? Scene.Find<T>();

    void TakePlayerVehicle()
    {
        if (!AutoSetupProviders) return;
        if (DVKSceneManager.ActivePlayerVehicle is { } vehicle) SetupProvidersForVehicle(vehicle);
        else TraceLog.Write(Topic, $"OnVehicleChanged but no active player vehicle!");
    }

    Transform? FindOrCreateLookAtTarget(DVK_CarControllerV4 vehicle)
    {
        var car = vehicle.SceneObject;
        var marked = FindLookAtTarget(car) ?? car.Tree().FirstOrDefault(part => LookAtNameParts.Any(part.Name.Contains))?.Transform;
        if (marked is not null)
        {
            TraceLog.Write(Topic, $"Found existing lookAtTarget: {marked.SceneObject.Name}");
            return marked;
        }
        if (!AutoCreateLookAtTarget) return null;
        TraceLog.Write(Topic, $"Created new lookAtTarget at offset: {LookAtTargetOffset}");
        return car.Add(new SceneObject(LookAtTarget) { Position = LookAtTargetOffset }).Transform;
    }
}
