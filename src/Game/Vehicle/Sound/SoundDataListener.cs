namespace Hairpin.Game;

/// <summary>
/// Feeds the engine sound. What is heard follows the finger more than the drivetrain: it jumps up with the first touch, and falls to
/// idle when the finger is lifted.
/// </summary>
public sealed class SoundDataListener : DVK_Core
{
    const float OffThrottleRpm = 950;

    /// <summary>Under throttle, an engine that really idles is heard at the second, and one at its top as it is.</summary>
    const float RealIdleRpm = 800, LowestThrottleRpm = 2400, TopRpm = 8000;

    const float ColdStartSmoothTime = 1.1f, RpmSmoothTimeAccel = 0.14f, RpmSmoothTimeDecel = 0.22f;
    const float RpmMaxChangePerSecond = 4500;

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject("Rpm")] GenericParameter<float> _rpm = null!;

    float _rpmSmoothVelocity;

    public required VehicleEngineSound vehicleEngineSound { get; init; }

    protected override void Enabled() => _rpmSmoothVelocity = vehicleEngineSound.engineCurrentRPM = 0;

    protected override void Frame()
    {
        var sound = vehicleEngineSound;
        sound.gasPedalPressing = _carThrottleInput.Value;
        sound.isReversing = _isReverse.Value;

        var current = sound.engineCurrentRPM;
        var target = TargetRpm();
        float smoothTime = SmoothTime(current, target);
        float reach = RpmMaxChangePerSecond * smoothTime;
        float goal = Maths.Clamp(target, current - reach, current + reach);
        sound.engineCurrentRPM = Maths.SmoothDamp(current, goal, ref _rpmSmoothVelocity, smoothTime, Time.Delta);
    }

    float TargetRpm()
    {
        if (!CarController.engineRunning || !EventManager.AllowEngineSfx)
            return 0;
        if (!_carThrottleInput.Value)
            return OffThrottleRpm;
        return Maths.Lerp(LowestThrottleRpm, TopRpm, Maths.InverseLerp(RealIdleRpm, TopRpm, _rpm.Value));
    }

    float SmoothTime(float current, float target)
    {
        if (!_carThrottleInput.Value && current < OffThrottleRpm)
            return ColdStartSmoothTime;
        return target > current ? RpmSmoothTimeAccel : RpmSmoothTimeDecel;
    }
}
