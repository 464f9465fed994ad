namespace Hairpin.Game;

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
