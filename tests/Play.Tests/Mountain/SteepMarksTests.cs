using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class SteepMarksTests
{
    /// <summary>Where a chevron is seen.</summary>
    static IEnumerable<float> Marks =>
        from chevron in Scene.Find<SteepMarks>()!.Chevrons where chevron.Active select chevron.Transform.Position.X;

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
        Assert.Equal(stops, Marks.Any(x => x > place && x < place + 12));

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
        Assert.Contains(Marks, x => x >= hill);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_race_marks_the_road_on_which_a_weak_car_sticks(bool isWeak)
    {
        using var game = OnARace.Start(level: 15);
        var race = game.Get<DueRace>();
        while (race.AsksForMorePower && !isWeak) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        Assert.Equal(isWeak, race.AsksForMorePower);
        OnARace.EnterAndLaunch(game);
        var before = 0f;
        for (var round = 0; round < 4; round++)
        {
            before = CarPosition.X;
            game.Finger.Down();
            game.Run(4);
            game.Finger.Up();
            game.Run(6);
        }

        Assert.Equal((isWeak, isWeak), (CarPosition.X < before + 12, Marks.Any(x => MathF.Abs(x - CarPosition.X) < 6)));
    }

    [Fact]
    public void The_sign_covers_no_milestone()
    {
        using var game = Start(1, () => 285);
        game.Run(1);
        var sign = Scene.Find<SteepMarks>()!.Sign;
        Assert.True(sign.Active);
        Assert.All(game.Get<MilestoneSpawner>().Milestones, board =>
            Assert.NotInRange(sign.Transform.Position.X, board.Transform.Position.X - 3, board.Transform.Position.X + 3));
    }

    [Fact]
    public void No_chevron_is_painted_on_logs()
    {
        using var game = Start(17, () => StartOf("RP_019") + 12);
        game.Run(1);
        var logs = StartOf("RP_019") + 20;
        Assert.Contains(Marks, x => x < logs - 1);
        Assert.DoesNotContain(Marks, x => x > logs - 1 && x < logs + 20);
    }
}
