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

    /// <summary>His places for the view with which the garage opens.</summary>
    public required Places AtHome { get; init; }

    /// <summary>An event's garage is seen from another corner.</summary>
    public required Places AtEvent { get; init; }

    protected override void Enabled()
    {
        DriverDisplay.Active = _gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.InventoryInside);
        if (DriverDisplay.Active && DriverDisplay.Children.Count == 0) DriverDisplay.Add(Build());
    }

    protected override void Frame()
    {
        var places = EventManager.WeekendEventLoaded ? AtEvent : AtHome;
        DriverDisplay.Transform.LocalPosition = CarPoint.Height > OverWhichHeIsSeen ? places.BeforeCar : places.BehindCar;
        DriverDisplay.Transform.LocalRotation = Rotation.Euler(0, places.Yaw, 0);
    }

    /// <param name="Yaw">Towards the camera.</param>
    public sealed record Places(Vector3 BehindCar, Vector3 BeforeCar, float Yaw);
}
