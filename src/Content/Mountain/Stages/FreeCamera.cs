namespace Hairpin.Content;

/// <summary>
/// Flies along the road in the car's place, and so makes it stream. Right and Left move it, Up and Down take it further out and nearer,
/// A and D swing it round; E goes to the next environment, N between day and night, M to the next mountain.
/// </summary>
sealed class FreeCamera(MountainManager mountain) : Component
{
    const float KeySpeed = 20;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject] AllMountainsSO _allMountains = null!;
    [Inject] ClimbedMountain _climbed = null!;

    float _zoom = 1;
    float _swing;

    /// <summary>Metres a second, besides what the keys add.</summary>
    public float Speed { get; set; }

    /// <summary>From the middle of the player's lane to what is looked at.</summary>
    public Vector3 Aside { get; set; }

    public float Distance => _hillDistance.Current.Value;

    protected override void Frame()
    {
        _hillDistance.Current.Value =
            Maths.Clamp(Distance + (Speed + KeySpeed * Axis(Key.Left, Key.Right)) * Time.Delta, 0, mountain.GetTotalTrackLength());
        _zoom = Maths.Clamp(_zoom + Axis(Key.Down, Key.Up) * Time.Delta, 0.5f, 5);
        _swing += 60 * Axis(Key.D, Key.A) * Time.Delta;
        ChangeWorldByKeys();

        // Behind the car the road is gone for good, unless it is laid out again.
        if (mountain.GetSplineForDistance(MathF.Max(Distance - 20, 0)) is null) mountain.CreateNewMountain();
    }

    protected override void LateFrame()
    {
        if (RoadPoint.At(Distance) is not { } road) return;
        var onRoad = road.Position + Aside;
        var eye = DriveRig.Eye + DriveRig.WallShift * DVK_Camera.WallShareOf(road.Direction);
        if (Lookout.IsAt(Distance)) eye += DriveRig.LookoutShift;
        Transform.Position = onRoad + Rotation.Euler(0, _swing, 0).Rotate(eye) * _zoom;
        Transform.LookAt(onRoad + DriveRig.Target);
    }

    static int Axis(Key less, Key more) => (Keyboard.Held(more) ? 1 : 0) - (Keyboard.Held(less) ? 1 : 0);

    void ChangeWorldByKeys()
    {
        if (Keyboard.Pressed(Key.M))
        {
            _currentMountain.Value = (_currentMountain.Value + 1) % _allMountains.MountainDatas.Count;
            _currentLevelID.Value = _climbed.FirstLevelOf(_currentMountain.Value);
            _hillDistance.Current.Value = 0;
            mountain.CreateNewMountain();
            mountain.InitializeRollScreenEnvironmentFromCurrentLevel();
        }
        if (Keyboard.Pressed(Key.E))
        {
            var types = Enum.GetValues<RollScreenEnvironmentType>();
            EventManager.SelectedRollScreenEnvironment = types[((int)EventManager.SelectedRollScreenEnvironment + 1) % types.Length];
        }
        if (Keyboard.Pressed(Key.N)) EventManager.IsRollScreenNight = !EventManager.IsRollScreenNight;
        if (Keyboard.Pressed(Key.E) || Keyboard.Pressed(Key.N)) mountain.ApplyRollScreenEnvironmentToAllInstances();
    }
}
