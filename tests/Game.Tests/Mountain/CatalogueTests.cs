namespace Hairpin.Game.Tests;

public sealed class CatalogueTests
{
    [Theory]
    [InlineData(-10, 25, 22)]
    [InlineData(50, 33.75, 30.75)]
    [InlineData(100, 45, 42)]
    [InlineData(999, 45, 42)]
    public void Difficulty_is_a_smooth_curve_on_a_base_and_an_offset_in_a_race(float x, float onTheRoad, float inARace)
    {
        var hill = new HeightDifficultySO([new(100, 40), new(0, 20), new(150, 60), new(200, 40)]) { baseDifficulty = 5 };

        Assert.Equal((onTheRoad, inARace), (hill.GetDifficultyAtX(x), hill.GetDifficultyAtXForRace(x, raceBaseDifficulty: 12)));
    }

    [Fact]
    public void A_reward_moves_on_to_the_next_reward_point_and_belongs_to_no_other()
    {
        using var game = GameHost.Bare();
        var hill = new MountainSegmentSO("Test", ["RP_02", "RP_03 TimeAgainst", "RP_04"]);
        hill.SetMountainRewardData([new(40, [new(RewardType.Gold, 2)])]);
        float point = 60 + hill.GetRoadSetAt(1)!.RewardPos;

        Assert.Equal((180, point, -1), (hill.GetTotalLength(), hill.GetActualRewardPos(40), hill.GetActualRewardPos(170)));
        Assert.Equal((FeatureType.None, FeatureType.TimeAgainst), (hill.GetFeatureKeyAt(0), hill.GetFeatureKeyAt(1)));
        Assert.Single(hill.GetRewardAtPos(point + 4.9f));
        Assert.Empty(hill.GetRewardAtPos(point - 60));
    }

    [Fact]
    public void Maps_are_told_of_the_pick_ups_that_lie_on_the_road_and_hold_something()
    {
        using var game = GameHost.Bare();
        var hill = new MountainSegmentSO("Hill", ["RP_02", "RP_03"]);
        hill.SetMountainRewardData([new(0, []), new(40, [new(RewardType.Gold, 2)]), new(119, [new(RewardType.Money, 2)])]);
        var mountain = new MountainSO("Mountain", [new("Intro", ["RP_Base"]), hill]);

        Assert.Equal([new(60 + 60 + hill.GetRoadSetAt(1)!.RewardPos, RewardType.Gold)], mountain.PickUpsOf(1));
        Assert.Equal([MapMarkKind.Reward, MapMarkKind.Hill], MapMark.Of(mountain).Select(mark => mark.Kind));
    }

    [Fact]
    public void Milestone_rows_count_hills_through_all_mountains_and_reward_rows_within_one()
    {
        using var game = GameHost.Bare();
        var catalogue = new AllMountainsSO();

        catalogue.LoadFromRawData(GameSheets.Data with
        {
            MountainMilestones =
            [
                new() { Mountain = 7, Distance = 300.9, Income = 5, Income_KeyTuningB = 9, BaseDifficulty = 80 },
                new() { Mountain = 7, Distance = 100, Income = 4 },
            ],
            RoadRewards = [new() { Mountain = 2, Segment = 2, Distance = 50, RewardType1 = RewardType.Gold }],
        });

        var (road, difficulty) = catalogue.NormalMountainDatas[1];
        Assert.Equal([new(100, 4), new(300, 5)], difficulty.GetHeightDifficulty(1)!.milestoneIncomes);
        Assert.Equal([new(100, 4), new(300, 9)], difficulty.heightDifficultySOs_B[1].milestoneIncomes);
        Assert.Equal(80, difficulty.GetHeightDifficulty(1)!.baseDifficulty);
        Assert.Equal([0, 1, 0, 0, 0], road.MountainSegments.Select(hill => hill.roadRewards.Count));
    }

    [Fact]
    public void The_funnel_moves_to_the_first_race_not_won_and_stays_on_the_last()
    {
        using var game = GameHost.Bare();
        var funnel = game.Get<RaceFunnelSO>();
        RaceFunnelData[] races = [new() { CarId = 5, RaceFunnelId = 2 }, new() { CarId = 5, RaceFunnelId = 1 }];
        funnel.LoadFromRawData(GameSheets.Data with { RaceFunnelDatas = races });

        List<(int, bool)> seen = [];
        for (int race = 0; race < 3; race++)
        {
            seen.Add((funnel.GetActiveRaceId(5), funnel.AreAllRacesCompleted(5)));
            funnel.GetRaceFunnel(5, funnel.GetActiveRaceId(5))!.MarkAsCompleted(5);
        }

        Assert.Equal([(1, false), (2, false), (2, true)], seen);
        Assert.False(funnel.AreAllRacesCompleted(6));
    }
}
