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
