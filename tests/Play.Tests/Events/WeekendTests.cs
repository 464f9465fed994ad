namespace Hairpin.Play.Tests;

public class WeekendTests
{
    /// <summary>
    /// What a visit or a start may change beside the event's cars: the weekend's records, clocks, what counts on every road, and the last
    /// centimetre of a rolling car.
    /// </summary>
    static readonly string[] Free =
    [
        "Weekend", "TokyoStreets", "AmericanCountryside", "Event", "LastPlayedEvent", "PlayedEvents", "CurrentEventCarId",
        "ReachedMaxEventLevelID", "PaidMilestoneMark_Weekend", "QuestProgressData", "QuestEvent", "QuestSevenDay", "SevenDayChallengeQuest", "MilestoneId",
        "LatestMomentSeen", "Quorvel", "Quillon",
        "SecondsSince", "CurrentDistance", "MaxDistance", "Hills_Weekend", "FirstBoot", "GarageOpenedBefore", "LastLogout", "sessionCount", "Tamber",
    ];

    [Fact]
    public void A_visit_leaves_the_main_game_as_it_was()
    {
        using var game = OnAWeekend.Start();
        var (before, money) = (Snapshot(), EventManager.GetSoftCurrency!());

        OnAWeekend.Enter(game);
        Assert.Equal(0, EventManager.GetSoftCurrency());
        Assert.Equal(CarType.EC_J001, game.Get<ILevelDatabaseProvider>().GetCurrentCarType());
        Assert.Equal(0, OnTheRoad.CarPosition.X, 3f);
        OnTheRoad.ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => OnTheRoad.CarPosition.X > 40));
        game.Finger.Up();
        Assert.True(EventManager.GetSoftCurrency() > 0);
        OnAWeekend.Leave(game);

        AssertUntouched(before, money);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void On_the_last_hill_the_page_opens_at_what_can_still_be_done()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        game.Parameter<int>("CurrentEventCarId").Value = LevelDatabaseSO.CarsPerEvent;
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);
        var next = Scene.FindAll<WeekendItem>().First(item => item.Row.State == ControlState.Normal);
        Assert.True(next.GetInParents<ScrollRect>()!.Shows(next.RectTransform));
    }

    [Fact]
    public void Another_popup_leads_back_to_the_page_as_it_was_left_and_stays_open_nowhere()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);
        var list = Scene.FindAll<WeekendItem>()[0].GetInParents<ScrollRect>()!;
        list.NormalizedPosition = default;
        foreach (var popup in (ScreenType[])[ScreenType.EventWeekendLeaderboard, ScreenType.EventBuyPass, ScreenType.EventWeekendDifficulty])
        {
            EventManager.ChangeScreen(popup);
            game.Run(1);
            game.Finger.Tap("Close");
            game.Run(1);
            Assert.Equal([ScreenType.Idle, ScreenType.EventPopup], game.Get<ScreenLoader>().ActiveScreens);
            Assert.Equal(0, list.NormalizedPosition.Y, 0.01f);
        }
    }

    /// <summary>Whoever still listened for a road that has gone would keep all of it, with its cars and screens.</summary>
    [Fact]
    public void Roads_that_were_left_are_forgotten()
    {
        using var game = OnAWeekend.Start();
        List<WeakReference> left = [];
        for (var visit = 0; visit < 3; visit++)
        {
            left.Add(RoadNow());
            OnAWeekend.Enter(game);
            left.Add(RoadNow());
            OnAWeekend.Leave(game);
        }

        GC.Collect();

        Assert.DoesNotContain(left, static road => road.IsAlive);

        // By itself, or this test's own frame would hold the last ones.
        static WeakReference RoadNow() => new(Scene.Find<MountainManager>());
    }

    /// <summary>Its car still stands there, and must not show the cargo of the wrong road.</summary>
    [Fact]
    public void Whoever_shows_cargo_hears_of_the_way_back_before_it_begins()
    {
        using var game = OnAWeekend.Start();
        OnAWeekend.Enter(game);
        List<string> heard = [];
        game.Get<RoadQuestHelper>().OnEventActiveStateChanged += () => Hear("road");
        game.Get<RoadQuestWeekendHelper>().OnEventActiveStateChanged += () => Hear("weekend");

        EventManager.ExitWeekendEvent!();
        game.Frame();

        Assert.Equal(["road", "weekend"], heard);

        void Hear(string cargo)
        {
            Assert.Same(game.Get<RoadQuestHelper>(), game.Get<RoadQuestMode>().Cargo);
            heard.Add(cargo);
        }
    }

    /// <summary>From the click to the drive there are some 60 frames.</summary>
    [Theory]
    [InlineData(false, 1), InlineData(false, 8), InlineData(false, 25), InlineData(false, 45)]
    [InlineData(false, 90), InlineData(false, 300)]
    [InlineData(true, 1), InlineData(true, 8), InlineData(true, 25), InlineData(true, 45), InlineData(true, 90)]
    public void A_kill_on_the_way_there_or_back_leaves_the_main_game_as_it_was(bool back, int frames)
    {
        var game = OnAWeekend.Start();
        var (before, money) = (Snapshot(), EventManager.GetSoftCurrency!());
        if (back)
        {
            OnAWeekend.Enter(game);
            EventManager.AddSoftCurrency!(777);
            EventManager.ExitWeekendEvent!();
        }
        else
        {
            game.Get<WeekendGate>().Enter();
        }
        for (var frame = 0; frame < frames; frame++) game.Frame();

        using var next = game.Kill();
        AssertUntouched(before, money);
        Assert.Equal(back ? 777 : 0, game.Parameter<double>("WeekendSoftCurrency").Value);
    }

    /// <summary>A car that is in the garage drives out first.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Midnight_leads_from_one_weekend_home_and_prepares_the_next(bool isInGarage)
    {
        using var game = OnAWeekend.Start(OnAWeekend.Friday.AddHours(11.95));
        var (before, money) = (Snapshot(), EventManager.GetSoftCurrency!());
        OnAWeekend.Enter(game);
        EventManager.AddSoftCurrency!(777);
        game.Parameter<float>("WeekendMaxDistance").Value = 120;
        if (isInGarage) OpenGarage(game);

        Quillon.AddHour(1);
        if (isInGarage) DriveOff(game);
        OnAWeekend.Settle(game, GameMode.Idle);

        AssertUntouched(before, money);
        Assert.Equal(EventTypes.AmericanCountryside, OnAWeekend.Events.GetCurrentEventType());
        OnAWeekend.Enter(game);
        Assert.Equal((0, 0), (EventManager.GetSoftCurrency(), (int)OnTheRoad.CarPosition.X));
        Assert.Equal(CarType.EC_A001, game.Get<ILevelDatabaseProvider>().GetCurrentCarType());
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Who_drives_there_as_the_weekend_ends_is_told_how_it_ended()
    {
        using var game = OnAWeekend.Start(OnAWeekend.Friday.AddHours(11.95));
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);
        game.Finger.Tap("DriveWeekend");
        OnAWeekend.Settle(game, GameMode.WeekendEvent);
        Quillon.AddHour(1);
        OnAWeekend.Settle(game, GameMode.Idle);

        Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.EventResult, 5));
        Assert.Superset(new HashSet<string> { "0/15", "No challenge was completed." }, InterfaceProbe.Texts().ToHashSet());
        game.Run(0.5);
        new KeyFinger().Follow(new(Holds: false, Drags: 0, Leaves: true));
        game.Run(3);
        Assert.Equal((false, ScreenType.None), (EventResult.IsWaiting, EventManager.RecentPopupScreen));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Car_chests_wait_on_the_road_for_which_they_were_won_and_the_others_come_home()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        var chests = game.Get<Hairpin.Game.ChestSystem.ChestManager>();
        chests.AddChest(ChestType.EPIC, ChestDropType.idle, manipulated: false, isRewarded: false);
        OnAWeekend.Enter(game);
        Assert.Equal(0, chests.GetChestCount());
        chests.AddChest(ChestType.RARE, ChestDropType.idle, manipulated: false, isRewarded: false);
        Assert.Equal(1, chests.GetChestCount());
        OnAWeekend.Leave(game);
        Assert.Equal([ChestType.EPIC, ChestType.RARE], chests.GetNextChests());
    }

    /// <summary>The shipped sheets have one thing for a task and two for a rank.</summary>
    [Theory, InlineData(0, "77"), InlineData(2, "88")]
    public void All_prizes_of_a_row_are_shown(int daysAfterMonday, string prize)
    {
        using var game = OnTheRoad.Start(5, date: new(2027, 1, 4 + daysAfterMonday, 12, 0, 0, DateTimeKind.Utc)).Undisturbed();
        var (gold, bolts) = (RewardType.Gold, RewardType.UpgradeCurrency);
        var sheets = GameSheets.Data with
        {
            ChallengeEventRewards =
            [
                .. GameSheets.Data.ChallengeEventRewards.Select(row => new ChallengeEventRewards
                {
                    Difficulty = row.Difficulty, RewardType = gold, RewardAmount = 5, RewardType2 = bolts, RewardAmount2 = 77,
                }),
            ],
            LeaderboardEventRewards =
            [
                new() { Rank = 1, RewardType = gold, RewardAmount = 5, RewardType2 = gold, RewardAmount2 = 6, RewardType3 = bolts, RewardAmount3 = 88 },
            ],
        };
        game.Get<ChallengeEventSO>().LoadFromRawData(sheets);
        game.Get<LeaderboardEventRewardSO>().LoadFromRawData(sheets);

        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);

        Assert.Contains(prize, InterfaceProbe.Texts());
        Assert.Empty(InterfaceProbe.Faults());
    }

    [Fact]
    public void However_often_the_difficulties_were_open_a_tap_enters_once()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        var entries = 0;
        EventManager.BuildWeekendEvent = () => entries++;
        for (var i = 0; i < 4; i++)
        {
            EventManager.ChangeScreen!(ScreenType.EventWeekendDifficulty);
            game.Run(0.5);
            if (i < 3) EventManager.ChangeScreen(ScreenType.Idle);
        }
        game.Finger.Tap("Normal");
        game.Run(0.2);
        Assert.Equal(1, entries);
    }

    [Theory, InlineData(ScreenType.EventBuyPass), InlineData(ScreenType.EventWeekendDifficulty), InlineData(ScreenType.EventWeekendLeaderboard)]
    public void What_is_about_one_weekend_closes_when_that_ends(ScreenType popup)
    {
        using var game = OnAWeekend.Start(OnAWeekend.Friday.AddHours(11.95));
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(0.5);
        EventManager.ChangeScreen(popup);
        game.Run(0.5);

        Quillon.AddMinutes(4);
        game.Run(0.5);

        Assert.Equal(ScreenType.EventPopup, EventManager.RecentPopupScreen);
        Assert.Equal("Event/AmericanCountryside", Scene.Find<EventPopup>()!.GetInChildren<PopupView>()!.Title.Term);
    }

    [Fact]
    public void The_garage_is_visited_with_the_weekends_car_and_every_weekend_begins_with_new_ones()
    {
        var game = OnAWeekend.Start();
        var (before, money) = (Snapshot(), EventManager.GetSoftCurrency!());
        OnAWeekend.Enter(game);
        EventManager.AddSoftCurrency!(100_000);
        Assert.True(game.Get<UpgradeShop>().All.First(stat => stat.Condition == CarUpgradeCondition_A.POWER).TryBuy());
        game.Run(0.5);

        OpenGarage(game);
        DriveOff(game);
        OnAWeekend.Settle(game, GameMode.WeekendEvent);
        Assert.Equal(CarType.EC_J001, game.Get<ILevelDatabaseProvider>().GetCurrentCarType());
        Assert.Equal(2, game.Parameter<int>("PowerUpgradeLevel").Value);
        OnAWeekend.Leave(game);
        AssertUntouched(before, money);

        game = game.Kill(TimeSpan.FromDays(7));
        OnAWeekend.Enter(game);
        Assert.Equal((0, 1), (EventManager.GetSoftCurrency(), game.Parameter<int>("PowerUpgradeLevel").Value));
        game.Dispose();
    }

    /// <summary>The one ahead is still locked; the one behind is better known.</summary>
    [Theory, InlineData(1, "Next", true), InlineData(2, "Previous", false)]
    public void A_kill_while_another_of_its_cars_is_on_show_changes_nothing(int driven, string step, bool isLocked)
    {
        var game = OnAWeekend.Start();
        game.Parameter<int>("CurrentEventCarId").Value = game.Parameter<int>("ReachedMaxEventLevelID").Value = driven;
        OnAWeekend.Enter(game);
        OpenGarage(game);
        game.Finger.Tap(step);
        game.Run(1);
        Assert.Equal((3 - driven, isLocked), (Levels.GetCurrentLevelID(), Levels.IsCurrentLevelLocked()));

        game = game.Kill();
        OnAWeekend.Enter(game);
        Assert.Equal((driven, false), (Levels.GetCurrentLevelID(), Levels.IsCurrentLevelLocked()));
        game.Dispose();
    }

    /// <summary>The day ends behind the transition screen, when the new one has other events.</summary>
    [Fact]
    public void Who_sets_out_at_midnight_arrives_and_is_led_home()
    {
        using var game = OnAWeekend.Start();
        game.Get<WeekendGate>().Enter();
        game.Run(0.1);
        Quillon.AddDay(4);
        Assert.True(game.RunUntil(() => !EventManager.WeekendEventLoaded && EventManager.RecentMainScreen == ScreenType.Idle, 60));
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>Out there the new day would take what he is about to get.</summary>
    [Theory, InlineData(ScreenType.Shop), InlineData(ScreenType.CardUpgradeScreen), InlineData(ScreenType.DriverScreen), InlineData(ScreenType.CarSwitchPopup)]
    public void Midnight_leads_nobody_home_who_is_busy(ScreenType screen)
    {
        using var game = OnAWeekend.Start();
        OnAWeekend.Enter(game);
        EventManager.ChangeScreen!(screen);
        game.Run(1);
        Quillon.AddDay(4);
        game.Run(20);
        Assert.True(EventManager.WeekendEventLoaded && EventManager.IsScreenActive!(screen));

        EventManager.ChangeScreen(ScreenType.Idle);
        Assert.True(game.RunUntil(() => !EventManager.WeekendEventLoaded && EventManager.RecentMainScreen == ScreenType.Idle, 60));
        Assert.Empty(game.Log.Errors);
    }

    static ILevelDatabaseProvider Levels => Container.Current.Resolve<ILevelDatabaseProvider>();

    static void OpenGarage(GameHost game)
    {
        game.Finger.Tap("GarageTab");
        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Next") is not null));
        game.Run(0.5);
    }

    /// <summary>With the car that drove in, whichever he has looked at.</summary>
    static void DriveOff(GameHost game)
    {
        game.Finger.Tap("Next");
        game.Run(1);
        game.Finger.Tap("DriveOff");
    }

    static void AssertUntouched(List<string> before, double money)
    {
        Assert.Empty(Snapshot().Except(before));
        Assert.Equal(money, EventManager.GetSoftCurrency!());
        OnTheRoad.AssertStandsOnTheRoad(300);
    }

    static List<string> Snapshot()
    {
        SaveSystem.SaveCommonParameterAssets();
        var kept = Preferences.Keys.Where(key => !Free.Any(key.StartsWith) && !key.Contains("EC_"));
        return [.. kept.Select(key => $"{key}={Preferences.GetString(key)}").Order()];
    }
}
