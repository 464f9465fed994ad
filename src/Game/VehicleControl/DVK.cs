namespace Hairpin.Game;

/// <summary>The one way in which cars come into the world, and what else the game does to a car as a whole.</summary>
public static class DVK
{
    /// <summary>Puts a new car into the active scene. With <paramref name="carModification"/> it wears the current level's parts.</summary>
    public static DVK_CarControllerV4 SpawnDVK(Template vehiclePrefab, Vector3 position, Quaternion rotation, bool registerAsPlayerVehicle,
        bool isControllable, bool isEngineRunning, ICarModificationProvider? carModification) =>
        SpawnDVK(vehiclePrefab.Build(), position, rotation, registerAsPlayerVehicle, isControllable, isEngineRunning, carModification);

    /// <summary>Likewise for a tree that is built already. If it can't be set up, nothing of it stays.</summary>
    public static DVK_CarControllerV4 SpawnDVK(SceneObject vehicle, Vector3 position, Quaternion rotation, bool registerAsPlayerVehicle,
        bool isControllable, bool isEngineRunning, ICarModificationProvider? carModification)
    {
        var car = vehicle.Require<DVK_CarControllerV4>();
        vehicle.Transform.SetPose(position, rotation);
        Scene.Active.Add(vehicle);

        // Waking up, the car has taken its preset's word for it.
        car.canControl = isControllable;
        try
        {
            if (carModification is not null && car.GetInChildren<CarModificationLoader>() is { } loader)
            {
                loader.LevelData = carModification.GetCurrentLevelData();
                loader.Initialize();
            }
        }
        catch
        {
            vehicle.Destroy();
            throw;
        }

        if (registerAsPlayerVehicle) DVK_SceneManager.RegisterPlayer(car);
        if (isEngineRunning) car.StartEngine(instantStart: true);
        else car.KillEngine();
        EventManager.ResetDistances?.Invoke();
        return car;
    }

    public static void RegisterPlayerVehicle(DVK_CarControllerV4 car, bool? isControllable = null, bool? engineState = null)
    {
        car.canControl = isControllable ?? car.canControl;
        if (engineState is { } isRunning) car.SetEngine(isRunning);
        DVK_SceneManager.RegisterPlayer(car);
    }

    public static void DeRegisterPlayerVehicle() => DVK_SceneManager.DeRegisterPlayer();

    /// <summary>Puts a car somewhere else: at rest, in first gear, on the brake.</summary>
    public static void Transport(DVK_CarControllerV4 car, Vector3 position, Quaternion rotation)
    {
        car.Rigid.Teleport(position, rotation);
        car.currentGear = 0;
        car.engineRPM = car.minEngineRPM;
        car.throttleInput = 0;
        car.brakeInput = 1;
        foreach (var wheel in car.AllWheelColliders) wheel.WheelCollider.MotorTorque = 0;
        Physics.SyncTransforms();
    }
}
