using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Play.Tests;

public sealed class SevenDayTests
{
    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    static double Gold => EventManager.GetHardCurrency();
    static int OpenDays => Enumerable.Range(1, 7).Count(day => Hub.IsDayTabOpen!(day));

    [Fact]
    public void A_day_opens_every_24_hours_the_eighth_only_lets_one_claim_and_then_all_begins_anew()
    {
        var game = GameHost.Start();
        try
        {
            Open(game);
            for (var day = 1; day <= 7; day++)
            {
                Assert.Equal(day, OpenDays);
                Do(day, ProgressType.MilestoneComplete);
                game.Run(0.1);
                var before = Gold;
                Claim(game, day);
                Claim(game, day);
                game = game.Kill(Day);
                Assert.Equal((before + 3, 10 * day), (Gold, Hub.GetCollectedXp!()));
                Open(game);
            }

            Assert.False(Hub.CanCountProgress!());
            var signs = Signs(7);
            EventManager.OnMilestoneReached!();
            Assert.Equal(signs, Signs(7));
            var last = Gold;
            game.Finger.Tap("Pin");
            game.Run(0.1);
            Assert.Equal(last + 10, Gold);

            game = game.Kill(Day);
            game.Run(1);
            Assert.Equal((0, 0, false, 1), (Hub.GetCollectedXp!(), Signs(7), Hub.IsChallengeStarted!(), OpenDays));
            Open(game);
            Assert.Equal(2, Hub.GetChallengeID!());
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void A_day_that_begins_while_its_tab_is_seen_can_be_opened_there()
    {
        using var game = GameHost.Start();
        Open(game);
        var tab = Scene.Find<DaysParent>()!.DayTabs[1];
        game.Run(2);
        List<string> said = [];
        EventManager.ShowLockedButtonInfo += said.Add;
        game.Finger.Tap("Day2");
        Assert.Equal(["Day 2 opens in 23h 59m"], said);
        Quillon.AddDay(1);
        game.Run(3);
        Assert.True(tab.DayButton.Interactable);
    }

    /// <summary>Forward by a whole run and back again, which must not bring a second run, and then back within a run.</summary>
    [Fact]
    public void A_clock_that_is_set_back_loses_nothing_and_pays_nothing_again()
    {
        var game = GameHost.Start();
        try
        {
            Open(game);
            game = game.Kill(3 * Day);
            Do(2, ProgressType.MilestoneComplete);
            game.Run(0.1);
            Open(game);
            Claim(game, 2);
            var (gold, signs) = (Gold, Signs(2));

            foreach (var back in (int[])[2, 5])
            {
                game = game.Kill(-back * Day);
                Open(game);
                Assert.Equal((4, 10, signs), (OpenDays, Hub.GetCollectedXp!(), Signs(2)));
                Claim(game, 2);
                Assert.Equal(gold, Gold);
            }

            game = game.Kill(20 * Day);
            game.Run(1);
            Assert.Equal(0, Hub.GetCollectedXp!());
            Quillon.AddDay(-11);
            Open(game);
            EventManager.OnMilestoneReached!();
            Assert.Equal((0, 0), (OpenDays, Signs(1)));
            List<string> said = [];
            EventManager.ShowLockedButtonInfo += said.Add;
            Assert.Empty(InterfaceProbe.Visible<QuestItem>());
            game.Finger.Tap("Day2");
            Assert.Matches(@"^Day 2 opens in \d+d", Assert.Single(said));
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>As it left them in a saved game of an earlier version.</summary>
    [Fact]
    public void A_clock_that_was_years_ahead_once_keeps_nobody_waiting()
    {
        var game = GameHost.Start();
        Preferences.SetString("SevenDayChallengeLastEnd", TimeController.DateTimeToString(Quillon.GetTime() + 1000 * Day));
        Open(game);
        Assert.Equal(1, OpenDays);
        Preferences.SetString("SevenDayChallengeTimeKey", TimeController.DateTimeToString(Quillon.GetTime() + 1000 * Day));
        game = game.Kill();
        Open(game);
        Assert.Equal(1, OpenDays);
        game.Dispose();
    }

    [Fact]
    public void What_was_done_and_not_claimed_is_paid_at_the_end_and_the_player_is_told()
    {
        var game = GameHost.Start();
        Open(game);
        var quests = Hub.GetQuestsByDay!(1)!.Concat(Hub.GetQuestsByDay(2)!).ToList();
        foreach (var quest in quests) Do(quest.levelId, quest.progressType);
        game.Run(0.1);
        Claim(game, 1);
        var (gold, bolts) = (Gold, EventManager.GetUpgradeCurrency());
        game = game.Kill(8 * Day);
        game.Run(1);

        // Three quests for gold are left, and the prize for 50 points.
        Assert.Equal((gold + 3 * 3 + 10, bolts + 4 * 10), (Gold, EventManager.GetUpgradeCurrency()));
        Assert.Equal((EventTypes.None, 10, 35), EventResult.Load() is { } result ? (result.EventType, result.Done, result.All) : default);
        game = game.Kill();
        game.Run(1);
        Assert.Equal(gold + 3 * 3 + 10, Gold);
        Assert.True(game.RunUntil(() =>
        {
            // The time away, and the chests.
            foreach (var button in (string[])["Claim", "Collect"])
            {
                if (InterfaceProbe.FindButton(button) is not null) game.Finger.Tap(button);
            }
            return EventManager.RecentPopupScreen == ScreenType.EventResult;
        }));
        game.Run(1);
        Assert.Contains("7 DAYS", InterfaceProbe.Texts());
        game.Finger.Tap("GoOn");
        Assert.Empty(game.Log.Errors);
        game.Dispose();
    }

    /// <summary>At midnight, while he still reads how the seven days went.</summary>
    [Fact]
    public void An_event_that_ends_behind_another_result_is_told_after_it()
    {
        using var game = GameHost.Start();
        new EventResult(EventTypes.None, Rank: 0, 33, 35, []).Save();
        Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.EventResult, 5));
        game.Run(1);

        new EventResult(EventTypes.Challenge, Rank: 0, 9, 11, []).Save();
        game.Finger.Tap("GoOn");
        game.Run(4);

        Assert.Contains("9/11", InterfaceProbe.Texts());
        game.Finger.Tap("GoOn");
        game.Run(4);
        Assert.False(EventResult.IsWaiting);
    }

    /// <summary>Once all cards are drawn and the driver is trained, bolts can't be spent.</summary>
    [Fact]
    public void Who_has_all_cards_is_asked_for_none_and_can_still_win_every_prize()
    {
        using var game = GameHost.Start();
        Assert.Contains(Hub.GetQuestsByDay!(1)!, quest => quest.progressType == ProgressType.SpendBolt);
        while (EventManager.CanOpenCards(1)) EventManager.UnlockCards!(50);
        EventManager.AddHardCurrency!(1e9);
        EventManager.AddUpgradeCurrency!(1e9);
        foreach (var card in EventManager.GetCardUpgrades().Keys.ToList())
        {
            while (!EventManager.CardUpgradeMaxed(card)) EventManager.LevelUpCardUpgrade!(card);
        }
        while (EventManager.IsDriverUpgradeAvailable()) EventManager.DriverUpgradeProcessStarted!();

        // What he has spent by then counts; the next run begins from nothing.
        Hub.ChallengeExpired!();

        var quests = Enumerable.Range(1, 7).SelectMany(day => Hub.GetQuestsByDay!(day)!).ToList();
        Assert.DoesNotContain(quests, quest => quest.progressType is ProgressType.SpendBolt or ProgressType.CardUpgrade);
        Assert.True(quests.Sum(quest => quest.xpAmount) >= Hub.GetPinPoints!().Keys.Max());
        var challenge = game.Get<ChallengeEventSO>().GetInitialChallengePool().SelectedRecords;
        Assert.DoesNotContain(challenge, task => task.ChallengeType == ProgressType.CardUnlocked);
        var shop = game.Get<ShopCounter>();
        Assert.DoesNotContain(shop.Goods.Where(shop.IsOnSale), good => good.RewardType == RewardType.UpgradeCurrency);
    }

    [Theory]
    [InlineData(ProgressType.SpendBolt, 10)]
    [InlineData(ProgressType.CardUpgrade, 1)]
    public void A_quest_that_the_last_card_finishes_is_still_there_at_the_next_start(ProgressType type, int missing)
    {
        using var game = GameHost.Start();
        Open(game);
        EventManager.AddUpgradeCurrency!(1e9);
        while (EventManager.IsDriverUpgradeAvailable()) EventManager.DriverUpgradeProcessStarted!();
        while (EventManager.CanOpenCards(2)) EventManager.UnlockCards!(1);
        while (EventManager.GetCardUpgrades().Values.FirstOrDefault(IsFull) is { } card) EventManager.LevelUpCardUpgrade!(card.upgradeType);
        var target = Hub.GetQuestsByDay!(1)!.Find(AsksForIt)!.targetValue;
        QuestEventManager.UpdateProgress!(ProgressUseType.SevenDayChallenge, type, target - missing, true, 1);
        game.Frame();

        using var next = game.Kill();

        Assert.True(Hub.GetQuestsByDay!(1)!.Exists(AsksForIt));
        Assert.DoesNotContain(Enumerable.Range(2, 6), day => Hub.GetQuestsByDay(day)!.Exists(AsksForIt));

        bool AsksForIt(QuestConfig quest) => quest.progressType == type;
        static bool IsFull(CardUpgradeData card) => !EventManager.CardUpgradeMaxed(card.upgradeType) && card.currentProgress >= card.targetProgress;
    }

    [Fact]
    public void A_chest_that_is_claimed_opens_at_once_and_leads_back()
    {
        using var game = GameHost.Start();
        Open(game);
        Do(1, ProgressType.CardUpgrade);
        game.Run(0.1);

        Scene.FindAll<QuestItem>()[4].ClaimButton.Clicked!();
        Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.Chest, 2));
        Assert.True(game.RunUntil(() =>
        {
            if (InterfaceProbe.FindButton("Collect") is not null) game.Finger.Tap("Collect");
            return EventManager.RecentPopupScreen == ScreenType.None;
        }));

        Assert.Equal(ScreenType.SevenDayChallenge, EventManager.RecentMainScreen);
        Assert.Equal(1, QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, ProgressType.Chest, 1));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_last_day_waits_until_its_chests_are_open_and_the_player_has_left()
    {
        var game = GameHost.Start();
        try
        {
            Open(game);
            Do(1, ProgressType.CardUpgrade);
            Do(1, ProgressType.MilestoneComplete);
            game.Run(0.1);
            game = game.Kill(8 * Day - TimeSpan.FromMinutes(1));
            Open(game);
            Hub.ChangeDayTab!(1);
            Scene.FindAll<QuestItem>()[4].ClaimButton.Clicked!();
            Assert.True(game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.Chest, 2));
            game.Run(70);
            Assert.True(Hub.IsChallengeStarted!());

            Assert.True(game.RunUntil(() =>
            {
                if (InterfaceProbe.FindButton("Collect") is not null) game.Finger.Tap("Collect");
                return EventManager.RecentPopupScreen == ScreenType.None;
            }));
            var before = Gold;
            Claim(game, 1);
            Assert.Equal(before + 3, Gold);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void The_way_there_opens_at_its_sign_without_a_word()
    {
        using var game = OnTheRoad.Start(level: 5, learns: true);
        Assert.Empty(InterfaceProbe.Visible<SevenDayChallengeButton>());

        EventManager.SetDistance!(OnTheRoad.SignOf(UnlockType.SevenDays) + 10);
        game.Run(3);

        Assert.True(EventManager.IsTutorialCompleted(TutorialType.SevenDayChallenge));
        Assert.Contains("NEW", InterfaceProbe.Texts());

        // Other lessons may be about to be taught; the finger would meet their chat.
        Assert.Single(InterfaceProbe.Visible<SevenDayChallengeButton>()).Get<Button>()!.Clicked!();
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.SevenDayChallenge, 2));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void What_was_done_before_there_was_a_way_there_doesnt_count()
    {
        using var game = OnTheRoad.Start(level: 5, learns: true);
        EventManager.OnMilestoneReached!();
        Assert.Equal(0, Signs(1));

        EventManager.CompleteSpesificTutorial!(TutorialType.SevenDayChallenge);
        EventManager.OnMilestoneReached();
        Assert.Equal(1, Signs(1));
    }

    [Fact]
    public void Wheels_that_spin_reach_no_speed()
    {
        using var game = OnTheRoad.Start(level: 5);
        Open(game);
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Run(1);
        OnTheRoad.ForcePower(-10);
        var (onTheRoad, onTheDial) = (0f, 0f);

        game.Finger.Down();
        for (var frame = 0; frame < 600; frame++)
        {
            game.Frame();
            (onTheRoad, onTheDial) = (MathF.Max(onTheRoad, OnTheRoad.Car.speed), MathF.Max(onTheDial, game.Parameter<float>("Speed").Value));
        }
        game.Finger.Up();
        game.Run(0.1);

        Assert.True(onTheDial > onTheRoad + 5);
        Assert.Equal(onTheRoad, QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, ProgressType.ReachSpeed, 1), tolerance: 1);
    }

    static double Signs(int day) => QuestEventManager.GetProgress!(ProgressUseType.SevenDayChallenge, ProgressType.MilestoneComplete, day);

    static void Do(int day, ProgressType type) => QuestEventManager.UpdateProgress!(ProgressUseType.SevenDayChallenge, type, 99, true, day);

    static void Open(GameHost game)
    {
        EventManager.ChangeScreen!(ScreenType.SevenDayChallenge);
        game.Run(0.5);
    }

    static void Claim(GameHost game, int day)
    {
        Hub.ChangeDayTab!(day);
        Scene.FindAll<QuestItem>()[0].ClaimButton.Clicked!();
        game.Frame();
    }
}
