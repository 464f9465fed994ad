namespace Hairpin.Game;

/// <summary>
/// On the guide cube: carries it along the road ahead of the player's car, further ahead the faster the car goes, and behind it in
/// reverse. Placing the cube is how the car is steered.
/// </summary>
[Order(-40)]
public sealed class GuideCubeCarrier : Component
{
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    float _lead;
    float _leadVelocity;

    public required SplineFollower Follower { get; init; }

    /// <summary>Metres between a standing car and the cube.</summary>
    public float BaseFollowCubeDistance { get; init; } = 4;

    /// <summary>Further metres for each km/h.</summary>
    public float FollowCubeSpeedMultiplier { get; init; } = 2;

    public float FollowCubeSmoothTime { get; init; } = 0.3f;

    /// <summary>How far to each side the cube may go where the road doesn't tell its width.</summary>
    public float MaxLateralOffset { get; init; } = 3;

    /// <summary>Metres from the road's middle line towards the driver's left.</summary>
    public float LateralOffset { get; set; }

    /// <summary>Between which offsets the lane lies at the cube.</summary>
    public (float Min, float Max) LaneLimits
    {
        get
        {
            if (Follower.Spline?.Get<RoadWidthController>() is not { } width) return (-MaxLateralOffset, MaxLateralOffset);
            width.GetInterpolatedWidthAtDistance(Follower.Distance, out var min, out var max);
            return (min, max);
        }
    }

    /// <summary>Puts the cube on the road at a hill distance, or at the end of its piece if the road isn't spawned that far.</summary>
    public void PlaceAt(float distance)
    {
        if ((RoadPoint.At(distance) ?? OnPresentPiece(distance)) is not { } point) return;

        Follower.Spline = point.Spline;
        Follower.Distance = point.DistanceOnSpline;
        Follower.Refresh();
        Transform.Position += Vector3.UnitZ * LateralOffset;
    }

    protected override void Created() => _lead = BaseFollowCubeDistance;

    // The lead is smoothed, not the place: a smoothed place lags behind, and at speed the car would catch up with its cube.
    protected override void Frame()
    {
        if (DVK_GameInputProvider.CarOnRoad is not { } car) return;
        var wanted = BaseFollowCubeDistance + FollowCubeSpeedMultiplier * car.speed;
        _lead = Maths.SmoothDamp(_lead, wanted, ref _leadVelocity, FollowCubeSmoothTime, Time.Delta);

        // A car that is put into reverse while it still rolls forward would spin if it steered for a cube behind it.
        var goesBack = _isReverse.Value && car.Rigid.Velocity.X < 1;
        PlaceAt(car.Transform.Position.X + (goesBack ? -_lead : _lead));
    }

    RoadPoint? OnPresentPiece(float distance) => Follower.Spline is { } spline ? new(spline, spline.ParameterAtX(distance)) : null;
}
