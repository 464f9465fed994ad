namespace Hairpin.Game;

// The view from behind the car: it leans into slides, widens with speed, jolts on impacts and stays in front of walls. For a car whose
// tyres are set up for drifting it stands further off, turns quicker and goes along to the side.
public sealed partial class DVK_Camera
{
    /// <summary>The share of a gap that closes in a second.</summary>
    const float FocusRate = 2, JoltFadeRate = 5, JoltFollowRate = 10;

    const float FocusSeconds = 3;
    const float WidestAtKmh = 150;
    const float WallClearance = 0.2f;

    /// <summary>In m/s.</summary>
    const float SoftestBlow = 5, FastestSlide = 10;

    /// <summary>How long a view that was dragged round the car stays there.</summary>
    const float OrbitSeconds = 2;

    Quaternion _heading = Quaternion.Identity;
    float _focusedExtent;
    float _focusSecondsLeft;
    Vector3 _joltOffset;
    Quaternion _joltTurn = Quaternion.Identity;
    bool _looksBack;
    Vector2 _orbit;
    float _orbitSecondsLeft;
    float _lastSpeedAhead, _acceleration, _smoothedAcceleration, _accelerationVelocity;

    public float TPSDistance { get; set; } = 6;
    public float TPSHeight { get; set; } = 2;

    /// <summary>From 0 to 1: how quickly the view turns after the car.</summary>
    public float TPSRotationDamping { get; set; } = 0.7f;

    // Whether the view follows the car's climb, its turns and its lean
    public bool TPSLockX { get; set; } = true;
    public bool TPSLockY { get; set; } = true;
    public bool TPSLockZ { get; set; } = true;

    /// <summary>Whether the view of a drifting car keeps its direction while the car flies.</summary>
    public bool TPSFreeFall { get; set; } = true;

    /// <summary>Whether the car pulls away from the camera when it accelerates.</summary>
    public bool TPSDynamic { get; set; }

    public float TPSPitch { get; set; } = 10;

    /// <summary>Degrees by which the picture always leans.</summary>
    public float TPSYaw { get; set; }

    public float TPSTiltMaximum { get; set; } = 15;
    public float TPSTiltMultiplier { get; set; } = 1.5f;
    public float TPSMinimumFOV { get; set; } = 40;
    public float TPSMaximumFOV { get; set; } = 60;

    /// <summary>Whether distance and height suit themselves to each new car.</summary>
    public bool TPSAutoFocus { get; set; } = true;

    /// <summary>Times the distance that suits a car in a window wider than it is high.</summary>
    public float TPSStepBack { get; init; } = 1;

    /// <summary>Whether hard hits shake the picture.</summary>
    public bool TPSCollision { get; set; } = true;

    /// <summary>From the car to the point that is looked at, along the car's axes.</summary>
    public Vector3 TPSOffset { get; set; } = new(0, 0, 0.2f);

    // How far a drag may tilt the view, and how quickly it swings it
    public float MinOrbitY { get; init; } = -15;
    public float MaxOrbitY { get; init; } = 70;
    public float OrbitXSpeed { get; init; } = 100;
    public float OrbitYSpeed { get; init; } = 100;

    public bool DriftMode => Car is { driftMode: true };

    /// <summary>Moves, over a few seconds, to where all of these can be seen behind each other: the car, unless others are given.</summary>
    public void AutoFocus(params ReadOnlySpan<SceneObject> things)
    {
        _focusedExtent = 0;
        foreach (var thing in things) _focusedExtent += DVK_GetBounds.MaxBoundsExtent(thing.Transform);
        if (things.IsEmpty && Car is { } car) _focusedExtent = DVK_GetBounds.MaxBoundsExtent(car.Transform);
        _focusSecondsLeft = FocusSeconds;
    }

    /// <summary>Swings the view round the car, by a finger's way in canvas units.</summary>
    public void OnDrag(PointerEvent drag) => OnDrag(drag.Delta.X / 100, drag.Delta.Y / 100);

    public void OnDrag(float x, float y)
    {
        if (_orbitSecondsLeft <= 0) _orbit = new(Transform.EulerAngles.Y, Maths.DeltaAngle(0, Transform.EulerAngles.X));
        _orbit.X += x * OrbitXSpeed / 10;
        _orbit.Y = Maths.Clamp(_orbit.Y - y * OrbitYSpeed / 10, MinOrbitY, MaxOrbitY);
        _orbitSecondsLeft = OrbitSeconds;
    }

    void LookBack(bool isHeld) => _looksBack = isHeld;

    void BeginChase(DVK_CarControllerV4 car)
    {
        _heading = car.Transform.Rotation;
        _joltOffset = Vector3.Zero;
        _joltTurn = Quaternion.Identity;
        _orbitSecondsLeft = 0;
    }

    void Chase(DVK_CarControllerV4 car)
    {
        Refocus();
        Turn(car);

        var slide = Maths.Clamp(Target.Velocity.X / FastestSlide, -1, 1);
        var (behind, above, aside, lean, wider) = DriftMode ? (2, 1, slide, 0.3f, 10) : (0, 0, 0, 0.4f, 0);
        var eye = car.Transform.TransformPoint(TPSOffset) + Vector3.UnitY * (TPSHeight + above)
            + _heading.Rotate(new(aside, 0, -TPSDistance - behind));
        if (TPSDynamic) eye -= car.Transform.Forward * Smoothed(_acceleration) / 20;
        if (UseOcclusion && IsHidden(car, eye, out var wall)) eye = wall.Point + wall.Normal * WallClearance;
        var tilt = TPSTiltMultiplier * TPSTiltMaximum * lean * slide;
        Transform.SetPose(eye, _heading * Rotation.Euler(TPSPitch, 0, TPSYaw + tilt));

        Recover(ActualCamera.Transform);
        TargetFieldOfView = Maths.Lerp(TPSMinimumFOV, TPSMaximumFOV, car.speed / WidestAtKmh) + wider;
    }

    void Refocus()
    {
        if (_focusSecondsLeft <= 0) return;
        _focusSecondsLeft -= Time.Delta;
        var share = _focusSecondsLeft > 0 ? FocusRate * Time.Delta : 1;
        TPSDistance = Maths.Lerp(TPSDistance, 2.7f * _focusedExtent * TPSStepBack, share);
        TPSHeight = Maths.Lerp(TPSHeight, 0.65f * _focusedExtent * TPSStepBack, share);
    }

    void Turn(DVK_CarControllerV4 car)
    {
        if (_orbitSecondsLeft > 0)
        {
            _orbitSecondsLeft -= Time.Delta;
            _heading = Rotation.Euler(_orbit.Y - TPSPitch, _orbit.X, 0);
            return;
        }

        var current = _heading.ToEuler();
        var looksBack = _looksBack != (DriftMode && car.direction < 0);
        var wanted = Rotation.Look(looksBack ? -car.Transform.Forward : car.Transform.Forward).ToEuler();
        var lean = car.Transform.EulerAngles.Z;
        var goal = Rotation.Euler(TPSLockX ? wanted.X : current.X, TPSLockY ? wanted.Y : current.Y, TPSLockZ ? lean : 0);
        var rate = !DriftMode ? 5 : TPSFreeFall && !car.isGrounded ? 0 : 10;
        _heading = Quaternion.Slerp(_heading, goal, Maths.Clamp01(TPSRotationDamping * rate * Time.Delta));
    }

    void Recover(Transform pivot)
    {
        var delta = Time.Delta;
        _joltOffset = Maths.Lerp(_joltOffset, Vector3.Zero, JoltFadeRate * delta);
        _joltTurn = Quaternion.Lerp(_joltTurn, Quaternion.Identity, Maths.Clamp01(JoltFadeRate * delta));
        pivot.LocalPosition = Maths.Lerp(pivot.LocalPosition, _joltOffset, JoltFollowRate * delta);
        pivot.LocalRotation = Quaternion.Lerp(pivot.LocalRotation, _joltTurn, Maths.Clamp01(JoltFollowRate * delta));
    }

    void OnCollision(DVK_CarControllerV4 car, Collision collision)
    {
        if (Mode != CameraMode.TPS || !TPSCollision || !ActualCamera.IsEnabled || collision.Contacts is not [var contact, ..]) return;

        // Landings count less than walls.
        var blow = collision.RelativeVelocity * (1 - MathF.Abs(Vector3.Dot(Transform.Up, contact.Normal)));
        if (MathF.Abs(Vector3.Dot(blow, contact.Normal)) < SoftestBlow) return;
        var jolt = Transform.InverseTransformDirection(blow) / 30;
        _joltOffset -= jolt * 5;
        _joltTurn = Rotation.Euler(-10 * jolt.Z, -10 * jolt.Y, -10 * jolt.X);
        ActualCamera.FieldOfView -= MathF.Min(collision.RelativeVelocity.Length(), 15);
    }

    void FeelAcceleration(DVK_CarControllerV4 car)
    {
        var speedAhead = Vector3.Dot(car.Rigid.Velocity, car.Transform.Forward);
        _acceleration = Maths.Clamp((speedAhead - _lastSpeedAhead) / Time.Delta, -10, 10);
        _lastSpeedAhead = speedAhead;
    }

    float Smoothed(float acceleration) =>
        _smoothedAcceleration = Maths.SmoothDamp(_smoothedAcceleration, acceleration, ref _accelerationVelocity, 0.3f, Time.Delta);
}
