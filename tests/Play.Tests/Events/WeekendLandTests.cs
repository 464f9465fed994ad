namespace Hairpin.Play.Tests;

public class WeekendLandTests
{
    [Fact]
    public void The_road_wears_the_weekends_land_by_its_cars_hour_and_then_its_own_again()
    {
        const int NightCar = 3;
        using var game = OnAWeekend.Start();
        var atHome = Look();
        game.Parameter<int>("CurrentEventCarId").Value = NightCar;

        OnAWeekend.Enter(game);
        Assert.Equal((Environments.WeekendOf(EnvironmentType.Tokyo, isNight: true).Palette["road"], true), Look());

        OnAWeekend.Leave(game);
        Assert.Equal(atHome, Look());
        Assert.False(atHome.IsNight);
    }

    [Fact]
    public void The_weekends_next_car_stands_parked_at_the_hills_end()
    {
        using var game = OnAWeekend.Start();
        OnAWeekend.Enter(game);
        EventManager.SetDistance!(OnTheRoad.StartOf("RP.HillEnd") - 20);

        Assert.True(game.RunUntil(() => RoadSetCarSwitch.DummyCarInstance?.Children.Count > 0));
        Assert.Equal("EC_J002_Dummy", RoadSetCarSwitch.DummyCarInstance!.Children[0].Name);
        Assert.Empty(game.Log.Errors);
    }

    static (Color Road, bool IsNight) Look() => (Atmosphere.Current.Palette!["road"], Atmosphere.Current.IsNight);
}
