/*
 * Plays whole openings of chests through a simulated host: chests are put in the queue of
 * ChestManager, the game runs in simulated time, buttons are tapped, and what the player owns
 * before and after is compared. Wealth measures that, and OpensUntilCollected waits for an opening
 * to reach its Collect button. Several tests kill or restart the host and go on with the one
 * returned, to see what was kept. Screens, bolts and events are read from static members of
 * EventManager, so they must be read while the host in question is the running one.
 */
using Hairpin.Game.ChestSystem;
using static Hairpin.Game.ChestType;

namespace Hairpin.Play.Tests;

/// <summary>Chests of car parts as the player meets them on the road.</summary>
public sealed class ChestOpeningTests
{
    static GameHost Start() => WithCards(GameHost.Start());

    /// <summary>Without cards to buy, chests hold no bolts.</summary>
    static GameHost WithCards(GameHost game)
    {
        // A host that replaces a killed or restarted one goes through here again wherever a test
        // then measures what a single chest paid.
        game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);
        return game;
    }

    /// <summary>
    /// This only fills the queue. Opening is left to the caller, who calls OpenChests, goes through
    /// a popup, or just lets the game run until the chest opens by itself.
    /// </summary>
    static void Queue(GameHost game, params ChestType[] chests) =>
        game.Get<ChestManager>().AddChests(chests, ChestDropType.race, [], isRewarded: false);

    /// <summary>Everything that chests can have given: parts of the car, and bolts.</summary>
    static (int Parts, double Bolts) Wealth(GameHost game)
    {
        // Only parts in the catalogue of the current car are counted, so before and after must be
        // measured on the same level. The parts come from the given host but the bolts from
        // EventManager.
        var cars = game.Get<ICarModificationProvider>();
        var look = cars.GetCustomizationState(cars.GetCurrentLevelData()!);
        return (look.Catalogue.Customizations.Sum(slot => slot.Items.Count(look.IsUnlocked)), EventManager.GetUpgradeCurrency());
    }

    /// <summary>
    /// The button is looked for first, because the panel is dereferenced without a null check. Full
    /// opacity is required too, so a button on a panel that is still fading in doesn't count.
    /// </summary>
    static bool OpensUntilCollected(GameHost game) =>
        game.RunUntil(() => InterfaceProbe.FindButton("Collect") is not null && Scene.Find<ChestRewardPanelController>()!.canvasGroup.Alpha == 1);

    /// <summary>An offer comes every five minutes, and a visit may be shorter.</summary>
    [Fact]
    public void Whoever_plays_for_three_minutes_at_a_time_is_offered_a_chest_too()
    {
        using var game = OnTheRoad.Start(level: 3, () => 40);
        game.Run(180);
        Assert.NotEqual(ScreenType.ChestOfferPopup, EventManager.RecentPopupScreen);
        // Played time has to outlive the kill: the second visit lasts at most 1 + 49 + 0.5 + 130 =
        // 180.5 seconds, too short for five minutes by itself. Together with the first 180 it
        // makes 360.5.
        using var next = game.Kill();
        next.Finger.Down();
        next.Run(1);
        next.Finger.Up();
        next.Run(49);
        // 180 + 1 + 49 = 230 seconds have been played in all, so no offer is due yet.
        Assert.NotEqual(ScreenType.ChestOfferPopup, EventManager.RecentPopupScreen);
        next.Finger.Down();
        next.Run(0.5);
        next.Finger.Up();
        Assert.True(next.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.ChestOfferPopup, 130));
    }

    /// <summary>A car rests for three seconds: then he drives on, and until then he buys.</summary>
    [Fact]
    public void A_chest_is_offered_in_a_pause_and_not_to_whoever_drives_and_buys()
    {
        using var game = OnTheRoad.Start(level: 3, () => 40);
        OnTheRoad.Car.Rigid.IsKinematic = true;
        game.Run(1);
        var interval = game.Get<ChestRewardIdleTimer>().CooldownSeconds;
        // Each round is three seconds of touch and three of rest, and the rounds go on for a
        // minute after the offer is due. With a cooldown of 300 that makes 60 rounds, none of
        // which may show it.
        for (double played = 0; played < interval + 60; played += 6)
        {
            game.Finger.Down();
            game.Run(3);
            game.Finger.Up();
            game.Run(3);
            Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
        }
        // The last rest grows from three seconds to five, and this alone must bring the overdue
        // offer.
        game.Run(2);
        Assert.Equal(ScreenType.ChestOfferPopup, EventManager.RecentPopupScreen);
    }

    [Fact]
    public void Whoever_clicks_on_where_a_chest_was_collected_starts_no_race()
    {
        using var game = WithCards(OnTheRoad.Start(level: 5, () => 40)).Undisturbed();
        game.Run(1);
        // The button that a stray click could hit has to be there beforehand, or the test would
        // prove nothing.
        InterfaceProbe.RequireButton("Race");
        CollectInManyClicks(game);
        Assert.Equal((ScreenType.Idle, ScreenType.None, false), (EventManager.RecentMainScreen, EventManager.RecentPopupScreen, EventManager.RaceModeLoaded));
    }

    [Fact]
    public void Whoever_clicks_on_where_a_chest_was_collected_stays_on_the_weekends_mountain()
    {
        using var game = WithCards(OnAWeekend.Start()).Undisturbed();
        OnAWeekend.Enter(game);
        // Here Home is what a stray click could hit, and it would lead away from the weekend
        // event.
        InterfaceProbe.RequireButton("Home");
        CollectInManyClicks(game);
        Assert.Equal((ScreenType.Idle, true), (EventManager.RecentMainScreen, EventManager.WeekendEventLoaded));
    }

    static void CollectInManyClicks(GameHost game)
    {
        Queue(game, COMMON);
        game.Get<ChestManager>().OpenChests(returnTo: ScreenType.Idle);
        Assert.True(OpensUntilCollected(game));
        game.Run(1);
        // The button is looked up once, before the first tap, so the later taps go on after the
        // panel has closed. They are what might reach a button beneath it.
        game.Finger.TapOn(InterfaceProbe.RequireButton("Collect"), times: 6, pause: 0.25);
        // Gives a screen or race that a late tap started the time to show before the caller
        // checks.
        game.Run(3);
    }

    [Fact]
    public void Who_goes_on_before_the_cards_are_turned_reads_the_same_sum_of_bolts()
    {
        using var game = Start();
        var before = EventManager.GetUpgradeCurrency();
        Queue(game, EPIC, EPIC);
        game.Get<ChestManager>().OpenChests(returnTo: ScreenType.Idle);
        Assert.True(OpensUntilCollected(game));
        game.Finger.Tap("Collect");
        // Lets the first panel go, so that the next wait finds the second chest's button and not
        // the one just tapped.
        game.Run(1);
        Assert.True(OpensUntilCollected(game));
        // Only the second chest gets time to turn its cards. The label must still include the
        // first one's bolts: if both gave 30 together, it reads "+30".
        game.Run(5);
        Assert.Equal($"+{EventManager.GetUpgradeCurrency() - before}", Scene.Find<ChestScreenTotalWrenchIndicator>()!.totalWrenchLabel.Value);
    }

    [Fact]
    public void A_won_chest_waits_over_a_restart_opens_by_itself_and_pays_exactly_what_its_cards_say()
    {
        using var first = Start();
        Queue(first, EPIC, RARE);
        // A frame passes between queuing and the restart. The tests that kill a host with a queued
        // chest do the same, so that the game has run once with the chest in its queue.
        first.Frame();
        using var game = WithCards(first.Restart());
        var before = Wealth(game);
        List<CustomizationCardData> cards = [];
        // Both handlers are added before the new host is run, so that the first opening isn't
        // missed.
        EventManager.OnChestOpened += cards.AddRange;
        var landed = 0;
        EventManager.OnClaimAnimationCompleted += _ => landed++;

        // Nobody calls OpenChests here: both chests must start by themselves, one after the other.
        for (var chest = 0; chest < 2; chest++)
        {
            Assert.True(OpensUntilCollected(game));
            game.Run(4);
            game.Finger.Tap("Collect");
        }
        Assert.True(game.RunUntil(() => !EventManager.ChestOpenedPopUpStatus, 2));
        game.Run(4);

        Assert.Equal((ScreenType.Idle, ScreenType.None), (EventManager.RecentMainScreen, EventManager.RecentPopupScreen));
        Assert.Equal(5, cards.Count(card => card.Item is not null));
        Assert.Equal(5, landed);
        var after = Wealth(game);
        // A duplicate adds no part, but its amount counts among the bolts below. With one
        // duplicate among the five, the parts grow by four.
        Assert.Equal(cards.Count(card => card.Item is not null && !card.isDuplicate), after.Parts - before.Parts);
        Assert.Equal(cards.Sum(card => card.amount), after.Bolts - before.Bolts);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Killed_at_any_moment_of_an_opening_a_chest_is_either_still_closed_or_has_given_everything()
    {
        // The variable passes from each killed host to its successor, so it can't be a using
        // declaration, and the last host is disposed at the end.
        var game = Start();
        Queue(game, RARE);
        game.Frame();
        var closed = Wealth(game);
        // Thirteen rounds, from 0.2 to 5.6 seconds, each start with exactly one chest in the
        // queue. Only the last two, at 5.15 and 5.6, may collect before the kill.
        for (var seconds = 0.2; seconds < 6; seconds += 0.45)
        {
            game.Run(seconds);
            if (InterfaceProbe.FindButton("Collect") is not null && seconds > 5) game.Finger.Tap("Collect");
            game = WithCards(game.Kill());
            var found = Wealth(game);
            // The queue as the new host loads it decides the case. A chest still in it must have
            // given nothing, and it stays for the next, longer round.
            if (game.Get<ChestManager>().GetChestCount() == 1)
            {
                Assert.Equal(closed, found);
                continue;
            }
            // A RARE chest pays 8 bolts at least and 18 at most, and brings up to two new parts.
            // This holds although the player may never have tapped Collect.
            Assert.InRange(found.Bolts - closed.Bolts, 8, 8 + 2 * 5);
            Assert.InRange(found.Parts - closed.Parts, 0, 2);
            // What was found becomes the base for the next chest, so each round measures one chest
            // only.
            closed = found;
            Queue(game, RARE);
            game.Frame();
        }
        game.Dispose();
    }

    [Fact]
    public void Killed_in_the_frame_in_which_it_leaves_the_queue_a_chest_has_given_everything_or_nothing()
    {
        var game = Start();
        // The kill comes zero to three frames after the chest has left the queue in memory, when
        // the store may or may not know of it yet.
        for (var later = 0; later < 4; later++)
        {
            Queue(game, RARE);
            game.Frame();
            var closed = Wealth(game);
            Assert.True(game.RunUntil(() => game.Get<ChestManager>().GetChestCount() == 0));
            for (var frame = 0; frame < later; frame++) game.Frame();
            game = WithCards(game.Kill());

            var isOpen = game.Get<ChestManager>().GetChestCount() == 0;
            // Must hold both ways: a chest gone from the loaded queue has paid its 8 bolts or
            // more, and one still there hasn't.
            Assert.Equal(isOpen, Wealth(game).Bolts >= closed.Bolts + 8);
            if (!isOpen) Assert.Equal(closed, Wealth(game));
            // Removes a chest that survived the kill, or the next round would start with two.
            game.Get<ChestManager>().ClearChests();
            game.Frame();
        }
        game.Dispose();
    }

    [Fact]
    public void From_a_copy_of_the_store_after_any_transaction_each_chest_is_closed_or_has_given_everything()
    {
        using var copies = new StoreCopies();
        // The block ends this host before others start on the copies, while the copies themselves
        // outlive it.
        using (var game = Start())
        {
            Queue(game, EPIC, RARE);
            game.Frame();
            // The queue is empty while the last chest is still on show, so the popup is checked as
            // well. A hundred tries of 0.4 seconds keep a stuck opening from looping for ever.
            for (var tries = 0; tries < 100 && (game.Get<ChestManager>().GetChestCount() > 0 || EventManager.ChestOpenedPopUpStatus); tries++)
            {
                copies.Play(game, 0.4);
                if (InterfaceProbe.FindButton("Collect") is not null) game.Finger.Tap("Collect");
            }
            Assert.False(EventManager.ChestOpenedPopUpStatus);
        }

        List<(int Closed, (int, double) Wealth)> found = [];
        foreach (var copy in copies.Folders)
        {
            using var game = GameHost.Start(folder: copy);
            found.Add((game.Get<ChestManager>().GetChestCount(), Wealth(game)));
        }
        // Exactly three states may exist. A copy in which a chest had left the queue without its
        // content would add a fourth, such as a second entry with 1 closed.
        Assert.Equal([2, 1, 0], found.Distinct().Select(state => state.Closed).OrderDescending());
        // Each state also has its own wealth, so every opening has changed something.
        Assert.Distinct(found.Distinct().Select(state => state.Wealth));
    }

    /// <summary>The reports count the chests that were opened since the queue was last emptied at once.</summary>
    [Theory]
    [InlineData(CustomizationChestOpenType.OneByOne, 3, "5 6 7")]
    [InlineData(CustomizationChestOpenType.AllAtOnce, 1, "1 2 3")]
    public void Doubled_or_not_one_by_one_or_together_they_end_on_the_road(CustomizationChestOpenType how, int openings, string counts)
    {
        using var game = Start();
        // With 4 already counted, one by one reports 5, 6 and 7. Opening all at once starts anew
        // and reports 1, 2 and 3.
        game.Parameter<int>("carChestCount").Value = 4;
        List<string> reported = [];
        VelloranAPI.OnEventTrack += sent =>
        {
            if (sent.EventName == "chestUnl") reported.Add(sent.Parameters["carChCount"]);
        };
        var cards = EventManager.GetCardEffectValue;
        // At 100 every chest is doubled. The other cards keep their values through the saved
        // delegate.
        EventManager.GetCardEffectValue = card => card == CardUpgradeType.DoubleChest ? 100 : cards(card);
        List<ChestType> opened = [];
        EventManager.OnChestOpeningCompleted += opened.Add;
        Queue(game, COMMON, EPIC, RARE);
        EventManager.ChangeScreen!(ScreenType.CustomizationChestPreOpen);
        var before = EventManager.GetUpgradeCurrency();
        game.Finger.Tap(how == CustomizationChestOpenType.OneByOne ? "Open1" : "OpenAll");

        // Doubling means two claims for each opening: six one by one, two together.
        for (var claims = 0; claims < 2 * openings; claims++)
        {
            Assert.True(OpensUntilCollected(game), $"Opening {claims}");
            game.Finger.Tap("Collect");
            game.Run(0.1);
        }
        game.Run(3);
        Assert.Equal((ScreenType.Idle, ScreenType.None), (EventManager.RecentMainScreen, EventManager.RecentPopupScreen));
        Assert.Equal(0, game.Get<ChestManager>().GetChestCount());
        // A doubled chest is still reported once, in the order of the queue.
        Assert.Equal([COMMON, EPIC, RARE], opened);
        Assert.Equal(counts, string.Join(' ', reported));
        // The least that the three chests pay is 4, 15 and 8 bolts, doubled 54. Duplicates can add
        // more, so this is only a lower limit.
        Assert.True(EventManager.GetUpgradeCurrency() - before >= 2 * (4 + 15 + 8));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Closing_the_popup_of_the_waiting_chests_leaves_them_closed_until_another_comes()
    {
        using var game = Start();
        Queue(game, COMMON);
        EventManager.ChangeScreen!(ScreenType.CustomizationChestPreOpen);
        game.Run(0.5);
        game.Finger.Tap("Close");
        // Left alone, a waiting chest would open by itself in this time.
        game.Run(5);
        Assert.False(EventManager.ChestOpenedPopUpStatus);

        Queue(game, COMMON);
        Assert.True(game.RunUntil(() => EventManager.ChestOpenedPopUpStatus, 5));
    }

    [Theory, InlineData(ClipFault.None, false, 1), InlineData(ClipFault.None, true, 0), InlineData(ClipFault.BreaksOff, false, 0)]
    public void The_better_offer_pays_one_chest_for_a_watched_clip_and_none_for_another(ClipFault fault, bool isClosed, int chests)
    {
        using var game = Start();
        List<ChestType> added = [];
        EventManager.OnChestAdded += added.Add;
        game.Get<ClipPlayer>().Fault = fault;
        EventManager.ChangeScreen!(ScreenType.ChestOfferPopup);
        game.Run(0.5);
        game.Finger.Tap("Watch");
        game.RunUntil(() => EventManager.IsAdPlaying);
        if (isClosed)
        {
            Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("CloseClip") is not null));
            game.Finger.Tap("CloseClip");
            game.Finger.Tap("Leave");
        }
        game.RunUntil(() => !EventManager.IsAdPlaying);
        game.Run(1);

        // Only a clip watched to its end pays, and its chest opens at once. After one that was
        // closed or broke off, the offer must still be there to be taken.
        Assert.Equal(chests, added.Count);
        Assert.Equal(chests == 1, EventManager.ChestOpenedPopUpStatus);
        if (chests == 0) game.Finger.Tap("Take");
        game.Run(1);
        // The list covers the whole test: a single RARE for the clip, or a single COMMON for the
        // plain offer, never both.
        Assert.Equal([chests == 1 ? RARE : COMMON], added);
    }

    /// <summary>It was rolled when it was offered, and not again when it opens.</summary>
    [Fact]
    public void A_card_doubles_an_offered_chest_once()
    {
        using var game = Start();
        EventManager.GetCardEffectValue = card => card == CardUpgradeType.DoubleChest ? 100 : 0;
        EventManager.ChangeScreen!(ScreenType.ChestOfferPopup);
        game.Run(0.5);
        game.Finger.Tap("Take");
        var collected = 0;
        do
        {
            Assert.True(OpensUntilCollected(game));
            game.Finger.Tap("Collect");
            // Long enough for the next opening to begin or the popup to close, which the loop
            // condition then reads.
            game.Run(1);
            collected++;
        }
        while (EventManager.ChestOpenedPopUpStatus);
        // One chest doubled at the offer makes two openings. A second roll on opening would make
        // more.
        Assert.Equal(2, collected);
    }

    /// <summary>At a hill's end an offered chest waits, and may open together with others.</summary>
    [Fact]
    public void Opened_together_with_others_an_offered_chest_isnt_doubled_again()
    {
        using var game = Start();
        EventManager.GetCardEffectValue = card => card == CardUpgradeType.DoubleChest ? 100 : 0;
        // Keeps the taken chests in the queue instead of opening them.
        EventManager.BlockChestReward = true;
        EventManager.ChangeScreen!(ScreenType.ChestOfferPopup);
        game.Run(0.5);
        game.Finger.Tap("Take");
        Queue(game, EPIC);
        // The first group holds the two offered chests and the EPIC one, the second only the
        // double of the EPIC. If the offered ones were doubled again, the second would hold 3 as
        // well.
        Assert.Equal([(EPIC, 3), (EPIC, 1)], game.Get<ChestQueueOpening>().OpenAll().Select(chests => (chests.Type, chests.Count)));
    }

    [Fact]
    public void On_the_road_a_chest_is_offered_every_five_minutes_once_the_car_stands_and_again_if_it_was_hidden()
    {
        using var game = Start();
        game.Run(200);

        // A chest that was won or bought doesn't put it off.
        EventManager.OnChestRewardGranted!();
        // 200 + 90 = 290 seconds, just short of the interval.
        game.Run(90);
        Assert.False(EventManager.ChestOfferPopUpStatus);
        game.Finger.Down();
        // This passes 300 seconds, but with the finger down the car drives and the offer has to
        // wait.
        game.Run(14);
        Assert.False(EventManager.ChestOfferPopUpStatus);
        game.Finger.Up();
        Assert.True(game.RunUntil(() => EventManager.ChestOfferPopUpStatus, 30));

        // Whatever takes its place, it comes back with the same chests.
        EventManager.ChangeScreen!(ScreenType.Idle);
        // A hidden offer returns within 30 seconds and doesn't wait for a whole new interval.
        Assert.True(game.RunUntil(() => EventManager.ChestOfferPopUpStatus, 30));
        game.Run(0.5);
        game.Finger.Tap("Take");
        // The chest may have left the queue already, so an empty queue passes too. Another type or
        // a second chest fails.
        Assert.Equal([COMMON], game.Get<ChestManager>().GetNextChests().DefaultIfEmpty(COMMON));
        Assert.True(OpensUntilCollected(game));
        game.Finger.Tap("Collect");
        // Once taken, the offer must not return soon as the hidden one did.
        game.Run(60);
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
    }

    [Fact]
    public void A_chest_bought_in_the_shop_opens_there()
    {
        using var game = Start();
        EventManager.AddHardCurrency!(100);
        EventManager.ChangeScreen!(ScreenType.Shop);
        var shop = game.Get<ShopCounter>();
        shop.Chosen = shop.Goods.First(good => good.RewardType == RewardType.ChestRare);
        EventManager.ChangeScreen(ScreenType.PurchaseConfirm);
        game.Run(0.5);
        Scene.Find<PurchaseConfirmScreen>()!.BuyButton.Clicked!();
        Assert.True(OpensUntilCollected(game));
        game.Finger.Tap("Collect");
        game.Run(3);
        // Collecting leads back to the shop where the chest was bought, not to the road.
        Assert.Equal((ScreenType.Shop, ScreenType.None), (EventManager.RecentMainScreen, EventManager.RecentPopupScreen));
    }

    [Theory, InlineData(true, 1), InlineData(false, 0)]
    public void The_keys_for_free_chests_are_the_developers(bool isDev, int chests)
    {
        using var game = GameHost.Start(dev: isDev);
        // Both keys are down before the frame runs, so the game sees them together.
        Keyboard.Set(Key.LeftAlt, isDown: true);
        Keyboard.Set(Key.D, isDown: true);
        game.Frame();
        Assert.Equal(chests, game.Get<ChestManager>().GetChestCount());
    }

    /// <summary>The fifteenth car is the second's body with other tabs, and gets nothing that was meant for that one.</summary>
    [Theory, InlineData(2, "Decal=flames"), InlineData(15, "Luggage=suitcase")]
    public void A_cars_first_chest_holds_the_part_that_can_be_put_on_soon_and_no_later_one_does_by_script(int level, string part)
    {
        using var game = OnTheRoad.Start(level);
        var chest = game.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, COMMON)!;
        // Drawing the rewards is enough to use up the scripted part: no chest is opened or
        // collected here.
        Assert.Equal(part, $"{game.Get<ChestOpener>().GetRewards(chest, manipulated: true, out _)[0].Item}");
        game.Frame();

        using var next = game.Kill();
        // The new host must remember that the part was given. A first card without a part becomes
        // an empty text and passes as well.
        Assert.NotEqual(part, $"{next.Get<ChestOpener>().GetRewards(chest, manipulated: true, out _)[0].Item}");
    }

    /// <summary>In some orders of the cars the second use of a body comes before the first.</summary>
    [Fact]
    public void Two_cars_of_one_body_get_their_first_parts_in_either_order()
    {
        using var game = OnTheRoad.Start(level: 15);
        var (opener, level) = (game.Get<ChestOpener>(), game.Parameter<int>("CurrentLevelID"));
        var chest = game.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, COMMON)!;
        Assert.Equal("Luggage=suitcase", $"{opener.GetRewards(chest, manipulated: true, out _)[0].Item}");
        // The car changes under the same opener, without a restart, so the part given to car 15
        // must not count as the first part of car 2.
        level.Value = 2;
        Assert.Equal("Decal=flames", $"{opener.GetRewards(chest, manipulated: true, out _)[0].Item}");
    }
}
