namespace Hairpin.Game.Tests;

/// <summary>The table that the whole balance rests on: how steep each power climbs, whatever the car.</summary>
public class ClimbTests
{
    static readonly float[] FrontDriveDegrees = [10, 16, 21, 27, 32];
    static readonly float[] FourWheelDegrees = [14, 19, 25, 30, 36];

    public static TheoryData<CarType> Cars => [.. CarModel.Types];

    [Theory, MemberData(nameof(Cars))]
    public void Every_car_climbs_the_same_slopes_at_the_same_power(CarType type)
    {
        using var game = GameHost.Bare();
        foreach (var (fourWheels, table) in new[] { (false, FrontDriveDegrees), (true, FourWheelDegrees) })
        {
            foreach (var (i, degrees) in table.Index())
            {
                float power = -10 + 5 * i;
                Assert.True(Climbs(game, type, degrees - 1.5f, power, fourWheels), $"It fails below {degrees} degrees.");
                Assert.False(Climbs(game, type, degrees + 1.5f, power, fourWheels), $"It climbs more than {degrees} degrees.");
            }
        }
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void One_cars_power_is_not_anothers_grip()
    {
        using var game = GameHost.Bare();
        var lane = TestLane.Ramp(15);
        Scene.Active.Add(lane.Build());
        var (weak, strong) = (TestDriver.In(CarType.PS_002, lane, z: -2), TestDriver.In(CarType.PS_002, lane, z: 2));
        (weak.Power, strong.Power) = (-10, 10);
        game.Run(0.1);

        Assert.Equal(0.8f, weak.CarController.FrontLeftWheelCollider.WheelCollider.ForwardFriction.Stiffness);
        Assert.Equal(1.2f, strong.CarController.FrontLeftWheelCollider.WheelCollider.ForwardFriction.Stiffness);
    }

    /// <summary>Whether a car that starts from its brakes gains speed uphill once its wheels spin.</summary>
    static bool Climbs(GameHost game, CarType type, float degrees, float power, bool fourWheels)
    {
        var lane = TestLane.Ramp(degrees) with { Length = 20, HalfWidth = 2 };
        var ground = Scene.Active.Add(lane.Build());
        var driver = TestDriver.In(type, lane);
        (driver.Power, driver.FourWheelDrive, driver.Holds) = (power, fourWheels, true);
        game.Run(1.5);
        var speed = driver.CarController.Rigid.Velocity.X;
        game.Run(1.5);
        var gains = driver.CarController.Rigid.Velocity.X > speed;
        ground.Destroy();
        driver.SceneObject.Destroy();
        return gains;
    }
}
