/*
 * Holds the menu's choices as indices and applies them on a separate call: SelectVehicle is
 * followed by Spawn, and SetBehavior by InitBehavior. Spawn replaces the player's car and carries
 * its motion over, while the remaining methods act at once.
 */
namespace Hairpin.Game;

/// <summary>What the buttons and lists of the demo menu do.</summary>
public sealed class DVK_Demo : DVK_Core
{
    const float DropHeight = 0.5f;

    public int selectedVehicleIndex { get; private set; }
    public int selectedBehaviorIndex { get; private set; }

    public void SelectVehicle(int index) => selectedVehicleIndex = index;

    public void SetBehavior(int index) => selectedBehaviorIndex = index;

    /// <summary>The selected car takes the place and the speed of the player's, or comes down before the camera.</summary>
    public void Spawn()
    {
        // An index without a template ends here, before the old car is touched.
        if (DVK_DemoVehicles.Instance.GetVehiclePrefab(selectedVehicleIndex) is not { } vehicle) return;

        var old = DVKSceneManager.ActivePlayerVehicle;
        var place = old?.Transform ?? DVKSceneManager.ActivePlayerCamera?.Transform;
        // Read before the old car is destroyed below; with no old car both are zero.
        var (velocity, turn) = old is null ? default : (old.Rigid.Velocity, old.Rigid.AngularVelocity);
        // Without a car the camera's own position is used, and without either the origin.
        var position = place?.Position ?? default;
        // Only the heading is kept, so a car lying on its roof comes back upright.
        var rotation = Rotation.Euler(0, place?.EulerAngles.Y ?? 0, 0);
        if (old is not null)
        {
            DVK.DeRegisterPlayerVehicle();
            old.SceneObject.Destroy();
        }

        var car = DVK.SpawnDVK(vehicle, position + Vector3.UnitY * DropHeight, rotation,
            registerAsPlayerVehicle: true, isControllable: true, isEngineRunning: true, carModification: null);
        // Vertical speed is dropped so that the car falls from DropHeight from rest: (10, -3, 5)
        // becomes (10, 0, 5).
        car.Rigid.Velocity = velocity with { Y = 0 };
        car.Rigid.AngularVelocity = new(0, turn.Y, 0);
        Physics.SyncTransforms();
    }

    public void InitBehavior() => DVK.SetBehavior(selectedBehaviorIndex);

    public void SetMobileController(int index)
    {
        // A cast from int accepts any number, so undefined values are filtered out here.
        if (Enum.IsDefined((DVK_Settings.MobileController)index)) DVK.SetMobileController((DVK_Settings.MobileController)index);
    }

    public void SetQuality(int index) => QualityController.SetUserTierOverride((QualityLevel)index, persist: false);

    public void RestartScene() => DemoScenes.Load(Scene.Active.Name);

    public void Quit() => Application.Quit();
}
