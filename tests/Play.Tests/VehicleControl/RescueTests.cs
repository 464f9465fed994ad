using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class RescueTests
{
    [Theory]
    [InlineData("on its roof", 2, 0, 90, 180)]
    [InlineData("on its side", 1.5f, 0, 90, 90)]
    [InlineData("facing downhill", 0.3f, 0, -90, 0)]
    [InlineData("across the road", 0.6f, 0, 0, 0)]
    [InlineData("over the rail", 1, -9, 90, 0)]
    public void A_car_in_trouble_is_put_back_on_the_road(string trouble, float up, float left, float yaw, float roll)
    {
        using var game = Start(2, () => StartOf("RP_07") + 60);
        var place = CarPosition;
        Car.Rigid.Teleport(place + new Vector3(0, up, left), Rotation.Euler(0, yaw, roll));
        Assert.True(game.RunUntil(() => EventManager.MountainSwitchActive, 3.5), $"The car was left {trouble}.");
        game.Run(3);
        AssertStandsOnTheRoad(place.X, tolerance: 2);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_car_thrown_off_the_road_reaches_no_milestone()
    {
        using var game = Start(1, () => 60);
        var paid = game.Parameter<int>("MilestoneId").Value;
        Car.Rigid.Teleport(RoadPoint.At(110)!.Value.Position + new Vector3(0, 1, -25), Rotation.Euler(0, 90, 0));
        game.Run(1);
        Assert.Equal(paid, game.Parameter<int>("MilestoneId").Value);
    }

    [Fact]
    public void A_second_reset_soon_after_the_first_steps_back()
    {
        using var game = Start(1, () => 40);
        foreach (var (wait, distance) in new[] { (6, 40), (3, 40), (3, 36) })
        {
            EventManager.RequestCarReset!();
            Assert.Equal(distance, game.Get<IHillDistanceParameters>().Max.Value, 1.0);
            game.Run(wait);
        }
    }
}
