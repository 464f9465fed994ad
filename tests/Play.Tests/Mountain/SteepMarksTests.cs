using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class SteepMarksTests
{
    [Theory]
    [InlineData(20, 41870, 14, true)]
    [InlineData(20, 41870, 3, false)]
    [InlineData(1, 182, 16, true)]      // here it creeps
    [InlineData(9, 1645, 8, true)]      // a wall
    [InlineData(9, 1645, -1, false)]
    public void Road_looks_like_a_wall_where_it_stops_the_car_for_want_of_power(int car, float place, float lack, bool stops)
    {
        using var game = Start(car, () => place);
        var power = Mountain.GetTerrainDifficultyAtX(Mountain.GetSegmentRelativeDistance(place)) - lack;
        while (game.Get<ILevelSettingsProvider>().GetFinalPower() < power) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        game.Run(2);
        Assert.Equal(stops, Scene.Find<SteepMarks>()!.Chevrons.Any(chevron => chevron.Active && chevron.Transform.Position.X > place && chevron.Transform.Position.X < place + 12));

        var start = CarPosition.X;
        game.Finger.Down();
        Assert.Equal(stops, !game.RunUntil(() => CarPosition.X > start + 12, 8));
    }

    [Fact]
    public void Steep_road_of_the_next_hill_is_seen_from_afar()
    {
        using var game = Start(1, () => 150);
        game.Run(1);
        var hill = Mountain.GetSegmentCumulativeStart(1);
        Assert.Contains(Scene.Find<SteepMarks>()!.Chevrons, chevron => chevron.Active && chevron.Transform.Position.X >= hill);
    }

    [Fact]
    public void No_chevron_is_painted_on_logs()
    {
        using var game = Start(17, () => StartOf("RP_019") + 12);
        game.Run(1);
        var places = Scene.Find<SteepMarks>()!.Chevrons.Where(chevron => chevron.Active).Select(chevron => chevron.Transform.Position.X - StartOf("RP_019"));
        Assert.Contains(places, x => x is > 5 and < 19);
        Assert.DoesNotContain(places, x => x is > 19 and < 40);
    }
}
