namespace Hairpin.Game;

// The engine: torque, revolutions, limiter, fuel, heat, start and stop.
public sealed partial class DVK_CarControllerV4
{
    const float RevLimiterShare = 0.985f;
    const float StarterSeconds = 1;

    /// <summary>Any faster, and the wheels alone keep the engine turning.</summary>
    const float IdlesBelowKmh = 15;

    /// <summary>How far the wheels may drag the engine beyond its top.</summary>
    const float OverRevRpm = 500;

    /// <summary>The revolutions at which the set-up's rates of fuel and heat hold as they stand.</summary>
    const float RatedRpm = 10_000;

    /// <summary>In °C.</summary>
    const float ColdestEngine = 15, HottestEngine = 120;

    readonly Curve _drawnTorqueCurve = new();
    (float, float, float, float) _curveDrawnFrom;

    /// <summary>The peak of the torque curve in N·m. The car's power sets it.</summary>
    public float maxEngineTorque { get; set; }

    public float engineRPM { get; set; }

    /// <summary>The revolutions that <see cref="engineRPM"/> trails.</summary>
    public float engineRPMRaw { get; set; }

    public bool engineRunning { get; private set; }
    public bool overridingEngineRPM { get; private set; }

    /// <summary>1 while the engine gets fuel.</summary>
    public float fuelInput { get; private set; }

    /// <summary>The rev limiter is holding the throttle back.</summary>
    public bool cutGas { get; private set; }

    /// <summary>In litres.</summary>
    public float fuelTank { get; set; }

    /// <summary>In °C.</summary>
    public float engineHeat { get; set; }

    /// <summary>N·m by revolutions. It stays as it is only without <see cref="autoGenerateEngineRPMCurve"/>.</summary>
    public Curve engineTorqueCurve { get; set; } = new();

    public float GetEffectiveMaxEngineRPM() => maxEngineRPM * _activeTopSpeedMultiplier;

    /// <summary>Draws the torque curve from its peak and the engine's range.</summary>
    public void ReCreateEngineTorqueCurve()
    {
        engineTorqueCurve = _drawnTorqueCurve;
        engineTorqueCurve.SetSmooth(
            (minEngineRPM, maxEngineTorque / 2), (maxEngineTorqueAtRPM, maxEngineTorque), (maxEngineRPM, maxEngineTorque / 1.5f));
        _curveDrawnFrom = (minEngineRPM, maxEngineTorqueAtRPM, maxEngineRPM, maxEngineTorque);
    }

    /// <summary>Starts a stopped engine, a second after engine sounds are allowed.</summary>
    public void StartEngine()
    {
        if (!engineRunning) StartEngine(instantStart: false);
    }

    public void StartEngine(bool instantStart)
    {
        if (instantStart) SetRunning(true);
        else Crank().Forget();
    }

    public void KillEngine() => SetRunning(false);

    public void KillOrStartEngine() => SetEngine(!engineRunning);

    public void SetEngine(bool state)
    {
        if (state) StartEngine();
        else KillEngine();
    }

    public void OverrideRPM(float targetRPM)
    {
        engineRPM = engineRPMRaw = targetRPM;
        overridingEngineRPM = true;
    }

    public void DisableOverrideRPM() => overridingEngineRPM = false;

    void SetRunning(bool isRunning)
    {
        engineRunning = isRunning;
        fuelInput = isRunning ? 1 : 0;
    }

    async Task Crank()
    {
        var whileEnabled = WhileEnabled;
        await Wait.Until(() => EventManager.AllowEngineSfx, whileEnabled);
        if (engineRunning) return;

        _starter?.Play();
        await Wait.Seconds(StarterSeconds, whileEnabled);
        StartEngine(instantStart: true);
    }

    void RunEngine()
    {
        if (autoGenerateEngineRPMCurve && _curveDrawnFrom != (minEngineRPM, maxEngineTorqueAtRPM, maxEngineRPM, maxEngineTorque))
            ReCreateEngineTorqueCurve();
        if (overridingEngineRPM) return;

        var max = GetEffectiveMaxEngineRPM();
        var target = TargetRpm(max);
        engineRPMRaw = Maths.Clamp(target + (engineRPMRaw - target) * GapLeftAfterAStep(max), 0, max + OverRevRpm);
        engineRPM = Maths.Lerp(engineRPM, engineRPMRaw, Time.FixedDelta * 25 * Maths.Clamp(1 - clutchInput, 0.25f, 1));
    }

    /// <summary>With the clutch open the throttle decides, with it closed the wheels do.</summary>
    float TargetRpm(float max)
    {
        var idle = speed < IdlesBelowKmh ? minEngineRPM : 0;
        var free = idle + (max - idle) * Maths.Clamp01(clutchInput * throttleInput);
        var coupled = (1 - clutchInput) * finalRatio * DrivenWheelRpm() * gears[currentGear].maxRatio;
        return fuelInput * (free + coupled);
    }

    /// <summary>
    /// The revolutions follow their target on a damped spring that starts from rest in every step. That makes it much slower than its
    /// smoothing time says, and the shift points are tuned to it.
    /// </summary>
    float GapLeftAfterAStep(float max)
    {
        var inertia = engineInertia > 0.4f ? 0.15f : MathF.Max(engineInertia, 0.02f);
        var smoothing = 0.75f * inertia * (1 + clutchInput / 5) * Maths.Lerp(1, Maths.Clamp(clutchInput, 0.75f, 1), engineRPM / max);
        var x = 2 * Time.FixedDelta / smoothing;

        // (1 + x) / e^x, with a polynomial for e^x.
        return (1 + x) / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    }

    /// <summary>Holds the throttle back just below the engine's top.</summary>
    public void RevLimiter() => cutGas = useRevLimiter && engineRPM >= GetEffectiveMaxEngineRPM() * RevLimiterShare;

    void BurnFuel()
    {
        if (!useFuelConsumption) return;

        fuelTank = Maths.Clamp(fuelTank - engineRPM / RatedRpm * fuelConsumptionRate * Time.FixedDelta, 0, fuelTankCapacity);
        if (fuelTank <= 0) fuelInput = 0;
    }

    void HeatEngine()
    {
        if (!useEngineHeat) return;

        engineHeat += engineRPM / RatedRpm * engineHeatRate * Time.FixedDelta;
        var cooling = engineHeat > engineCoolingWaterThreshold ? 1.1f : 0.1f;
        engineHeat = Maths.Clamp(engineHeat - cooling * engineCoolRate * Time.FixedDelta, ColdestEngine, HottestEngine);
    }
}
