/*
 * Tests timed offers and investors from the waiting caller through the clip to the reward and its
 * end. Open shows an offer and taps the caller, Watch starts the clip, and Take runs both, waits
 * for the clip to end and touches the road so that the effect's clock begins. Time spent on popups
 * or before the first touch after a restart must not use up an effect. Several tests replace or
 * raise EventManager's static delegates directly, and amounts are compared with a tolerance
 * relative to their size.
 */
using static Hairpin.Game.OfferRewardedType;

namespace Hairpin.Play.Tests;

public sealed class OfferTests
{
    static double Money => EventManager.GetSoftCurrency();

    /// <summary>
    /// Each row gives the offer, the effect it reports and its length in seconds. The formula car
    /// reports 1, because its extra income is paid by another route.
    /// </summary>
    [Theory]
    [InlineData(IncomeBoost, 2, 30)]
    [InlineData(PerformanceBoost, 1.2f, 6)]
    [InlineData(DoubleStamina, 2, 60)]
    [InlineData(F1, 1, 45)]
    public void An_offer_works_for_as_long_as_it_says_also_over_a_restart_and_a_popup(OfferRewardedType type, float effect, int seconds)
    {
        var game = OnTheRoad.Start(level: 11).Undisturbed();
        try
        {
            Take(game, type);
            Assert.Equal((effect, true), (EventManager.GetOfferEffect(type), EventManager.GetOfferStatus(type)));
            Assert.Equal(type == F1, EventManager.FormulaActive);

            // For a 30-second offer, 15 run here. The settings screen, the four closed minutes and
            // the wait before the touch cost nothing, and 13 more after it make 28, so the effect
            // is still on. The last 8 carry it past its end.
            game.Run(seconds / 2f);
            EventManager.ChangeScreen!(ScreenType.Settings);
            game.Run(seconds);
            EventManager.ChangeScreen!(ScreenType.Idle);
            game = game.Kill(TimeSpan.FromMinutes(4)).Undisturbed();
            game.Run(seconds);
            // After the restart the clock stands still until the player drives again.
            Touch(game);
            game.Run(seconds / 2f - 2);
            Assert.Equal((effect, true), (EventManager.GetOfferEffect(type), EventManager.GetOfferStatus(type)));
            Assert.Equal(type == F1, EventManager.FormulaActive);

            game.Run(8);
            Assert.Equal((1, false), (EventManager.GetOfferEffect(type), EventManager.GetOfferStatus(type)));
            Assert.False(EventManager.FormulaActive);
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void The_horsepower_of_a_boost_ends_with_it_and_wins_no_race()
    {
        using var game = OnTheRoad.Start(level: 11).Undisturbed();
        var input = game.Get<DVK_GameInputProvider>();
        var own = input.CurrentPower;
        Take(game, PerformanceBoost);
        game.Run(1);
        Assert.True(input.CurrentPower > own);
        // The boost raises the power the car drives with, but the race must go on comparing the
        // car's own.
        Assert.Equal(own, game.Get<DueRace>().PlayerPower);

        Assert.True(game.RunUntil(() => !EventManager.GetOfferStatus(PerformanceBoost), 20));
        game.Run(1);
        Assert.Equal(own, input.CurrentPower);
    }

    [Fact]
    public void Cash_pays_two_upgrades_and_the_formula_car_half_as_much_again_as_the_car()
    {
        using var game = OnTheRoad.Start(level: 11).Undisturbed();
        // The upgrade price is read before the cash arrives, so the expected sum does not depend
        // on what the reward changes.
        var (before, upgrade) = (Money, game.Get<ILevelMoneySettingsProvider>().GetUpgradeMoney());
        Take(game, Cash);
        Assert.Equal(before + 2 * upgrade, Money, tolerance: 0.001 * upgrade);

        var income = game.Get<ILevelSettingsProvider>().GetFinalIncome();
        Take(game, F1);
        Assert.Equal(1.5 * income, game.Get<ILevelSettingsProvider>().GetFinalIncome(), tolerance: 0.001 * income);
    }

    [Fact]
    public void The_formula_cars_income_follows_the_car_onto_another_road_and_back_and_every_boost()
    {
        using var game = OnAWeekend.Start().Undisturbed();
        var stats = game.Get<ILevelSettingsProvider>();
        var atHome = stats.GetFinalIncome();
        OnAWeekend.Enter(game);
        var away = stats.GetFinalIncome();
        // Grants the effect directly, without caller or clip, since just the income matters here.
        game.Get<OfferEffects>().Extend(F1, 45);
        game.Run(1);
        Assert.Equal(1.5 * away, stats.GetFinalIncome(), tolerance: 0.001 * away);

        OnAWeekend.Leave(game);
        // The same effect is still running, so the factor must now apply to the home road's income
        // and not keep the weekend's figure.
        Assert.Equal(1.5 * atHome, stats.GetFinalIncome(), tolerance: 0.001 * atHome);
        new IAPRewardMap(RewardType.X2Timer, 5).OnPurchaseComplete();
        game.Run(0.1);
        // The formula car's 1.5 and the bought doubling multiply: 1.5 x 2 = 3.
        Assert.Equal(3 * atHome, stats.GetFinalIncome(), tolerance: 0.001 * atHome);
        // The card on the road must show the same figure as the calculation, which a label left
        // over from before the boost would not.
        var card = Scene.FindAll<UpgradeButton>().Find(each => each.Condition == CarUpgradeCondition_A.INCOME)!;
        Assert.Equal($"$ {CurrencyFormatter.FormatGain(3 * atHome)}", card.ValueText.Value);
    }

    /// <summary>The driver wears 10 %, a card gives 20 %, and a boost doubles.</summary>
    [Fact]
    public void The_list_of_what_raises_the_income_makes_up_what_a_tick_pays()
    {
        using var game = OnTheRoad.Start(level: 6).Undisturbed();
        // The income without any boost, measured before the driver and the card are added through
        // the delegates below. Taken later, it would already contain what the test wants to find.
        var bare = game.Get<ILevelSettingsProvider>().GetFinalIncome() / BoostManager.TotalMultiplier;
        (InventoryEventManager.GetOverallDynamicAttribute, InventoryEventManager.GetPlayerEquipedItemsDynamicAttribute) = (() => 10, () => 4);
        (EventManager.IsCardUnlocked, EventManager.GetCardEffectValue) =
            (card => card == CardUpgradeType.OverallIncome, card => card == CardUpgradeType.OverallIncome ? 20 : 0);
        new IAPRewardMap(RewardType.X2Timer, 5).OnPurchaseComplete();
        List<double> ticks = [];
        game.Get<CurrencyEarnPointController>().Earned += ticks.Add;
        game.Finger.Down();
        Assert.True(game.RunUntil(() => ticks.Count > 0));
        game.Finger.Up();

        var factors = game.Get<IncomeFactors>();
        // What the first tick pays, divided by the bare income, must be the boosts times
        // everything on top of them.
        Assert.Equal(ticks[0] / bare, BoostManager.TotalMultiplier * factors.OnTop, 1e-6);
        // The driver's 10 % is listed in two shares, 4 for what he wears and the remaining 6,
        // followed by the card's 20.
        Assert.Equal([4, 6, 20], factors.Shares.Select(share => share.Percent));
        EventManager.ChangeScreen!(ScreenType.MoneyOfferPopup);
        game.Run(0.5);
        // The popup's label speaks of the boosts alone, without driver or card.
        Assert.Equal(GameUtilities.FormatMultiplier(BoostManager.TotalMultiplier), Scene.Find<MoneyOfferPopup>()!.multiplierLabel.Value);

        // A damaged item could say so. What is worn never lowers the pay.
        InventoryEventManager.GetOverallDynamicAttribute = () => -50;
        // With the driver at -50 just the card's 20 % is left: his part is held at zero and does
        // not pull the factor below 1.2.
        Assert.Equal(1.2, factors.OnTop, 1e-6);
    }

    [Fact]
    public void A_driving_screen_that_is_built_anew_still_marks_what_runs()
    {
        using var game = OnTheRoad.Start(level: 11).Undisturbed();
        Take(game, DoubleStamina);
        Take(game, PerformanceBoost);

        // Throws the built screens away while two effects run. The new ones have missed the
        // activation events, so they must show the marks from the state they find.
        EventManager.CleanLoadedScreens!();
        EventManager.ChangeScreen!(ScreenType.Idle);
        game.Run(1);

        Assert.NotEqual(Color.White, game.Get<SpeedIndicator>().Ones.Style.Top);
        Assert.Contains("x2", InterfaceProbe.Texts());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_clip_that_is_closed_or_breaks_off_gives_nothing_and_the_offer_still_waits(bool breaksOff)
    {
        using var game = OnTheRoad.Start(level: 4).Undisturbed();
        // Open and Watch are called separately, because Take would wait for the clip to finish and
        // collect the reward.
        Open(game, IncomeBoost);
        Watch(game);
        game.Run(1);
        if (breaksOff) game.Get<ClipPlayer>().Fault = ClipFault.BreaksOff;
        else Scene.Find<ClipScreen>()!.CloseEarly();
        game.Run(2);

        Assert.False(EventManager.GetOfferStatus(IncomeBoost));
        // Nothing was given, but the offer is not used up either, so the player can try again.
        Assert.True(EventManager.IsOfferActive(IncomeBoost));
        Assert.False(EventManager.IsAdPlaying);
    }

    [Fact]
    public void Offers_and_investors_come_in_their_time_wait_alone_and_go()
    {
        using var game = OnTheRoad.Start(level: 6).Undisturbed();
        // Longer frames keep the run affordable: the 1700 seconds below take 34,000 of them.
        game.FrameSeconds = 0.05;
        var (offers, investors) = (game.Get<OfferManager>(), game.Get<InvestorManager>());
        var (offered, visited, isAlone) = (0, new List<InvestorType>(), true);
        EventManager.RewardedOfferRequested += _ => offered++;
        EventManager.InvestorShown += () => visited.Add(investors.Current!.Type);

        Assert.True(game.RunUntil(() => offers.IsWaiting, 305));
        Assert.InRange(Time.Now, 295, 310);
        // The two calls bracket the waiting time: still there after 19 seconds, gone within 2
        // more.
        Assert.False(game.RunUntil(() => !offers.IsWaiting, 19));
        Assert.True(game.RunUntil(() => !offers.IsWaiting, 2));
        // The condition also does the checking: isAlone turns false, and the run stops, as soon as
        // an offer and an investor wait together. The result is ignored because running out of
        // time is the expected end.
        game.RunUntil(() => !(isAlone &= !(offers.IsWaiting && investors.IsWaiting)), 1700);

        Assert.True(isAlone);
        Assert.InRange(offered, 6, 7);
        Assert.Equal([InvestorType.Cash, InvestorType.Cash, InvestorType.Boost], visited);
    }

    [Theory, InlineData(InvestorType.Cash), InlineData(InvestorType.Boost)]
    public void An_investor_brings_what_he_says(InvestorType type)
    {
        using var game = OnTheRoad.Start(level: 6).Undisturbed();
        game.Get<InvestorManager>().Show(type);
        game.Run(1);
        game.Finger.Tap("Caller");
        game.Run(1);
        // Amount and money are noted before the clip, since the investor may no longer be current
        // once he has paid.
        var (before, offer) = (Money, game.Get<InvestorManager>().Current!);
        Watch(game);
        game.Run(10);
        var counter = Scene.Find<InvestorCounter>()!;
        Assert.Equal(type == InvestorType.Boost, counter.Clock.Active);
        Touch(game);
        game.Run(1.5);

        // The tolerance never drops below 0.001, so a player without money does not force an exact
        // comparison.
        Assert.Equal(before + offer.Amount, Money, tolerance: 0.001 * Math.Max(before, 1));
        Assert.Equal(type == InvestorType.Boost ? 2 : 1, EventManager.GetOfferEffect(IncomeBoost));
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
        // 58.5 seconds after the touch the boost's clock must be gone. For cash it was not shown
        // at all.
        game.Run(57);
        Assert.False(counter.Clock.Active);
    }

    [Theory, InlineData(InvestorType.Cash), InlineData(InvestorType.Boost)]
    public void An_investor_who_waits_leaves_the_words_below_the_car_to_be_read(InvestorType type)
    {
        using var game = OnTheRoad.Start(level: 12).Undisturbed();
        game.Get<InvestorManager>().Show(type);
        game.Finger.Down();
        // Raises the event that brings up the words telling the player to let go, with the
        // investor already on screen.
        EventManager.StaminaRelease!();
        game.Run(3);

        var letGo = Localization.Translate("Tutorial/LetGo");
        // Case is ignored because the label may be shown in capitals. Single also fails the test
        // if the words are missing or appear twice.
        var words = InterfaceProbe.Visible<Text>().Single(text => text.Value.Equals(letGo, StringComparison.OrdinalIgnoreCase));
        var caller = InterfaceProbe.Visible<Button>().Single(button => button.Name == "Caller");
        Assert.False(words.RectTransform.CanvasRect.Overlaps(caller.RectTransform.CanvasRect));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_is_on_his_way_out_makes_no_second_offer(bool isInvestor)
    {
        using var game = OnTheRoad.Start(level: 6).Undisturbed();
        // The cast gives both branches a common type, through which either caller can be sent
        // away.
        var caller = isInvestor ? (RewardedOfferTimer)game.Get<InvestorManager>() : game.Get<OfferManager>();
        if (isInvestor) game.Get<InvestorManager>().Show(InvestorType.Cash);
        else EventManager.ShowRewardedOffer!(Cash);
        game.Run(1);
        caller.SendAway();
        // Just one twentieth of a second, so that the tap meets the caller while he is still
        // leaving.
        game.Run(0.05);
        game.Finger.Tap("Caller");
        game.Run(0.5);

        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
        // With no offer there must still be harmless answers: an effect of 1 leaves a product
        // unchanged, and duration and remaining time are zero.
        Assert.Equal((false, 1, 0, TimeSpan.Zero), (
            EventManager.GetOfferStatus(None), EventManager.GetOfferEffect(None), EventManager.GetOfferDuration(None),
            EventManager.GetRemainingCounterTime(None)));
    }

    [Fact]
    public void An_investor_who_has_waited_over_a_change_of_cars_counts_in_the_prices_of_the_new_one()
    {
        using var game = OnTheRoad.Start(level: 6).Undisturbed();
        var (investors, money) = (game.Get<InvestorManager>(), game.Get<ILevelMoneySettingsProvider>());
        var price = money.GetUpgradeMoney();
        // The investor arrives while an upgrade costs a fiftieth of its price, and the price then
        // rises. An amount fixed on his arrival would be 0.06 times the price instead of 3 times.
        money.UpdateButtonCost((int)CarUpgradeCondition_A.INCOME, price / 50, isMaximized: false);
        investors.Show(InvestorType.Cash);
        money.UpdateButtonCost((int)CarUpgradeCondition_A.INCOME, price, isMaximized: false);
        game.Run(1);
        game.Finger.Tap("Caller");

        Assert.Equal(3 * price, investors.Current!.Amount, tolerance: 0.001 * price);
    }

    static void Open(GameHost game, OfferRewardedType type)
    {
        EventManager.ShowRewardedOffer!(type);
        game.Run(1);
        game.Finger.Tap("Caller");
        game.Run(1);
    }

    /// <summary>
    /// Waits until a clip is ready, since tapping earlier would start nothing, and returns while it
    /// is playing. How it ends is left to the caller.
    /// </summary>
    static void Watch(GameHost game)
    {
        Assert.True(game.RunUntil(VelloranAPI.IsRewardedReady));
        game.Finger.Tap("Watch");
        Assert.True(game.RunUntil(() => EventManager.IsAdPlaying, 2));
    }

    static void Take(GameHost game, OfferRewardedType type)
    {
        Open(game, type);
        Watch(game);
        Assert.True(game.RunUntil(() => !EventManager.IsAdPlaying, 15));
        // One frame lets the end of the clip be dealt with before the touch that starts the
        // effect's clock.
        game.Frame();
        Touch(game);
    }

    /// <summary>Whatever works for a while begins with the first metre.</summary>
    static void Touch(GameHost game)
    {
        game.Finger.Down();
        game.Frame();
        game.Finger.Up();
    }
}
