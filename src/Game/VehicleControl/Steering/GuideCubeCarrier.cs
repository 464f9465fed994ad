namespace Hairpin.Game;

/// <summary>
/// On the guide cube: carries it along the road ahead of the player's car, further ahead the faster the car goes, and behind it in
/// reverse. Placing the cube is how the car is steered.
/// </summary>
[Order(-40)]
public sealed class GuideCubeCarrier : DVK_Core
{
    const string Topic = "FollowCubeSpline";

    /// <summary>Seconds between two lines of the trace log that tell where the cube is.</summary>
    const double HeartbeatSeconds = 2;

    /// <summary>A car above that speed, in km/h, needs to look further ahead, or it sways from side to side: so many metres for each km/h.</summary>
    const float FastSpeed = 62, FurtherWhenFast = 0.95f;

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    float _lead;
    float _leadVelocity;
    double _nextHeartbeat;

    public required SplineFollower FollowCubeController { get; init; }

    /// <summary>Metres between a standing car and the cube.</summary>
    public float BaseFollowCubeDistance { get; init; } = 4;

    /// <summary>Further metres for each km/h.</summary>
    public float FollowCubeSpeedMultiplier { get; init; } = 2;

    public float FollowCubeSmoothTime { get; init; } = 0.3f;

    public bool UseRoadWidthController { get; init; } = true;

    /// <summary>How far to each side the cube may go where the road doesn't tell its width.</summary>
    public float MaxLateralOffset { get; init; } = 3;

    /// <summary>Metres from the road's middle line towards the driver's left.</summary>
    public float LateralOffset { get; set; }

    // Whether the cube goes along with the car, how, and whether the driver may shift it
    public bool EnableFollowCube { get; set; } = true;
    public bool SmoothFollowCubePosition { get; init; } = true;
    public bool EnableLateralOffset { get; init; } = true;

    /// <summary>Between which offsets the lane lies at the cube.</summary>
    public void GetCurrentRoadWidthLimits(out float min, out float max)
    {
        (min, max) = (-MaxLateralOffset, MaxLateralOffset);
        if (UseRoadWidthController && FollowCubeController.Spline?.Get<RoadWidthController>() is { } width)
            width.GetInterpolatedWidthAtDistance(FollowCubeController.Distance, out min, out max);
    }

    /// <summary>Puts the cube on the road at a hill distance, or at the end of its piece if the road isn't spawned that far.</summary>
    public void ApplyFollowCubePosition(float distance)
    {
        if ((RoadPoint.At(distance) ?? OnPresentPiece(distance)) is not { } point)
        {
            TraceLog.Write(Topic, $"GetSplineForDistance returned null at cumulative={distance:F1}");
            return;
        }

        if (FollowCubeController.Spline != point.Spline)
        {
            TraceLog.Write(Topic, $"Spline switch -> '{point.Spline.SceneObject.Path}' (cumulative={distance:F1}, "
                + $"arc={point.DistanceOnSpline:F1}, splineLen={point.Spline.Length:F1}).");
        }
        FollowCubeController.Spline = point.Spline;
        FollowCubeController.Distance = point.DistanceOnSpline;
        FollowCubeController.Refresh();
        if (EnableLateralOffset) ApplyLateralOffset();
    }

    protected override void Created() => _lead = BaseFollowCubeDistance;

    protected override void Frame()
    {
        if (EnableFollowCube && DVK_GameInputProvider.CarOnRoad is { } car) UpdateFollowCubeSplinePosition(car);
        if (Time.Now >= _nextHeartbeat) Beat();
    }

    void Beat()
    {
        _nextHeartbeat = Time.Now + HeartbeatSeconds;
        var (mountain, spline) = (EventManager.MountainManager, FollowCubeController.Spline);
        TraceLog.Write(Topic, $"Heartbeat '{Name}' | gameStarted={EventManager.GameStarted} enableFollowCube={EnableFollowCube} "
            + $"car={DVK_GameInputProvider.CurrentCarController?.Name} spline='{spline?.SceneObject.Path}' "
            + $"roadIndex={mountain?.GetIndexForSpline(spline)} carDist={mountain?.CurrentDistance:F1}.");
    }

    // The lead is smoothed, not the place: a smoothed place lags behind, and at speed the car would catch up with its cube.
    void UpdateFollowCubeSplinePosition(DVK_CarControllerV4 car)
    {
        var wanted = BaseFollowCubeDistance + FollowCubeSpeedMultiplier * car.speed + FurtherWhenFast * MathF.Max(0, car.speed - FastSpeed);
        _lead = SmoothFollowCubePosition ? Maths.SmoothDamp(_lead, wanted, ref _leadVelocity, FollowCubeSmoothTime, Time.Delta) : wanted;

        // A car that is put into reverse while it still rolls forward would spin if it steered for a cube behind it.
        var goesBack = _isReverse.Value && car.Rigid.Velocity.X < 1;
        ApplyFollowCubePosition(car.Transform.Position.X + (goesBack ? -_lead : _lead));
    }

    void ApplyLateralOffset() => Transform.Position += Vector3.UnitZ * LateralOffset;

    RoadPoint? OnPresentPiece(float distance) =>
        FollowCubeController.Spline is { } spline ? new(spline, spline.ParameterAtX(distance)) : null;
}
