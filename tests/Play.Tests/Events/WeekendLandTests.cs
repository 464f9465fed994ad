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

    static (Color Road, bool IsNight) Look() => (Atmosphere.Current.Palette!["road"], Atmosphere.Current.IsNight);
}
