/*
 * Checks that the active maximum distance, once saved, goes to the value and preference of the
 * road being driven, so a race's 20 leaves the main road's 500 as it was.
 */
namespace Hairpin.Game.Tests;

public class HillDistanceTests
{
    [Fact]
    public void A_race_keeps_its_distance_apart_from_the_main_road()
    {
        using var game = GameHost.Bare();
        var distance = game.Get<IHillDistanceParameters>();

        distance.Max.Value = 500;
        distance.SaveActiveDistanceParameters();
        EventManager.Place.Road = Road.Race;
        distance.Max.Value = 20;
        distance.SaveActiveDistanceParameters();

        Assert.Equal((500, 20, 0), (distance.MainMax.Value, distance.RaceMax.Value, distance.WeekendMax.Value));
        Assert.Equal((500, 20), (Preferences.GetFloat("MaxDistance"), Preferences.GetFloat("RaceMaxDistance")));
    }
}
