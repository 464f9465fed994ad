namespace Hairpin.Game;

/// <summary>Steers a car towards its guide cube; in reverse, with the tail first.</summary>
public sealed class DVK_SteeringInputProvider : Component, DVK_IInputProvider
{
    /// <summary>In m/s.</summary>
    const float SlowestRoll = 0.05f;

    readonly DVK_Inputs _inputs = new();

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    public int Priority { get; init; } = 20;

    /// <summary>The angle to the cube that gives full lock.</summary>
    public float MaxSteerAngle { get; init; } = 40;

    public float SteeringSmoothing { get; init; } = 8;
    public float SteeringDeadzone { get; init; } = 3;
    public float MinDistanceToGuide { get; init; } = 0.1f;

    /// <summary>A cube of its own; without one it follows the <see cref="DVK_SteeringGuideContext"/>.</summary>
    public Transform? GuideTargetTransform { get; set; }

    /// <summary>The point on the car from which the angle is measured.</summary>
    public Transform? LookAtTransform { get; set; }

    public bool IsActive() => IsRunning && LookAtTransform.Lives();

    public DVK_Inputs GetInputs()
    {
        var share = SteeringSmoothing > 0 ? Time.Delta * SteeringSmoothing : 1;
        _inputs.steerInput = Maths.Lerp(_inputs.steerInput, CalculateSteeringInput(), share);
        return _inputs;
    }

    /// <summary>From -1, full left, to 1, before smoothing.</summary>
    public float CalculateSteeringInput()
    {
        if ((GuideTargetTransform ?? DVK_SteeringGuideContext.GuideTargetTransform) is not { } cube || LookAtTransform is null) return 0;
        var toCube = (cube.Position - LookAtTransform.Position) with { Y = 0 };
        if (toCube.Length() < MinDistanceToGuide) return 0;

        var direction = _isReverse.Value && toCube.X < 0 ? -1 : 1;
        var angle = Maths.SignedAngle(direction * LookAtTransform.Forward with { Y = 0 }, toCube, Vector3.UnitY);
        if (MathF.Abs(angle) < SteeringDeadzone) return 0;

        // Going backwards, a lock turns the car the other way: steered as usual, one that slides down a wall would spin round.
        var way = RollsBack(LookAtTransform) ? -1 : direction;
        return way * Maths.Clamp(angle / MaxSteerAngle, -1, 1);
    }

    protected override void Created() => GetInParents<DVK_InputAggregator>()?.AddProvider(this);

    protected override void Destroyed() => GetInParents<DVK_InputAggregator>()?.RemoveProvider(this);

    static bool RollsBack(Transform onCar) =>
        onCar.SceneObject.GetInParents<Rigidbody>() is { } body && Vector3.Dot(body.Velocity, onCar.Forward) < -SlowestRoll;
}
