/*
 * Spawns a car for each demo template at one shared place and shows one of them at a time.
 * Stepping through wraps round at both ends; SelectVehicle gives the shown car to the player, and
 * DeSelectVehicle takes it back to the spawn place and returns to choosing. The other methods
 * index into the list that Started fills, so they need it to have run with at least one template.
 */
namespace Hairpin.Game;

/// <summary>Lets the player choose one of the <see cref="DVK_DemoVehicles"/> and drive off in it.</summary>
public sealed class DVK_CarSelectionExample : DVK_Core
{
    public const string SelectionKey = "SelectedDVKVehicle";

    readonly List<DVK_CarControllerV4> _spawnedVehicles = [];

    public required Transform spawnPosition { get; init; }

    /// <summary>What is seen only while driving.</summary>
    public required SceneObject DVKCanvas { get; init; }

    /// <summary>If a <see cref="DVK_CameraCarSelection"/> is on its object, that circles the car while it is being chosen.</summary>
    public DVK_Camera? DVKCamera { get; set; }

    /// <summary>Opened once a car is chosen; empty for none.</summary>
    public string nextScene { get; init; } = "";

    public int selectedIndex { get; private set; }

    public DVK_CarControllerV4 Selected => _spawnedVehicles[selectedIndex];

    public void NextVehicle() => Show((selectedIndex + 1) % _spawnedVehicles.Count);

    /// <summary>
    /// Count is added first because the remainder of a negative number is negative in C#: with
    /// three cars, going back from 0 gives (0 + 3 - 1) % 3 = 2.
    /// </summary>
    public void PreviousVehicle() => Show((selectedIndex + _spawnedVehicles.Count - 1) % _spawnedVehicles.Count);

    public void SelectVehicle()
    {
        DVK.RegisterPlayerVehicle(Selected);
        Selected.StartEngine();
        Selected.canControl = true;
        // Stored as a position in the list, so reordering the templates changes which car comes
        // back.
        Preferences.SetInt(SelectionKey, selectedIndex);
        LookFrom(isChoosing: false);
        if (nextScene.Length > 0) DemoScenes.Load(nextScene);
    }

    public void DeSelectVehicle()
    {
        DVK.DeRegisterPlayerVehicle();
        Selected.KillEngine();
        Selected.canControl = false;
        Selected.Rigid.Teleport(spawnPosition.Position, spawnPosition.Rotation);
        DVKCamera?.SetTarget(Selected);
        LookFrom(isChoosing: true);
    }

    protected override void Started()
    {
        DVKCamera ??= DVKSceneManager.ActivePlayerCamera;
        foreach (var template in DVK_DemoVehicles.Instance.vehicles)
        {
            var car = DVK.SpawnDVK(template, spawnPosition.Position, spawnPosition.Rotation,
                registerAsPlayerVehicle: false, isControllable: false, isEngineRunning: false, carModification: null);
            // Hidden at once, because the next car is spawned at the same place.
            car.SceneObject.Active = false;
            _spawnedVehicles.Add(car);
        }

        var last = Preferences.GetInt(SelectionKey);
        // The stored index may come from a longer list: 5 with three cars falls back to 0.
        Show(last >= 0 && last < _spawnedVehicles.Count ? last : 0);
        LookFrom(isChoosing: true);
    }

    void Show(int index)
    {
        // The old car must be hidden before selectedIndex changes, since Selected follows it.
        // Showing the same index again also works: the car goes off and on.
        Selected.SceneObject.Active = false;
        selectedIndex = index;
        Selected.SceneObject.Active = true;
        DVKSceneManager.RegisterPlayer(Selected);
    }

    void LookFrom(bool isChoosing)
    {
        DVKCamera?.Get<DVK_CameraCarSelection>()?.IsEnabled = isChoosing;
        DVKCamera?.ChangeCamera(DVK_Camera.CameraMode.TPS);
        DVKCanvas.Active = !isChoosing;
    }
}
