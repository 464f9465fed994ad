namespace Hairpin.Play.Tests;

/// <summary>Two weeks of events, from a Monday on, for a player who knows them.</summary>
public sealed class FortnightTests
{
    static readonly DateTime Monday = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>The event of each day, as the calendar has it.</summary>
    static readonly string[] Week =
        [.. GameSheets.Data.WeeklyEvents.SelectMany(days => Enumerable.Repeat($"{days.EventType}", days.DurationInDays))];

    static ICurrentEventProvider Events => Container.Current.Resolve<ICurrentEventProvider>();

    static ActiveEventInstance Run => Events.GetCurrentEventInstance()!;

    /// <summary>Of all runs but the present one.</summary>
    static IEnumerable<string> OldKeys =>
        Preferences.Keys.Where(key => Week.Any(name => key.StartsWith($"{name}_")) && !key.StartsWith(Run.UniqueKey));

    /// <summary>Every third midnight passes while the game is open, the others while it is closed or was killed.</summary>
    [Fact]
    public void The_icon_and_the_popup_follow_the_calendar_and_each_run_begins_anew()
    {
        var game = GameHost.Start(date: Monday);
        try
        {
            for (var day = 0; day < 14; day++)
            {
                Assert.Equal(Week[day % 7], $"{Events.GetCurrentEventType()}");
                var firstDay = day - day % 7 + Array.IndexOf(Week, Week[day % 7]);
                Assert.Equal(Monday.Date.AddDays(firstDay), Run.StartDateUtc);
                Assert.Empty(OldKeys);
                Assert.Equal(day == firstDay, IsNew(game));
                LookAtPopup(game, Week[day % 7]);
                Play(game);
                Assert.False(IsNew(game));

                if (day % 3 == 0) Quillon.AddDay(1);
                else game = day % 3 == 1 ? game.Restart(TimeSpan.FromDays(1)) : game.Kill(TimeSpan.FromDays(1));
                game.Run(1);

                // Whoever has seen the race sees its end, before anything else comes.
                if (Week[day % 7] != "Milestone") continue;
                Assert.Equal((EventTypes.Milestone, EventStateType.Complete), (Events.GetCurrentEventType(), Events.GetCurrentEventState()));
                var gold = EventManager.GetHardCurrency();
                OpenPopup(game);
                CollectPrize(game);
                Assert.True(EventManager.GetHardCurrency() > gold);
            }
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void The_clock_of_an_event_runs_to_its_last_second()
    {
        using var game = GameHost.Start(date: Monday.Date.AddDays(2).AddSeconds(-20));
        Assert.True(game.RunUntil(() => Events.GetEventRemainingTime().TotalSeconds < 0.5, 20));
        var clock = Scene.Find<EventTimeIndicator>()!;
        clock.UpdateTimeIndicator();
        Assert.Equal("1s", clock.TimeIndicatorLabel.Value);
    }

    [Fact]
    public void The_challenges_dot_leads_to_what_can_be_collected()
    {
        using var game = GameHost.Start(date: Monday);
        DoTheTasks(game);
        OpenPopup(game);
        foreach (var task in Scene.FindAll<ChallengeItem>().SkipLast(1)) Press(game, task.ClaimRewardButton);
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Run(0.5);

        OpenPopup(game);
        Assert.NotNull(InterfaceProbe.FindButton("Collect"));
    }

    [Fact]
    public void A_clock_that_was_set_back_brings_no_event_again()
    {
        var game = GameHost.Start(date: Monday);
        DoTheTasks(game);
        OpenPopup(game);
        var gold = ClaimAll(game);
        Assert.Equal(4 * 2 + 4 * 4 + 2 * 6 + 10, gold);

        game = game.Restart(TimeSpan.FromDays(3));
        Assert.Equal(EventTypes.BlackMarket, Events.GetCurrentEventType());
        foreach (var (days, type) in new[] { (-3, EventTypes.None), (3, EventTypes.BlackMarket) })
        {
            Quillon.AddDay(days);
            game.Run(0.1);
            Assert.Equal(type, Events.GetCurrentEventType());
        }
        Assert.Equal(gold, EventManager.GetHardCurrency());
        game.Dispose();
    }

    /// <summary>Days by which the clock is wrong for one start.</summary>
    [Theory, InlineData(-2), InlineData(-9000), InlineData(3000)]
    public void One_start_with_a_wrong_clock_ends_nothing(int days)
    {
        var game = GameHost.Start(date: Monday);
        DoTheTasks(game);
        EventManager.ChangeScreen!(ScreenType.SevenDayChallenge);
        game.Run(1);
        var (run, gold) = (Run.UniqueKey, EventManager.GetHardCurrency());
        foreach (var move in (int[])[days, -days])
        {
            game = game.Kill(TimeSpan.FromDays(move));
            game.Run(1);
            Assert.Equal((run, gold), (Run.UniqueKey, EventManager.GetHardCurrency()));
            Assert.True(Game.SevenDayChallenge.EventManager.IsChallengeStarted!() && Game.SevenDayChallenge.EventManager.IsDayTabOpen!(1));
        }
        OpenPopup(game);
        Assert.True(ClaimAll(game) > gold);
        game.Dispose();
    }

    /// <summary>What was done and not claimed is paid when the run ends, and the player is told.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Each_task_pays_once_also_if_the_game_is_killed_at_the_claim(bool isClaimed)
    {
        var game = GameHost.Start(date: Monday);
        DoTheTasks(game);
        if (isClaimed)
        {
            OpenPopup(game);
            Press(game, Scene.FindAll<ChallengeItem>()[0].ClaimRewardButton);
            game = game.Kill();
            Assert.Equal(1, ChallengeEventPool.Load(Run)!.SelectedRecords.Count(task => task.IsCompleted));
        }
        var gold = EventManager.GetHardCurrency();
        game = game.Kill(TimeSpan.FromDays(2));
        Assert.Equal(46, EventManager.GetHardCurrency());
        game = game.Kill();
        Assert.Equal(46, EventManager.GetHardCurrency());
        var result = EventResult.Load()!;
        Assert.Equal((11, new Reward(RewardType.Gold, 46 - gold)), (result.Done, Assert.Single(result.Rewards)));
        game.Dispose();
    }

    [Theory, InlineData(true, 8), InlineData(false, 7)]
    public void The_merchants_shelves_have_no_gap_where_bolts_are_of_no_use(bool canSpendBolts, int offers)
    {
        using var game = GameHost.Start(date: Monday.AddDays(3));
        EventManager.CanOpenCards = _ => canSpendBolts;
        EventManager.GetCurrentDriverUpgrade = () => null;
        OpenPopup(game);
        var goods = Scene.FindAll<MerchantItem>().Select(item => item.RectTransform.CanvasRect).ToList();
        Assert.Equal(offers, goods.Count);
        var (left, right) = (goods.Min(place => place.Min.X), goods.Max(place => place.Max.X));
        Assert.All(goods.GroupBy(place => MathF.Round(place.Min.Y)), line =>
            Assert.Equal(right - left, line.Sum(place => place.Size.X) + 16 * (line.Count() - 1), 1f));
    }

    [Fact]
    public void Keys_bring_tokens_while_the_merchant_is_there_and_each_offer_is_sold_once()
    {
        var game = GameHost.Start(date: Monday.AddDays(3));
        EventManager.AddSoftCurrency!(1e9);
        var stat = game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER];
        while (stat.Level < 6) Assert.True(stat.TryBuy());
        Assert.Equal(1, EventManager.GetPitStopCurrency());

        EventManager.AddPitStopCurrency!(16);
        OpenPopup(game);
        Assert.Equal(8, Scene.FindAll<MerchantItem>().Count);
        Buy(game, 3);
        Buy(game, 3);
        Buy(game, 0);
        Buy(game, 1);
        var owned = game.Get<InventoryManager>().PlayerInventory.Count;
        Assert.Equal((1, 10, 0), (owned, EventManager.GetHardCurrency(), EventManager.GetPitStopCurrency()));

        game = game.Kill();
        EventManager.AddPitStopCurrency!(100);
        OpenPopup(game);
        Buy(game, 0);
        Assert.Equal((10, 100), (EventManager.GetHardCurrency(), EventManager.GetPitStopCurrency()));

        game = game.Restart(TimeSpan.FromDays(7));
        OpenPopup(game);
        Buy(game, 0);
        Assert.Equal((20, 95), (EventManager.GetHardCurrency(), EventManager.GetPitStopCurrency()));
        game.Dispose();
    }

    [Fact]
    public void Events_that_begin_during_a_race_change_neither_it_nor_the_road_below()
    {
        using var game = OnARace.Start();
        var (distance, money) = (game.Get<IHillDistanceParameters>().MainMax.Value, EventManager.GetSoftCurrency());
        OnARace.EnterAndLaunch(game);
        foreach (var type in new[] { EventTypes.Milestone, EventTypes.BlackMarket, EventTypes.TokyoStreets })
        {
            Quillon.AddDay(type == EventTypes.Milestone ? 2 : 1);
            game.Run(0.5);
            Assert.Equal(type, Events.GetCurrentEventType());
        }
        Assert.True(EventManager.RaceModeLoaded);
        OnARace.Leave(game);
        Assert.Equal(distance, game.Get<IHillDistanceParameters>().MainMax.Value, tolerance: 0.1f);
        Assert.Equal((2, money), (game.Get<ILevelDatabaseProvider>().GetCurrentLevelID(), EventManager.GetSoftCurrency()));
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>On the days of the challenge and the merchant. A weekend keeps what isn't damaged: <see cref="WeekendPayTests"/>.</summary>
    [Theory, InlineData(0), InlineData(3)]
    public void An_event_whose_record_was_damaged_begins_anew(int day)
    {
        var game = GameHost.Start(date: Monday.AddDays(day));
        Play(game);
        Preferences.SetString(Run.UniqueKey, "x");
        game = game.Restart();
        Assert.True(IsNew(game));
        OpenPopup(game);
        Assert.DoesNotContain(game.Log.Errors, error => !error.StartsWith("[Preferences]"));
        Play(game);
        Assert.False(IsNew(game));
        game.Dispose();
    }

    /// <summary>Rivals stand where the clock says, whether one looks often or once.</summary>
    [Fact]
    public void The_race_counts_metres_until_it_is_over_and_pays_its_rank_once()
    {
        var game = GameHost.Start(date: Monday.Date.AddDays(2).AddMinutes(1));
        OpenPopup(game);
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Finger.Down();
        game.Run(10);
        game.Finger.Up();
        var driven = game.Parameter<double>("RaceEventDistanceTravelled");
        Assert.Equal(DVK_GameInputProvider.CurrentCarController!.Rigid.Position.X, driven.Value, tolerance: 5);

        var metres = driven.Value;
        game = game.Kill();
        driven = game.Parameter<double>("RaceEventDistanceTravelled");
        Assert.Equal(metres, driven.Value, tolerance: 1);
        driven.Value = 1e6;
        SaveSystem.SaveCommonParameterAssets();
        game.Frame();

        game = game.Kill(TimeSpan.FromDays(1));
        driven = game.Parameter<double>("RaceEventDistanceTravelled");
        game.Finger.Down();
        game.Run(5);
        game.Finger.Up();
        Assert.Equal(1e6, driven.Value);
        OpenPopup(game);
        CollectPrize(game);
        game = game.Kill();
        Assert.Equal((EventTypes.BlackMarket, 30), (Events.GetCurrentEventType(), EventManager.GetHardCurrency()));
        Assert.Equal(1, InventoryEventManager.GetQueuedChestCount!());
        game.Dispose();
    }

    /// <summary>No other event begins before the player has seen it, so it can't be put off.</summary>
    [Fact]
    public void The_end_of_a_race_shows_itself_once_as_soon_as_the_finger_rests()
    {
        using var game = GameHost.Start(date: Monday.Date.AddDays(3).AddSeconds(-5));
        OpenPopup(game);
        game.Run(0.5);
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Parameter<double>("RaceEventDistanceTravelled").Value = 1e6;
        game.Finger.Down();
        game.Run(8);
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);

        game.Finger.Up();
        OnTheRoad.WaitFor(game, ScreenType.EventPopup);
        Assert.Null(InterfaceProbe.FindButton("Close"));

        // When he last looked, he was at the bottom of the list.
        var winner = Scene.FindAll<LeaderboardItemView>().Single(row => row.Row.State == ControlState.Selected);
        Assert.True(winner.GetInParents<ScrollRect>()!.Shows(winner.RectTransform));
        new KeyFinger().Follow(new(Holds: false, Drags: 0, Leaves: true));
        game.Run(5);
        Assert.Equal((EventTypes.BlackMarket, ScreenType.None), (Events.GetCurrentEventType(), EventManager.RecentPopupScreen));
    }

    /// <summary>The player hasn't done anything in the present run.</summary>
    static bool IsNew(GameHost game) => Events.GetCurrentEventType() switch
    {
        EventTypes.Challenge => ChallengeEventPool.Load(Run)!.SelectedRecords.All(task => task is { Progress: 0, IsCompleted: false }),
        EventTypes.Milestone => game.Parameter<double>("RaceEventDistanceTravelled").Value == 0,
        EventTypes.BlackMarket => game.Get<IEventDataStore>().GetEventData(Run).eventData.Count == 0,
        _ => WeekendEventSerializedData.Load(Run).CompletedChallengeCount() == 0 && game.Parameter<float>("WeekendMaxDistance").Value == 0,
    };

    static void Play(GameHost game)
    {
        switch (Events.GetCurrentEventType())
        {
            case EventTypes.Challenge:
                DoTheTasks(game);
                break;
            case EventTypes.Milestone:
                game.Parameter<double>("RaceEventDistanceTravelled").Value = 500;
                break;
            case EventTypes.BlackMarket:
                EventManager.AddPitStopCurrency!(5);
                OpenPopup(game);
                Buy(game, 0);
                break;
            default:
                game.Get<WeekendChallengeObserver>().CompleteAllWeekendChallengesDebug();
                game.Parameter<float>("WeekendMaxDistance").Value = 500;
                break;
        }
        SaveSystem.SaveCommonParameterAssets();
        game.Frame();
    }

    static void LookAtPopup(GameHost game, string name)
    {
        Assert.NotNull(Scene.FindAll<KitButton>().Find(button => button.SceneObject.Name == name));
        OpenPopup(game);
        Assert.Equal($"Event/{name}", Scene.Find<EventPopup>()!.GetInChildren<PopupView>()!.Title.Term);
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Run(0.5);
    }

    static void OpenPopup(GameHost game)
    {
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(0.5);
    }

    static void DoTheTasks(GameHost game)
    {
        foreach (var task in ChallengeEventPool.Load(Run)!.SelectedRecords.OrderBy(task => task.ChallengeCount))
            QuestEventManager.UpdateProgress!(ProgressUseType.Event, task.ChallengeType, task.ChallengeCount, true, -1);
        game.Frame();
        Assert.All(
            ChallengeEventPool.Load(Run)!.SelectedRecords,
            task => Assert.True(task.CanBeClaimed, $"{task.ChallengeType} {task.Progress} of {task.ChallengeCount}"));
    }

    /// <summary>Presses each button twice.</summary>
    static double ClaimAll(GameHost game)
    {
        foreach (var task in Scene.FindAll<ChallengeItem>())
        {
            Press(game, task.ClaimRewardButton);
            Press(game, task.ClaimRewardButton);
        }
        return EventManager.GetHardCurrency();
    }

    static void CollectPrize(GameHost game) => Press(game, Scene.Find<RaceFooterEnd>()!.ClaimButton);

    static void Press(GameHost game, Button button)
    {
        button.Clicked!();
        game.Frame();
    }

    static void Buy(GameHost game, int offer) => Press(game, Scene.FindAll<MerchantItem>()[offer].BuyButton);
}
