namespace Hairpin.Game;

/// <summary>
/// Lets the driver wait in the garage once the player has met him: behind a low car, over which he is seen, and before a tall one.
/// </summary>
public sealed class GarageDriverDisplayController : Component
{
    const float OverWhichHeIsSeen = 1.75f;

    [Inject] IGameSettingsProvider _gameSettings = null!;

    public required SceneObject DriverDisplay { get; init; }

    /// <summary>Makes the figure, which nobody needs before.</summary>
    public required Func<SceneObject> Build { get; init; }

    public required GarageCarPoint CarPoint { get; init; }

    /// <summary>His places, for the view with which the garage opens.</summary>
    public required Vector3 BehindCar { get; init; }

    /// <inheritdoc cref="BehindCar"/>
    public required Vector3 BeforeCar { get; init; }

    protected override void Enabled()
    {
        DriverDisplay.Active = _gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.InventoryInside);
        if (DriverDisplay.Active && DriverDisplay.Children.Count == 0) DriverDisplay.Add(Build());
    }

    protected override void Frame()
    {
        // An event's garage is seen from another corner.
        var turn = EventManager.WeekendEventLoaded ? GarageCameraController.EventTurn : 0;
        Transform.LocalRotation = Rotation.Euler(0, turn, 0);
        DriverDisplay.Transform.LocalPosition = CarPoint.Height > OverWhichHeIsSeen ? BeforeCar : BehindCar;
    }
}
