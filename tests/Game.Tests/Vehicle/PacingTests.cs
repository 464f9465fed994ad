/*
 * Checks how the player's power becomes the car's performance. The first test covers the pure
 * calculation, which weighs power against difficulty and gives one applied number. The others
 * cover its use, where that number picks a place in the intervals for gearing, torque and tyres,
 * and a disabled interval leaves its value untouched.
 */
namespace Hairpin.Game.Tests;

public class PacingTests
{
    /// <summary>
    /// Applied power is power less difficulty plus boost, held between -10 and 10: 15 - 6 + 2 = 11
    /// becomes 10. A floor above zero then lifts the result and may pass the upper limit, as 2 - 4
    /// = -2 becomes 12. A floor of 0 does nothing, since -3 stays -3. Forced power replaces all of
    /// this.
    /// </summary>
    [Theory]
    [InlineData(6, 9, 0, 0, false, -3, "in range")]
    [InlineData(2, 15, 0, 0, false, -10, "CLAMP MIN")]
    [InlineData(15, 6, 2, 0, false, 10, "CLAMP MAX")]
    [InlineData(2, 4, 0, 3, false, 3, "in range")]
    [InlineData(2, 4, 0, 12, false, 12, "in range")]
    [InlineData(2, 40, 0, 3, true, 5000, "forced")]
    public void Power_less_difficulty_is_clamped_unless_it_is_lifted_or_forced(
        float power, float difficulty, float boost, float floor, bool forced, float applied, string flags)
    {
        var modifiers = HillClimbPacingModifiers.Default with
        {
            ExtraBoostPower = boost,
            TopSpeedFloorPower = floor,
            UseForcedPower = forced,
            ForcedPower = 5000,
        };

        var breakdown = HillClimbPacingCore.ComputeBreakdown(power, difficulty, new(), modifiers);

        Assert.Equal((applied, flags), (breakdown.AppliedPower, breakdown.FormatClampFlags()));
    }

    /// <summary>
    /// The outer rows lie far beyond the range and so give the ends of the intervals. Power 0 gives
    /// their middle, such as (2.6 + 4) / 2 = 3.3.
    /// </summary>
    [Theory]
    [InlineData(-25, 2.6f, 1000, 0.5f, 0.7f, 0.8f)]
    [InlineData(0, 3.3f, 1250, 0.95f, 1.15f, 1)]
    [InlineData(5000, 4, 1500, 1.4f, 1.6f, 1.2f)]
    public void Power_reaches_gearing_torque_and_tyres(
        float power, float ratio, float torque, float asymptote, float extremum, float stiffness)
    {
        using var rig = new CarOnLane();
        rig.Driver.Power = power;
        rig.Game.Run(0.1);

        var tyre = rig.FrontLeft.WheelCollider.ForwardFriction;
        Assert.Equal(
            [ratio, torque, asymptote, extremum, stiffness],
            [rig.Car.finalRatio, rig.Car.engineTorqueCurve.Evaluate(5500), tyre.AsymptoteValue, tyre.ExtremumValue, tyre.Stiffness],
            (expected, actual) => MathF.Abs(expected - actual) < 0.001f);
    }

    [Fact]
    public void A_disabled_interval_leaves_the_car_alone()
    {
        using var rig = new CarOnLane();
        // The torque multiplier of 2 must not slip through either: both values stay as the car
        // came.
        HillClimbPacingCore.ApplyPowerToVehicle(rig.Car, 10, new() { FinalRatio = new(1, 2, enabled: false) }, engineTorqueMultiplier: 2);

        Assert.Equal((3.23f, 3000f), (rig.Car.finalRatio, rig.Car.maxEngineTorque));
    }
}
