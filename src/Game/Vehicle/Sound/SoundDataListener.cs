namespace Hairpin.Game;

/// <summary>
/// Feeds the engine sound. What is heard follows the finger more than the drivetrain: it jumps up with the first touch, and falls to
/// idle when the finger is lifted.
/// </summary>
public sealed class SoundDataListener : DVK_Core
{
    const float OffThrottleRpm = 950;
    const float ColdStartSmoothTime = 1.1f, RpmSmoothTimeAccel = 0.14f, RpmSmoothTimeDecel = 0.22f;
    const float RpmMaxChangePerSecond = 4500;

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject("Rpm")] GenericParameter<float> _rpm = null!;

    float _rpmSmoothVelocity;

    public required VehicleEngineSound vehicleEngineSound { get; init; }

    float TargetRpm => !CarController.engineRunning || !EventManager.AllowEngineSfx ? 0
        : _carThrottleInput.Value ? Maths.Lerp(2400, 8000, Maths.InverseLerp(800, 8000, _rpm.Value))
        : OffThrottleRpm;

    protected override void Enabled() => _rpmSmoothVelocity = vehicleEngineSound.engineCurrentRPM = 0;

    protected override void Frame()
    {
        var sound = vehicleEngineSound;
        (sound.gasPedalPressing, sound.isReversing) = (_carThrottleInput.Value, _isReverse.Value);

        var (current, target) = (sound.engineCurrentRPM, TargetRpm);
        float smoothTime = !sound.gasPedalPressing && current < OffThrottleRpm ? ColdStartSmoothTime
            : target > current ? RpmSmoothTimeAccel
            : RpmSmoothTimeDecel;
        float reach = RpmMaxChangePerSecond * smoothTime;
        float goal = Maths.Clamp(target, current - reach, current + reach);
        sound.engineCurrentRPM = Maths.SmoothDamp(current, goal, ref _rpmSmoothVelocity, smoothTime, Time.Delta);
    }
}
