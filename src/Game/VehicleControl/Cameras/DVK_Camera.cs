namespace Hairpin.Game;

/// <summary>
/// The camera rig that follows the player's car. The game is played in the side view, which slides along without turning; the chase
/// view and the roadside camera are for looking at a car while working on it.
/// </summary>
[Order(-10)]
public sealed class DVK_Camera : Component
{
    /// <summary>Further than this behind its furthest point, a reversing player is reminded of the button.</summary>
    const float ReverseHelperDistance = 8;
    const float GlideSeconds = 1;
    const float SideSlopeDrop = 1.4f;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    readonly ChaseView _chase = new();
    readonly DVK_FixedCamera _roadside = new();
    CameraMode _mode = CameraMode.SIDE;
    float _targetFieldOfView;
    float _framing = 1;
    Vector3 _positionOffset;
    Vector3 _lookOffset;
    Vector3 _carVelocity;
    bool _isFrozen;
    bool _isReverseHelperActive;

    public enum CameraMode { TPS, FIXED, SIDE }

    public required Camera ActualCamera { get; init; }

    /// <summary>From the car to the eye, in world axes.</summary>
    public Vector3 SidePositionOffset { get; init; } = new(-3, 2, -5);

    /// <summary>From the car to the point in the middle of the picture.</summary>
    public Vector3 SideLookOffset { get; init; }

    public float SideFollowSmoothing { get; init; } = 5;
    public float SideMinimumFOV { get; init; } = 50;

    /// <summary>The share of the follow's lag that is made up for. What is left lets a fast car pull ahead in the picture.</summary>
    public float SideLagCompensation { get; init; }

    /// <summary>The offsets suit a car that reaches this far from its middle; for a longer one the camera steps back.</summary>
    public float FramedExtent { get; init; } = 2;

    /// <summary>When the car is further than this behind its furthest point, the side view waits for it.</summary>
    public float WaitDistance { get; init; } = 8;

    public CameraMode Mode
    {
        get => _mode;
        set
        {
            _mode = value;
            SetupForNewMode();
        }
    }

    static DVK_CarControllerV4? Car => DVK_SceneManager.ActivePlayerVehicle;

    Quaternion SideRotation => Rotation.Look(_lookOffset - _positionOffset);

    public void ChangeCamera() => Mode = (CameraMode)(((int)Mode + 1) % 3);

    public void ToggleFlipCamera() => ActualCamera.IsMirrored = !ActualCamera.IsMirrored;

    /// <summary>Back to the side view, at the car at once.</summary>
    public void ResetCamera()
    {
        Tween.KillAll(Transform);
        _isFrozen = false;
        _positionOffset = SidePositionOffset;
        _lookOffset = SideLookOffset;
        Mode = CameraMode.SIDE;
    }

    /// <summary>Swings the side view round the car to other offsets. They hold until the next reset or car switch.</summary>
    public void SwingTo(Vector3 positionOffset, Vector3 lookOffset, float seconds)
    {
        Tween.KillAll(Transform);
        Tween.To(() => _positionOffset, value => _positionOffset = value, positionOffset, seconds)
            .SetEase(Ease.InOutSine).SetTarget(Transform);
        Tween.To(() => _lookOffset, value => _lookOffset = value, lookOffset, seconds)
            .SetEase(Ease.InOutSine).SetTarget(Transform);
    }

    /// <summary>Starts at other offsets and swings into the side view.</summary>
    public void SwingFrom(Vector3 positionOffset, Vector3 lookOffset, float seconds)
    {
        _positionOffset = positionOffset;
        _lookOffset = lookOffset;
        Mode = CameraMode.SIDE;
        SwingTo(SidePositionOffset, SideLookOffset, seconds);
    }

    /// <summary>Glides over to the player's new car, which can't be driven until the camera is there.</summary>
    public void CarSwitchAnim()
    {
        if (Car is not { } car) return;
        Tween.KillAll(Transform);
        _mode = CameraMode.SIDE;
        _positionOffset = SidePositionOffset;
        _lookOffset = SideLookOffset;
        _carVelocity = Vector3.Zero;
        _isFrozen = true;
        InputBlock.Hold(this);
        Transform.TweenRotation(SideRotation, GlideSeconds);
        Transform.TweenPosition(SidePosition(car), GlideSeconds).OnKill(EndGlide);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.MountainSwitchEnded, ResetCamera);
        wires.On(ref EventManager.OnGarageClosed, ResetCamera);
        wires.On(ref EventManager.ResetCamera, ResetCamera);
        wires.On(ref EventManager.StartGame, ResetCamera);
        wires.On(ref EventManager.CarSwitchCameraNeeded, CarSwitchAnim);
        wires.On(ref EventManager.RaceFinishStopCameraFollow, Freeze);
        wires.On(ref DVK_SceneManager.OnVehicleChanged, TakeCar);
        wires.On(ref DVK_CarControllerV4.OnDVKPlayerCollision, OnCollision);
    }

    protected override void Enabled()
    {
        DVK_SceneManager.ActivePlayerCamera = this;
        TakeCar();
        ResetCamera();
    }

    protected override void LateFrame()
    {
        if (Car is not { IsRunning: true } car || Time.Delta <= 0) return;
        if (!_isFrozen) Follow(car);
        ActualCamera.FieldOfView = Maths.Lerp(ActualCamera.FieldOfView, _targetFieldOfView, 5 * Time.Delta);
    }

    void Freeze() => _isFrozen = true;

    void EndGlide()
    {
        _isFrozen = false;
        InputBlock.Release(this);
    }

    void TakeCar()
    {
        if (Car is not { } car) return;
        var extent = DVK_GetBounds.MaxBoundsExtent(car.Transform);
        _framing = MathF.Max(1, extent / FramedExtent);
        _chase.Focus(extent);
    }

    void SetupForNewMode()
    {
        ActualCamera.IsMirrored = false;
        ActualCamera.Transform.LocalPosition = _carVelocity = Vector3.Zero;
        ActualCamera.Transform.LocalRotation = Quaternion.Identity;
        ActualCamera.FieldOfView = _targetFieldOfView = SideMinimumFOV;
        if (Car is not { } car) return;

        if (Mode == CameraMode.SIDE) Transform.SetPose(SidePosition(car), SideRotation);
        else if (Mode == CameraMode.TPS) _chase.Begin(car);
        else _roadside.ChangePosition(Transform, car);
    }

    void Follow(DVK_CarControllerV4 car)
    {
        if (Mode == CameraMode.SIDE) FollowFromTheSide(car);
        else if (Mode == CameraMode.TPS) _targetFieldOfView = _chase.Follow(Transform, ActualCamera.Transform, car);
        else _targetFieldOfView = _roadside.Follow(Transform, car);
    }

    void FollowFromTheSide(DVK_CarControllerV4 car)
    {
        var metresBehind = _hillDistance.Max.Value - _hillDistance.Current.Value;
        if (_isReverseHelperActive != (metresBehind > ReverseHelperDistance && _isReverse.Value))
        {
            _isReverseHelperActive = !_isReverseHelperActive;
            EventManager.ReverseHelperNeeded?.Invoke(_isReverseHelperActive);
        }
        if (metresBehind > WaitDistance) return;

        var share = Maths.Approach(SideFollowSmoothing, Time.Delta);
        _carVelocity = Vector3.Lerp(_carVelocity, car.Rigid.Velocity, share);
        var lag = _carVelocity with { Z = 0 } / SideFollowSmoothing;
        Transform.Position = Vector3.Lerp(Transform.Position, SidePosition(car) + lag * SideLagCompensation, share);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, SideRotation, share);
    }

    // On a wall the car's tail hangs low in the picture; the camera goes down with it, to keep it clear of the controls.
    Vector3 SidePosition(DVK_CarControllerV4 car) =>
        car.Transform.Position + (_positionOffset - Vector3.UnitY * car.Transform.Forward.Y * SideSlopeDrop) * _framing;

    void OnCollision(DVK_CarControllerV4 car, Collision collision)
    {
        if (Mode == CameraMode.TPS) _chase.Shake(Transform, collision);
    }
}
