namespace Hairpin.Game;

/// <summary>What one wheel does, and with what share.</summary>
public readonly record struct WheelOverrideSettings(
    bool canPower, bool canSteer, bool canBrake, bool canHandbrake,
    float powerMultiplier = 1, float steeringMultiplier = 1, float brakingMultiplier = 1, float handbrakeMultiplier = 1)
{
    public static WheelOverrideSettings Front =>
        new(canPower: false, canSteer: true, canBrake: true, canHandbrake: false, handbrakeMultiplier: 0);

    public static WheelOverrideSettings Rear =>
        new(canPower: true, canSteer: false, canBrake: true, canHandbrake: false, steeringMultiplier: 0, brakingMultiplier: 0.75f);
}

/// <summary>The wheels that may be put on a car while it is put together.</summary>
public sealed record DVK_ChangableWheels(IReadOnlyList<DVK_ChangableWheels.ChangableWheels> wheels)
{
    [field: ThreadStatic]
    public static DVK_ChangableWheels Instance => field ??= Container.Current.Resolve<DVK_ChangableWheels>();

    /// <summary>A wheel for the left side, with its hub in the origin.</summary>
    public sealed record ChangableWheels(Template wheel);
}
