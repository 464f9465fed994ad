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
    const float RpmMaxChangePerSecond = 4500;

    /// <summary>Under throttle the revolutions fall because a higher gear is in, and that is over before the foot is down again.</summary>
    const float GearChangeSmoothTime = 0.07f, GearChangeMaxChangePerSecond = 20_000;

    /// <summary>How much of the spinning wheels is heard in first gear. The rest of the note is the road's.</summary>
    const float SpinShare = 0.5f;

    /// <summary>No engine turns quite evenly, and least of all one that can hardly turn its wheels.</summary>
    const float Wander = 0.02f, WanderAtAWall = 0.16f;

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
        if (IsPlayers)
            vehicleEngineSound.gasPedalPressing = isPressed;
    }

    public void OnSpeedChanged(float speed)
    {
        if (IsPlayers)
            vehicleEngineSound.carCurrentSpeed = speed;
    }

    public void OnReverseChanged(bool isReverse)
    {
        if (IsPlayers)
            vehicleEngineSound.isReversing = isReverse;
    }

    /// <summary>Where the sound is heading; to silence, while the car's engine is off or mustn't be heard.</summary>
    public float ResolveTargetEngineRpm()
    {
        if (!CarController.engineRunning || !EventManager.AllowEngineSfx)
            return 0;

        if (!vehicleEngineSound.gasPedalPressing)
            return OffThrottleRpm * Unevenness(Wander, perSecond: 0.5f);

        float throughGear = ThroughGear();
        float target = GameUtilities.Normalize(Revolutions(throughGear), RealIdleRpm, TopRpm, LowestThrottleRpm, TopRpm);
        return target * Unevenness(Maths.Lerp(WanderAtAWall, Wander, throughGear), perSecond: 1.7f);
    }

    public float SelectSmoothTime(float targetRpm, float currentRpm)
    {
        if (!vehicleEngineSound.gasPedalPressing && currentRpm < OffThrottleRpm)
            return ColdStartSmoothTime;
        if (targetRpm > currentRpm)
            return RpmSmoothTimeAccel;
        return vehicleEngineSound.gasPedalPressing ? GearChangeSmoothTime : RpmSmoothTimeDecel;
    }

    protected override void Frame()
    {
        if (!IsPlayers)
            ReadOwnCar();
        float current = vehicleEngineSound.engineCurrentRPM;
        float target = ResolveTargetEngineRpm();
        bool changesUp = vehicleEngineSound.gasPedalPressing && target < current;
        vehicleEngineSound.engineCurrentRPM = Maths.SmoothDamp(
            current, target, ref _rpmSmoothVelocity, SelectSmoothTime(target, current), Time.Delta,
            changesUp ? GearChangeMaxChangePerSecond : RpmMaxChangePerSecond);
    }

    /// <summary>How far the car has come through its gear, from 0 to the speed at which it changes up, 1.</summary>
    float ThroughGear() => Maths.Clamp01(CarController.speed / CarController.gears[CarController.currentGear].targetSpeedForNextGear);

    /// <summary>
    /// What the engine seems to turn at. Really its wheels spin at every start and hold it at its top, and a gear change takes it more than
    /// a second to come down: that would be one long shriek, and then a siren. So the note climbs with the road's speed, gear by gear; at a
    /// wall it sinks with it.
    /// </summary>
    float Revolutions(float throughGear)
    {
        float top = CarController.gearShiftUpRPM;
        float real = MathF.Min(IsPlayers ? _rpm.Value : CarController.engineRPM, top);
        return Maths.Lerp(throughGear * top, real, CarController.currentGear == 0 ? SpinShare : 0);
    }

    float Unevenness(float most, float perSecond)
    {
        // Each kind of car wanders by itself.
        float noise = Maths.PerlinNoise((float)Time.Now * perSecond, (int)vehicleEngineSound.prefabType + 0.5f);
        return 1 + most * (2 * noise - 1);
    }

    void ReadOwnCar()
    {
        vehicleEngineSound.gasPedalPressing = CarController.throttleInput > 0;
        vehicleEngineSound.carCurrentSpeed = CarController.speed;
        vehicleEngineSound.isReversing = CarController.direction == -1;
    }
}
