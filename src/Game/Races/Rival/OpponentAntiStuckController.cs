namespace Hairpin.Game;

/// <summary>Puts a rival back on its lane that has tipped over or hangs in the air.</summary>
public sealed class OpponentAntiStuckController : Component
{
    const int WheelsInTheAir = 2;

    /// <summary>The share of its height that a car keeps at a tilt of some 72 degrees.</summary>
    const float LeastUpright = 0.3f;

    const float DropHeight = 0.5f;

    DVK_CarControllerV4? _car;
    MountainManager? _mountainManager;
    SplineFollower? _guideController;
    float _airborneTime;

    /// <summary>Seconds.</summary>
    public float AirborneResetTime { get; init; } = 5;

    /// <summary>Metres ahead of the place where the rival got stuck.</summary>
    public float SnapForwardOffset { get; init; } = 5;

    /// <summary>In metres: further from its lane than this, a rival in the air is left alone.</summary>
    public float MaxSnapDistanceFromSpline { get; init; } = 10;

    /// <summary>Likewise for one that has tipped over.</summary>
    public float MaxFlipSnapDistanceFromSpline { get; init; } = 14;

    public void Initialize(DVK_CarControllerV4 car, MountainManager? mountainManager, SplineFollower? guideController)
    {
        _car = car;
        _mountainManager = mountainManager;
        _guideController = guideController;
    }

    protected override void Frame()
    {
        if (!_car.Lives()) return;
        _airborneTime = IsAirborne(_car) ? _airborneTime + Time.Delta : 0;
        if (_airborneTime >= AirborneResetTime)
        {
            _airborneTime = 0;
            SnapToGuideSpline(_car.Rigid, MaxSnapDistanceFromSpline);
        }
        if (_car.Rigid.Rotation.Rotate(Vector3.UnitY).Y < LeastUpright) SnapToGuideSpline(_car.Rigid, MaxFlipSnapDistanceFromSpline);
    }

    static bool IsAirborne(DVK_CarControllerV4 car)
    {
        var inTheAir = 0;
        foreach (var wheel in car.AllWheelColliders) inTheAir += wheel.isGrounded ? 0 : 1;
        return inTheAir >= WheelsInTheAir;
    }

    void SnapToGuideSpline(Rigidbody body, float maxDistance)
    {
        if (!_guideController.Lives() || !_mountainManager.Lives()) return;
        var isNear = OpponentSplineTrackHelper.TryGetClosestOpponentCumulative(
            _mountainManager, body.Position, out var distance, out var distanceToSpline) && distanceToSpline <= maxDistance;
        if (!isNear || !_mountainManager.SetupOpponentSplineControllerAtDistance(_guideController, distance, SnapForwardOffset)) return;

        var guide = _guideController.Transform;
        body.Teleport(guide.Position + Vector3.UnitY * DropHeight, Rotation.Look(guide.Forward));
        body.Velocity = body.AngularVelocity = Vector3.Zero;
    }
}
