namespace Hairpin.Game;

/// <summary>Switches the camera on its object on while the player is in its place, and off elsewhere.</summary>
public sealed class MasterCameraController(MasterCameraController.CameraType cameraType) : Component
{
    public enum CameraType { Game = 0, Garage = 1, EventGarage = 5, RaceMechanics = 6 }

    Camera Camera => SceneObject.Require<Camera>();

    public void GarageOpened() =>
        Camera.IsEnabled = cameraType == CameraType.Garage || (cameraType == CameraType.EventGarage && EventManager.WeekendEventLoaded);

    public void GarageClosed() => ShowOnly(CameraType.Game);

    public void RaceMechanicsOpened() => ShowOnly(CameraType.RaceMechanics);

    public void RaceMechanicsClosed() => ShowOnly(CameraType.Game);

    protected override void Created()
    {
        if (cameraType != CameraType.Game) return;
        EventManager.MainGameCamera = Camera;
        EventManager.OnMainGameCameraSet?.Invoke();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnGarageOpened, GarageOpened);
        wires.On(ref EventManager.OnGarageOpenedForNewDivision, GarageOpened);
        wires.On(ref EventManager.NewGarageUnlockedYet, GarageOpened);
        wires.On(ref EventManager.OnGarageClosed, GarageClosed);
        wires.On(ref EventManager.AdditiveSceneChanged, AdditiveSceneChanged);
    }

    void AdditiveSceneChanged(SceneType sceneType)
    {
        if (sceneType != SceneType.RaceMechanics) RaceMechanicsClosed();
    }

    void ShowOnly(CameraType type) => Camera.IsEnabled = cameraType == type;
}
