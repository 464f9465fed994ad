/*
 * Builds a car and a guide cube from templates and holds one of each, destroying the old one
 * before its successor goes in. SpawnVehicle and SwitchVehicle both run DestroyVehicle and then
 * Build, which registers the car as the player and makes it CurrentVehicle. A spawn also records
 * its pose, to which RespawnVehicle returns. A switch instead captures the old car in a snapshot,
 * which the new one receives a physics step later.
 */
namespace Hairpin.Game;

/// <summary>
/// Puts one car and one guide cube into the scene, at once. It brings the car back to where it began, and swaps it for another at full
/// speed.
/// </summary>
public sealed class DVK_GameBuilder : DVK_Singleton<DVK_GameBuilder>
{
    const string Topic = nameof(DVK_GameBuilder);
    const string Source = $"[{Topic}]";

    /// <summary>
    /// Written only by SwitchVehicle, so it is null until a car has been switched, and ClearAll
    /// leaves it as it is.
    /// </summary>
    DVK_VehicleStateSnapshot? _lastStateSnapshot;

    public Template? defaultVehiclePrefab { get; set; }
    public Template? defaultGuideCubePrefab { get; set; }
    /// <summary>
    /// Gates the key alone: a direct call of RespawnVehicle works even when this is false.
    /// </summary>
    public bool enableRespawn { get; set; } = true;
    public Key respawnKey { get; set; } = Key.R;

    public DVK_CarControllerV4? CurrentVehicle { get => field.OrNull(); private set; }
    public SceneObject? CurrentGuideCube { get; private set; }

    // Where the car was last put by a spawn. A switch doesn't change it.
    public Vector3 SpawnPosition { get; private set; }
    public Quaternion SpawnRotation { get; private set; } = Quaternion.Identity;

    public DVK_CarControllerV4? SpawnVehicle(Template? vehiclePrefab, Vector3 position, Quaternion rotation)
    {
        if (vehiclePrefab is null)
        {
            Log.Error($"{Source} Cannot spawn vehicle - prefab is null!");
            return null;
        }
        DestroyVehicle();
        // The old car is already gone here, so a prefab without the controller leaves no current
        // car, while the spawn pose keeps its former value.
        if (Build(vehiclePrefab, position, rotation, "Spawned vehicle") is not { } car) return null;

        (SpawnPosition, SpawnRotation) = (position, rotation);
        TraceLog.Write(Topic, $"Vehicle spawned: {car.Name} at {position}");
        return car;
    }

    /// <summary>
    /// Reuses the pose of the last spawn; before any spawn that is the zero position with no
    /// rotation.
    /// </summary>
    public DVK_CarControllerV4? SpawnDefaultVehicle() =>
        Has(defaultVehiclePrefab, "vehicle") ? SpawnVehicle(defaultVehiclePrefab, SpawnPosition, SpawnRotation) : null;

    public SceneObject? SpawnGuideCube(Template? guideCubePrefab, Vector3 position = default, Quaternion? rotation = null)
    {
        if (guideCubePrefab is null)
        {
            Log.Error($"{Source} Cannot spawn guide cube - prefab is null!");
            return null;
        }
        CurrentGuideCube?.Destroy();
        CurrentGuideCube = guideCubePrefab.Build();
        CurrentGuideCube.Transform.SetPose(position, rotation ?? Quaternion.Identity);
        SceneObject.Add(CurrentGuideCube);
        // A cube without the component is still kept and returned.
        if (CurrentGuideCube.Get<DVK_SteeringGuideCube>() is null)
            Log.Warning($"{Source} Guide cube prefab does not have DVK_SteeringGuideCube component!");
        TraceLog.Write(Topic, $"Guide cube spawned at {position}");
        return CurrentGuideCube;
    }

    public SceneObject? SpawnDefaultGuideCube() => Has(defaultGuideCubePrefab, "guide cube") ? SpawnGuideCube(defaultGuideCubePrefab) : null;

    /// <summary>The new car drives on as the old one did: its place, its speed, its gear, its lights.</summary>
    public DVK_CarControllerV4? SwitchVehicle(Template? newVehiclePrefab)
    {
        if (newVehiclePrefab is null)
        {
            Log.Error($"{Source} Cannot switch vehicle - new prefab is null!");
            return null;
        }
        if (CurrentVehicle is not { } old)
        {
            Log.Warning($"{Source} No current vehicle to switch from. Spawning new vehicle.");
            return SpawnVehicle(newVehiclePrefab, SpawnPosition, SpawnRotation);
        }

        // State and pose have to be read before DestroyVehicle takes the old car away. The pose
        // goes to Build and not into SpawnPosition, so a later respawn still goes back to the last
        // spawn.
        _lastStateSnapshot = CaptureVehicleState(old);
        TraceLog.Write(Topic, $"Captured state: {_lastStateSnapshot}");
        var (position, rotation) = (old.Rigid.Position, old.Rigid.Rotation);
        DestroyVehicle();
        if (Build(newVehiclePrefab, position, rotation, "New vehicle") is not { } car) return null;

        // Only starts the hand-over: when this method returns, the new car has its place, but
        // speed, gear and lights follow after the physics step.
        ApplyVehicleState(car, _lastStateSnapshot);
        TraceLog.Write(Topic, $"Switched to new vehicle: {car.Name}");
        return car;
    }

    public void RespawnVehicle()
    {
        if (CurrentVehicle is not { } car)
        {
            Log.Warning($"{Source} No vehicle to respawn!");
            return;
        }
        // Speeds, inputs and wheel torques are cleared along with the move, or what was left of
        // them would drive the car off its spawn place. Engine and lights aren't touched here.
        car.Rigid.Teleport(SpawnPosition, SpawnRotation);
        car.Rigid.Velocity = car.Rigid.AngularVelocity = Vector3.Zero;
        car.steerInput = car.throttleInput = car.brakeInput = car.clutchInput = car.handbrakeInput = 0;
        car.currentGear = 0;
        foreach (var wheel in car.AllWheelColliders) wheel.WheelCollider.MotorTorque = wheel.WheelCollider.BrakeTorque = 0;
        TraceLog.Write(Topic, $"Vehicle respawned at {SpawnPosition}");
    }

    /// <summary>
    /// Doesn't touch _lastStateSnapshot. Without a vehicle it gives a blank snapshot, not null:
    /// motion and inputs zero, engine and lights off.
    /// </summary>
    public DVK_VehicleStateSnapshot CaptureVehicleState(DVK_CarControllerV4? vehicle)
    {
        if (vehicle is not null) return new(vehicle);
        Log.Warning($"{Source} Cannot capture state - vehicle is null!");
        return new();
    }

    /// <summary>After the next step of the physics, when the car has woken.</summary>
    public void ApplyVehicleState(DVK_CarControllerV4? vehicle, DVK_VehicleStateSnapshot? state)
    {
        if (vehicle is null || state is null) Log.Warning($"{Source} Cannot apply state - vehicle or state is null!");
        else Apply(vehicle, state).Forget();
    }

    public DVK_VehicleStateSnapshot? GetLastStateSnapshot() => _lastStateSnapshot;

    public void ClearAll()
    {
        DestroyVehicle();
        CurrentGuideCube?.Destroy();
        CurrentGuideCube = null;
        TraceLog.Write(Topic, $"All objects cleared");
    }

    protected override void Created() => SceneObject.Name = "GameBuilder";

    protected override void Frame()
    {
        if (enableRespawn && Keyboard.Pressed(respawnKey)) RespawnVehicle();
    }

    static bool Has(Template? prefab, string what)
    {
        if (prefab is null) Log.Warning($"{Source} No default {what} prefab set!");
        return prefab is not null;
    }

    void DestroyVehicle()
    {
        CurrentVehicle?.SceneObject.Destroy();
        CurrentVehicle = null;
    }

    /// <summary>
    /// Both callers run DestroyVehicle first, as this overwrites CurrentVehicle without destroying
    /// what it held. The controller is looked for before SceneObject.Add, so an object without one
    /// is destroyed without being added or registered.
    /// </summary>
    DVK_CarControllerV4? Build(Template prefab, Vector3 position, Quaternion rotation, string whose)
    {
        var vehicle = prefab.Build();
        if (vehicle.Get<DVK_CarControllerV4>() is not { } car)
        {
            Log.Error($"{Source} {whose} prefab does not have DVK_CarControllerV4 component!");
            vehicle.Destroy();
            return null;
        }
        vehicle.Transform.SetPose(position, rotation);
        SceneObject.Add(vehicle);
        DVKSceneManager.RegisterPlayer(car);
        return CurrentVehicle = car;
    }

    async Task Apply(DVK_CarControllerV4 vehicle, DVK_VehicleStateSnapshot state)
    {
        await Wait.PhysicsStep(Lifetime);
        // The car may have been destroyed during the wait, by another switch or by ClearAll.
        if (!vehicle.Lives()) return;
        state.ApplyTo(vehicle);
        TraceLog.Write(Topic, $"State applied: {state}");
    }
}
