namespace Hairpin.Game;

/// <summary>
/// Swings the garage's camera round a car: after the finger, or to the side that a tab of the parts needs. The camera is a child of the
/// <see cref="CameraParent"/>, which is turned.
/// </summary>
public sealed class GarageCameraController : Component
{
    public const float SwingSeconds = 0.7f;

    /// <summary>Speeds are kept for a frame of this length, however long the frames are.</summary>
    const float FramesPerSecond = 60;

    const float LeastInput = 0.01f;

    /// <summary>Before a limit the spin is braked over so many degrees.</summary>
    const float BrakingRange = 5;

    const float StartPitch = 0.885f, StartYaw = -213;
    const float PivotHeight = -0.33f;

    /// <summary>From a car to the nearest furniture along the walls.</summary>
    const float FreeRoom = 7.5f;

    /// <summary>The cars of an event stand a quarter turn further.</summary>
    const float EventTurn = -90;

    [Inject] ICustomizationCameraTransformSettingsProvider _presets = null!;

    /// <summary>X is the yaw's speed, Y the pitch's.</summary>
    Vector2 _rotationVelocity;

    /// <summary>X is the pitch, Y the yaw.</summary>
    Vector2 _currentRotation;
    Vector2 _targetRotation;

    bool _isInitialized;
    bool _animateStartPos;
    bool _movedCameraInstantly;
    Tween? _rotationTween;
    GarageCarPoint? _carPoint;
    float _maxFOV = 80, _minY, _maxY, _rotationSpeedY = 10, _dampingY = 3;

    public required GarageInputManager InputManager { get; init; }
    public required Transform CameraParent { get; init; }
    public required Camera MainCamera { get; init; }

    public float RotationSpeedX { get; init; } = 8;
    public float DampingX { get; init; } = 6;
    public float BaseFOV { get; init; } = 60;
    public float FovSpeed { get; init; } = 8;
    public float MinX { get; init; } = -9;
    public float MaxX { get; init; } = 24;
    public float MoveToTargetDuration { get; init; } = SwingSeconds;
    public Ease MoveToTargetEase { get; init; } = Ease.InOutSine;

    /// <summary>Where the camera looks up under the front of a car, it sees nothing nearer than this.</summary>
    public float MinNearClipping { get; init; } = 0.75f;

    /// <inheritdoc cref="MinNearClipping"/>
    public float MaxNearClipping { get; init; } = 2.12f;

    public float NearClippingMaxX { get; init; } = -1.1f;
    public float NearClippingMinAngle { get; init; } = -10;
    public float NearClippingMaxAngle { get; init; } = 10;
    public float DefaultNearClipping { get; init; } = 0.3f;

    public bool DiagonalCentering { get; init; } = true;

    /// <summary>The yaw from which one sees a car's front.</summary>
    public float YawFrontDeg { get; init; } = 90;

    public float FrontMaxDiagonalX { get; init; } = 0.72f;
    public float RearMaxDiagonalX { get; init; } = 0.72f;
    public float DiagonalSharpness { get; init; } = 1.5f;
    public float XLerpSpeed { get; init; } = 8;
    public bool InvertSideSign { get; init; }

    bool IsMovingToTarget => _rotationTween is { IsActive: true };

    /// <summary>Looks at the car on that place. With <paramref name="animateStartPos"/> the camera travels there.</summary>
    public void Initialize(GarageCarPoint carPoint, bool animateStartPos)
    {
        _isInitialized = false;
        StopSwing();
        if (EventManager.StartOrderOpened || EventManager.DeliverCarsOpened)
        {
            CameraParent.LocalPosition = new(0.45f, -0.19f, -2.47f);
            CameraParent.LocalEulerAngles = new(4, 216.714f, 0);
            return;
        }

        CameraParent.LocalPosition = CameraParent.LocalPosition with { Y = PivotHeight + carPoint.CameraLift };
        _animateStartPos = animateStartPos;
        if (!animateStartPos) Transform.LocalPosition = PlaceAt(carPoint);
        (_minY, _maxY, _maxFOV) = (carPoint.MinY, carPoint.MaxY, carPoint.MaxFOV);
        (_rotationSpeedY, _dampingY) = (carPoint.RotationSpeedY, carPoint.DampingY);
        MainCamera.Transform.LocalPosition = MainCamera.Transform.LocalPosition with { Z = carPoint.CameraLocalZPos };
        _carPoint = carPoint;

        var yaw = StartYaw + (EventManager.WeekendEventLoaded ? EventTurn : 0);
        _movedCameraInstantly |= EventManager.WeekendEventLoaded && EventManager.GarageOpenedForUnlock;
        _currentRotation = _targetRotation = new(StartPitch, yaw);
        _rotationVelocity = Vector2.Zero;
        _isInitialized = true;
    }

    /// <summary>Shows the side of the car on which the parts of a tab are. The first time the camera is simply there.</summary>
    public void MoveCamera(CustomizationType type)
    {
        if (EventManager.GarageOpenedForUnlock || !_isInitialized) return;

        StopSwing();
        _rotationVelocity = Vector2.Zero;
        var preset = _presets.GetGarageCameraRotation(type);
        _targetRotation = new(MathF.Max(MinX, preset.X), preset.Y + (EventManager.WeekendEventLoaded ? EventTurn : 0));
        var swings = _movedCameraInstantly || EventManager.ForceGarageCameraTabAnimation;
        EventManager.ForceGarageCameraTabAnimation = false;
        _movedCameraInstantly = true;
        _currentRotation = _targetRotation;
        if (!swings) return;
        _rotationTween = CameraParent.TweenLocalRotation(Rotation.Euler(_targetRotation.X, _targetRotation.Y, 0), MoveToTargetDuration)
            .SetEase(MoveToTargetEase);
    }

    protected override void Created() => MainCamera.IsEnabled = false;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnGarageTabButtonClicked, MoveCamera);

    protected override void Frame()
    {
        if (!_isInitialized) return;
        Push(InputManager.InputVector);
        if (_animateStartPos && _carPoint is { } point)
            Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, PlaceAt(point), Maths.Approach(5, Time.Delta));
        if (!IsMovingToTarget) Turn();
        SettleLens();
        var eye = MainCamera.Transform;
        var target = eye.LocalPosition with { X = DiagonalOffset(), Z = _carPoint!.CameraLocalZPos };
        var share = Maths.Approach(XLerpSpeed, Time.Delta);
        eye.LocalPosition = Vector3.Lerp(eye.LocalPosition, target, share);
        var pivot = CameraParent.LocalPosition;
        CameraParent.LocalPosition = pivot with { Y = Maths.Lerp(pivot.Y, PivotHeight + _carPoint.CameraLift, share) };
    }

    protected override void Disabled()
    {
        _movedCameraInstantly = !EventManager.WeekendEventLoaded;
        StopSwing();
    }

    Vector3 PlaceAt(GarageCarPoint point) => point.CarPoint.LocalPosition with { Y = Transform.LocalPosition.Y };

    void StopSwing()
    {
        _rotationTween?.Kill();
        _rotationTween = null;
    }

    void Push(Vector2 input)
    {
        if (input.Length() <= LeastInput * FramesPerSecond * Time.Delta) return;
        if (IsMovingToTarget)
        {
            StopSwing();
            var angles = CameraParent.LocalEulerAngles;

            // As many turns round as the yaw had, or a place's limits would meet the same angle under another number.
            _currentRotation = new(Maths.DeltaAngle(0, angles.X), _targetRotation.Y + Maths.DeltaAngle(_targetRotation.Y, angles.Y));
        }
        _rotationVelocity += input * new Vector2(_rotationSpeedY, RotationSpeedX) / FramesPerSecond;
    }

    void Turn()
    {
        // The way that a fading speed leads in this frame: in sum it is the same however many frames there are.
        var fading = new Vector2(Maths.Approach(_dampingY, Time.Delta), Maths.Approach(DampingX, Time.Delta));
        var way = _rotationVelocity * FramesPerSecond * fading / new Vector2(_dampingY, DampingX);
        if (_minY != 0 || _maxY != 0)
        {
            var next = _currentRotation.Y + way.X;
            var left = way.X < 0 ? next - _minY : _maxY - next;
            var brake = Maths.Clamp01(left / BrakingRange);
            (way.X, _rotationVelocity.X) = (way.X * brake, _rotationVelocity.X * brake);
        }
        _currentRotation = new(Maths.Clamp(_currentRotation.X - way.Y, MinX, MaxX), _currentRotation.Y + way.X);
        CameraParent.Rotation = Rotation.Euler(_currentRotation.X, _currentRotation.Y, 0);
        _rotationVelocity *= Vector2.One - fading;
    }

    /// <summary>The faster the camera spins, the wider it sees. Before a tall car it stands behind the furniture, and sees through that.</summary>
    void SettleLens()
    {
        var spin = Maths.Clamp01(MathF.Min(_rotationVelocity.Length(), _rotationSpeedY) / _rotationSpeedY * 30);
        MainCamera.FieldOfView = Maths.Lerp(
            MainCamera.FieldOfView, Maths.Lerp(BaseFOV, _maxFOV, spin), Maths.Approach(FovSpeed, Time.Delta));

        var yaw = Maths.DeltaAngle(0, _currentRotation.Y);
        var isAhead = yaw >= NearClippingMinAngle && yaw <= NearClippingMaxAngle;
        MainCamera.NearClip = isAhead
            ? Maths.Lerp(MinNearClipping, MaxNearClipping, Maths.InverseLerp(MinX, NearClippingMaxX, _currentRotation.X))
            : MathF.Max(DefaultNearClipping, MainCamera.Transform.LocalPosition.Length() - FreeRoom);
    }

    /// <summary>Seen from a corner, a car's near end is the larger one: the camera moves aside, so that the car stays in the middle.</summary>
    float DiagonalOffset()
    {
        if (!DiagonalCentering) return 0;
        var fromFront = Maths.DeltaAngle(_currentRotation.Y, YawFrontDeg) * Maths.Deg2Rad;
        var share = MathF.Pow(MathF.Abs(MathF.Sin(2 * fromFront)), DiagonalSharpness);
        var limit = MathF.Cos(fromFront) > 0 ? FrontMaxDiagonalX : RearMaxDiagonalX;
        return limit * share * (fromFront >= 0 ? 1 : -1) * (InvertSideSign ? -1 : 1);
    }
}
