/*
 * Tests the shop: prices, daily limits, the question before a purchase, what survives a restart,
 * and how bought boosts run down. xUnit builds a new instance for each test, so each begins with
 * its own game with the needed features opened. Kill replaces that game, and the Shop property
 * looks the counter up anew at each use, so it follows the replacement. Some tests buy at the
 * counter directly, while Choose and Buy go through the screens with the finger. Gold is set to
 * exact amounts to put a purchase just below or at its price.
 */
namespace Hairpin.Play.Tests;

public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// Not readonly, because restarts and some tests put another host here; Dispose then closes
    /// whichever came last. It is set before the constructor body runs, which OpenFeatures depends
    /// on.
    /// </summary>
    GameHost _game = OnTheRoad.Start(level: 14).Undisturbed();

    public ShopTests() => OpenFeatures();

    static double Gold => EventManager.GetHardCurrency();

    ShopCounter Shop => _game.Get<ShopCounter>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_good_can_be_bought_for_its_price_and_not_for_less()
    {
        // The list is copied first, because buying a limited good changes what is on sale.
        foreach (var good in Shop.Goods.Where(good => Shop.IsOnSale(good)).ToList())
        {
            SetGold(good.Price - 1);
            // One gold short, a good must be refused, unless it is free, in which case this call
            // already buys it and the second attempt below is left out.
            Assert.Equal(good.Price == 0, Shop.TryBuy(good));
            SetGold(good.Price);
            var before = Belongings();
            if (good.Price > 0) Assert.True(Shop.TryBuy(good), $"{good.Section} {good.RewardType}");
            Assert.Equal(0, Gold);
            // Paying is not enough: at least one of the things counted in Belongings must have
            // changed.
            if (good.Price > 0) Assert.NotEqual(before, Belongings());
        }
        Assert.Empty(_game.Log.Errors);
    }

    [Fact]
    public void Each_good_is_on_sale_at_some_time_and_daily_ones_come_once_a_day()
    {
        HashSet<ShopGood> seen = [];
        for (var day = 0; day < 5; day++)
        {
            SetGold(1e6);
            foreach (var good in Shop.Goods.Where(good => Shop.IsOnSale(good)).ToList())
            {
                seen.Add(good);
                Assert.True(Shop.TryBuy(good));
                // A second purchase on the same day succeeds just for goods without a limit.
                Assert.Equal(good.Limit == PurchaseLimit.None, Shop.TryBuy(good));
            }
            _game = _game.Kill(TimeSpan.FromDays(1));
            // The restart brought a new host, so the features are opened again before its shop is
            // looked at.
            OpenFeatures();
        }
        // Goods that are listed in another one's contents are not expected on their own, so just
        // the first of each group is counted.
        Assert.Equal(Shop.Goods.Count(good => Shop.ContentsOf(good)[0] == good), seen.Count);
    }

    [Fact]
    public void Who_comes_for_money_also_sees_what_is_free_today()
    {
        _game.Run(1);
        _game.Finger.Tap("Plus");
        _game.Run(1);
        var free = Shop.Goods.First(good => good.Price == 0 && Shop.IsOnSale(good));
        Assert.NotNull(InterfaceProbe.FindButton($"{free.RewardType}"));
        Assert.NotNull(InterfaceProbe.FindButton("Money"));

        // It still lies under his finger once he has thought better of it.
        var place = InterfaceProbe.FindButton("Money");
        // With enough gold the tap opens the question, which can then be closed, instead of the
        // notice that gold is lacking.
        SetGold(1000);
        _game.Finger.Tap("Money");
        _game.Run(1);
        _game.Finger.Tap("Close");
        _game.Run(1);
        Assert.Equal(place, InterfaceProbe.FindButton("Money"));
    }

    [Fact]
    public void A_kill_right_after_the_purchase_keeps_both_the_price_and_the_good()
    {
        SetGold(100);
        var bolts = EventManager.GetUpgradeCurrency();
        Buy("UpgradeCurrency");
        // No frame runs between purchase and kill, so both sides must have been saved at once. Of
        // 100 gold 25 are spent, and 50 bolts are added.
        _game = _game.Kill();
        Assert.Equal((75, bolts + 50), (Gold, EventManager.GetUpgradeCurrency()));
    }

    [Fact]
    public void A_drivers_chest_opens_in_the_shop()
    {
        SetGold(50);
        var before = InventoryEventManager.GetPlayerInventory!().Count;
        Buy("DriverChestEpic");
        // Checked before Claim is tapped: the items are already owned while the chest is still
        // being shown.
        Assert.Equal((0, true), (Gold, InventoryEventManager.GetPlayerInventory().Count > before));
        Assert.Equal(ScreenType.DriverChestOpen, EventManager.RecentPopupScreen);
        _game.Run(3);
        _game.Finger.Tap("Claim");
        _game.Run(1);
        Assert.Equal((ScreenType.Shop, ScreenType.None), (EventManager.RecentMainScreen, EventManager.RecentPopupScreen));
        Assert.Empty(_game.Log.Errors);
    }

    [Fact]
    public void Too_little_gold_says_so_and_closing_the_question_costs_nothing()
    {
        List<string> said = [];
        EventManager.ShowLockedButtonInfo += said.Add;
        // The price is 25. At 24 the notice must come, and at 25 the question, whose closing
        // leaves all 25 untouched.
        SetGold(24);
        Choose("UpgradeCurrency");
        Assert.Equal(["Shop/TooLittleGold"], said);
        SetGold(25);
        Choose("UpgradeCurrency");
        _game.Finger.Tap("Close");
        _game.Run(1);
        Assert.Equal((25, ScreenType.Shop, ScreenType.None), (Gold, EventManager.RecentMainScreen, EventManager.RecentPopupScreen));
    }

    [Fact]
    public void What_is_sold_to_wear_is_never_a_blueprint()
    {
        // A high level and open tabs widen the choice, so that the dearer tiers can turn up in the
        // sample.
        _game.Parameter<int>("ReachedMaxLevelID").Value = 20;
        foreach (var tab in Enum.GetValues<ItemType>()) InventoryEventManager.UnlockTab?.Invoke(tab);
        List<BaseInventoryItem> sold = [];
        // The item behind a good changes with the day, so 60 days give a broad sample. OfType
        // drops the goods that have none to show.
        for (var day = 0; day < 60; day++)
        {
            sold.AddRange(Shop.Goods.Where(good => good.IsItem).Select(ShopCounter.ItemOf).OfType<BaseInventoryItem>());
            Quillon.AddDay(1);
        }
        // Shows that the sample reached the rarest accessories. Without it, the absence of
        // blueprints could simply mean that too little was looked at.
        Assert.Contains(sold, item => item is { TabType: ItemType.AccessoriesTab, Tier: ItemTierType.MYTHIC });
        Assert.DoesNotContain(sold, item => item.IsBlueprint);
    }

    [Fact]
    public void The_merchant_calls_a_blueprint_one_on_its_card_and_where_it_is_explained()
    {
        // The first game is closed before another starts, since both would work through the same
        // static managers. The new one begins on a Thursday, the merchant's day.
        _game.Dispose();
        _game = OnTheRoad.Start(level: 14, date: new(2027, 1, 7, 12, 0, 0, DateTimeKind.Utc)).Undisturbed();
        var hat = InventoryEventManager.GetBaseItems!(ItemType.HatTab)!.Values.First(item => item.IsBlueprint);
        // The saved stock names an item by its position within its own enum, not by the enum
        // value.
        var place = Array.IndexOf(Enum.GetValues(hat.SpecificItemType.GetType()), hat.SpecificItemType);
        var run = _game.Get<ICurrentEventProvider>().GetCurrentEventInstance()!;
        // Written before the popup is opened, so that the merchant offers this one hat, under the
        // id 3 that is searched for below.
        _game.Get<IEventDataStore>().SaveEventData(run, new() { blackMarketDriverItemData = { new(3, ItemType.HatTab, place, []) } });

        EventManager.ChangeScreen!(ScreenType.EventPopup);
        _game.Run(1);
        Assert.Single(InterfaceProbe.Texts(), "Blueprint");
        Scene.FindAll<MerchantItem>().Single(item => item.ItemId == 3).DriverItemButton.Clicked!();
        _game.Run(0.5);
        Assert.Equal("Driver/Blueprint", Scene.Find<DriverItemInfoScreen>()!.Kind.Term);
    }

    [Fact]
    public void Midnight_closes_the_question_about_a_thing_that_was_sold_that_day()
    {
        SetGold(1000);
        Choose("LegendaryItem");
        var (shown, owned) = (ShopCounter.ItemOf(Shop.Chosen!), InventoryEventManager.GetPlayerInventory!().Count);
        Quillon.AddDay(1);
        Assert.NotEqual(shown, ShopCounter.ItemOf(Shop.Chosen!));
        // Pressed before a frame has run, so the question is still open although the item behind
        // it has changed. The purchase itself must refuse: neither gold nor inventory may move.
        Scene.Find<PurchaseConfirmScreen>()!.BuyButton.Clicked!();
        Assert.Equal((1000, owned), (Gold, InventoryEventManager.GetPlayerInventory().Count));

        Choose("LegendaryItem");
        Quillon.AddDay(1);
        // The second half lets time run, and the question must then close by itself.
        _game.Run(0.2);
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
    }

    [Theory]
    [InlineData(ScreenType.EventPopup, ScreenType.DriverItemInfo)]
    [InlineData(ScreenType.MoneyOfferPopup, ScreenType.Booster)]
    public void What_explains_something_on_a_popup_closes_onto_it(ScreenType popup, ScreenType explanation)
    {
        EventManager.ChangeScreen!(popup);
        _game.Run(0.5);
        // The explanation opens over the popup, so closing it must lead back there and not to the
        // bare main screen.
        EventManager.ChangeScreen(explanation);
        _game.Run(0.5);
        _game.Finger.Tap("Close");
        _game.Run(0.5);
        Assert.Equal(popup, EventManager.RecentPopupScreen);
    }

    [Fact]
    public void A_bought_boost_begins_with_the_first_metre_and_waits_behind_a_menu_a_closed_game_and_a_sleep()
    {
        new IAPRewardMap(RewardType.X5Timer, 1).OnPurchaseComplete();
        // Throttle on a race road must not start the clock. After that frame and 5 seconds of
        // standing on the main road, the full 60 seconds are left.
        EventManager.Place.Road = Road.Race;
        _game.Parameter<bool>("CarThrottleInput").Value = true;
        _game.Frame();
        EventManager.Place.Road = Road.Main;
        _game.Parameter<bool>("CarThrottleInput").Value = false;
        _game.Run(5);
        Assert.Equal(60, Left(), 0.1);

        // These 10 seconds are the first to count and leave 50. The tuning panel, the shop, an
        // hour with the game closed and 5 seconds before the next touch must take nothing.
        _game.Finger.Down();
        _game.Run(10);
        _game.Finger.Up();
        EventManager.OnPanelChanged!(PanelType.Tuning);
        _game.Run(20);
        EventManager.OnPanelChanged(PanelType.Upgrade);
        EventManager.ChangeScreen!(ScreenType.Shop);
        _game.Run(20);
        EventManager.ChangeScreen!(ScreenType.Idle);
        _game = _game.Kill(TimeSpan.FromHours(1)).Undisturbed();
        _game.Run(5);
        Assert.Equal(50, Left(), 1.5);
        Assert.Equal(5, BoostManager.TotalMultiplier, 0.01);

        _game.Get<RoadQuestHelper>().SetObjectNearTriggerZone(true);        // which keeps popups away, but no clock
        _game.Finger.Down();
        _game.Run(10);
        // The device sleeps for 30 seconds in mid-drive. Just the 10 driven seconds before and
        // after count, so 30 remain of the 50.
        Time.NoteSleep(seconds: 30);
        _game.Run(10);
        Assert.Equal(30, Left(), 2.5);

        // One that is made to last longer waits again.
        _game.Finger.Up();
        new IAPRewardMap(RewardType.X5Timer, 1).OnPurchaseComplete();
        // The new total is read rather than computed, because the point is that it stands still
        // until the next touch.
        var longer = Left();
        _game.Run(5);
        Assert.Equal(longer, Left(), 0.1);

        static double Left() => DrivingClocks.RemainingTime(nameof(BoostType.ProfitX5)).TotalSeconds;
    }

    [Fact]
    public void At_its_point_of_the_road_a_lesson_leads_into_the_shop()
    {
        _game.Dispose();
        var sign = OnTheRoad.SignOf(UnlockType.Shop);
        // Starts 8 short of the sign. The card lesson is saved as done beforehand, so that it does
        // not get in the way of the shop's.
        var game = _game = OnTheRoad.Start(level: 5, () => sign - 8, learns: true, rebind: _ =>
            SaveSystem.Save("tutorial_progress", new List<SerializableTutorialData> { new($"{TutorialType.CardUpgradeButton}", true) }));
        OnTheRoad.ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => OnTheRoad.CarPosition.X > sign + 1));
        game.Finger.Up();

        game.PressWhenTaught("Shop");
        game.Run(1);
        Assert.Equal(ScreenType.Shop, EventManager.RecentMainScreen);
        game.Finger.Tap("Back");
        game.Run(1);
        // The lesson counts as complete after the player has been in the shop and come back.
        Assert.True(EventManager.IsTutorialCompleted(TutorialType.Shop));
        Assert.NotNull(InterfaceProbe.FindButton("Plus"));
        Assert.Empty(game.Log.Errors);
    }

    void OpenFeatures()
    {
        foreach (var feature in (FeatureType[])[FeatureType.DriverButton, FeatureType.CardUpgrade])
            _game.Get<IFeatureDataProvider>().FeatureUnlocked(feature);
    }

    /// <summary>
    /// Adds the difference to the present amount, which is negative when gold has to be taken away.
    /// </summary>
    static void SetGold(double gold) => EventManager.AddHardCurrency!(gold - Gold);

    (double, double, int, int, int, string) Belongings() => (
        EventManager.GetSoftCurrency(), EventManager.GetUpgradeCurrency(), InventoryEventManager.GetPlayerInventory!().Count,
        InventoryEventManager.GetQueuedChestCount!(),
        _game.Get<Hairpin.Game.ChestSystem.ChestManager>().TotalChestCount,
        Preferences.GetString("Quorvel-Stopwatch"));

    void Choose(string good)
    {
        _game.Run(1);
        if (EventManager.RecentMainScreen != ScreenType.Shop) _game.Finger.Tap("Shop");
        _game.Run(1);
        // The section is chosen before the shop is shown again, so that it opens where the good
        // can be reached by the finger. Goods are matched by the name of their reward type, which
        // is also the name of their button.
        EventManager.ShopSection = Shop.Goods.First(each => $"{each.RewardType}" == good).Section;
        EventManager.ChangeScreen!(ScreenType.Shop);
        _game.Run(1);
        _game.Finger.Tap(good);
        _game.Run(1);
    }

    /// <summary>
    /// Returns right after the tap without running a frame, which the test with the kill depends
    /// on.
    /// </summary>
    void Buy(string good)
    {
        Choose(good);
        _game.Finger.Tap("Buy");
    }
}
