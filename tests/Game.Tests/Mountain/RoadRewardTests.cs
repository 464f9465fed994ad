/*
 * Checks on which piece a road reward shows, when its highlight goes out, and when a paid mark
 * stops a second payment. The tests build a road through TestRoad and move it by writing the
 * distance parameters themselves, as there is no car. They share the static
 * EventManager.Place.Road, which decides whose marks are looked at, so the order in which a test
 * switches it is part of what it checks.
 */
namespace Hairpin.Game.Tests;

public class RoadRewardTests
{
    [Fact]
    public void A_reward_shows_on_its_own_piece_and_a_feature_is_highlighted_until_the_car_is_near()
    {
        // RP_03 is 60 long, so the reward at 70 lands on the second piece and its two neighbours
        // must stay without one.
        using var road = TestRoad.Of(
            new[] { "RP_03", "RP_02 Shop", "RP_Base" }.Select(key => new HillRoadSet { Mountain = 1, Segment = 1, RoadSet = key }),
            new RoadRewards { Mountain = 1, Segment = 1, Distance = 70, RewardType1 = RewardType.Gold, RewardAmount1 = 5 });
        var max = road.Game.Get<IHillDistanceParameters>().Max;
        var highlight = road.Mountain.SpawnedRoadSets[1].Instance.FindDeep("halo")!;

        Assert.Equal([false, true, false], road.Mountain.SpawnedRoadSets.Select(spawned => spawned.RoadSetComponent.RoadReward!.IsWaiting));
        // The two distances lie on either side of the switching point: 3.1 before the halo it is
        // still lit, 2.9 before it is dark.
        max.Value = highlight.Transform.Position.X - 3.1f;
        Assert.True(highlight.ActiveInHierarchy);
        max.Value += 0.2f;
        Assert.False(highlight.ActiveInHierarchy);
    }

    /// <summary>A reset lays the road anew in the middle of a race; that must not pay again, but the next race must.</summary>
    [Fact]
    public void What_has_paid_is_forgotten_with_the_next_race_and_on_the_road_of_another_event()
    {
        var run = new ActiveEventInstance(EventTypes.TokyoStreets, EventCategory.Weekend, new(2026, 1, 3), new(2026, 1, 5));
        // The provider calls the lambda anew for each question, so assigning to run below changes
        // the current event without another binding.
        using var road = TestRoad.Of("RP_03", container => container.Bind<ICurrentEventProvider>(new OneEvent(() => run)));
        var marks = road.Game.Get<PaidMarks>();
        // TryAdd doubles as the question and the payment: it is true only while 100 is unmarked,
        // and asking leaves the mark behind.
        bool Pays() => marks.Of(PaidMarkKind.RoadReward).TryAdd(100);

        Assert.True(Pays());
        EventManager.Place.Road = Road.Weekend;
        Assert.Equal((true, false), (Pays(), Pays()));
        // The event type stays the same; the later start date alone makes it another event with
        // nothing paid yet.
        run = run with { StartDateUtc = new(2026, 1, 10) };
        Assert.True(Pays());

        EventManager.Place.Road = Road.Race;
        Assert.Equal((true, false), (Pays(), Pays()));
        marks.BeginRace();
        Assert.True(Pays());
        // BeginRace cleared the race's marks only: the 100 marked by the first assertion still
        // stands here.
        EventManager.Place.Road = Road.Main;
        Assert.False(Pays());
    }

    sealed class OneEvent(Func<ActiveEventInstance> running) : ICurrentEventProvider
    {
        public bool Initialized { get; set; } = true;
        public EventTypes GetCurrentEventType() => running().EventType;
        public EventStateType GetCurrentEventState() => EventStateType.InProgress;
        public TimeSpan GetEventRemainingTime() => TimeSpan.Zero;
        public TimeSpan GetPlayerElapsedTime() => TimeSpan.Zero;
        public ActiveEventInstance? GetCurrentEventInstance() => running();
    }

    [Fact]
    public void A_pick_up_that_was_taken_down_for_a_race_no_longer_pays()
    {
        using var road = TestRoad.Of(
            [new HillRoadSet { Mountain = 1, Segment = 1, RoadSet = "RP_03" }],
            new RoadRewards { Mountain = 1, Segment = 1, Distance = 10, RewardType1 = RewardType.Gold, RewardAmount1 = 5 });
        Assert.True(road.Mountain.SpawnedRoadSets[0].RoadSetComponent.RoadReward!.IsWaiting);

        EventManager.Place.Road = Road.Race;
        road.Mountain.SceneObject.Destroy();
        // The frame lets the teardown finish before the distance moves. Max then jumps to 60, past
        // the reward at 10, so a pick-up that still listened would add its 5 gold.
        road.Game.Frame();
        EventManager.Place.Road = Road.Main;
        road.Game.Get<IHillDistanceParameters>().Max.Value = 60;

        Assert.Equal(0, EventManager.GetHardCurrency());
    }
}
