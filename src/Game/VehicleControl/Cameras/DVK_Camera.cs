namespace Hairpin.Game;

/// <summary>
/// The camera rig that follows the player's car: from beside it, which is how the game is played, from behind it or from the roadside. This
/// file holds what is common; each of the moving views has a file of its own.
/// </summary>
[Order(-10)]
public sealed partial class DVK_Camera : DVK_Core
{
    const float AutoChangeSeconds = 10;

    /// <summary>With the rig's object, when a rig appears.</summary>
    [ThreadStatic] public static Action<SceneObject>? OnDVKCameraSpawned;

    bool _isFrozen;
    bool _watchesWinner;
    float _secondsInMode;

    public enum CameraMode { TPS, FIXED, SIDE }

    public required Camera ActualCamera { get; init; }

    public CameraMode Mode { get; private set; } = CameraMode.SIDE;
    public CameraTarget Target { get; private set; } = new(null);

    /// <summary>What the camera zooms to.</summary>
    public float TargetFieldOfView { get; set; }

    /// <summary>Whether the view from the roadside is one of those that <see cref="ChangeCamera()"/> goes through.</summary>
    public bool UseFixedCameraMode { get; set; } = true;

    /// <summary>Whether the camera gets out of the way of walls.</summary>
    public bool UseOcclusion { get; set; } = true;

    /// <summary>The layers of what counts as a wall.</summary>
    public int OcclusionLayerMask { get; set; } = Physics.AllLayers;

    /// <summary>Shows another view every ten seconds.</summary>
    public bool UseAutoChangeCamera { get; set; }

    public bool IsCameraFlipped => ActualCamera.IsMirrored;

    static DVK_FixedCamera FixedCamera => DVK_FixedCamera.Instance;

    DVK_CarControllerV4? Car => Target.PlayerVehicle;

    /// <summary>Follows this car from now on. The side view glides over to it.</summary>
    public void SetTarget(DVK_CarControllerV4 car)
    {
        Target = new(car);
        _watchesWinner = false;
        _framing = FramingOf(car);
        if (TPSAutoFocus) AutoFocus();
        if (Mode != CameraMode.SIDE) SetupForNewMode();
    }

    public void RemoveTarget() => Target = new(null);

    public void ChangeCamera()
    {
        var next = (CameraMode)(((int)Mode + 1) % 3);
        ChangeCamera(next == CameraMode.FIXED && !UseFixedCameraMode ? CameraMode.SIDE : next);
    }

    public void ChangeCamera(CameraMode mode)
    {
        Mode = mode;
        SetupForNewMode();
    }

    public void ToggleCamera(bool state) => ActualCamera.IsEnabled = state;

    /// <summary>Swaps left and right, until the view changes.</summary>
    public void ToggleFlipCamera() => ActualCamera.IsMirrored = !ActualCamera.IsMirrored;

    /// <summary>Back to the side view, at the car at once.</summary>
    public void ResetCamera()
    {
        Tween.KillAll(Transform);
        _isFrozen = false;
        _positionOffset = SidePositionOffset;
        _lookOffset = SideLookOffset;
        ChangeCamera(CameraMode.SIDE);
    }

    /// <summary>Stays where it is, until the next reset.</summary>
    public void OnRaceFinishStopCameraFollow() => _isFrozen = true;

    /// <summary>The race is decided: the other car no longer counts, nor does where the player is.</summary>
    public void StayWithWinner(DVK_CarControllerV4 car)
    {
        SetTarget(car);
        _watchesWinner = true;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.MountainSwitchEnded, ResetCamera);
        wires.On(ref EventManager.OnGarageClosed, ResetCamera);
        wires.On(ref EventManager.ResetCamera, ResetCamera);
        wires.On(ref EventManager.StartGame, ResetCamera);
        wires.On(ref EventManager.CarSwitchCameraNeeded, CarSwitchAnim);
        wires.On(ref EventManager.RaceFinishStopCameraFollow, OnRaceFinishStopCameraFollow);
        wires.On(ref DVK_InputManager.OnLookBack, LookBack);
        wires.On(ref DVK_CarControllerV4.OnDVKPlayerCollision, OnCollision);
    }

    protected override void Enabled()
    {
        OnDVKCameraSpawned?.Invoke(SceneObject);
        if (DVKSceneManager.ActivePlayerVehicle is { } car) SetTarget(car);
        ResetCamera();
    }

    protected override void PhysicsStep()
    {
        if (Car is not { } car) return;
        FeelLanding(car);
        if (TPSDynamic) FeelAcceleration(car);
    }

    protected override void LateFrame()
    {
        if (Car is not { IsRunning: true } car || Time.Delta <= 0) return;
        if (!_isFrozen) Follow(car);
        ActualCamera.FieldOfView = Maths.Lerp(ActualCamera.FieldOfView, TargetFieldOfView, 5 * Time.Delta);
        ActualCamera.Focus = Vector3.Distance(ActualCamera.Transform.Position, car.Transform.Position);

        _secondsInMode += Time.Delta;
        if (UseAutoChangeCamera && _secondsInMode >= AutoChangeSeconds) ChangeCamera();
    }

    /// <summary>Whether something solid, other than the car, lies between the car and a point.</summary>
    bool IsHidden(DVK_CarControllerV4 car, Vector3 point, out RaycastHit wall) =>
        Physics.Linecast(car.Rigid.WorldCenterOfMass, point, out wall, OcclusionLayerMask)
        && !wall.Collider.SceneObject.IsWithin(car.SceneObject);

    void SetupForNewMode()
    {
        _secondsInMode = 0;
        ActualCamera.IsMirrored = false;
        ActualCamera.Transform.LocalPosition = _carVelocity = Vector3.Zero;
        ActualCamera.Transform.LocalRotation = Quaternion.Identity;
        ActualCamera.FieldOfView = TargetFieldOfView = SideMinimumFOV;
        FixedCamera.CanTrackNow = Mode == CameraMode.FIXED;
        if (Car is not { } car) return;

        _wallShare = WallShareOf(car.Transform.Forward);
        _lookoutShare = LookoutShareAt(car);
        (_sight, _pace, _strain) = (SightFrom(car), 0, 0);
        if (Mode == CameraMode.SIDE) Transform.SetPose(SidePosition(car), SideRotation);
        else if (Mode == CameraMode.TPS) BeginChase(car);
        else FixedCamera.ChangePosition();
    }

    void Follow(DVK_CarControllerV4 car)
    {
        if (Mode == CameraMode.SIDE) FollowFromTheSide(car);
        else if (Mode == CameraMode.TPS) Chase(car);
        else WatchFromTheRoadside(car);
    }

    void WatchFromTheRoadside(DVK_CarControllerV4 car)
    {
        if (UseOcclusion && IsHidden(car, FixedCamera.Transform.Position, out _)) FixedCamera.ChangePosition();
        Transform.SetPose(FixedCamera.Transform.Position, FixedCamera.Transform.Rotation);
    }

    /// <summary>The car that a camera follows, if any.</summary>
    public sealed class CameraTarget(DVK_CarControllerV4? playerVehicle)
    {
        public DVK_CarControllerV4? PlayerVehicle => playerVehicle.Lives() ? playerVehicle : null;

        /// <summary>In km/h.</summary>
        public float Speed => PlayerVehicle?.speed ?? 0;

        /// <summary>In m/s, along the car's own axes.</summary>
        public Vector3 Velocity => PlayerVehicle is { } car ? car.Transform.InverseTransformDirection(car.Rigid.Velocity) : Vector3.Zero;
    }
}
