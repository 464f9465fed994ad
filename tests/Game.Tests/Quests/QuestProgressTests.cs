/*
 * Checks that what the player does is counted separately for quests, for the running event and for
 * the days of the seven-day challenge, and that the counts outlive the game. Start builds a game
 * in which all three askers are open, a test raises the static EventManager delegates as the game
 * would, and Counted reads the four results back through QuestEventManager. Those delegates and
 * Container.Current are static, so a deed or a reading belongs to whichever game was started last.
 */
using static Hairpin.Game.ProgressType;
using static Hairpin.Game.ProgressUseType;
using SevenDays = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game.Tests;

public sealed class QuestProgressTests
{
    /// <summary>
    /// The event's progress is kept under this fixed key, where quests use the car's level id.
    /// </summary>
    const int InWeekKey = QuestProgressEventRouter.ChallengeEventProgressLevelId;

    /// <summary>What the player does, and what it moves: for quests (with the car's key), for the event, and for a day of the challenge.</summary>
    public static readonly TheoryData<string, Action, ProgressType, double, double, double> Deeds = new()
    {
        { "earns gold", () => EventManager.AddHardCurrency!(50), EarnGold, 50, 0, 50 },
        { "gets no gold", () => EventManager.AddHardCurrency!(double.NaN), EarnGold, 0, 0, 0 },
        { "spends bolts", () => EventManager.RemoveUpgradeCurrency!(7), SpendBolt, 7, 0, 7 },
        { "trains the driver", () => EventManager.RemoveWrench!(5), SpendBolt, 5, 0, 5 },
        { "opens a chest", () => EventManager.OnChestOpeningCompleted!(ChestType.COMMON), ProgressType.Chest, 1, 1, 1 },
        { "opens an epic chest", () => EventManager.OnChestOpeningCompleted!(ChestType.EPIC), EpicCarChest, 0, 0, 1 },
        { "passes a sign", () => EventManager.OnMilestoneReached!(), MilestoneComplete, 1, 1, 1 },
        { "delivers cargo", () => EventManager.OnMountainEventCompleted!(true), RoadsideComplete, 1, 1, 1 },
        { "buys power", () => BuyPower(to: 5), UpgradeTopSpeed, 5, 1, 0 },
        { "buys power", () => BuyPower(to: 5), UpgradeTotal, 7, 1, 0 },
        { "raises shift pay", () => RaiseShiftPay(to: 3), GeneratorShift, 3, 0, 0 },
        { "finishes a car", () => EventManager.HillCompleted!(1), CarCompleted, 0, 1, 1 },
        { "gets a car", () => EventManager.NewCarUnlocked!(), UnlockCar, 1, 1, 0 },
        { "watches a clip", () => EventManager.RewardedWatched!(), WatchAd, 0, 1, 0 },
        { "raises a card", () => EventManager.LevelUpCardUpgrade!(CardUpgradeType.OverallIncome), CardUpgrade, 0, 0, 1 },
        { "takes the daily chest", () => EventManager.DailyDriverBagGranted!(), DailyDriverChest, 0, 0, 1 },
        { "drives in four-wheel drive", () => Drive(metres: 12), AwdDrive, 12, 12, 12 },
        { "is fast, then slow", BeFastThenSlow, ReachSpeed, 0, 0, 90 },
    };

    [Theory, MemberData(nameof(Deeds))]
    public void What_the_player_does_counts_wherever_it_should_and_survives_a_kill(
        string deed, Action act, ProgressType type, double forQuests, double forTheEvent, double forADay)
    {
        // The game has to exist before act runs, because the deeds call its delegates and resolve
        // from its container.
        using var game = Start();
        var announced = new List<ProgressType>();
        QuestEventManager.ProgressUpdated += announced.Add;
        QuestEventManager.EventProgressUpdated += announced.Add;
        QuestEventManager.SevenDayChallengeProgressUpdated += announced.Add;
        (double, double, double, double) expected = (forQuests, forTheEvent, forADay, forADay);

        act();
        // Counting is immediate, so it is read before a frame has passed; the announcements are
        // only looked for after two frames.
        Assert.Equal(expected, Counted(type));
        game.Frame();
        game.Frame();
        // Silence is checked too: gold of NaN moves nothing, so its type must not be announced.
        Assert.True(announced.Contains(type) == (forQuests + forTheEvent + forADay > 0), deed);

        // The first kill shows that the counts were saved, the second that loading them neither
        // lost nor doubled anything.
        using var next = game.Kill();
        Assert.Equal(expected, Counted(type));
        using var afterNext = next.Kill();
        Assert.Equal(expected, Counted(type));
    }

    [Fact]
    public void Whatever_can_be_asked_for_is_moved_by_something_and_has_its_words()
    {
        using var game = Start();
        HashSet<ProgressType> quests = [], events = [], days = [];
        QuestEventManager.ProgressUpdated += type => quests.Add(type);
        QuestEventManager.EventProgressUpdated += type => events.Add(type);
        QuestEventManager.SevenDayChallengeProgressUpdated += type => days.Add(type);
        // Gives the card count an answer for when TotalUnlockedCardCountChanged is raised below.
        EventManager.GetTotalUnlockedCardCount += () => 3;

        // All deeds run in one game, so amounts mix; only the kinds that were announced matter
        // here.
        foreach (var deed in Deeds) deed.Data.Item2();
        foreach (var type in Enum.GetValues<CarUpgradeCondition_A>()) EventManager.OnUpgradedWithType!(type);
        EventManager.OnUpgraded!();
        // Null is enough as long as whatever counts this deed does not read the argument; the same
        // goes for OnItemUpgraded below.
        EventManager.OnTuningApplied!(null!);
        EventManager.RemoveHardCurrency!(5);
        EventManager.AddUpgradeCurrency!(5);
        EventManager.OnChestOpeningCompleted!(ChestType.LEGENDARY);
        EventManager.CustomizationAppliedQuest!(new ObjectCustomizationItemBase
        {
            ID = 1, CustomizationType = CustomizationType.Spoiler, Key = "wing", CustomizationTierType = CustomizationTierType.Legendary,
        });
        EventManager.TotalUnlockedCardCountChanged!();
        InventoryEventManager.OnItemUpgraded!(null!, null!);
        game.Frame();
        game.Frame();

        // Each asker is held against its own channel. The in-week challenge and the weekend share
        // the event channel, so their kinds are joined before the announced ones are taken away.
        ProgressType[] unmoved =
        [
            .. QuestKinds.Of(Askers.Quests).Except(quests), .. QuestKinds.Of(Askers.SevenDays).Except(days),
            .. QuestKinds.Of(Askers.Challenge).Union(QuestKinds.Of(Askers.Weekend)).Except(events),
        ];
        Assert.True(unmoved is [], $"No line of {nameof(Deeds)} moves {string.Join(", ", unmoved.Distinct())}.");
        Assert.All(QuestKinds.Of(Askers.Quests).Union(QuestKinds.Of(Askers.SevenDays)), type => Assert.True(Localization.HasTerm($"Quest/{type}")));
        Assert.All(QuestKinds.Of(Askers.Challenge), type => Assert.True(Localization.HasTerm($"ChallengeEvent/{type}")));
    }

    [Fact]
    public void A_damaged_channel_loses_only_itself()
    {
        using var game = Start();
        EventManager.OnMilestoneReached!();
        game.Frame();
        using var next = game.Restart();
        // Broken only after the restart: no deed follows in this game, so the spoilt text is still
        // there when the next one loads.
        Preferences.SetString(QuestSaveSystem.QuestEventProgressData, "[{");
        next.Frame();

        using var damaged = next.Kill();

        // The event alone falls back to 0; quests and both days keep their 1.
        Assert.Equal((1, 0, 1, 1), Counted(MilestoneComplete));
        Assert.Contains(QuestSaveSystem.QuestEventProgressData, Assert.Single(damaged.Log.Errors));
    }

    [Fact]
    public void A_lost_note_that_counting_has_begun_costs_a_later_car_nothing()
    {
        const int laterCar = 2;
        using var game = Start();
        EventManager.PreStartGame!();
        // The level changes after PreStartGame, so counting began with an earlier car and the
        // milestone is filed under car 2.
        Container.Current.Resolve<GenericParameter<int>>("CurrentLevelID").Value = laterCar;
        EventManager.OnMilestoneReached!();
        // Spoils the stored note while leaving the progress itself alone.
        Preferences.SetString("QuestProgressInitialized", "x");
        game.Frame();

        using var next = game.Kill();
        // The level must be set again before PreStartGame, so that the start without a readable
        // note happens on the later car; beginning afresh there would turn its 1 into 0.
        Container.Current.Resolve<GenericParameter<int>>("CurrentLevelID").Value = laterCar;
        EventManager.PreStartGame!();

        Assert.Equal(1, QuestEventManager.GetProgress!(Quest, MilestoneComplete, laterCar));
    }

    [Fact]
    public void A_weekend_event_stops_quests_and_a_new_event_begins_at_nothing()
    {
        using var game = Start();
        EventManager.OnMilestoneReached!();
        // Only the event's count is cleared: the milestone stays 1 for quests and for both days.
        EventManager.ResetChallengeEventData!();
        Assert.Equal((1, 0, 1, 1), Counted(MilestoneComplete));

        EventManager.Place.Road = Road.Weekend;
        // The second milestone skips quests, which stay at 1, raises the event from 0 to 1 and the
        // days from 1 to 2.
        EventManager.OnMilestoneReached!();
        Assert.Equal((1, 1, 2, 2), Counted(MilestoneComplete));
    }

    static GameHost Start()
    {
        var game = GameHost.Bare(rebind: container => container.Bind<ICurrentEventProvider>(new Challenge()));
        // Events and the seven-day challenge are unlocked here so that their channels take part in
        // the counting.
        foreach (var asker in (FeatureType[])[FeatureType.Events, FeatureType.SevenDayChallenge])
            Container.Current.Resolve<IFeatureDataProvider>().FeatureUnlocked(asker);
        SevenDays.CanCountProgress += () => true;
        // With two days elapsed, a deed counts for day 1 and day 2, and Counted can insist that
        // day 3 holds 0.
        SevenDays.GetElapsedDays += () => 2;
        return game;
    }

    /// <summary>For quests, for the event, and for the challenge's first two days; nothing may count for the third.</summary>
    static (double, double, double, double) Counted(ProgressType type)
    {
        Assert.Equal(0, QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, type, 3));
        // The quest key is the level current at the time of reading, so a test that changes cars
        // must ask for the level itself. ReachSpeed is read under day 2 in both day places,
        // because the deed reports its speeds with 2.
        return (QuestEventManager.GetProgress!(Quest, type, Container.Current.Resolve<GenericParameter<int>>("CurrentLevelID").Value),
            QuestEventManager.GetProgress!(Event, type, InWeekKey),
            QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, type, type == ReachSpeed ? 2 : 1),
            QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, type, 2));
    }

    static void BuyPower(int to)
    {
        // The level is written before the event is raised, since quests count the level reached
        // and the event counts purchases: one purchase to level 5 gives 5 and 1.
        Container.Current.Resolve<GenericParameter<int>>("PowerUpgradeLevel").Value = to;
        EventManager.OnUpgradedWithType!(CarUpgradeCondition_A.POWER);
    }

    static void RaiseShiftPay(int to)
    {
        // Enough money for every purchase, so a TryBuy that fails below is not for want of funds.
        EventManager.AddSoftCurrency!(1e9);
        var generators = Container.Current.Resolve<ICarUpgradeQuestHolderProvider>();
        var shift = generators.GetCurrentLevelQuests().First(generator => generator.QuestType == CarUpgradeQuestType.Shift);
        for (var level = 1; level <= to; level++) Assert.True(generators.TryBuy(shift, 1));
    }

    static void Drive(float metres)
    {
        var distance = Container.Current.Resolve<IHillDistanceParameters>().Current;
        // The 100 before four-wheel drive is on must not count, nor may rolling back 50 afterwards
        // take anything away: with 12 metres between them the result is 12.
        distance.Value += 100;
        Container.Current.Resolve<GenericParameter<bool>>("IsAWD").Value = true;
        distance.Value += metres;
        distance.Value -= 50;
    }

    static void BeFastThenSlow()
    {
        // A speed is kept as a maximum and not summed: 60 after 90 leaves 90.
        EventManager.MaxSpeedChanged!(2, 90);
        EventManager.MaxSpeedChanged!(2, 60);
    }

    sealed class Challenge : ICurrentEventProvider
    {
        /// <summary>
        /// The run spans all of time, so the event is under way whatever the clock says.
        /// </summary>
        readonly ActiveEventInstance _run = new(EventTypes.Challenge, EventCategory.InWeek, DateTime.MinValue, DateTime.MaxValue);

        public bool Initialized { get; set; } = true;
        public EventTypes GetCurrentEventType() => _run.EventType;
        public EventStateType GetCurrentEventState() => EventStateType.InProgress;
        public TimeSpan GetEventRemainingTime() => TimeSpan.MaxValue;
        public TimeSpan GetPlayerElapsedTime() => TimeSpan.Zero;
        public ActiveEventInstance GetCurrentEventInstance() => _run;
    }
}
