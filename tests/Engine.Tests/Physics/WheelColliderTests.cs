namespace Hairpin.Engine.Tests;

public class WheelColliderTests
{
    [Theory]
    [InlineData(0, 2, new[] { 10, 16, 21, 27, 32f })]
    [InlineData(2, 4, new[] { 12.2f, 20.6f, 30.5f, 41.5f, 52.5f })]
    [InlineData(0, 4, new[] { 21.8f, 33.1f, 43.4f, 52.1f, 59f })]
    public void Grip_decides_the_steepest_climb(int firstDriven, int endOfDriven, float[] degreesByPower)
    {
        for (var i = 0; i < degreesByPower.Length; i++)
        {
            Assert.True(Climbs(degreesByPower[i] - 1.5f, -10 + 5 * i, firstDriven..endOfDriven), $"below {degreesByPower[i]}");
            Assert.False(Climbs(degreesByPower[i] + 1.5f, -10 + 5 * i, firstDriven..endOfDriven), $"above {degreesByPower[i]}");
        }
    }

    [Theory]
    [InlineData(0, 90, 0)]
    [InlineData(20, 90, 3000)]
    [InlineData(10, 0, 3000)]
    public void A_parked_car_stays_where_it_is(float slope, float yaw, float brake)
    {
        using var loop = new TestLoop();
        Rig.Ground(-10, 20, slope);
        var rig = new Rig(new(0, 0.3f, 0), slope, yaw);
        rig.Brake(brake);
        loop.Run(3);

        var parked = rig.Body.Position;
        loop.Run(60);

        Assert.InRange(Vector3.Distance(parked, rig.Body.Position), 0, 0.01f);
        Assert.Equal(1500 * 9.81f * MathF.Cos(slope * Maths.Deg2Rad), rig.Wheels.Sum(wheel => wheel.Hit.Force), 50f);
    }

    /// <summary>The longest mountain ends about there, where a position is only good to a millimetre.</summary>
    [Fact]
    public void Sixteen_kilometres_out_a_car_parks_and_climbs_as_at_the_origin()
    {
        static (float Crept, float Climbed) Try(float distance)
        {
            using var loop = new TestLoop();
            var ground = Rig.Ground(distance, 60, slope: 12);
            var rig = new Rig(ground.Transform.TransformPoint(new(10, 0, 0)), slope: 12);
            rig.Brake(3000);
            loop.Run(3);
            var parked = rig.Body.Position;
            loop.Run(60);
            var crept = Vector3.Distance(parked, rig.Body.Position);
            rig.Drive(power: -5, 0..2);
            loop.Run(8);
            return (crept, Vector3.Distance(parked, rig.Body.Position));
        }

        var (near, far) = (Try(0), Try(16_500));
        Assert.InRange(far.Crept, 0, 0.01f);
        Assert.Equal(1, far.Climbed / near.Climbed, 0.02f);
    }

    [Fact]
    public void A_car_rests_level_at_half_its_travel_wherever_its_weight_lies()
    {
        using var loop = new TestLoop();
        Rig.Ground(-10, 20);
        var rig = new Rig(new(0, 0.5f, 0));
        rig.Body.CenterOfMass = new(0.1f, 0.5f, 0.4f);
        rig.Brake(3000);
        loop.Run(3);

        Assert.All(rig.Wheels, wheel => Assert.Equal(0.43f, wheel.Transform.Position.Y, 0.005f));
        Assert.All(rig.Wheels, wheel => Assert.Equal(wheel.Radius, wheel.HubPosition.Y, 0.005f));
    }

    [Fact]
    public void Steering_right_turns_right_while_the_tyres_slip_left()
    {
        using var loop = new TestLoop();
        Rig.Ground(-10, 60);
        var rig = new Rig(Vector3.Zero);
        rig.Body.Velocity = new(12, 0, 0);
        rig.Wheels[0].SteerAngle = rig.Wheels[1].SteerAngle = 8;
        loop.Run(1);

        Assert.True(rig.Body.Position.Z < -1);
        Assert.True(rig.Body.AngularVelocity.Y > 0);
        Assert.All(rig.Wheels, wheel => Assert.True(wheel.Hit.SidewaysSlip < 0));
    }

    [Fact]
    public void A_wheel_in_the_air_reports_nothing_and_a_hard_landing_is_caught()
    {
        using var loop = new TestLoop();
        Rig.Ground(-10, 20);
        var rig = new Rig(new(0, 8, 0));
        loop.Run(0.5);
        Assert.All(rig.Wheels, wheel => Assert.Equal(default, wheel.Hit));

        loop.Run(4);
        Assert.Equal(0, rig.Body.Position.Y, 0.01f);
    }

    static bool Climbs(float slope, float power, Range driven)
    {
        using var loop = new TestLoop();
        Rig.Ground(-20, 40, slope);
        var rig = new Rig(Vector3.Zero, slope);
        rig.Drive(power, driven);
        loop.Run(2);
        var speed = rig.Body.Velocity.X;
        loop.Run(1);
        return rig.Body.Velocity.X > speed;
    }
}
