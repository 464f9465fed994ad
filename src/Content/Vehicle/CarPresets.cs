namespace Hairpin.Content;

/// <summary>How the cars drive. They differ in how they ride, never in how they climb: the game's balance counts on that.</summary>
public static class CarPresets
{
    const float UsualWheelbase = 2.55f;

    /// <summary>N/m, N·s/m and metres of travel, the same at both ends of a car.</summary>
    readonly record struct Ride(float Spring, float Damping, float Distance);

    /// <summary>Climbs 10 degrees at the lowest power, 21 at a power of 0, and 32 at the highest.</summary>
    public static PowerIntervalsSO FrontDrive { get; } = new();

    /// <summary>
    /// Some 4 degrees more. With the same tyres as in front drive it would climb so much more that upgrades lost their point.
    /// </summary>
    public static PowerIntervalsSO FourWheelDrive { get; } = new()
    {
        // From -10 to 10 the tyres grip with 0.32 to 0.6 sliding and 0.45 to 0.7 at best. The same lines go on down to -14, where the car
        // holds no more than in front drive: else it would pass every gentle slope without power, and then stand for minutes at a wall.
        AbsolutePower = new(-14, 10),
        ForwardAsymptoteValue = new(0.264f, 0.6f),
        ForwardExtremumValue = new(0.4f, 0.7f),
        GroundForwardStiffness = new(0.72f, 1.2f),
        FinalRatio = new(2.32f, 4),
        MaxEngineTorque = new(900, 1500),
    };

    /// <summary>Degrees that a car climbs from a standstill in front drive, with so much power left. Its wheels spin, so their grip decides.</summary>
    public static float SteepestClimb(float power)
    {
        var grip = FrontDrive.GetInterpolatedValue(FrontDrive.ForwardAsymptoteValue, power)
            * FrontDrive.GetInterpolatedValue(FrontDrive.GroundForwardStiffness, power);
        return MathF.Atan(grip / 2 / (1 + CarTemplates.LoadTransfer * grip)) * Maths.Rad2Deg;
    }

    public static DVK_BehaviorType For(CarModel model)
    {
        var ride = RideOf(model.Type);
        var driven = WheelOverrideSettings.Front with { canPower = true };
        var trailing = WheelOverrideSettings.Rear with { canPower = false, canHandbrake = true };

        // A short car turns harder at the same lock; so that all answer the finger alike, it gets less.
        var share = MathF.Min((model.Wheels[0].Z - model.Wheels[^1].Z) / UsualWheelbase, 1);
        var usual = new DVK_BehaviorType();
        return usual with
        {
            behaviorName = model.Type.ToString(),
            wheelTypeChoise = DVK_CarControllerV4.WheelType.FWD,
            overrideAllWheels = true,
            frontLeftWheel = driven,
            frontRightWheel = driven,
            rearLeftWheel = trailing,
            rearRightWheel = trailing,
            maxEngineTorque = 1250,
            brakeTorque = 9000 * model.Wheels[^1].Radius,
            gearShiftingDelay = 0.15f,
            steerAngleCurve = new([.. usual.steerAngleCurve.Keys.Select(key =>
                new Keyframe(key.Time, key.Value * share, key.InTangent * share, key.OutTangent * share))]),

            // Wheelspin is the game: an aid that held the tyres at their best grip would climb what the car's power is not meant to.
            ABS = false,
            TCS = false,
            ESP = false,

            // A hard landing must not cost a wheel.
            useDamage = false,

            frontSuspensionSpring = ride.Spring,
            frontSuspensionDamping = ride.Damping,
            frontSuspensionDistance = ride.Distance,
            rearSuspensionSpring = ride.Spring,
            rearSuspensionDamping = ride.Damping,
            rearSuspensionDistance = ride.Distance,

            // The tyres push at ground level: any higher, and the load on the driven wheels would differ from car to car.
            frontForceAppPoint = 0,
            rearForceAppPoint = 0,
            antiRollFrontHorizontal = 2000,
            antiRollRearHorizontal = 2000,
        };
    }

    static Ride RideOf(CarType type) => type switch
    {
        // The little city car and the vans rock on soft springs.
        CarType.PS_001 or CarType.PS_004 or CarType.PS_011 or CarType.EC_J001 or CarType.EC_A002 => new(Spring: 32_000, Damping: 2_000, Distance: 0.2f),

        // What is built for rough ground has long legs.
        CarType.PS_005 or CarType.PS_006 or CarType.PS_008 or CarType.PS_013 or CarType.PS_014 =>
            new(Spring: 28_000, Damping: 2_200, Distance: 0.3f),

        // The fast ones are tied down.
        CarType.PS_009 or CarType.PS_012 or CarType.EC_J003 or CarType.EC_A003 => new(Spring: 58_000, Damping: 3_400, Distance: 0.16f),
        _ => new(Spring: 45_000, Damping: 2_500, Distance: 0.2f),
    };
}
