/*
 * Passes button presses on to DVK for one car. Spawn keeps the car it makes in
 * currentVehiclePrefab, and SetPlayer, SetControl and SetEngine then act on that car, or do
 * nothing while none lives. DeRegisterPlayer names no car and so does not depend on Spawn.
 */
namespace Hairpin.Game;

/// <summary>What one may do to cars through <see cref="DVK"/>, for buttons.</summary>
public sealed class DVK_APIExample : DVK_Core
{
    public required Template spawnVehiclePrefab { get; set; }
    public required Transform spawnTransform { get; init; }
    public DVK_CarControllerV4? currentVehiclePrefab { get; private set; }

    // How the next car comes
    public bool playerVehicle { get; set; }
    public bool controllable { get; set; }
    public bool engineRunning { get; set; }

    /// <summary>
    /// The newest car takes over the reference and the earlier one is left as it is, so the other
    /// methods act on the last one spawned.
    /// </summary>
    public void Spawn() => currentVehiclePrefab = DVK.SpawnDVK(
        spawnVehiclePrefab, spawnTransform.Position, spawnTransform.Rotation, playerVehicle, controllable, engineRunning,
        carModification: null);

    public void SetPlayer()
    {
        if (currentVehiclePrefab.Lives()) DVK.RegisterPlayerVehicle(currentVehiclePrefab);
    }

    public void DeRegisterPlayer() => DVK.DeRegisterPlayerVehicle();

    public void SetControl(bool control)
    {
        if (currentVehiclePrefab.Lives()) DVK.SetControl(currentVehiclePrefab, control);
    }

    public void SetEngine(bool engine)
    {
        if (currentVehiclePrefab.Lives()) DVK.SetEngine(currentVehiclePrefab, engine);
    }
}
