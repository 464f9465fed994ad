namespace Hairpin.Game;

// From what the driver asks to what the car does with its pedals and its steering.
public sealed partial class DVK_CarControllerV4
{
    /// <summary>Nitrous fires only with so much left, and so much throttle.</summary>
    const float LeastNitrous = 5, LeastNitrousThrottle = 0.75f;

    const float StandingKmh = 5, FreeKmh = 12;

    /// <summary>Without it, and unless it is externally controlled, the car holds its handbrake.</summary>
    public bool canControl { get; set; } = true;

    /// <summary>Somebody other than the player drives: the car ignores the input manager.</summary>
    public bool externalController { get; set; }

    public bool overrideInputs { get; private set; }

    /// <summary>The record that the car reads in each frame.</summary>
    public DVK_Inputs inputs { get; private set; } = new();

    /// <summary>The driver's pedals have just been read: the moment to work them for him.</summary>
    public event Action? PedalsRead;

    /// <summary>What the driver's foot wants, also while a gear change or the rev limiter holds the throttle back.</summary>
    public bool IsPulling { get; private set; }

    /// <summary>1 while it pulls and stands or slides back, 0 as soon as it drives, and in reverse.</summary>
    public float Struggle => IsPulling && !IsInReverse ? Maths.InverseLerp(FreeKmh, StandingKmh, ForwardSpeed * Maths.KmhPerMps) : 0;

    public float throttleInput { get; set; }
    public float brakeInput { get; set; }
    public float steerInput { get; set; }
    public float counterSteerInput { get; set; }

    /// <summary>0 is engaged, 1 open.</summary>
    public float clutchInput { get; set; }

    public float handbrakeInput { get; set; }
    public float boostInput { get; private set; }

    /// <summary>Nitrous left, 0 to 100.</summary>
    public float NoS { get; set; } = 100;

    /// <summary>The car keeps the record itself: it reads whatever has been written into it by its next frame.</summary>
    public void OverrideInputs(DVK_Inputs record)
    {
        inputs = record;
        overrideInputs = true;
    }

    public void OverrideInputs(DVK_Inputs record, bool enableExternalController)
    {
        OverrideInputs(record);
        externalController = enableExternalController;
    }

    public void DisableOverrideInputs() => overrideInputs = false;

    public void DisableOverrideInputs(bool disableExternalController)
    {
        DisableOverrideInputs();
        externalController = !disableExternalController;
    }

    public void SetCanControl(bool state) => canControl = state;

    public void SetExternalControl(bool state) => externalController = state;

    void ClearInputs() => throttleInput = brakeInput = steerInput = counterSteerInput = clutchInput = handbrakeInput = boostInput = 0;

    /// <summary>
    /// Runs in every frame, and in every physics step with no time passing: a gear change or the rev limiter must hold the throttle back
    /// for equally long at every frame rate.
    /// </summary>
    void ProcessInputs(float elapsed)
    {
        if (canControl && (overrideInputs || !externalController)) ReadInputs(elapsed);
        else if (!canControl && !externalController) Park();
        IsPulling = throttleInput > brakeInput;

        if (fuelInput <= 0) engineRunning = false;
        if (fuelInput <= 0 || changingGear || cutGas) throttleInput = 0;
        if (!useNOS || NoS < LeastNitrous || throttleInput < LeastNitrousThrottle) boostInput = 0;
        if (autoBrakeActive) handbrakeInput = throttleInput = brakeInput = 0;

        steerInput = Maths.Clamp(steerInput, -1, 1);
        throttleInput = Maths.Clamp01(throttleInput);
        brakeInput = Maths.Clamp01(brakeInput);
        handbrakeInput = Maths.Clamp01(handbrakeInput);
        boostInput = Maths.Clamp01(boostInput);
    }

    void Park()
    {
        throttleInput = brakeInput = steerInput = boostInput = 0;
        handbrakeInput = 1;
    }

    void ReadInputs(float elapsed)
    {
        if (!overrideInputs) inputs = DVK_InputManager.Instance.inputs;

        // A fully automatic car that isn't going forward swaps its pedals: the brake drives it backwards.
        var fullyAutomatic = automaticGear && !semiAutomaticGear;
        var swapped = fullyAutomatic && direction != 1;
        throttleInput = swapped ? inputs.brakeInput : inputs.throttleInput;
        brakeInput = swapped ? inputs.throttleInput : inputs.brakeInput;
        if (fullyAutomatic && cutGas) brakeInput = 0;

        Steer(inputs.steerInput + counterSteerInput, elapsed);
        handbrakeInput = inputs.handbrakeInput;
        boostInput = inputs.boostInput;
        if (!automaticClutch) clutchInput = NGear ? 1 : inputs.clutchInput;
        PedalsRead?.Invoke();
    }

    void Steer(float target, float elapsed)
    {
        var rate = steeringSensitivityFactor * Maths.Lerp(10, 5, steerAngle / orgSteerAngle);
        steerInput = useSteeringSensitivity ? Maths.MoveTowards(steerInput, target, rate * elapsed) : target;

        if (useSteeringLimiter)
        {
            float slip = 0;
            foreach (var wheel in AllWheelColliders) slip += wheel.wheelHit.SidewaysSlip;
            steerInput = LimitSteering(steerInput, slip / AllWheelColliders.Length);
        }
        if (useCounterSteering) counterSteerInput = counterSteeringFactor * driftAngle;
    }

    /// <summary>The more the car slides, the less the driver may steer; beyond a slip of 1 the car steers into the slide.</summary>
    internal static float LimitSteering(float steer, float meanSidewaysSlip)
    {
        var limit = Maths.Clamp(1 - MathF.Abs(meanSidewaysSlip), -1, 1);
        return limit > 0 ? Maths.Clamp(steer, -limit, limit) : Maths.Sign(meanSidewaysSlip) * -limit;
    }
}
