namespace Hairpin.Engine;

/// <summary>
/// How hard a tyre grips, as a share of its load, by how much it slips: from nothing up to the extremum, down to the asymptote, level from
/// there on. All values are multiplied by the stiffness.
/// </summary>
public readonly record struct WheelFrictionCurve(
    float ExtremumSlip, float ExtremumValue, float AsymptoteSlip, float AsymptoteValue, float Stiffness = 1)
{
    /// <summary>
    /// The grip that agrees with the slip that is left after that grip has acted for a step. Taking the slip before the step instead makes
    /// a light wheel swing and a parked car creep.
    /// </summary>
    /// <param name="slipSpeed">How fast the tyre would slide without any grip; the result has its sign.</param>
    /// <param name="rollSpeed">The speed of which slip is a share.</param>
    /// <param name="give">The slip speed that a grip of 1 takes away in this step.</param>
    /// <param name="scale">A further factor on the stiffness.</param>
    internal float Solve(float slipSpeed, float rollSpeed, float give, float scale = 1)
    {
        var speed = MathF.Abs(slipSpeed);
        var peak = ExtremumValue * Stiffness * scale;
        var sliding = AsymptoteValue * Stiffness * scale;
        var peakFrom = ExtremumSlip * rollSpeed + give * peak;
        var slidingFrom = AsymptoteSlip * rollSpeed + give * sliding;

        var grip = sliding;
        if (speed <= peakFrom) grip = peak * speed / peakFrom;
        else if (speed < slidingFrom) grip = peak + (sliding - peak) * (speed - peakFrom) / (slidingFrom - peakFrom);
        return slipSpeed < 0 ? -grip : grip;
    }
}
