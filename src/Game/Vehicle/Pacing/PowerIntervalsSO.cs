namespace Hairpin.Game;

/// <summary>A value of the car at the lowest and at the highest power. A disabled one is not driven by power.</summary>
public readonly record struct PowerInterval(float min, float max, bool enabled = true);

/// <summary>The lowest and the highest power that make a difference.</summary>
public readonly record struct AbsolutePowerInterval(float min, float max);

/// <summary>Turns the one number that a car climbs with, its power, into gearing, torque and grip.</summary>
public sealed record PowerIntervalsSO
{
    public AbsolutePowerInterval AbsolutePower { get; init; } = new(-10, 10);

    /// <summary>For balancing, in km/h: what one more power is worth on a straight. The car itself takes it from its torque.</summary>
    public float MaxSpeedIncrementPerPower { get; init; } = 0.5f;

    public PowerInterval ForwardAsymptoteValue { get; init; } = new(0.5f, 1.4f);
    public PowerInterval ForwardExtremumValue { get; init; } = new(0.7f, 1.6f);
    public PowerInterval FinalRatio { get; init; } = new(2.6f, 4);
    public PowerInterval GroundForwardStiffness { get; init; } = new(0.8f, 1.2f);
    public PowerInterval MaxEngineTorque { get; init; } = new(1000, 1500);

    public float GetInterpolatedValue(PowerInterval interval, float currentPower) =>
        GetInterpolatedValue(interval, currentPower, AbsolutePower.min, AbsolutePower.max);

    public static float GetInterpolatedValue(PowerInterval interval, float currentPower, float powerMin, float powerMax) =>
        interval.enabled ? Maths.Lerp(interval.min, interval.max, Maths.InverseLerp(powerMin, powerMax, currentPower)) : interval.min;
}
