namespace Hairpin.Game;

/// <summary>
/// Takes the camera off the player's car for a roll, to a place beside the road, and afterwards back to the car that he then has. The
/// roll's end is what asks for the switch to that car.
/// </summary>
public sealed class RollScreenCameraController : Component
{
    const float SnapDelay = 0.1f, SnapMetres = 0.05f, SnapDegrees = 0.5f;

    /// <summary>In metres: such a car is seen as a whole from the roll's own place.</summary>
    const float LongestCar = 4, HighestCar = 1.8f;

    /// <summary>The share of its way for which a car that leaves is ahead of the camera.</summary>
    const float HeadStart = 0.2f;

    bool _useFirstCarEntryTarget;
    bool _useMountainSwitchOnDeactivate;
    DVK_Camera? _dvkCamera;
    (Vector3 Position, Quaternion Rotation, float FieldOfView)? _exitFrom;
    float _exitSeconds;

    bool _isAway;

    [field: ThreadStatic] public static RollScreenCameraController? Instance { get; private set; }

    /// <summary>From the start of a roll until the player has his car back. Nothing else may open or end meanwhile.</summary>
    public static bool IsAway => Instance?._isAway == true;

    /// <summary>Stands on the road where the new car will stop. All places of the roll are measured from there.</summary>
    public required RollPlace Place { get; init; }

    public required Transform entryTarget { get; init; }
    public required Transform entryTargetFirstCar { get; init; }
    /// <summary>On a wide page the reels stand beside the road: see <see cref="Camera.WideShift"/>.</summary>
    public Vector2 wideShift { get; init; }

    public float entryDuration { get; init; } = 1;
    public Ease entryEase { get; init; } = Ease.InOutSine;
    public float entryFov { get; init; } = 65;

    /// <summary>The camera stands still for so long while the new car settles on its springs.</summary>
    public float carSettleDelay { get; init; } = 0.15f;

    public float exitDuration { get; init; } = 1.5f;
    public Ease exitEase { get; init; } = Ease.InOutSine;

    public static void PlayTo(Camera camera, Transform target, float duration, Ease ease, Action? onComplete = null)
    {
        Tween.KillAll(camera.Transform);
        camera.Transform.TweenPosition(target.Position, duration).SetEase(ease);
        var turn = camera.Transform.TweenRotation(target.Rotation, duration).SetEase(ease);
        if (onComplete is not null) turn.OnComplete(onComplete);
    }

    /// <summary>The next roll ends with a new mountain.</summary>
    public void UseMountainSwitchNext() => _useMountainSwitchOnDeactivate = true;

    /// <summary>The next roll is that of the first car.</summary>
    public void UseFirstCarEntryTargetNext() => _useFirstCarEntryTarget = true;

    /// <summary>Steps back from a car that is larger than its place in the picture, while it drives in.</summary>
    public void MakeRoomFor(Bounds car, float duration)
    {
        if (!_isAway || EventManager.MainGameCamera is not { } camera) return;
        var factor = MathF.Max(car.Size.X / LongestCar, car.Size.Y / HighestCar);
        if (factor <= 1) return;
        camera.Transform.TweenPosition(Vector3.Lerp(Place.EndPoint.Position, camera.Transform.Position, factor), duration).SetEase(entryEase);
    }

    /// <summary>Goes along with a car that drives away. It lets the car go ahead a little, and arrives with it.</summary>
    public void Accompany(Vector3 way, float duration)
    {
        if (!_isAway || EventManager.MainGameCamera is not { } camera) return;
        Tween.KillAll(camera.Transform);
        camera.Transform.TweenPosition(camera.Transform.Position + way, duration * (1 - HeadStart)).SetDelay(duration * HeadStart).SetEase(exitEase);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RollScreenCameraFocusRequested, Activate);
        wires.On(ref EventManager.RollScreenCameraFocusReleased, Deactivate);
    }

    protected override void Enabled() => Instance = this;

    protected override void Disabled()
    {
        if (Instance == this) Instance = null;
        if (_isAway) ResumeFollow();
        ReleaseInput();
    }

    protected override void LateFrame()
    {
        if (_exitFrom is not var (position, rotation, fieldOfView)) return;
        if (EventManager.MainGameCamera is not { } camera || camera.Transform.Parent is not { } rig)
        {
            ReleaseInput();
            return;
        }
        _exitSeconds += Time.Delta;
        var share = exitEase.At(Maths.Clamp01((_exitSeconds - carSettleDelay) / exitDuration));
        if (share >= 1)
        {
            (camera.Transform.LocalPosition, camera.Transform.LocalRotation, camera.WideShift) = (Vector3.Zero, Quaternion.Identity, default);
            ReleaseInput();
            return;
        }
        camera.Transform.SetPose(Vector3.Lerp(position, rig.Position, share), Quaternion.Slerp(rotation, rig.Rotation, share));
        camera.FieldOfView = Maths.Lerp(fieldOfView, _dvkCamera?.TargetFieldOfView ?? fieldOfView, share);
        camera.WideShift = wideShift * (1 - share);
    }

    void Activate(CarType car, RollScreenEnvironmentType environment)
    {
        _exitFrom = null;
        _isAway = true;
        InputBlock.Hold(this);
        Place.Stand();
        if (EventManager.MainGameCamera is not { } camera) return;

        _dvkCamera = camera.GetInParents<DVK_Camera>();
        _dvkCamera?.IsEnabled = false;
        var target = _useFirstCarEntryTarget ? entryTargetFirstCar : entryTarget;
        var duration = _useFirstCarEntryTarget ? 0 : entryDuration;
        _useFirstCarEntryTarget = false;
        PlayTo(camera, target, duration, entryEase);
        Tween.To(() => camera.FieldOfView, value => camera.FieldOfView = value, entryFov, duration)
            .SetEase(entryEase).SetTarget(camera.Transform);
        Tween.To(() => camera.WideShift, value => camera.WideShift = value, wideShift, duration).SetEase(entryEase).SetTarget(camera.Transform);
        Tween.Delay(duration + SnapDelay, () => SnapTo(camera, target)).SetTarget(this);
    }

    void Deactivate()
    {
        if (!_isAway) return;
        Tween.KillAll(this);
        var leadsToMountain = _useMountainSwitchOnDeactivate;
        _useMountainSwitchOnDeactivate = false;
        if (leadsToMountain && Scene.Find<MountainCurtain>() is { } curtain)
        {
            // Behind the curtain nobody sees the camera jump.
            curtain.LeadToNextMountain(Leave);
        }
        else if (leadsToMountain)
        {
            Leave();
            EventManager.OnMountainSwitchNeeded?.Invoke();
        }
        else
        {
            EventManager.RollScreenTransitionCovered?.Invoke();
            EventManager.OnCarSwitchNeeded?.Invoke();
            GlideBack();
        }

        void Leave()
        {
            EventManager.RollScreenTransitionCovered?.Invoke();
            ResumeFollow();
            ReleaseInput();
        }
    }

    void GlideBack()
    {
        (Vector3, Quaternion, float) from = default;
        if (EventManager.MainGameCamera is { } camera) from = (camera.Transform.Position, camera.Transform.Rotation, camera.FieldOfView);
        ResumeFollow();
        (_exitFrom, _exitSeconds) = (from, 0);
    }

    /// <summary>The rig is at the player's car at once, and the camera at the rig.</summary>
    void ResumeFollow()
    {
        if (EventManager.MainGameCamera is { } camera)
        {
            Tween.KillAll(camera.Transform);
            camera.WideShift = default;
        }
        if (_dvkCamera.Lives()) _dvkCamera.IsEnabled = true;
    }

    void ReleaseInput()
    {
        _exitFrom = null;
        _isAway = false;
        InputBlock.Release(this);
    }

    static void SnapTo(Camera camera, Transform target)
    {
        var isThere = Vector3.Distance(camera.Transform.Position, target.Position) <= SnapMetres
            && Rotation.Angle(camera.Transform.Rotation, target.Rotation) <= SnapDegrees;
        if (isThere) return;
        Tween.KillAll(camera.Transform);
        camera.Transform.SetPose(target.Position, target.Rotation);
    }
}
