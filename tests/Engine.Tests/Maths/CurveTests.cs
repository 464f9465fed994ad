namespace Hairpin.Engine.Tests;

public class CurveTests
{
    [Theory]
    [InlineData(-5, 40)]
    [InlineData(60, 22.225f)]
    [InlineData(120, 10)]
    [InlineData(500, 7)]
    public void A_curve_follows_its_tangents_and_is_level_beyond_its_ends(float time, float value)
    {
        var curve = new Curve(new(0, 40, 0, -0.3f), new(120, 10, -0.115f, -0.1f), new(200, 7));
        Assert.Equal(value, curve.Evaluate(time), 0.001f);
    }

    [Fact]
    public void A_smooth_curve_meets_its_points_without_a_kink()
    {
        var curve = Curve.Smooth((0, 1), (4, 3), (5, 2));

        Assert.Equal(3, curve.Evaluate(4));
        Assert.Equal(curve.Evaluate(4) - curve.Evaluate(3.999f), curve.Evaluate(4.001f) - curve.Evaluate(4), 0.00001f);
        Assert.Equal(2.5f, Curve.Linear(0, 0, 4, 10).Evaluate(1), 0.0001f);
    }
}
