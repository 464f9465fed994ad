namespace Hairpin.Game;

/// <summary>
/// Feeds the engine sound. What is heard follows the finger more than the drivetrain: it jumps up with the first touch, and falls to
/// idle when the finger is lifted. The shared readings are those of the player's car; any other is asked itself.
/// </summary>
public sealed class SoundDataListener : DVK_Core
{
    const float OffThrottleRpm = 950;

    /// <summary>Under throttle, an engine that really idles is heard at the second, and one at its top as it is.</summary>
    const float RealIdleRpm = 800, LowestThrottleRpm = 2400, TopRpm = 8000;

    const float ColdStartSmoothTime = 1.1f, RpmSmoothTimeAccel = 0.14f, RpmSmoothTimeDecel = 0.22f;
    public const float RpmMaxChangePerSecond = 4500;

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject("Speed")] GenericParameter<float> _speed = null!;
    [Inject("Rpm")] GenericParameter<float> _rpm = null!;

    float _rpmSmoothVelocity;

    public required VehicleEngineSound vehicleEngineSound { get; init; }

    bool IsPlayers => vehicleEngineSound.prefabType == VehicleEngineSound.PrefabType.Player;

    protected override void Listen(Wires wires)
    {
        wires.On(ref _isReverse.OnValueChanged, OnReverseChanged);
        wires.On(ref _carThrottleInput.OnValueChanged, OnCarThrottleInputChanged);
        wires.On(ref _speed.OnValueChanged, OnSpeedChanged);
    }

    protected override void Enabled()
    {
        _rpmSmoothVelocity = vehicleEngineSound.engineCurrentRPM = 0;
        OnCarThrottleInputChanged(_carThrottleInput.Value);
    }

    public void OnCarThrottleInputChanged(bool isPressed)
    {
        if (IsPlayers) vehicleEngineSound.gasPedalPressing = isPressed;
    }

    public void OnSpeedChanged(float speed)
    {
        if (IsPlayers) vehicleEngineSound.carCurrentSpeed = speed;
    }

    public void OnReverseChanged(bool isReverse)
    {
        if (IsPlayers) vehicleEngineSound.isReversing = isReverse;
    }

    /// <summary>Where the sound is heading; to silence, while the car's engine is off or mustn't be heard.</summary>
    public float ResolveTargetEngineRpm()
    {
        if (!CarController.engineRunning || !EventManager.AllowEngineSfx) return 0;

        var real = IsPlayers ? _rpm.Value : CarController.engineRPM;
        return vehicleEngineSound.gasPedalPressing
            ? GameUtilities.Normalize(real, RealIdleRpm, TopRpm, LowestThrottleRpm, TopRpm)
            : OffThrottleRpm;
    }

    public float SelectSmoothTime(float targetRpm, float currentRpm)
    {
        if (!vehicleEngineSound.gasPedalPressing && currentRpm < OffThrottleRpm) return ColdStartSmoothTime;
        return targetRpm > currentRpm ? RpmSmoothTimeAccel : RpmSmoothTimeDecel;
    }

    protected override void Frame()
    {
        if (!IsPlayers) ReadOwnCar();
        var current = vehicleEngineSound.engineCurrentRPM;
        var target = ResolveTargetEngineRpm();
        vehicleEngineSound.engineCurrentRPM = Maths.SmoothDamp(
            current, target, ref _rpmSmoothVelocity, SelectSmoothTime(target, current), Time.Delta, RpmMaxChangePerSecond);
    }

    void ReadOwnCar()
    {
        vehicleEngineSound.gasPedalPressing = CarController.IsPulling;
        vehicleEngineSound.carCurrentSpeed = CarController.speed;
        vehicleEngineSound.isReversing = CarController.IsInReverse;
    }
}
