namespace Hairpin.Play.Tests;

public sealed class HudTests : IDisposable
{
    GameHost _game = GameHost.Start();

    bool HasThrottle => _game.Parameter<bool>("CarThrottleInput").Value;

    public void Dispose()
    {
        using var game = _game;
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Holding_fills_the_bar_and_then_the_throttle_is_gone_until_the_finger_lifts()
    {
        var bar = _game.Get<StaminaIndicator>();
        var seconds = _game.Get<ILevelSettingsProvider>().GetFinalStamina();
        _game.Finger.Down();
        _game.Run(seconds / 2);
        Assert.Equal(0.5f, bar.StaminaFiller.FillAmount, 0.02f);

        _game.Run(seconds / 2 - 0.1);
        Assert.True(HasThrottle);
        _game.Run(0.2);
        Assert.False(HasThrottle);
        _game.Run(10);
        Assert.False(HasThrottle);
        Assert.Equal(0, bar.StaminaFiller.FillAmount);

        _game.Finger.Up();
        _game.Finger.Down();
        _game.Run(0.1);
        Assert.True(HasThrottle);
    }

    [Fact]
    public void At_a_wall_the_power_card_calls_until_some_is_bought_and_words_say_why()
    {
        var (reached, tiredness) = (_game.Get<IHillDistanceParameters>().Max, _game.Parameter<float>("StaminaValue"));
        _game.Finger.Down();
        float before = 0;
        for (var second = 0; second < 300 && !WallWatch.CallsForPower; second++)
        {
            (before, tiredness.Value) = (reached.Value, 0);
            _game.Run(1);
        }
        Assert.True(WallWatch.CallsForPower);
        Assert.InRange(reached.Value, 50, before + 1);
        Assert.Equal("Power", Assert.Single(InterfaceProbe.Visible<Attention>(), call => call.HasTurn).Name);

        var words = Scene.Find<WallWords>()!.Group;
        _game.Run(0.5);
        Assert.Equal(1, words.Alpha);
        _game.Run(4);
        Assert.Equal(0, words.Alpha);

        _game.Run(_game.Get<ILevelSettingsProvider>().GetFinalStamina());
        _game.Finger.Up();
        EventManager.AddSoftCurrency!(1e4);
        _game.Run(1);
        _game.Finger.Tap("Stamina");
        Assert.True(WallWatch.CallsForPower);
        _game.Finger.Tap("Power");
        Assert.False(WallWatch.CallsForPower);
    }

    [Fact]
    public void At_a_wall_a_part_calls_where_it_gives_power_for_less_than_the_next_level()
    {
        var shop = _game.Get<UpgradeShop>();
        while (shop.FindPartForPower() is null) shop[CarUpgradeCondition_A.POWER].Grant();
        var part = shop.FindPartForPower()!;
        EventManager.AddSoftCurrency!(_game.Get<TuningShop>().PriceOf(part));
        OnTheRoad.Car.Rigid.IsKinematic = true;
        _game.Finger.Down();
        Assert.True(_game.RunUntil(() => WallWatch.CallsForPower, 20));
        _game.Finger.Up();
        Assert.Equal("TuningTab", Calling());
        Assert.True(_game.RunUntil(() => Scene.Find<WallWords>()!.Words is { Term: "Upgrades/SlipsPart" }, 1));

        _game.Finger.Tap("TuningTab");
        _game.Run(1);
        Assert.Equal($"Buy{part.Type}", Calling());
        _game.Finger.Tap($"Buy{part.Type}");
        _game.Run(0.1);
        Assert.False(WallWatch.CallsForPower);

        static string Calling() => Assert.Single(InterfaceProbe.Visible<Attention>(), call => call.HasTurn).Name;
    }

    [Fact]
    public void New_power_is_given_a_chance_however_slow_the_car_was_before()
    {
        OnTheRoad.Car.Rigid.IsKinematic = true;
        EventManager.AddSoftCurrency!(1e4);
        var begun = Time.Now;
        _game.Finger.Down();
        Assert.True(_game.RunUntil(() => WallWatch.CallsForPower, 20));
        var patience = Time.Now - begun;
        for (var purchase = 0; purchase < 2; purchase++)
        {
            _game.Finger.Up();
            _game.Run(0.5);
            _game.Finger.Tap("Power");
            _game.Finger.Down();
            _game.Run(patience * 0.7);
            Assert.False(WallWatch.CallsForPower);
        }
    }

    [Theory]
    [InlineData(Urge.Offer)]
    [InlineData(Urge.EasyRace)]
    [InlineData(Urge.Chest)]
    public void Keys_begin_to_choose_at_the_card_that_calls_even_beside_what_can_wait(Urge other)
    {
        EventManager.AddSoftCurrency!(1e4);
        _game.Run(1);
        var card = Assert.Single(InterfaceProbe.Visible<Attention>(), call => call.HasTurn);
        Assert.Equal(Urge.Upgrade, card.Urge);

        if (other == Urge.Offer) EventManager.ShowRewardedOffer!(OfferRewardedType.PerformanceBoost);
        else card.SceneObject.Parent!.Add(new Attention { Urge = other, Asks = () => true });
        _game.Run(2);
        Assert.Equal(other, Assert.Single(InterfaceProbe.Visible<Attention>(), call => call.HasTurn).Urge);

        var finger = new KeyFinger();
        finger.Follow(new(Holds: false, Drags: 1, Leaves: false));
        Assert.Equal(card.Name, finger.Chosen?.Name);
    }

    [Fact]
    public void Before_a_wall_keys_dont_begin_at_a_card_that_takes_the_money_for_power()
    {
        OnTheRoad.Car.Rigid.IsKinematic = true;
        _game.Finger.Down();
        Assert.True(_game.RunUntil(() => WallWatch.CallsForPower, 20));
        _game.Finger.Up();
        var shop = _game.Get<UpgradeShop>();
        _game.Get<GenericParameter<double>>("SoftCurrency").Value = shop[CarUpgradeCondition_A.POWER].ComputeUpgradeCost() - 1;
        _game.Run(1);
        Assert.Contains(InterfaceProbe.Visible<UpgradeCardView>(), card => card.IsReady);

        var finger = new KeyFinger();
        finger.Follow(new(Holds: false, Drags: 1, Leaves: false));
        Assert.IsNotType<UpgradeCardView>(finger.Chosen);
    }

    [Fact]
    public void A_tap_on_the_rating_says_what_it_counts()
    {
        _game.Finger.Tap("Rating");
        _game.Run(0.3);
        Assert.Contains(Localization.Translate("Hud/ForRating"), InterfaceProbe.Texts());
    }

    [Fact]
    public void What_is_said_over_the_road_is_never_said_at_once()
    {
        static bool IsSeen<T>() where T : Component => InterfaceProbe.Visible<T>().Count > 0;

        AttributesTriggerManager.OnAttributeTriggered!(new(StaticAttributeType.InstantStamina, 1));
        EventManager.OnChestAdded!(ChestType.COMMON);
        AttributesTriggerManager.OnAttributeTriggered(new(StaticAttributeType.BulkGold, 1));
        List<string> said = [];
        for (var frame = 0; frame < 600; frame++)
        {
            _game.Frame();
            bool perk = IsSeen<AttributeFeedbackItem>(), chest = IsSeen<ChestDeliveryInfoItem>();
            Assert.False(perk && chest);
            if (perk || chest) said.Add(perk ? "perk" : "chest");
        }
        Assert.Equal(["perk", "chest"], said.Distinct());
    }

    [Fact]
    public void The_units_switch_changes_speed_distance_and_both_labels()
    {
        _game.Finger.Down();
        _game.Run(3);
        _game.Parameter<bool>("Mph").Value = true;
        _game.Run(1);

        var digits = _game.Get<SpeedIndicator>();
        Assert.Equal(_game.Parameter<float>("Speed").Value * 0.6214f, int.Parse($"{digits.Tens.Value[^1]}{digits.Ones.Value}"), 1.5f);
        var feet = (_game.Parameter<float>("CurrentDistance").Value + 4) * 3.2808f;
        Assert.Equal(feet, int.Parse(_game.Get<CurrentDistanceIndicator>().DistanceText.Value), 1f);
        Assert.Equal(["mph", "ft"], InterfaceProbe.Texts().Intersect(["km/h", "m", "mph", "ft"]));
    }

    [Fact]
    public void The_digits_tell_by_their_colour_that_the_wheels_are_faster_than_the_car()
    {
        var digits = _game.Get<SpeedIndicator>();
        _game.Finger.Down();
        Assert.True(_game.RunUntil(() => digits.Ones.Style.Top != Color.White, 2));
        Assert.True(_game.Parameter<float>("Speed").Value > OnTheRoad.Car.speed + 4);

        _game.Finger.Up();
        _game.Run(3);
        Assert.Equal(Color.White, digits.Ones.Style.Top);
    }

    [Fact]
    public void The_digits_stay_green_while_a_boost_runs_wherever_the_player_looks_meanwhile()
    {
        var digits = _game.Get<SpeedIndicator>();
        AttributesTriggerManager.OnAttributeTriggered!(new(StaticAttributeType.TopSpeedBoost, 9));
        _game.Run(1);
        var green = digits.Ones.Style.Top;
        EventManager.ChangeScreen!(ScreenType.ProgressMap);
        EventManager.ChangeScreen!(ScreenType.Idle);
        _game.Run(1);
        Assert.Equal(green, digits.Ones.Style.Top);

        EventManager.ChangeScreen!(ScreenType.ProgressMap);
        AttributesTriggerManager.OnAttributeExpired!(StaticAttributeType.TopSpeedBoost);
        EventManager.ChangeScreen!(ScreenType.Idle);
        _game.Run(1);
        Assert.Equal(Color.White, digits.Ones.Style.Top);
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(0.3)]
    public void Long_amounts_of_income_never_cover_each_other_or_lie_under_the_buttons_at_the_left(double secondsPerTick)
    {
        const float buttonsEnd = 140;

        static Rect Place(Text text) => Rect.Around(
            Camera.Current!.WorldToCanvasPoint(text.GetInParents<Canvas>()!.Transform.Position),
            new Vector2(text.PreferredWidth, text.Style.Size) * text.Transform.LocalScale.X);

        for (var frame = 0; frame < 120; frame++)
        {
            if (frame % (int)Math.Round(60 * secondsPerTick) == 0)
                _game.Get<CurrencyTextAnimator>().SceneObject.Components.OfType<CurrencyEarnPoint>().ToList()
                    .ForEach(point => point.ShowCurrencyGain(888.8e15, isBoosted: true));
            _game.Frame();

            Rect[] places = [.. _game.Get<CurrencyTextAnimator>().SceneObject.GetAllInChildren<Text>().Select(Place)];
            Assert.InRange(places.Length, 2, 4);
            Assert.All(places, place => Assert.InRange(place.Min.X, buttonsEnd, Canvas.Size.X));
            Assert.DoesNotContain(places.Index(), one => places.Skip(one.Index + 1).Any(one.Item.Overlaps));
        }
    }

    [Fact]
    public void An_upgrade_raises_the_rating_and_its_tap_ends_the_combos()
    {
        var rating = _game.Get<PowerIndicator>().PowerText;
        var before = int.Parse(rating.Value);
        var (drifts, overtakes) = (_game.Parameter<int>("DriftComboCount"), _game.Parameter<int>("OvertakeComboCount"));
        (drifts.Value, overtakes.Value) = (3, 2);
        EventManager.AddSoftCurrency!(200);
        _game.Finger.Tap(540, 1000);
        Assert.Equal((3, 2), (drifts.Value, overtakes.Value));

        _game.Finger.Tap("Power");

        Assert.Equal(($"{before + 1}", 0, 0), (rating.Value, drifts.Value, overtakes.Value));
    }

    [Fact]
    public void Gold_says_how_far_it_is_to_the_shop_until_there_is_one()
    {
        var isOpen = false;
        (EventManager.IsTutorialCompleted, EventManager.IsFeatureUnlocked) = (_ => isOpen, _ => isOpen);
        EventManager.AddHardCurrency!(3);
        _game.Run(0.5);
        var gold = InterfaceProbe.Visible<HardCurrencyIndicator>()[0].RectTransform.CanvasPosition;
        _game.Finger.Tap(gold.X, gold.Y);
        Assert.Contains(InterfaceProbe.Texts(), words => words.StartsWith("Save your gold! Shop: "));

        foreach (var language in Localization.LanguageCodes)
        {
            Localization.SetLanguage(language);
            _game.Run(3);
            _game.Finger.Tap(gold.X, gold.Y);
            _game.Frame();
            Assert.Contains(InterfaceProbe.Visible<Text>(), text => text.SceneObject.Path.Contains("Toast"));
            Assert.DoesNotContain(InterfaceProbe.Faults(), fault => fault.Contains("Toast"));
        }
        Localization.SetLanguage("en");

        isOpen = true;
        _game.Run(3);
        _game.Finger.Tap(gold.X, gold.Y);
        Assert.Contains("Gold buys things in the shop", InterfaceProbe.Texts());
    }

    [Fact]
    public void Tuning_opens_with_the_first_step_that_can_be_paid_and_stays_and_no_card_moves()
    {
        var power = InterfaceProbe.FindButton("Power");
        _game.Finger.Tap("TuningTab");
        Assert.Contains("Earn money for your first part", InterfaceProbe.Texts());
        Assert.Equal(power, InterfaceProbe.FindButton("Power"));

        EventManager.AddSoftCurrency!(1e4);
        EventManager.RemoveSoftCurrency!(1e4);
        _game.Frame();
        _game = _game.Kill();
        _game.Run(1);
        Assert.Equal(power, InterfaceProbe.FindButton("Power"));
        _game.Finger.Tap("TuningTab");
        Assert.Null(InterfaceProbe.FindButton("Power"));
        _game.Finger.Tap("TuningTab");

        Assert.NotNull(InterfaceProbe.FindButton("Power"));
        Assert.False(HasThrottle);
    }

    [Fact]
    public void A_tap_beside_the_settings_closes_them_and_one_on_their_frame_does_not()
    {
        Canvas.Follow(Canvas.TallPage);
        _game.Finger.Tap("Settings");
        _game.Run(0.5);
        _game.Finger.Tap(80, 960);
        Assert.Null(InterfaceProbe.FindButton("Power"));

        _game.Finger.Tap(20, 960);

        Assert.NotNull(InterfaceProbe.FindButton("Power"));
    }

    [Fact]
    public void Bolts_have_a_counter_from_the_third_car_on_even_if_there_are_none()
    {
        var reached = _game.Parameter<int>("ReachedMaxLevelID");
        reached.Value = 2;
        EventManager.AddUpgradeCurrency!(4);
        EventManager.LevelIncreased!();
        Assert.Empty(InterfaceProbe.Visible<UpgradeCurrencyIndicator>());

        reached.Value = 3;
        EventManager.RemoveUpgradeCurrency!(4);
        EventManager.LevelIncreased();
        Assert.Equal("0", Assert.Single(InterfaceProbe.Visible<UpgradeCurrencyIndicator>()).CurrencyText.Value);
    }

    [Fact]
    public void In_a_tall_window_the_screen_moves_out_to_the_edges_and_takes_its_taps_there()
    {
        float GapBetweenTopAndBottom() => (InterfaceProbe.FindButton("Settings") - InterfaceProbe.FindButton("Power"))!.Value.Y;
        Canvas.Follow(Canvas.TallPage);
        var usual = GapBetweenTopAndBottom();

        new InterfaceBatch().Build(new(270, 780));

        Assert.Equal(usual + 1200, GapBetweenTopAndBottom(), 0.1f);
        _game.Finger.Tap("Settings");
        Assert.Equal(ScreenType.Settings, EventManager.RecentPopupScreen);
    }

    [Fact]
    public void A_boost_is_counted_down_in_its_row_and_doubled_stamina_is_marked_while_it_lasts()
    {
        Text[] texts = [.. Enumerable.Range(0, 3).Select(_ => Kit.Label(Box.Fill, "", Theme.Small))];
        Stopwatch.Create(nameof(BoostType.ProfitX5), TimeSpan.FromSeconds(62.8));
        Scene.Active.Add(Kit.Layer("Row", 0, [.. texts])).Add(new BoostElementUI
        {
            HeaderText = texts[0],
            DurationText = texts[1],
            MultiplierText = texts[2],
        }).ConfigureBoostElement(BoostType.ProfitX5);
        EventManager.RewardedEffectActivated!(OfferRewardedType.DoubleStamina);
        EventManager.RewardedOfferCounterExpired!(OfferRewardedType.Cash);
        _game.Run(2.5);

        Assert.Equal(["Fivefold income", "1m 1s", "x5"], texts.Select(text => text.Value));
        Assert.Contains("x2", InterfaceProbe.Texts());
        EventManager.RewardedOfferCounterExpired(OfferRewardedType.DoubleStamina);
        _game.Run(0.5);
        Assert.DoesNotContain("x2", InterfaceProbe.Texts());
    }

    [Fact]
    public void A_screen_in_which_nothing_changes_is_one_batch_without_garbage_or_new_pixels()
    {
        EventManager.AddSoftCurrency!(1e4);
        EventManager.RewardedCounterTimePublished!(OfferRewardedType.DoubleStamina, TimeSpan.FromMinutes(1));
        _game.Run(2);
        var batch = new InterfaceBatch();
        var framesWithGarbage = 0;

        for (var frame = -5; frame < 300; frame++)
        {
            batch.Atlas.Patches.Clear();
            _game.Frame();
            var before = GC.GetAllocatedBytesForCurrentThread();
            batch.Build(new(540, 960));
            framesWithGarbage += frame >= 0 && GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }

        // A collection that another test causes can show up in this thread's count.
        Assert.InRange(framesWithGarbage, 0, 2);
        Assert.Empty(batch.Atlas.Patches);
        Assert.InRange(batch.Vertices.Length / 4, 100, 1000);
    }
}
