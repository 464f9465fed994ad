using static Hairpin.Game.ProgressType;

namespace Hairpin.Play.Tests;

/// <summary>The first challenge of both weekends asks for levels of power with the first car, for 2 gold, and 4 more with the pass.</summary>
public class WeekendPayTests
{
    static readonly double Levels = GameSheets.Data.JapanEventData[0].ChallengeTargetValue,
        LevelsOnHard = GameSheets.Data.JapanEventData[0].HardModeTargetValue;

    static double Gold => EventManager.GetHardCurrency!();

    [Theory, InlineData(0, RewardType.EventPassJapan), InlineData(1, RewardType.EventPassAmerica)]
    public void A_challenge_pays_once_and_again_with_the_pass_whatever_kills_the_game(int daysAfterFriday, RewardType pass)
    {
        var game = OnAWeekend.Start(OnAWeekend.Friday.AddDays(daysAfterFriday));
        var gold = Gold;
        BuyPower(game, Levels - 1);
        game.Run(4);
        Assert.Equal(gold, Gold);

        BuyPower(game, Levels);
        game.Run(0.8);
        for (var frames = 0; frames < 90; frames += 15)
        {
            game = game.Kill();
            game.Run(1 + frames / 60.0);
        }
        game.Run(5);
        Assert.Equal(gold + 2, Gold);

        new IAPRewardMap(pass, 1).OnPurchaseComplete();
        game.Run(5);
        Assert.Equal(gold + 6, Gold);
        game = game.Kill();
        game.Run(5);
        Assert.Equal(gold + 6, Gold);
        game.Dispose();
    }

    [Fact]
    public void What_was_earned_is_paid_when_the_run_ends_and_the_next_weekend_can_be_harder()
    {
        var game = OnAWeekend.Start();
        var (gold, chests) = (Gold, RewardsOf(RewardType.Gold));
        OnAWeekend.Enter(game);
        OnTheRoad.ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => OnTheRoad.CarPosition.X > 30));
        game.Finger.Up();
        OnAWeekend.Leave(game);
        game.Get<WeekendChallengeObserver>().CompleteAllWeekendChallengesDebug();
        game.Frame();
        game = game.Kill(TimeSpan.FromDays(3));
        Assert.Equal(gold + chests, Gold);
        Assert.DoesNotContain(Preferences.Keys, key => key.Contains("TokyoStreets_2027-01-08"));

        game = game.Kill(TimeSpan.FromDays(4));
        game.Run(2);
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);
        game.Finger.Tap("DriveWeekend");
        game.Run(1);
        Assert.Equal(ScreenType.EventWeekendDifficulty, EventManager.RecentPopupScreen);
        Assert.Equal(5, game.Get<ILevelDatabaseProvider>().GetCurrentLevelID());
        Assert.Null(InterfaceProbe.FindButton("Extreme"));
        game.Finger.Tap("Hard");
        OnAWeekend.Settle(game, GameMode.WeekendEvent);

        gold = Gold;
        BuyPower(game, LevelsOnHard - 1);
        game.Run(5);
        Assert.Equal(gold, Gold);
        BuyPower(game, LevelsOnHard);
        game.Run(5);
        Assert.Equal(gold + 4, Gold);
        game.Dispose();
    }

    /// <summary>The summit's chest is the last reward of the list.</summary>
    [Theory, InlineData(1), InlineData(3 * 24 * 60)]
    public void A_challenge_whose_last_step_ends_the_game_counts_and_pays(int minutesAway)
    {
        var game = OnAWeekend.Start();
        EventManager.Place.Road = Road.Weekend;
        QuestEventManager.UpdateProgress!(ProgressUseType.Event, CarCompleted, 1, true, 3);
        game.Frame();
        game = game.Kill(TimeSpan.FromMinutes(minutesAway));
        game.Run(8);
        Assert.Equal(1, InventoryEventManager.GetQueuedChestCount!());
        game.Dispose();
    }

    [Theory]
    [InlineData("oops", false)]
    [InlineData("""{"$type":"Nothing"}""", false)]
    [InlineData("""{"$type":"WeekendEventSerializedData","WeekendEventPool":null,"IsPassActive":true}""", true)]
    [InlineData("""{"WeekendEventPool":{"$type":"Nothing","SelectedRecords":null},"IsPassActive":true}""", true)]
    public void A_weekend_that_has_lost_its_challenges_gets_others_and_keeps_cars_money_and_what_was_done(string record, bool hasPass)
    {
        var game = OnAWeekend.Start();
        OnAWeekend.Enter(game);
        (game.Parameter<int>("CurrentEventCarId").Value, game.Parameter<int>("ReachedMaxEventLevelID").Value) = (2, 2);
        EventManager.AddSoftCurrency!(1e6);
        BuyPower(game, Levels);
        game.Run(5);
        var (gold, money) = (Gold, EventManager.GetSoftCurrency());
        SaveSystem.SaveCommonParameterAssets();
        Preferences.SetString(OnAWeekend.Events.GetCurrentEventInstance()!.UniqueKey, record);
        game.Frame();

        game = game.Kill();
        game.Run(5);

        Assert.Equal((gold, 2, hasPass), (Gold, game.Parameter<int>("CurrentEventCarId").Value, OnAWeekend.Record.IsPassActive));
        Assert.Equal((1, 15), (OnAWeekend.Record.CompletedChallengeCount(), OnAWeekend.Record.GetTotalChallengeCount()));
        OnAWeekend.Enter(game);
        Assert.Equal(money, EventManager.GetSoftCurrency(), tolerance: money / 100);
        game.Dispose();
    }

    [Fact]
    public void Who_lacks_the_gold_for_the_pass_stays_where_it_is_sold()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        List<string> said = [];
        EventManager.ShowLockedButtonInfo += said.Add;
        EventManager.AddHardCurrency!(99 - Gold);
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(0.5);
        EventManager.ChangeScreen(ScreenType.EventBuyPass);
        game.Run(0.5);
        game.Finger.Tap("Buy");
        game.Run(0.5);
        Assert.Equal(("Shop/TooLittleGold", ScreenType.EventBuyPass, 99), (Assert.Single(said), EventManager.RecentPopupScreen, Gold));

        EventManager.AddHardCurrency(1);
        game.Finger.Tap("Buy");
        game.Run(0.5);
        Assert.Equal((true, 0, ScreenType.EventPopup), (OnAWeekend.Record.IsPassActive, Gold, EventManager.RecentPopupScreen));
    }

    /// <summary>On a wide page the way to the mountain, or home, lies beneath the price.</summary>
    [Theory, InlineData("DriveWeekend"), InlineData("LeaveWeekend")]
    public void A_double_click_on_the_price_of_the_pass_only_buys_it(string beneath)
    {
        using var game = OnAWeekend.Start().Undisturbed();
        if (beneath == "LeaveWeekend") OnAWeekend.Enter(game);
        var road = EventManager.Place.Road;
        Canvas.Follow(Canvas.WidePage);
        EventManager.AddHardCurrency!(500);
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);
        var way = InterfaceProbe.RequireButton(beneath);
        EventManager.ChangeScreen(ScreenType.EventBuyPass);
        game.Run(1);

        game.Finger.TapOn((way + InterfaceProbe.RequireButton("Buy")) / 2, times: 2, pause: 0.2);
        game.Run(3);
        Assert.Equal((true, road), (OnAWeekend.Record.IsPassActive, EventManager.Place.Road));
    }

    [Fact]
    public void The_pass_of_a_weekend_that_is_over_takes_no_gold()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        EventManager.AddHardCurrency!(500);
        var gold = Gold;
        EventManager.ChangeScreen!(ScreenType.EventBuyPass);
        game.Run(0.5);
        OnAWeekend.Events.Initialized = false;
        game.Finger.Tap("Buy");
        game.Run(0.5);

        Assert.Equal((gold, ScreenType.None), (Gold, EventManager.RecentPopupScreen));
    }

    /// <summary>On its mountain a weekend that is over stays the current event until the player is home.</summary>
    [Theory, InlineData(11, true), InlineData(12, false)]
    public void On_the_mountain_the_pass_is_sold_until_midnight_and_once(int hours, bool isSold)
    {
        using var game = OnAWeekend.Start().Undisturbed();
        OnAWeekend.Enter(game);
        EventManager.AddHardCurrency!(500);
        var gold = Gold;
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(0.5);
        EventManager.ChangeScreen(ScreenType.EventBuyPass);
        game.Run(0.5);
        Quillon.AddHour(hours);
        game.Run(0.5);
        Assert.Equal(isSold ? ScreenType.EventBuyPass : ScreenType.EventPopup, EventManager.RecentPopupScreen);

        var (purchases, pass) = (game.Get<IPurchaseSettingsProvider>(), IAPManager.Instance.GetPurchasableByType(DorvikPurchaseType.JapanEventPass));
        for (var i = 0; i < 2; i++) purchases.Buy(pass, IAPPlacementType.shop);
        Assert.Equal((isSold ? gold - 100 : gold, isSold), (Gold, OnAWeekend.Record.IsPassActive));
        EventManager.ChangeScreen(ScreenType.EventPopup);
        game.Run(0.5);
        Assert.False(Scene.Find<EventPassActivateButton>()!.PassDeActiveObject!.Active);
    }

    [Fact]
    public void Nobody_buys_money_or_parts_for_a_mountain_that_he_is_leaving()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        OnAWeekend.Enter(game);
        var shop = game.Get<ShopCounter>();
        List<ShopGood> onSale = [.. shop.Goods.Where(shop.IsOnSale)];
        shop.Chosen = onSale.Find(good => good is { RewardType: RewardType.Money, Limit: PurchaseLimit.None });
        EventManager.ChangeScreen!(ScreenType.PurchaseConfirm);
        game.Frame();
        Assert.Equal(ScreenType.PurchaseConfirm, EventManager.RecentPopupScreen);

        Quillon.AddHour(12);
        game.Frame();
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
        Assert.Equal(
            [RewardType.Money, RewardType.ChestRare, RewardType.ChestEpic, RewardType.ChestLegendary],
            onSale.Where(good => good is { Limit: PurchaseLimit.None } && !shop.IsOnSale(good)).Select(good => good.RewardType));
        OnAWeekend.Leave(game);
        Assert.All(onSale.Where(good => good.Limit == PurchaseLimit.None), good => Assert.True(shop.IsOnSale(good)));
    }

    /// <summary>Three kinds of tasks of the first hill are open; its end is reached.</summary>
    [Fact]
    public void The_end_of_a_hill_says_how_many_challenges_stay_behind_and_the_list_greys_them()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        OnAWeekend.Enter(game);
        BuyPower(game, Levels);
        EventManager.ChangeScreen!(ScreenType.CarSwitchPopup);
        game.Run(0.5);
        Assert.Contains(InterfaceProbe.Texts(), text => text.StartsWith("3 challenges unfinished"));
        EventManager.ChangeScreen(ScreenType.Idle);

        game.Parameter<int>("CurrentEventCarId").Value = 2;
        EventManager.ChangeScreen(ScreenType.EventPopup);
        game.Run(0.5);
        var rows = Scene.Find<WeekendContent>()!.ContentRoot.GetAllInChildren<WeekendItem>();
        Assert.Equal(
            [ControlState.Claimed, ControlState.Locked, ControlState.Locked, ControlState.Locked, ControlState.Normal, ControlState.Normal],
            rows.Take(6).Select(row => row.Row.State));
    }

    static double RewardsOf(RewardType type) =>
        OnAWeekend.Record.WeekendEventPool!.SelectedRecords.Where(each => each.RewardType == type).Sum(each => each.RewardAmount);

    /// <summary>It counts only on the weekend's mountain.</summary>
    static void BuyPower(GameHost game, double levels)
    {
        var road = EventManager.Place.Road;
        EventManager.Place.Road = Road.Weekend;
        QuestEventManager.UpdateProgress!(ProgressUseType.Event, UpgradeTopSpeed, levels, true, 1);
        game.Frame();
        game.Frame();
        EventManager.Place.Road = road;
    }
}
