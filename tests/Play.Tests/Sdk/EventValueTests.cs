/*
 * Plays the game through a host and compares the tracking events it sends with expected text. Each
 * test subscribes to OnEventTrack before it acts, because an event sent earlier would be missed.
 * The first test keeps the latest parameters per event name and reads them after the whole drive,
 * while the other two append one line per chosen event and compare the full list, so order and
 * surplus events count there. OpenEvent serves the timed-event test, which moves the clock from
 * day to day within one game.
 */
using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class EventValueTests
{
    [Fact]
    public void What_happens_on_the_road_is_told_with_its_values()
    {
        using var game = Start(4, () => 2590);
        // Keyed by event name, so a later event of the same name replaces the earlier one. The
        // asserts at the end therefore see the last sending of each.
        Dictionary<string, IReadOnlyDictionary<string, string>> told = [];
        VelloranAPI.OnEventTrack += sent => told[sent.EventName] = sent.Parameters;
        ForcePower(40);
        // Enough cash that neither the power upgrade nor the tuning step fails for want of money.
        // Neither purchase is asserted here; a missing one shows up below, when its event name is
        // looked up.
        EventManager.AddSoftCurrency!(1e9);
        game.Run(1);
        game.Finger.Tap("Power");
        var shop = game.Get<TuningShop>();
        shop.TryBuy(shop.NextStep!);

        game.Run(1);
        OnTheRoad.DriveTo(game, ScreenType.RoadQuestOfferPopup_B);
        game.Finger.Tap("Accept");
        // Puts the car 12 short of the quest's end, so that DriveTo has just a short stretch left
        // before the completion popup.
        EventManager.SetDistance!((float)game.Get<RoadQuestHelper>().EndDistance - 12);
        game.Run(1);
        OnTheRoad.DriveTo(game, ScreenType.RoadQuestCompletePopup);
        game.Finger.Tap("Claim");
        game.Run(4);

        // The result screens are set directly instead of being raced for. The win has to come
        // first: it moves the race on from 1 to 2, which is why raceComp below expects id 1 while
        // raceFail, and the raceStart that overwrote the first, expect id 2.
        foreach (var result in (ScreenType[])[ScreenType.RaceWinScreen, ScreenType.RaceFailScreen])
        {
            OnARace.EnterAndLaunch(game);
            EventManager.ChangeScreen!(result);
            game.Run(1);
            OnARace.Leave(game);
        }

        EventManager.SetDistance(Mountain.GetSegmentCumulativeEnd(Climbed.HillOf(4)) - 20);
        game.Run(1);
        OnTheRoad.DriveTo(game, ScreenType.MountainCompletePopup);
        game.Finger.Tap("Claim");
        // The claim takes effect over several frames, so the test waits for the parameter to
        // change before letting the rest play out. The parameter counts from zero: 1 here is the
        // mountain reported as 2 below.
        Assert.True(game.SpinUntil(() => game.Parameter<int>("CurrentMountain").Value == 1));
        game.Run(6);

        // Joins the named parameters in the order asked for, separated by spaces. An event that
        // was not sent makes the lookup throw instead of giving an empty string.
        string Of(string name, params string[] values) => string.Join(' ', values.Select(value => told[name][value]));
        Assert.Equal("power 2 1", Of("button3Upg", "btn3Name", "btn3NewLvl", "profitBoost"));
        Assert.Equal("1 1", Of("tuningUpg", "tunId", "tunCount"));
        // One tap on Power has raised that level to 2, while stamina and income are still at 1.
        Assert.Equal("2 1 2 1", Of("milesComp", "milesId", "btn3StamLvl", "btn3PowerLvl", "btn3IncomeLvl"));
        Assert.Equal("1 timberdelivery", Of("questroadStart", "questroadId", "questroadName"));
        Assert.Equal("1 timberdelivery", Of("questroadComp", "questroadId", "questroadName"));
        foreach (var (race, values) in new[] { ("raceStart", "2 hard 1"), ("raceComp", "1 hard 1"), ("raceFail", "2 hard 1") })
            Assert.Equal(values, Of(race, "raceId", "raceDifficulty", "totalRaceCount"));
        Assert.Equal("5 5 1", Of("carUnl", "carId", "carCount", "garageId"));
        Assert.Equal("2 2", Of("mountainUnl", "mountainId", "mountainCount"));
        // The game has not been restarted, so the playtime of this session and the total must be
        // equal.
        Assert.Equal(Of("carUnl", "sessPlayt"), Of("carUnl", "totalPlayt"));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void What_is_bought_is_told_with_its_own_price()
    {
        using var game = Start(21, date: OnAWeekend.Friday).Undisturbed();
        List<string> told = [];
        VelloranAPI.OnEventTrack += sent =>
        {
            var of = sent.Parameters;
            if (sent.EventName == "transComp") told.Add($"{of["transName"]} {of["transPrice"]} {of["transCurr"]} {of["transScreen"]}");
            if (sent.EventName == "iapComp") told.Add($"{of["iapName"]} {of["iapPrice"]} {of["iapCurr"]}");
        };
        EventManager.AddHardCurrency!(1000);
        var shop = game.Get<ShopCounter>();
        // Bought straight at the counter with no screen open, yet the event must still name the
        // shop as its place.
        Assert.True(shop.TryBuy(shop.Goods.First(good => good.RewardType == RewardType.UpgradeCurrency && shop.IsOnSale(good))));
        // The pass is paid in gold too, but goes through the purchase provider and is reported as
        // iapComp, not transComp.
        game.Get<IPurchaseSettingsProvider>().Buy(
            IAPManager.Instance.GetPurchasableByType(DorvikPurchaseType.JapanEventPass), IAPPlacementType.shop);

        // Copies are needed before a card can be upgraded. Without them the search below finds no
        // card and throws.
        EventManager.UnlockCards!(50);
        EventManager.ChangeScreen!(ScreenType.CardUpgradeScreen);
        game.Run(0.5);
        var card = EventManager.GetCardUpgrades().Values.First(CardUpgradePanel.HasEnoughCopies);
        // The panel has to be given its card first, since its upgrade button acts on the card
        // being shown.
        EventManager.CardUpgradeInfoPanelRequested!(card);
        game.Get<CardUpgradePanel>().UpgradeButton.Clicked!();

        // The card's cost is read after the upgrade, so this line relies on the card object still
        // holding the price that was paid.
        Assert.Equal(["UpgradeCurrency 25 gold shop", "JapanEventPass 100 gold", $"bs{card.upgradeType} {card.cost} gold cards"], told);
    }

    /// <summary>Monday's challenge, Wednesday's race, Thursday's merchant and Friday's mountain.</summary>
    [Fact]
    public void What_happens_in_a_timed_event_is_told_under_its_name()
    {
        using var game = Start(5, () => 300, date: new(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc)).Undisturbed();
        List<string> told = [];
        VelloranAPI.OnEventTrack += sent =>
        {
            var of = sent.Parameters;
            if (sent.EventName is "eventStart" or "eventComp") told.Add($"{sent.EventName} {of["eventName"]}");
            if (sent.EventName == "eventQuestComp") told.Add($"{sent.EventName} {of["eventName"]} {of["eventQuestId"]}");
            if (sent.EventName == "carUnl") told.Add($"{sent.EventName} {of["gamePlace"]} {of["carId"]}");
        };
        OpenEvent(game);
        // Takes the first task of the running event and reports exactly the count it asks for, so
        // one call completes it whatever the task is. Its position 0 is told as quest id 1.
        var task = ChallengeEventPool.Load(OnAWeekend.Events.GetCurrentEventInstance()!)!.SelectedRecords[0];
        QuestEventManager.UpdateProgress!(ProgressUseType.Event, task.ChallengeType, task.ChallengeCount, true, -1);
        game.Run(0.5);
        game.Finger.Tap("Collect");

        // The clock moves inside the running game: two days on from Monday, then one more for each
        // later event.
        Quillon.AddDay(2);
        OpenEvent(game);
        Quillon.AddDay(1);
        OpenEvent(game);
        Scene.Find<RaceFooterEnd>()!.ClaimButton.Clicked!();

        // Pays for the second of the merchant's items, index 1, which is told as quest id 2.
        EventManager.AddPitStopCurrency!(100);
        OpenEvent(game);
        Scene.FindAll<MerchantItem>()[1].BuyButton.Clicked!();

        Quillon.AddDay(1);
        OpenEvent(game);
        game.Finger.Tap("DriveWeekend");
        OnAWeekend.Settle(game, GameMode.WeekendEvent);
        QuestEventManager.UpdateProgress!(ProgressUseType.Event, ProgressType.UpgradeTopSpeed, 100, true, 1);
        game.Run(1);

        // An exact list: a doubled eventStart from opening a popup again would fail it. The
        // weekend drive is expected to report its car and its quest, but no eventStart.
        Assert.Equal(
        [
            "eventStart challengeEvent", "eventQuestComp challengeEvent 1", "eventComp challengeEvent",
            "eventStart milestoneEvent", "eventComp milestoneEvent",
            "eventStart blackMarketEvent", "eventQuestComp blackMarketEvent 2", "eventComp blackMarketEvent",
            "carUnl tokyoEvent 1", "eventQuestComp tokyoEvent 1",
        ], told);
    }

    /// <summary>
    /// Time runs before the change of screen as well, so that a clock moved just before is noticed,
    /// and again afterwards so that the popup is built when the caller looks for its buttons.
    /// </summary>
    static void OpenEvent(GameHost game)
    {
        game.Run(1);
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(1);
    }
}
