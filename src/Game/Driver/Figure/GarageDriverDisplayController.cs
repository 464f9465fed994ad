namespace Hairpin.Game;

/// <summary>
/// Lets the driver wait in the garage once the player has met him: behind a low car, over which he is seen, and before a tall one, unless
/// that is looked at from the side or from behind.
/// </summary>
public sealed class GarageDriverDisplayController : Component
{
    const float OverWhichHeIsSeen = 1.75f;

    /// <summary>Within so many degrees he makes room for the side of a tall car.</summary>
    const float MakesRoomWithin = 10;

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ICustomizationCameraTransformSettingsProvider _views = null!;

    /// <summary>How far the camera has swung round the car for a tab, in degrees. To the front it is below 0.</summary>
    float _swing;

    bool _isMet;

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
        DriverDisplay.Active = _isMet = _gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.InventoryInside);
        if (_isMet && DriverDisplay.Children.Count == 0) DriverDisplay.Add(Build());
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnGarageTabButtonClicked, GoAlong);

    protected override void Frame()
    {
        var places = EventManager.WeekendEventLoaded ? AtEvent : AtHome;

        // He goes with the camera, or he would stand at the picture's edge. Before a tall car there is no way round its back.
        var isTall = CarPoint.Height > OverWhichHeIsSeen;
        var (place, turn) = isTall ? (places.BeforeCar, MathF.Min(0, _swing)) : (places.BehindCar, _swing);
        DriverDisplay.Transform.LocalPosition = Rotation.Euler(0, turn, 0).Rotate(place);
        DriverDisplay.Transform.LocalRotation = Rotation.Euler(0, places.Yaw + _swing, 0);

        var size = isTall ? 1 - Maths.Clamp01(_swing / MakesRoomWithin) : 1;
        DriverDisplay.Transform.LocalScale = new(size);
        DriverDisplay.Active = _isMet && size > 0;
    }

    protected override void Disabled()
    {
        Tween.KillAll(this);
        _swing = 0;
    }

    void GoAlong(CustomizationType tab)
    {
        var swing = _views.GetGarageCameraRotation(tab).Y - _views.GetGarageCameraRotation(CustomizationType.BodyPaint).Y;
        Tween.KillAll(this);
        Tween.Value(_swing, swing, GarageCameraController.SwingSeconds, value => _swing = value).SetEase(Ease.InOutSine).SetTarget(this);
    }

    /// <param name="Yaw">Towards the camera.</param>
    public sealed record Places(Vector3 BehindCar, Vector3 BeforeCar, float Yaw);
}
