namespace Hairpin.Game;

/// <summary>
/// The heart of the climb. In every physics step the car's power less the terrain's difficulty becomes its gearing, its torque and, above
/// all, its grip: the engine can always spin the wheels, so the tyres decide whether a slope is climbed.
/// </summary>
public static class HillClimbPacingCore
{
    public static HillClimbPacingBreakdown ComputeBreakdown(
        float basePower, float terrainDifficulty, PowerIntervalsSO? powerIntervals, HillClimbPacingModifiers modifiers) =>
        HillClimbPacingBreakdown.Compute(basePower, terrainDifficulty, powerIntervals, modifiers);

    public static float ComputeEffectivePower(
        float basePower, float terrainDifficulty, PowerIntervalsSO? powerIntervals, HillClimbPacingModifiers modifiers) =>
        ComputeBreakdown(basePower, terrainDifficulty, powerIntervals, modifiers).AppliedPower;

    public static void ApplyPowerToVehicle(
        DVK_CarControllerV4? car, float power, PowerIntervalsSO? powerIntervals, float engineTorqueMultiplier = 1)
    {
        if (!car.Lives() || powerIntervals is null) return;

        float ValueOf(PowerInterval interval, float whenDisabled, float factor = 1) =>
            interval.enabled ? powerIntervals.GetInterpolatedValue(interval, power) * factor : whenDisabled;

        car.finalRatio = ValueOf(powerIntervals.FinalRatio, car.finalRatio);
        car.maxEngineTorque = ValueOf(powerIntervals.MaxEngineTorque, car.maxEngineTorque, engineTorqueMultiplier);
        car.PrimaryGround = car.PrimaryGround with
        {
            forwardStiffness = ValueOf(powerIntervals.GroundForwardStiffness, car.PrimaryGround.forwardStiffness),
        };

        foreach (var wheel in car.AllWheelColliders)
        {
            if (wheel.OnSpecialRoad) continue;

            var friction = wheel.WheelCollider.ForwardFriction;
            wheel.WheelCollider.ForwardFriction = friction with
            {
                AsymptoteValue = ValueOf(powerIntervals.ForwardAsymptoteValue, friction.AsymptoteValue),
                ExtremumValue = ValueOf(powerIntervals.ForwardExtremumValue, friction.ExtremumValue),
            };
        }
    }
}
