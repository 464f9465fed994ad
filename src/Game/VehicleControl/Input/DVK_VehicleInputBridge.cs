namespace Hairpin.Game;

/// <summary>Points the player's input and steering at each car that becomes the player's.</summary>
public sealed class DVK_VehicleInputBridge : DVK_Singleton<DVK_VehicleInputBridge>
{
    const string Topic = "VehicleInputBridge";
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
        CurrentVehicle = vehicle;
        CurrentLookAtTarget = FindOrCreateLookAtTarget(vehicle);
        _lastSetupTime = Time.DeviceUtcNow;
        if (CurrentLookAtTarget is null)
            Log.Warning($"[DVK_VehicleInputBridge] Failed to find or create lookAtTarget for vehicle: {vehicle.Name}");

        var aggregator = vehicle.GetInChildren<DVK_InputAggregator>(includeInactive: true) ?? Nearest<DVK_InputAggregator>();
        var steering = Nearest<DVK_SteeringInputProvider>();
        aggregator?.SetupForVehicle(vehicle);
        steering?.SetupForVehicle(vehicle, CurrentLookAtTarget);
        TraceLog.Write(Topic, $"{vehicle.Name}: steered from {CurrentLookAtTarget?.SceneObject.Name}, aggregator {aggregator?.Name}, "
            + $"steering {steering?.Name}");
    }

    protected override void Listen(Wires wires) => wires.On(ref DVK_SceneManager.OnVehicleChanged, TakePlayerVehicle);

    /// <summary>The one of the rig that this is on; a rival has his own.</summary>
    T? Nearest<T>() where T : Component => GetInChildren<T>() ?? Scene.Find<T>();

    void TakePlayerVehicle()
    {
        if (AutoSetupProviders && DVKSceneManager.ActivePlayerVehicle is { } vehicle) SetupProvidersForVehicle(vehicle);
    }

    Transform? FindOrCreateLookAtTarget(DVK_CarControllerV4 vehicle)
    {
        var car = vehicle.SceneObject;
        var marked = car.Children.Where(child => LookAtNames.Contains(child.Name)).MinBy(child => LookAtNames.IndexOf(child.Name))
            ?? car.Tree().FirstOrDefault(part => LookAtNameParts.Any(part.Name.Contains));
        if (marked is null && AutoCreateLookAtTarget)
            marked = car.Add(new SceneObject(LookAtTarget) { Position = LookAtTargetOffset });
        return marked?.Transform;
    }
}
