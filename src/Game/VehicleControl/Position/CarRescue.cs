namespace Hairpin.Game;

/// <summary>Puts the player's car back on the road: on request, and when it has rolled over, fallen off or slid round.</summary>
public sealed class CarRescue : DVK_Core
{
    /// <summary>A second reset this soon means that the place is the trouble, so the car is put down further back.</summary>
    const float RepeatSeconds = 5;
    const float RepeatStepBack = 4;

    /// <summary>Beyond this angle to the road, the lane is too narrow to steer back.</summary>
    const float CrosswiseDegrees = 65;
    const float OffRoadMetres = 5;

    /// <summary>A car whose roof points upwards by less than this share lies on its side.</summary>
    const float LeastUpright = 0.3f;

    /// <summary>This far behind its furthest point the camera no longer follows, and the car leaves the picture.</summary>
    const float OutOfSightMetres = 14;

    [Inject] IHillDistanceParameters _hillDistance = null!;

    float _secondsAirborne;
    float _secondsAstray;
    double _lastResetTime = double.NegativeInfinity;

    /// <summary>How long two or more wheels may be off the ground.</summary>
    public float AirborneResetTime { get; init; } = 3;

    /// <summary>How long the car may lie across the road, beside it or far down it.</summary>
    public float AstrayResetTime { get; init; } = 1.5f;

    /// <summary>Beside the road, under it or far above it.</summary>
    public static bool IsOffRoad(Vector3 position) =>
        RoadPoint.At(position.X)?.Position is { } road && Vector3.Distance(position with { X = road.X }, road) > OffRoadMetres;

    public void OnRequestCarReset()
    {
        if (DVK_GameInputProvider.CarOnRoad is null || EventManager.MountainSwitchActive) return;
        var stepBack = Time.Now - _lastResetTime < RepeatSeconds ? RepeatStepBack : 0;
        _lastResetTime = Time.Now;
        EventManager.SetDistance?.Invoke(MathF.Max(0, _hillDistance.Max.Value - stepBack));
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.RequestCarReset, OnRequestCarReset);

    protected override void Frame()
    {
        if (EventManager.MountainSwitchActive || DVK_GameInputProvider.CarOnRoad is not { Rigid.IsKinematic: false } car)
        {
            _secondsAirborne = _secondsAstray = 0;
            return;
        }

        _secondsAirborne = WheelsOffGround(car) >= 2 ? _secondsAirborne + Time.Delta : 0;

        // A car that is sliding about gets it right for a moment now and then; that must not wipe the count.
        _secondsAstray = MathF.Max(0, _secondsAstray + (IsAstray(car) ? Time.Delta : -Time.Delta));
        if (_secondsAirborne >= AirborneResetTime || _secondsAstray >= AstrayResetTime) OnRequestCarReset();
    }

    static int WheelsOffGround(DVK_CarControllerV4 car)
    {
        return Off(car.FrontLeftWheelCollider) + Off(car.FrontRightWheelCollider)
            + Off(car.RearLeftWheelCollider) + Off(car.RearRightWheelCollider);

        static int Off(DVK_WheelCollider wheel) => wheel.isGrounded ? 0 : 1;
    }

    bool IsAstray(DVK_CarControllerV4 car)
    {
        var position = car.Rigid.Position;
        if (_hillDistance.Max.Value - position.X > OutOfSightMetres) return true;
        if (RoadPoint.At(position.X) is not { } road) return false;
        return IsOffRoad(position)
            || Maths.Angle(car.Transform.Forward, road.Direction) > CrosswiseDegrees
            || car.Transform.Up.Y < LeastUpright;
    }
}
