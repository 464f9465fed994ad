/*
 * Hands its car's meshes, wheels, parts and lamps to the car's damage object at the start, then
 * lets that move the body in each frame.
 */
namespace Hairpin.Game;

/// <summary>Lets the hits on its car be seen, and mended.</summary>
public sealed class VisibleDamage : DVK_Core
{
    protected override void Started()
    {
        var damage = CarController.damage;
        CarController.useDamage = true;
        // Must come before CollectProperMeshFilters, which does nothing without a car.
        damage.Initialize(CarController);
        damage.CollectProperMeshFilters();
        damage.GetWheels(CarController.AllWheelColliders);
        damage.GetParts([.. GetAllInChildren<DVK_DetachablePart>()]);
        damage.GetLights([.. CarController.AllLights]);
    }

    protected override void Frame()
    {
        CarController.damage.UpdateDamage();
        CarController.damage.UpdateRepair();
    }
}
