using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class SteepMarksTests
{
    /// <summary>Between two walls, where a late hill gets steep.</summary>
    const float Place = 41870;

    [Theory]
    [InlineData(14, true)]
    [InlineData(3, false)]
    public void Road_looks_like_a_wall_where_it_stops_the_car_for_want_of_power(float lack, bool stops)
    {
        using var game = Start(20, () => Place);
        var power = Mountain.GetTerrainDifficultyAtX(Mountain.GetSegmentRelativeDistance(Place)) - lack;
        while (game.Get<ILevelSettingsProvider>().GetFinalPower() < power) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        game.Run(2);
        Assert.Equal(stops, Scene.Find<SteepMarks>()!.Chevrons.Any(chevron => chevron.Active && chevron.Transform.Position.X is > Place and < Place + 12));

        var start = CarPosition.X;
        game.Finger.Down();
        Assert.Equal(stops, !game.RunUntil(() => CarPosition.X > start + 12, 8));
    }
}
