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
        var manager = DVK_SceneManager.Instance;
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

        if (registerAsPlayerVehicle) manager.RegisterPlayer(car);
        if (isEngineRunning) car.StartEngine(instantStart: true);
        else car.KillEngine();
        EventManager.ResetDistances?.Invoke();
        return car;
    }

    public static void RegisterPlayerVehicle(DVK_CarControllerV4 car) => DVK_SceneManager.Instance.RegisterPlayer(car);

    public static void RegisterPlayerVehicle(DVK_CarControllerV4 car, bool isControllable) =>
        DVK_SceneManager.Instance.RegisterPlayer(car, isControllable);

    public static void RegisterPlayerVehicle(DVK_CarControllerV4 car, bool isControllable, bool engineState) =>
        DVK_SceneManager.Instance.RegisterPlayer(car, isControllable, engineState);

    public static void DeRegisterPlayerVehicle() => DVK_SceneManager.Instance.DeRegisterPlayer();

    public static void SetControl(DVK_CarControllerV4 car, bool isControllable) => car.canControl = isControllable;

    public static void SetEngine(DVK_CarControllerV4 car, bool engineState) => car.SetEngine(engineState);

    public static void SetMobileController(DVK_Settings.MobileController mobileController)
    {
        DVK_Settings.Instance.mobileController = mobileController;
        Log.Info($"Mobile Controller has been changed to {mobileController}");
    }

    /// <summary>Dashboards go from km/h to mph, or back.</summary>
    public static void SetUnits() => DVK_Settings.Instance.units =
        DVK_Settings.Instance.units == DVK_Settings.Units.KMH ? DVK_Settings.Units.MPH : DVK_Settings.Units.KMH;

    /// <summary>The player's car changes gear by itself, or no longer.</summary>
    public static void SetAutomaticGear()
    {
        if (DVK_SceneManager.Instance.ActivePlayerVehicle is { } car) car.automaticGear = !car.automaticGear;
    }

    public static void SetBehavior(int behaviorIndex)
    {
        DVK_SceneManager.Instance.SetBehavior(behaviorIndex);
        Log.Info($"Behavior has been changed to {behaviorIndex}");
    }

    public static void ChangeCamera() => DVK_SceneManager.Instance.ChangeCamera();

    public static void Transport(Vector3 position, Quaternion rotation) => DVK_SceneManager.Instance.Transport(position, rotation);

    public static void Transport(DVK_CarControllerV4 car, Vector3 position, Quaternion rotation) =>
        DVK_SceneManager.Instance.Transport(car, position, rotation);

    public static void CleanSkidmarks() => DVK_SkidmarksManager.Instance.CleanSkidmarks();

    public static void CleanSkidmarks(int index) => DVK_SkidmarksManager.Instance.CleanSkidmarks(index);

    public static void Repair(DVK_CarControllerV4 car) => car.Repair();

    public static void Repair() => DVK_SceneManager.Instance.ActivePlayerVehicle?.Repair();
}
