namespace Hairpin.Game;

/// <summary>
/// The rival's hands: it steers for a point ahead on its own lane. Where a climb is too much for it, it wanders, as the other part of
/// this class says.
/// </summary>
[Order(-40)]
public sealed partial class DVK_OpponentSteeringInputProvider : DVK_Core, DVK_IInputProvider
{
    const float StruggleIntensity = 0.15f;

    readonly DVK_Inputs _inputs = new();
    readonly DVK_Inputs _noInputs = new();

    MountainManager? _mountainManager;
    Transform? _lookAtTransform;
    DVK_CarControllerV4? _car;
    DVK_OpponentInputProvider? _opponentInput;
    bool _isEnabled = true;

    public int Priority { get; init; } = 20;

    /// <summary>The angle to its target that gives full lock.</summary>
    public float MaxSteerAngle { get; init; } = 40;

    public float SteeringSmoothing { get; init; } = 8;
    public float SteeringDeadzone { get; init; } = 4;

    /// <summary>The limit of a rival that doesn't wander.</summary>
    public float MaxSteerInput { get; init; } = 0.75f;

    public float SplineLookaheadMeters { get; init; } = 10;
    public float MinDistanceToTarget { get; init; } = 1.5f;

    /// <param name="lookAtTransform">The point on the car from which the angle is measured.</param>
    public void Initialize(
        MountainManager? mountainManager, Transform? lookAtTransform, DVK_CarControllerV4? car, DVK_OpponentInputProvider? opponentInput)
    {
        _mountainManager = mountainManager;
        _lookAtTransform = lookAtTransform;
        _car = car;
        _opponentInput = opponentInput;
        _noiseSeed = Chance.Range(0f, 1000f);
        Straighten();
    }

    public void SetEnabled(bool isEnabled)
    {
        _isEnabled = isEnabled;
        if (!isEnabled) Straighten();
    }

    public bool IsActive() => _isEnabled && IsRunning && _mountainManager.Lives() && _lookAtTransform.Lives();

    public DVK_Inputs GetInputs()
    {
        if (!IsActive()) return _noInputs;
        var smoothing = WanderIntensity > StruggleIntensity ? StruggleSteeringSmoothing : SteeringSmoothing;
        _inputs.steerInput = Maths.Lerp(_inputs.steerInput, Wander(TrackSteer()), smoothing > 0 ? Time.Delta * smoothing : 1);
        return _inputs;
    }

    public float GetCurrentSteerInput() => _inputs.steerInput;

    void Straighten()
    {
        _inputs.steerInput = _smoothedWanderSteer = _burstWanderSteer = _burstHoldTimer = WanderIntensity = 0;
    }

    /// <summary>Along the lane, from -1, full left, to 1.</summary>
    float TrackSteer()
    {
        var from = _lookAtTransform!.Position;
        if (!OpponentSplineTrackHelper.TryGetClosestOpponentCumulative(_mountainManager, from, out var distance, out _)) return 0;
        if (!OpponentSplineTrackHelper.TryGetWorldPositionAtCumulative(
            _mountainManager, distance + SplineLookaheadMeters, out var target, out _)) return 0;

        var toTarget = (target - from) with { Y = 0 };
        var heading = _lookAtTransform.Forward with { Y = 0 };
        if (toTarget.Length() < MinDistanceToTarget || heading.LengthSquared() < 0.01f) return 0;

        var angle = Maths.SignedAngle(heading, toTarget, Vector3.UnitY);
        return MathF.Abs(angle) < SteeringDeadzone ? 0 : Maths.Clamp(angle / MaxSteerAngle, -1, 1);
    }
}
