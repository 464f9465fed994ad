namespace Hairpin.Game;

// Clutch and gearbox, and how torque, steering and brakes are shared among the wheels.
public sealed partial class DVK_CarControllerV4
{
    /// <summary>In first gear the clutch bites when <see cref="launched"/> has come this far.</summary>
    const float BitingPoint = 0.25f;

    /// <summary>The share of its way that the clutch goes in a second.</summary>
    const float ClutchRate = 20;

    static readonly float[][] RatiosByGearCount =
    [
        [1],
        [2, 1],
        [2, 1.5f, 1],
        [2.86f, 1.62f, 1, 0.72f],
        [4.23f, 2.52f, 1.66f, 1.22f, 1],
        [4.35f, 2.5f, 1.66f, 1.23f, 1, 0.85f],
        [4.5f, 2.5f, 1.66f, 1.23f, 1, 0.9f, 0.8f],
        [4.6f, 2.5f, 1.86f, 1.43f, 1.23f, 1.05f, 0.9f, 0.72f],
    ];

    int _nextGear;
    float _gearChangeLeft;

    /// <summary>A forward gear: its ratio, the km/h that it reaches, and the km/h from which the next may be taken.</summary>
    public sealed class Gear
    {
        public float maxRatio { get; set; }
        public int maxSpeed { get; set; }
        public int targetSpeedForNextGear { get; set; }

        public void SetGear(float ratio, int speed, int targetSpeed) =>
            (maxRatio, maxSpeed, targetSpeedForNextGear) = (ratio, speed, targetSpeed);
    }

    public Gear[] gears { get; set; } = [];

    /// <summary>0 is first gear.</summary>
    public int currentGear { get; set; }

    /// <summary>1 forward, -1 backwards, 0 neutral.</summary>
    public int direction { get; set; } = 1;

    /// <summary>
    /// The driver backs up. Where the car gets too fast for that, or too far, he brakes it by its <see cref="direction"/>, many times a
    /// second.
    /// </summary>
    public bool IsInReverse
    {
        get => field || direction == -1;
        set;
    }

    /// <summary>Neutral is asked for: the clutch stays open.</summary>
    public bool NGear { get; set; }

    public bool changingGear { get; private set; }

    /// <summary>The car's power sets it.</summary>
    public float finalRatio { get; set; }

    /// <summary>The km/h that the last gear reaches.</summary>
    public float maxspeed { get; set; }

    /// <summary>Rises to 1 in a second of full throttle, and falls back as fast.</summary>
    public float launched { get; private set; }

    /// <summary>The car moves off, and the automatic clutch doesn't bite yet.</summary>
    public bool IsClutchWaiting => launched < BitingPoint;

    public int poweredWheels { get; private set; }

    public void GearShiftUp()
    {
        if (currentGear < gears.Length - 1 && !changingGear) ChangeGear(direction == -1 ? 0 : currentGear + 1);
    }

    public void GearShiftDown()
    {
        if (currentGear > 0) ChangeGear(currentGear - 1);
    }

    /// <summary>
    /// There is no reverse gear, -1: the car reverses in first gear, by its <see cref="direction"/>. Asked for it, the car stays in neutral
    /// until another gear is put in.
    /// </summary>
    public void GearShiftTo(int gear)
    {
        if (gear == -1)
        {
            direction = 0;
            Log.Warning("[DVK_CarControllerV4] Reverse gear is disabled!");
        }
        else if (gear >= 0 && gear < gears.Length && (gear != currentGear || direction == 0))
        {
            ChangeGear(gear);
        }
    }

    /// <summary>The speeds for changing up are fixed here, from the set-up's top speed; they don't follow the car's power.</summary>
    public void InitGears()
    {
        var count = totalGears;
        if (count < 1 || count > RatiosByGearCount.Length)
            throw new ReadableException($"{Name} is set up with {count} gears. Give it 1 to {RatiosByGearCount.Length}.");

        var threshold = Maths.Clamp(gearShiftingThreshold, 0.25f, 1);
        gears = new Gear[count];
        for (var i = 0; i < count; i++)
        {
            var reach = maxspeed * (i + 1) / count;
            gears[i] = new Gear();
            gears[i].SetGear(RatiosByGearCount[count - 1][i], (int)reach, (int)(reach * threshold));
        }
        currentGear = _nextGear = Math.Min(currentGear, count - 1);
    }

    /// <summary>Finds how fast the car and each of its gears are, by gearing and wheels. If there are no gears, it makes them.</summary>
    public void CalculateMaxSpeed()
    {
        if (gears.Length == 0) InitGears();

        float radii = 0;
        var count = 0;
        foreach (var wheel in AllWheelColliders)
        {
            if (!wheel.canPower || !wheel.IsRunning) continue;

            radii += wheel.WheelCollider.Radius;
            count++;
        }
        if (count == 0) return;

        var lastRatio = gears[^1].maxRatio;
        maxspeed = DVK_WheelCollider.KmhPerRpm(radii / count) * GetEffectiveMaxEngineRPM() / (lastRatio * finalRatio);
        foreach (var gear in gears) gear.maxSpeed = (int)(lastRatio * maxspeed / gear.maxRatio);
    }

    void ResetDrivetrain()
    {
        changingGear = NGear = cutGas = false;
        direction = 1;
        currentGear = 0;
        launched = 0;
        if (engineRunning) engineRPM = engineRPMRaw = minEngineRPM;
    }

    /// <summary>Counted in every step, because four-wheel drive comes and goes while driving.</summary>
    void CountPoweredWheels()
    {
        poweredWheels = 0;
        foreach (var wheel in AllWheelColliders) poweredWheels += wheel.canPower ? 1 : 0;
    }

    float DrivenWheelRpm()
    {
        float sum = 0;
        foreach (var wheel in AllWheelColliders) sum += wheel.canPower ? MathF.Abs(wheel.WheelCollider.Rpm) : 0;
        return sum / Math.Max(poweredWheels, 1);
    }

    void TrackLaunch() => launched = Maths.Clamp01(launched + (throttleInput >= 0.1f ? throttleInput : -1) * Time.FixedDelta);

    void WorkClutch()
    {
        var heldOpen = cutGas || handbrakeInput >= 0.1f || NGear;
        clutchInput = heldOpen ? 1 : Maths.Clamp01(Maths.Lerp(clutchInput, WantedClutch(), Time.FixedDelta * ClutchRate));
    }

    float WantedClutch()
    {
        if (currentGear > 0) return changingGear ? 1 : 0;

        // Off the throttle it opens as the car comes to rest.
        if (IsClutchWaiting) return 1 / MathF.Max(speed, 0.001f);

        // Moving off, it slips until the wheels turn.
        var rolling = Maths.Clamp01(DrivenWheelRpm() / Math.Max(gears[0].targetSpeedForNextGear, 1));
        return Maths.Lerp(1, clutchInertia * (1 - rolling), throttleInput);
    }

    void ChooseGear()
    {
        if (changingGear) return;

        if (ShouldShiftUp()) GearShiftUp();
        else if (ShouldShiftDown()) GearShiftDown();
    }

    bool ShouldShiftUp() => direction == 1 && speed >= gears[currentGear].targetSpeedForNextGear && engineRPM >= gearShiftUpRPM;

    bool ShouldShiftDown() =>
        currentGear > 0 && direction != -1 && speed < gears[currentGear - 1].targetSpeedForNextGear && engineRPM <= gearShiftDownRPM;

    void ChangeGear(int gear)
    {
        changingGear = true;
        _nextGear = gear;
        _gearChangeLeft = gearShiftingDelay;
        PlayGearChange();
    }

    void FinishGearChange()
    {
        if (!changingGear) return;

        _gearChangeLeft -= Time.FixedDelta;
        if (_gearChangeLeft > 0) return;

        currentGear = _nextGear;
        direction = NGear ? 0 : 1;
        changingGear = false;
    }

    void DriveWheels()
    {
        var atFullThrottle = engineTorqueCurve.Evaluate(engineRPM) * gears[currentGear].maxRatio * finalRatio;
        var torque = atFullThrottle * throttleInput * direction * (1 - clutchInput) * (1 + boostInput) / Math.Max(poweredWheels, 1);
        foreach (var wheel in AllWheelColliders)
        {
            wheel.ApplyMotorTorque(wheel.canPower ? torque * wheel.powerMultiplier : 0);
            wheel.ApplySteering(wheel.canSteer ? steerInput * wheel.steeringMultiplier : 0, steerAngle);
            Brake(wheel);
        }
    }

    /// <summary>While the handbrake is on, a wheel without one keeps the brake torque that it had.</summary>
    void Brake(DVK_WheelCollider wheel)
    {
        if (!wheel.canBrake)
        {
            wheel.ApplyBrakeTorque(0);
        }
        else if (handbrakeInput > 0.5f)
        {
            if (wheel.canHandbrake) wheel.ApplyBrakeTorque(brakeTorque * handbrakeInput * wheel.handbrakeMultiplier);
        }
        else if (brakeInput >= 0.05f)
        {
            wheel.ApplyBrakeTorque(brakeTorque * brakeInput * wheel.brakingMultiplier);
        }
        else if (!ESPAct)
        {
            wheel.ApplyBrakeTorque(0);
        }
    }
}
