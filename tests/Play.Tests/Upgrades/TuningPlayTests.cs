namespace Hairpin.Play.Tests;

public class TuningPlayTests
{
    [Fact]
    public void A_finger_buys_a_step_once_watches_it_arrive_and_drives_on()
    {
        using var game = GameHost.Start();
        var shop = game.Get<TuningShop>();
        var step = shop.NextStep!;
        var sounds = new List<SoundType>();
        SoundManager.PlayUISound += sounds.Add;
        EventManager.AddSoftCurrency!(2 * shop.PriceOf(step));
        game.Run(1);

        game.Finger.Tap("TuningTab");
        game.Run(0.5);
        var button = InterfaceProbe.FindButton("BuyBodyRust")!.Value;
        game.Finger.Tap(button.X, button.Y);
        game.Finger.Tap(button.X, button.Y);

        Assert.Equal(shop.PriceOf(step), EventManager.GetSoftCurrency());
        Assert.NotSame(EventManager.MainGameCamera, Camera.Current);
        Assert.True(game.RunUntil(() => sounds.Contains(SoundType.Spray), 2.5));
        Assert.Contains("TUNING 1/6", InterfaceProbe.Texts());

        game.Finger.Down();
        game.Run(3);

        Assert.Equal(PanelType.Upgrade, EventManager.CurrentPanelType);
        Assert.Same(EventManager.MainGameCamera, Camera.Current);
        Assert.True(game.Get<IHillDistanceParameters>().Max.Value > 5);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_list_moves_on_to_the_next_step_though_the_finger_rests_on_it()
    {
        using var game = OpenList();

        var shop = game.Get<TuningShop>();
        while (shop.NextStep is { } step)
        {
            game.Finger.Tap($"Buy{step.Type}");
            game.Run(5);
            Assert.NotSame(step, shop.NextStep);
        }
    }

    /// <summary>An arrow is pressed while the part still flies, or once it is on the car.</summary>
    [Theory, InlineData(0.1), InlineData(3)]
    public void With_keys_an_arrow_leads_from_a_part_that_was_bought_to_the_next_one(double secondsToArrow)
    {
        using var game = GameHost.Start().Undisturbed();
        EventManager.AddSoftCurrency!(1e9);
        var shop = game.Get<TuningShop>();
        KeyFinger finger = new();
        FingerKeys arrow = new(Holds: false, Drags: 1, Leaves: false), press = new(Holds: true, Drags: 0, Leaves: false);

        for (var arrows = 0; arrows < 20 && finger.Chosen?.Name != "TuningTab"; arrows++) game.Tap(finger, arrow);
        game.Tap(finger, press, 0.5);
        for (game.Tap(finger, arrow, 3); shop.NextStep is { } step; game.Tap(finger, arrow, 3))
        {
            Assert.Equal($"Buy{step.Type}", finger.Chosen?.Name);
            game.Tap(finger, press, secondsToArrow);
            Assert.NotSame(step, shop.NextStep);
        }
    }

    /// <summary>Whoever has picked the next part buys that one, and not what has slid beneath his finger.</summary>
    [Fact]
    public void A_part_in_view_stays_where_it_is_while_others_are_bought()
    {
        using var game = OpenList();

        var shop = game.Get<TuningShop>();
        game.Finger.Tap($"Buy{shop.NextStep!.Type}");
        var next = $"Buy{shop.NextStep!.Type}";
        var place = InterfaceProbe.RequireButton(next);
        game.Run(5);
        Assert.Equal(place, InterfaceProbe.RequireButton(next));
    }

    [Fact]
    public void While_a_part_flies_the_next_one_waits_without_looking_too_dear()
    {
        using var game = OpenList();
        var shop = game.Get<TuningShop>();
        game.Finger.Tap($"Buy{shop.NextStep!.Type}");

        var next = shop.NextStep!;
        game.Finger.Tap($"Buy{next.Type}");
        Assert.Same(next, shop.NextStep);
        Assert.Equal(ControlState.Normal, Scene.FindAll<KitButton>().Find(button => button.Name == $"Buy{next.Type}")!.Look);
    }

    /// <summary>Else it would look as if nothing had been bought.</summary>
    [Fact]
    public void Paint_under_rust_says_when_it_shows()
    {
        using var game = OpenList();
        Scene.FindAll<TuningSection>().Find(section => section.Button.SceneObject.Name == "BuyBodyPaint")!.Button.Clicked!();
        game.Run(0.5);

        Assert.Contains(Localization.Translate("Tuning/UnderRust"), InterfaceProbe.Texts());
    }

    /// <summary>Every fifth level counts for more than one.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(8)]
    public void Power_is_looked_for_where_a_horsepower_costs_least(int car)
    {
        using var game = OnTheRoad.Start(level: car);
        var (parts, shop) = (game.Get<TuningShop>(), game.Get<UpgradeShop>());
        var power = shop[CarUpgradeCondition_A.POWER];
        double dearest = 0;
        while (shop.FindPartForPower() is null) dearest = Math.Max(dearest, PriceOfOne(power.ComputeUpgradeCost(), power.Grant));
        var part = shop.FindPartForPower()!;
        var ofPart = PriceOfOne(parts.PriceOf(part), () => parts.Grant(part));
        Assert.InRange(ofPart, dearest, PriceOfOne(power.ComputeUpgradeCost(), power.Grant));

        double PriceOfOne(double price, Action buy)
        {
            var before = game.Get<ILevelSettingsProvider>().GetFinalPower();
            buy();
            return price / (game.Get<ILevelSettingsProvider>().GetFinalPower() - before);
        }
    }

    /// <summary>The camera is still on its way to it.</summary>
    [Fact]
    public void A_part_counts_for_the_days_challenge_also_if_the_game_is_killed_at_once()
    {
        var game = GameHost.Start();
        var shop = game.Get<TuningShop>();
        EventManager.AddSoftCurrency!(shop.PriceOf(shop.NextStep!));
        Assert.True(shop.TryBuy(shop.NextStep!));
        game.Frame();

        game = game.Kill();
        const int Key = QuestProgressEventRouter.ChallengeEventProgressLevelId;
        Assert.Equal(1, QuestEventManager.GetProgress!(ProgressUseType.Event, ProgressType.Tuning, Key));
        game.Dispose();
    }

    [Fact]
    public void A_developer_gets_a_step_for_nothing()
    {
        using var game = GameHost.Start(dev: true);
        var shop = game.Get<TuningShop>();
        var (step, money) = (shop.NextStep!, shop.PriceOf(shop.NextStep!));
        EventManager.AddSoftCurrency!(money);
        game.Run(1);
        game.Finger.Tap("TuningTab");
        game.Run(0.5);

        game.Get<TuningSection>().DebugCompleteTuning();

        Assert.Equal((true, money), (game.Get<ICarModificationProvider>().IsTuningCompleted(step.ID), EventManager.GetSoftCurrency()));
    }

    /// <summary>It isn't filled anew before it opens, and the next car has other parts.</summary>
    [Fact]
    public void A_closed_list_with_the_last_cars_parts_does_not_disturb_the_next_car()
    {
        using var game = OnTheRoad.Start(level: 4).Undisturbed();
        EventManager.OnPanelChanged!(PanelType.Tuning);
        EventManager.OnPanelChanged(PanelType.Upgrade);
        EventManager.OnMountainSwitchNeeded!();
        game.Run(3);
        var shop = game.Get<TuningShop>();
        var step = shop.NextStep!;
        shop.Grant(step);
        game.Run(6);
        Assert.NotSame(step, shop.NextStep);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>The list of parts, in front of somebody who can pay for all.</summary>
    static GameHost OpenList()
    {
        var game = GameHost.Start().Undisturbed();
        EventManager.AddSoftCurrency!(1e9);
        game.Run(1);
        game.Finger.Tap("TuningTab");
        game.Run(0.5);
        return game;
    }
}
