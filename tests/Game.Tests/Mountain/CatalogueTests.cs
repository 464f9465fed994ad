/*
 * Checks how sheet rows become mountains, hills, difficulty curves, rewards and races, and what
 * the resulting objects answer. Some tests build a hill or a mountain by hand from short numbers;
 * others give AllMountainsSO or RaceFunnelSO a copy of GameSheets.Data in which a few tables are
 * replaced. MountainDatas answers for the road in the static EventManager.Place.Road, so a test
 * sets that road before it asks. Each test but the first opens a GameHost and disposes it at its
 * end.
 */
namespace Hairpin.Game.Tests;

public sealed class CatalogueTests
{
    /// <summary>
    /// At 50 the expected curve is a cubic through four nodes with the first one doubled: (-20 + 9
    /// * 20 + 9 * 40 - 60) / 16 = 28.75, where a straight line would give 30. The base of 5 makes
    /// it 33.75, and the race value is 28.75 + 12 - 10 = 30.75. Beyond the end nodes their own
    /// values hold, and NaN leaves just the base.
    /// </summary>
    [Theory]
    [InlineData(-10, 25, 22)]
    [InlineData(50, 33.75, 30.75)]
    [InlineData(100, 45, 42)]
    [InlineData(999, 45, 42)]
    [InlineData(float.NaN, 5, 12)]
    public void Difficulty_is_a_smooth_curve_on_a_base_and_an_offset_in_a_race(float x, float onTheRoad, float inARace)
    {
        // The nodes are given out of order, so the curve is right only if they get sorted by x.
        var hill = new HeightDifficultySO([new(100, 40), new(0, 20), new(150, 60), new(200, 40)]) { baseDifficulty = 5 };

        Assert.Equal((onTheRoad, inARace), (hill.GetDifficultyAtX(x), hill.GetDifficultyAtXForRace(x, raceBaseDifficulty: 12)));
    }

    [Fact]
    public void A_reward_moves_on_to_the_next_reward_point_and_belongs_to_no_other()
    {
        using var game = GameHost.Bare();
        var hill = new MountainSegmentSO("Test", ["RP_02", "RP_03 TimeAgainst", "RP_04"]);
        hill.SetMountainRewardData([new(40, [new(RewardType.Gold, 2)])]);
        // Pieces are 60 m long, so this is the reward point of the second piece, measured from the
        // start of the hill.
        var point = 60 + hill.GetRoadSetAt(1)!.RewardPos;

        // A reward due at 40 is put at the second piece's point. After 170 no reward point is left
        // on the 180 m, which gives -1.
        Assert.Equal((180, point, -1), (hill.GetTotalLength(), hill.GetActualRewardPos(40), hill.GetActualRewardPos(170)));
        Assert.Equal((FeatureType.None, FeatureType.TimeAgainst), (hill.GetFeatureKeyAt(0), hill.GetFeatureKeyAt(1)));
        Assert.Single(hill.GetRewardAtPos(point + 4.9f));
        // This is the same spot one piece earlier; it must stay empty, or the reward would show up
        // on two pieces.
        Assert.Empty(hill.GetRewardAtPos(point - 60));
    }

    [Fact]
    public void Maps_are_told_of_the_pick_ups_that_lie_on_the_road_and_hold_something()
    {
        using var game = GameHost.Bare();
        var hill = new MountainSegmentSO("Hill", ["RP_02", "RP_03"]);
        // The reward at 0 holds nothing, and the one at 119 has no reward point left before the
        // hill ends at 120, so just the gold at 40 can reach the map.
        hill.SetMountainRewardData([new(0, []), new(40, [new(RewardType.Gold, 2)]), new(119, [new(RewardType.Money, 2)])]);
        var mountain = new MountainSO("Mountain", [new("Intro", ["RP_Base"]), hill]);

        Assert.Equal([new(60 + 60 + hill.GetRoadSetAt(1)!.RewardPos, RewardType.Gold)], mountain.PickUpsOf(1));
        Assert.Equal([MapMarkKind.Reward, MapMarkKind.Hill], MapMark.Of(mountain).Select(mark => mark.Kind));
    }

    /// <summary>
    /// Milestone row 7 must land on the second hill of the second mountain, as five hills come
    /// before that mountain. The reward row names the same hill as mountain 2, segment 2.
    /// </summary>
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
        // Rows come out sorted by distance, with 300.9 cut to 300. In the B variant the second
        // income is 9, while the row without a B value keeps its usual 4.
        Assert.Equal([new(100, 4), new(300, 5)], difficulty.GetHeightDifficulty(1)!.milestoneIncomes);
        Assert.Equal([new(100, 4), new(300, 9)], difficulty.heightDifficultySOs_B[1].milestoneIncomes);
        Assert.Equal(80, difficulty.GetHeightDifficulty(1)!.baseDifficulty);
        Assert.Equal([0, 1, 0, 0, 0], road.MountainSegments.Select(hill => hill.roadRewards.Count));
    }

    /// <summary>
    /// Shows which table feeds which road. A hill found in HillRoadSets_A replaces that hill alone,
    /// and the weekend and race tables make mountains that appear in MountainDatas once the road is
    /// switched.
    /// </summary>
    [Fact]
    public void Races_events_and_the_roll_screen_have_roads_of_their_own()
    {
        using var game = GameHost.Bare();
        var catalogue = new AllMountainsSO();
        static HillRoadSet Piece(int mountain, int segment, string key, EventTypes type = EventTypes.None) =>
            new() { Mountain = mountain, Segment = segment, RoadSet = key, EventTypes = type };

        catalogue.LoadFromRawData(GameSheets.Data with
        {
            HillRoadSets_A = [Piece(2, 5, "RP_Base"), Piece(2, 5, "RP.HillEnd")],
            RaceHillRoadSets = [Piece(1, 1, "RRP_Start"), Piece(2, 1, "RRP_Base")],
            WeekendHillRoadSets =
            [
                Piece(1, 1, "RP_02", EventTypes.AmericanCountryside), Piece(1, 2, "RP_03", EventTypes.AmericanCountryside),
                Piece(2, 1, "RP_04", EventTypes.TokyoStreets), Piece(2, 2, "RP_05", EventTypes.TokyoStreets),
            ],
            WeekendDifficultyNodes = [new() { Mountain = 4, WorldX = 10, Difficulty = 7 }],
            WeekendEventMountainMilestones =
                [new() { Mountain = 2, Distance = 30, Income = 5, BaseDifficulty = 40, EventTypes = EventTypes.TokyoStreets }],
            WeekendEventRoadQuests = [new() { Segment = 1, EventTypes = EventTypes.TokyoStreets, RewardAmount1_KeyTuningB = 3 }],
        });

        var (usual, other) = (catalogue.NormalMountainDatas[1], catalogue.mountainDatas_A[1]);
        // Compared by reference: the four hills without rows of their own must be the very same
        // objects in both variants.
        var isShared = usual.mountainSO.MountainSegments.Zip(other.mountainSO.MountainSegments, ReferenceEquals);
        Assert.Equal([true, true, true, true, false], isShared);
        Assert.Equal(["RP_Base", "RP.HillEnd"], other.mountainSO.MountainSegments[4].RoadSetKeys);
        EventManager.Place.Road = Road.Weekend;
        var tokyo = catalogue.MountainDatas[catalogue.ResolveWeekendMountainIndex(EventTypes.TokyoStreets)];
        // The difficulty node counts hills through both events, so its 4 is the second Tokyo hill,
        // while the milestone's 2 counts within Tokyo. Both meet on one hill: 40 + 7 = 47.
        Assert.Equal(47, tokyo.mountainDataSO.GetHeightDifficulty(1)!.GetDifficultyAtX(10));
        Assert.Equal([new(30, 5)], tokyo.mountainDataSO.GetHeightDifficulty(1)!.milestoneIncomes);
        Assert.Equal(0, Assert.Single(tokyo.mountainSO.MountainSegments[0].mountainEvents).rewards[0].rewardAmountKeyTuningB);
        EventManager.Place.Road = Road.Race;
        Assert.Equal(["RRP_Start", "RRP_Base"], catalogue.MountainDatas.Select(race => race.mountainSO.MountainSegments[0].RoadSetKeys[0]));
    }

    [Fact]
    public void A_bent_curve_and_a_recorded_run_are_read_between_their_points()
    {
        var hill = new HeightDifficultySO([new(0, 20)]);
        using var game = GameHost.Bare();
        hill.AddNode(200, 150);
        hill.AddNode(100, 40);
        // The index refers to the sorted nodes: 2 is the node at 200, although it was added first.
        // Moved to 50 it must change places with the one at 100. Index 7 does not exist and is
        // ignored.
        hill.UpdateNode(2, 50, 30);
        hill.RemoveNode(7);
        Assert.Equal([new(0, 20), new(50, 30), new(100, 40)], hill.nodes);

        hill.StartPowerRecording();
        hill.RecordPowerData(10, 20);
        hill.RecordPowerData(20, 40);
        // Between two records the power is interpolated, so 15 lies halfway and gives 30; before
        // the first and after the last the nearest record holds.
        Assert.Equal([20, 30, 40], new[] { 5f, 15, 25 }.Select(hill.GetPowerAtDistance));
    }

    /// <summary>
    /// The rows are listed with race 2 first, so starting at race 1 shows that the id decides, not
    /// the row order.
    /// </summary>
    [Fact]
    public void The_funnel_moves_to_the_first_race_not_won_and_stays_on_the_last()
    {
        using var game = GameHost.Bare();
        var funnel = game.Get<RaceFunnelSO>();
        RaceFunnelData[] races = [new() { CarId = 5, RaceFunnelId = 2 }, new() { CarId = 5, RaceFunnelId = 1 }];
        funnel.LoadFromRawData(GameSheets.Data with { RaceFunnelDatas = races });

        List<(int, bool)> seen = [];
        for (var race = 0; race < 3; race++)
        {
            // Noted before the race is marked as won. The third round therefore sees both won, and
            // the active race is still 2.
            seen.Add((funnel.GetActiveRaceId(5), funnel.AreAllRacesCompleted(5)));
            funnel.GetRaceFunnel(5, funnel.GetActiveRaceId(5))!.MarkAsCompleted(5);
        }

        Assert.Equal([(1, false), (2, false), (2, true)], seen);
        // A car without races does not count as having completed them all.
        Assert.False(funnel.AreAllRacesCompleted(6));
    }
}
