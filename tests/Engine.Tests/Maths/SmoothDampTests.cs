namespace Hairpin.Engine.Tests;

public sealed class SmoothDampTests
{
    [Theory, InlineData(20), InlineData(60), InlineData(144)]
    public void A_value_follows_the_curve_of_a_critically_damped_spring_at_any_frame_rate(int framesPerSecond)
    {
        const float Start = 10, StartVelocity = 15, SmoothTime = 0.5f, Omega = 2 / SmoothTime;
        var (value, velocity) = (Start, StartVelocity);
        for (var frame = 1; frame <= 2 * framesPerSecond; frame++)
        {
            value = Maths.SmoothDamp(value, 0, ref velocity, SmoothTime, 1f / framesPerSecond);

            var seconds = (float)frame / framesPerSecond;
            var spring = (Start + (StartVelocity + Omega * Start) * seconds) * MathF.Exp(-Omega * seconds);
            Assert.Equal(spring, value, tolerance: 0.05f);
        }
    }

    [Fact]
    public void It_keeps_to_its_greatest_speed_and_stops_at_its_target()
    {
        var (value, velocity) = (100f, 0f);
        for (var frame = 0; frame < 120; frame++) value = Maths.SmoothDamp(value, 0, ref velocity, 0.5f, 1 / 60f, maxSpeed: 20);
        Assert.InRange(value, 60, 70);

        velocity = -100_000;
        Assert.Equal((0, 0), (Maths.SmoothDamp(value, 0, ref velocity, 0.5f, 1 / 60f), velocity));
    }
}
