namespace Hairpin.Game;

/// <summary>Steers a car towards its guide cube; in reverse, with the tail first.</summary>
public sealed class DVK_SteeringInputProvider : DVK_Core, DVK_IInputProvider
{
    /// <summary>In m/s.</summary>
    const float SlowestRoll = 0.05f;

    /// <summary>In m/s: up to the first a car runs straight by itself, from the second on it has to be held.</summary>
    const float SteadySpeed = 17.5f, SwayingSpeed = 21;

    const float AnswerSeconds = 0.25f;

    const string Topic = nameof(DVK_SteeringInputProvider);

    /// <summary>Makes the next provider that wakes up keep to a target of its own.</summary>
    [ThreadStatic] public static bool SuppressGlobalGuideFetchForNextAwake;

    readonly DVK_Inputs _inputs = new();

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    public int Priority { get; init; } = 20;

    /// <summary>The angle to the cube that gives full lock.</summary>
    public float MaxSteerAngle { get; init; } = 40;

    public float SteeringSmoothing { get; init; } = 8;
    public float SteeringDeadzone { get; init; } = 3;
    public float MinDistanceToGuide { get; init; } = 0.1f;

    /// <summary>Whether it steers for whichever cube is the <see cref="DVK_SteeringGuideContext"/>'s.</summary>
    public bool UseGlobalGuideContext { get; private set; } = true;

    public Transform? GuideTargetTransform { get => field.Lives() ? field : null; private set; }

    /// <summary>The point on the car from which the angle is measured.</summary>
    public Transform? LookAtTransform { get => field.Lives() ? field : null; private set; }

    public void Initialize(Transform guideTarget, Transform lookAt)
    {
        UpdateGuideTarget(guideTarget);
        UpdateCarTransform(lookAt);
        Log.Info($"[{Topic}] Initialized successfully.");
    }

    /// <param name="lookAt">Without one the angle is measured from the vehicle's middle.</param>
    public void SetupForVehicle(DVK_CarControllerV4 vehicle, Transform? lookAt)
    {
        if (lookAt is null)
            Log.Warning("[DVK_SteeringInputProvider] SetupForVehicle - lookAtTarget is null! Using vehicle transform as fallback.");
        UpdateCarTransform(lookAt ?? vehicle.Transform);
        FetchGuideTarget();
    }

    public void UpdateCarTransform(Transform lookAt)
    {
        LookAtTransform = lookAt;
        Log.Info($"[{Topic}] Car transform updated.");
    }

    public void UpdateGuideTarget(Transform? target) => GuideTargetTransform = target;

    public void SetAutoFetchGuideTarget(bool isEnabled) => UseGlobalGuideContext = isEnabled;

    public void Enable() => IsEnabled = true;

    public void Disable()
    {
        IsEnabled = false;
        _inputs.steerInput = 0;
    }

    public bool IsActive() => IsRunning && LookAtTransform is not null;

    public float GetCurrentSteerInput() => _inputs.steerInput;

    public DVK_Inputs GetInputs()
    {
        var share = SteeringSmoothing > 0 ? Time.Delta * SteeringSmoothing : 1;
        var target = CalculateSteeringInput();
        _inputs.steerInput = Maths.Lerp(_inputs.steerInput, target, share);
        TraceLog.Write(Topic, $"SteerInput: {_inputs.steerInput:F3}, Target: {target:F3}");
        return _inputs;
    }

    /// <summary>From -1, full left, to 1, before smoothing.</summary>
    public float CalculateSteeringInput()
    {
        // In the garage the cube is far away, and whoever looks at the car from behind would see tyres across.
        if (GuideTargetTransform is not { } cube || LookAtTransform is null || EventManager.IsGarageOpened) return 0;
        var toCube = (cube.Position - LookAtTransform.Position) with { Y = 0 };
        if (toCube.Length() < MinDistanceToGuide) return 0;

        var direction = _isReverse.Value && toCube.X < 0 ? -1 : 1;
        var angle = Maths.SignedAngle(direction * LookAtTransform.Forward with { Y = 0 }, toCube, Vector3.UnitY) - TurnUnderWay(LookAtTransform);
        if (MathF.Abs(angle) < SteeringDeadzone) return 0;

        // Going backwards, a lock turns the car the other way: steered as usual, one that slides down a wall would spin round.
        var way = RollsBack(LookAtTransform) ? -1 : direction;
        return way * Maths.Clamp(angle / MaxSteerAngle, -1, 1);
    }

    protected override void Created()
    {
        UseGlobalGuideContext &= !SuppressGlobalGuideFetchForNextAwake;
        SuppressGlobalGuideFetchForNextAwake = false;
        FetchGuideTarget();
        if (GetInParents<DVK_InputAggregator>() is { } aggregator) aggregator.AddProvider(this);
        else Log.Warning("[DVK_SteeringInputProvider] No DVK_InputAggregator found in parent. Provider will not work.");
    }

    protected override void Destroyed() => GetInParents<DVK_InputAggregator>()?.RemoveProvider(this);

    void FetchGuideTarget()
    {
        if (!UseGlobalGuideContext || GuideTargetTransform is not null || !DVK_SteeringGuideContext.Instance.HasGuideCube()) return;
        UpdateGuideTarget(DVK_SteeringGuideContext.Instance.GuideTargetTransform);
        Log.Info($"[{Topic}] Auto-fetched guide target from context.");
    }

    /// <summary>The degrees that a fast car will have turned by itself before the wheels answer. Without them it sways more and more.</summary>
    static float TurnUnderWay(Transform onCar)
    {
        if (onCar.SceneObject.GetInParents<Rigidbody>() is not { } body) return 0;
        var share = Maths.InverseLerp(SteadySpeed, SwayingSpeed, body.Velocity.Length());
        return share * AnswerSeconds * body.AngularVelocity.Y * Maths.Rad2Deg;
    }

    static bool RollsBack(Transform onCar) =>
        onCar.SceneObject.GetInParents<Rigidbody>() is { } body && Vector3.Dot(body.Velocity, onCar.Forward) < -SlowestRoll;
}
