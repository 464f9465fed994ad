namespace Hairpin.Game;

/// <summary>A gate that puts a car somewhere else. It needs a <see cref="Trigger"/>.</summary>
public sealed class DVK_Teleporter : DVK_Core
{
    public required Transform spawnPoint { get; init; }

    protected override void Enabled() => SceneObject.Require<Trigger>().Entered += Send;

    protected override void Disabled() => Get<Trigger>()?.Entered -= Send;

    void Send(Collider other)
    {
        if (!other.IsTrigger && other.GetInParents<DVK_CarControllerV4>() is { } car)
            DVK.Transport(car, spawnPoint.Position, spawnPoint.Rotation);
    }
}

/// <summary>Puts the car that was chosen last where it stands, ready to drive.</summary>
public sealed class DVK_Spawner : DVK_Core
{
    protected override void Started()
    {
        var cars = DVK_DemoVehicles.Instance;
        var chosen = cars.GetVehiclePrefab(Preferences.GetInt(DVK_CarSelectionExample.SelectionKey)) ?? cars.vehicles[0];
        DVK.SpawnDVK(chosen, Transform.Position, Transform.Rotation,
            registerAsPlayerVehicle: true, isControllable: true, isEngineRunning: true, carModification: null);
    }
}

/// <summary>Keeps a painted shadow flat under a car that rolls and pitches.</summary>
public sealed class DVK_ShadowRotConst : DVK_Core
{
    protected override void Frame() => Transform.EulerAngles = new(90, CarController.Transform.EulerAngles.Y, 0);
}
