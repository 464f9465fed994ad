namespace Hairpin.Game;

/// <summary>
/// A second camera that takes over from the driving camera, flies to a part of the car, stays a moment and glides back. On the way out
/// it hangs on the car and on the way home on the driving camera, so it arrives however they move.
/// </summary>
public sealed class TuningCameraController : Component
{
    public const float TargetFov = 60;

    const float StartFov = 65;
    const float ApproachSmoothTime = 0.6f;

    /// <summary>For angles and field of view, and for the way home.</summary>
    const float SmoothTime = 0.5f;

    const float ZoomDistance = 0.5f;
    const float ArrivalDistance = 0.5f;
    const float HomeDistance = 0.01f;
    const float StaySeconds = 2.4f;
    const float WorkLightFadeSeconds = 1.2f;

    [Inject] ICustomizationCameraTransformSettingsProvider _presets = null!;

    /// <summary>Set only while the close-up camera has taken over from it.</summary>
    Camera? _drivingCamera;
    TuningCameraTransformSettings _target;
    Action? _onArrival;
    bool _isResetting;
    float _secondsAtThePart;
    Vector3 _angles;
    Vector3 _velocity;
    Vector3 _angularVelocity;
    float _fovVelocity;

    /// <summary>On an inactive object of its own.</summary>
    public required Camera CustomizationCamera { get; init; }

    Transform Rig => CustomizationCamera.Transform;
    float DistanceLeft => Vector3.Distance(Rig.LocalPosition, _target.Position);

    /// <summary>Flies to a part and calls <paramref name="onArrival"/> there; at once if there is no camera to take over from.</summary>
    public void MoveCamera(CustomizationType customizationType, Action onArrival)
    {
        _onArrival = onArrival;
        EventManager.ApplyingTuning = true;
        if (_drivingCamera is null && !TakeOver())
        {
            Arrive();
            return;
        }
        _isResetting = false;
        _secondsAtThePart = 0;
        HeadFor(SceneObject, _presets.GetTuningTransformSettings(customizationType));
    }

    /// <summary>Starts the way back. A part that the camera hasn't reached yet appears now.</summary>
    public void ResetCamera()
    {
        if (_drivingCamera is null || _isResetting) return;

        Arrive();
        _isResetting = true;
        HeadFor(_drivingCamera.SceneObject, new(Position: Vector3.Zero, Rotation: Vector3.Zero));
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnPanelChanged, FollowPanel);
        wires.On(ref EventManager.PreviousCarDestroying, ResetCameraParent);
        wires.On(ref EventManager.TuningCameraCutNeeded, ResetCameraParent);
    }

    protected override void Disabled() => ResetCameraParent();

    protected override void LateFrame()
    {
        if (_drivingCamera is null) return;
        if (!_drivingCamera.Lives())
        {
            ResetCameraParent();
            return;
        }

        if (_isResetting) FlyHome(_drivingCamera);
        else FlyToPart();
    }

    void FlyToPart()
    {
        Glide(ApproachSmoothTime, DistanceLeft < ZoomDistance ? TargetFov : StartFov, workLight: 1);
        if (DistanceLeft >= ArrivalDistance) return;

        Arrive();
        _secondsAtThePart += Time.Delta;
        if (_secondsAtThePart > StaySeconds) ResetCamera();
    }

    void FlyHome(Camera home)
    {
        Glide(SmoothTime, home.FieldOfView, workLight: 0);
        if (DistanceLeft < HomeDistance) HandBack();
    }

    /// <summary>The camera goes with its car, not with what it happens to hang on.</summary>
    void ResetCameraParent()
    {
        Arrive();
        HandBack();
    }

    void FollowPanel(PanelType panel)
    {
        if (panel != PanelType.Tuning) ResetCamera();
    }

    bool TakeOver()
    {
        var driving = EventManager.MainGameCamera;
        if (!driving.Lives() || !CustomizationCamera.Lives()) return false;

        _drivingCamera = driving;
        Rig.SetPose(driving.Transform.Position, driving.Transform.Rotation);
        CustomizationCamera.FieldOfView = driving.FieldOfView;
        CustomizationCamera.FarClip = driving.FarClip;
        CustomizationCamera.IsMirrored = driving.IsMirrored;
        CustomizationCamera.Priority = driving.Priority + 1;
        SetCameraActivity(true);
        _velocity = Vector3.Zero;
        _angularVelocity = Vector3.Zero;
        _fovVelocity = 0;
        return true;
    }

    void HandBack()
    {
        if (_drivingCamera is null) return;

        _drivingCamera = null;
        SetCameraActivity(false);
        if (SceneObject.Lives()) CustomizationCamera.SceneObject.SetParent(SceneObject);
        else CustomizationCamera.SceneObject.Destroy();
    }

    /// <summary>While it is active, its picture hides that of the driving camera.</summary>
    void SetCameraActivity(bool active)
    {
        CustomizationCamera.SceneObject.Active = active;
        EventManager.IsTuningCameraResetted = !active;
    }

    void HeadFor(SceneObject frame, TuningCameraTransformSettings target)
    {
        var velocity = Rig.Parent!.TransformDirection(_velocity);
        CustomizationCamera.SceneObject.SetParent(frame, keepWorldPose: true);
        _target = target;
        _angles = Rig.LocalEulerAngles;
        _velocity = frame.Transform.InverseTransformDirection(velocity);
    }

    void Glide(float positionSmoothTime, float fieldOfView, float workLight)
    {
        var camera = CustomizationCamera;
        Rig.LocalPosition = Maths.SmoothDamp(Rig.LocalPosition, _target.Position, ref _velocity, positionSmoothTime, Time.Delta);
        Rig.LocalEulerAngles = _angles = new(
            Maths.SmoothDampAngle(_angles.X, _target.Rotation.X, ref _angularVelocity.X, SmoothTime, Time.Delta),
            Maths.SmoothDampAngle(_angles.Y, _target.Rotation.Y, ref _angularVelocity.Y, SmoothTime, Time.Delta),
            Maths.SmoothDampAngle(_angles.Z, _target.Rotation.Z, ref _angularVelocity.Z, SmoothTime, Time.Delta));
        camera.FieldOfView = Maths.SmoothDamp(camera.FieldOfView, fieldOfView, ref _fovVelocity, SmoothTime, Time.Delta);
        camera.WorkLight = Maths.MoveTowards(camera.WorkLight, workLight, Time.Delta / WorkLightFadeSeconds);
    }

    void Arrive()
    {
        if (_onArrival is not { } action) return;

        _onArrival = null;
        try
        {
            action();
        }
        finally
        {
            EventManager.ApplyingTuning = false;
            EventManager.TuningActionCompleted?.Invoke();
        }
        EventManager.RefreshQuestCargo?.Invoke();
    }
}
