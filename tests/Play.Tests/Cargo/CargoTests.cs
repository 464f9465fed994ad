using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class CargoTests
{
    const int LevelWithBurdens = 7;

    static RoadQuestHelper Cargo => Container.Current.Resolve<RoadQuestHelper>();

    static (double Gold, double Money, double Bolts) Purse =>
        (EventManager.GetHardCurrency(), EventManager.GetSoftCurrency(), EventManager.GetUpgradeCurrency());

    [Theory, InlineData(3), InlineData(LevelWithBurdens)]
    public void A_cargo_stops_the_car_rides_on_its_roof_and_pays_at_its_place(int level)
    {
        using var game = StartBeforeCargo(level);
        AcceptOffer(game);
        var load = game.Get<RoadQuestCargo>();
        game.Run(2);
        Assert.True(load.Rack.Active);
        Assert.Equal(level >= LevelWithBurdens, game.Get<IRoadQuestTradeoffs>().ActiveTradeoff is not null);

        DriveToDrop(game);
        var before = Purse;
        game.Finger.Tap("Claim");
        game.Run(4);

        Assert.Equal((before.Gold + 3, before.Bolts + 10), (Purse.Gold, Purse.Bolts));
        Assert.False(load.Rack.Active);
        AssertDrives(game);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>A few metres lie between the place that it is measured to and where it leaves the roof.</summary>
    [Fact]
    public void What_is_still_on_the_roof_is_never_0_metres_from_its_place()
    {
        using var game = StartBeforeCargo(3);
        AcceptOffer(game);
        EventManager.SetDistance!((float)Cargo.EndDistance - 5);
        game.Run(1);
        Assert.True(Cargo.IsActive);
        Assert.Equal("1 m", Scene.Find<RoadQuestWidget>()!.QuestDistance.Value);
    }

    [Fact]
    public void What_it_costs_is_told_in_a_new_language_at_once()
    {
        using var game = StartBeforeCargo(level: 10);
        AcceptOffer(game);
        // On the cargo's strip, and on the upgrade's button.
        string[] costs = ["-3hp", "-3 hp"];
        Assert.Equal(costs, costs.Intersect(InterfaceProbe.Texts()));
        Localization.SetLanguage("ru");
        Assert.Empty(costs.Intersect(InterfaceProbe.Texts()));
    }

    [Theory, InlineData(true, 2), InlineData(false, 1)]
    public void A_clip_that_is_watched_doubles_the_pay_and_one_that_breaks_off_leaves_the_choice(bool isWatched, int factor)
    {
        using var game = StartBeforeCargo(3);
        AcceptOffer(game);
        DriveToDrop(game);
        var before = Purse;
        game.Get<ClipPlayer>().Fault = isWatched ? ClipFault.None : ClipFault.BreaksOff;
        Scene.Find<RoadQuestCompletePopup>()!.X2Button.Clicked!();
        Assert.True(game.RunUntil(() => EventManager.IsAdPlaying));
        Assert.True(game.RunUntil(() => !EventManager.IsAdPlaying));
        game.Run(1);
        Assert.Equal(!isWatched, RoadQuestReward.IsPending);
        if (!isWatched) game.Finger.Tap("Claim");
        game.Run(4);

        Assert.Equal((before.Gold + 3 * factor, before.Bolts + 10 * factor), (Purse.Gold, Purse.Bolts));
        AssertDrives(game);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>The player's variant may change between two starts, with something on the roof.</summary>
    [Fact]
    public void A_variant_without_cargo_takes_it_off_the_roof_until_cargo_is_back()
    {
        var game = StartBeforeCargo(LevelWithBurdens);
        try
        {
            AcceptOffer(game);
            game = game.Kill(rebind: container => container.Resolve<SDKConfiguration>().BaseConfigs["roadQuestAb"] = "ROADQUEST_A");
            game.Run(2);
            Assert.False(Cargo.IsActive);
            Assert.Null(game.Get<IRoadQuestTradeoffs>().ActiveTradeoff);
            Assert.False(game.Get<RoadQuestCargo>().Rack.Active);
            Assert.Empty(Scene.FindAll<RoadQuestObject>());
            ForcePower(40);
            game.Parameter<bool>("FreezeStamina").Value = true;
            AssertDrives(game);
            Assert.Empty(game.Log.Errors);

            game = game.Kill(rebind: container => container.Resolve<SDKConfiguration>().BaseConfigs["roadQuestAb"] = "ROADQUEST_DEF");
            Assert.True(game.RunUntil(() => Cargo.IsActive, 3));
            Assert.Null(game.Get<IRoadQuestTradeoffs>().ActiveTradeoff);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>The burden stays on the road: a race is run without it.</summary>
    [Theory, InlineData("road"), InlineData("race"), InlineData("garage")]
    public void A_cargo_on_the_roof_outlasts_what_comes_between(string disturbance)
    {
        using var game = StartBeforeCargo(10);
        DriveToOffer(game);
        var free = Measure(game, RoadQuestTradeoffType.Power);
        game.Finger.Tap("Accept");
        game.Run(2);
        var burdened = Measure(game, RoadQuestTradeoffType.Power);
        Assert.True(burdened < free);
        Assert.Equal(free, game.Get<DueRace>().PlayerPower);
        switch (disturbance)
        {
            case "road":
                EventManager.CreateNewMountain!();
                break;
            case "race":
                OnARace.EnterAndLaunch(game);
                Assert.Equal(free, Measure(game, RoadQuestTradeoffType.Power));
                OnARace.Leave(game);
                break;
            default:
                game.Finger.Tap("GarageTab");
                Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 10));
                game.Run(4);
                Assert.False(game.Get<RoadQuestCargo>().Rack.Active);
                game.Finger.Tap("DriveOff");
                Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle, 10));
                break;
        }
        game.Run(3);
        Assert.Equal(burdened, Measure(game, RoadQuestTradeoffType.Power));
        Assert.True(game.Get<RoadQuestCargo>().Rack.Active);
        Assert.Single(Scene.FindAll<RoadQuestObject>(), quest => quest == Cargo.ActiveQuestObject);

        ForcePower(40);
        DriveToDrop(game);
        var gold = Purse.Gold;
        game.Finger.Tap("Claim");
        game.Run(4);
        Assert.Equal(gold + 3, Purse.Gold);
        Assert.Equal(free, Measure(game, RoadQuestTradeoffType.Power));
        AssertDrives(game);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>What the drive itself uses, not what a card says: with the cargo, after a restart, and when it is given up.</summary>
    [Theory]
    [InlineData(7, RoadQuestTradeoffType.Stamina)]
    [InlineData(8, RoadQuestTradeoffType.Income)]
    [InlineData(9, RoadQuestTradeoffType.Reverse)]
    [InlineData(10, RoadQuestTradeoffType.Power)]
    [InlineData(11, RoadQuestTradeoffType.FourWheel)]
    public void A_burden_is_felt_in_the_drive_for_as_long_as_it_is_carried(int level, RoadQuestTradeoffType type)
    {
        var game = StartBeforeCargo(level);
        try
        {
            DriveToOffer(game);
            var free = Measure(game, type);
            game.Finger.Tap("Accept");
            game.Run(1);
            var burden = game.Get<IRoadQuestTradeoffs>().ActiveTradeoff!;
            Assert.Equal(type, burden.tradeoffType);
            var expected = type switch
            {
                RoadQuestTradeoffType.Reverse => 0,
                RoadQuestTradeoffType.Power => free - burden.tradeoffAmount,
                _ => free * (1 - burden.tradeoffAmount),
            };
            Assert.Equal(expected, Measure(game, type), free * 0.001);

            game = game.Kill();
            Assert.True(game.RunUntil(() => Cargo.IsActive, 3));
            game.Run(1);
            Assert.Equal(expected, Measure(game, type), free * 0.001);

            Cargo.ActiveQuestObject!.GiveUp();
            game.Run(1);
            Assert.Equal(free, Measure(game, type), free * 0.001);
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>The game is killed at each moment that differs from the others.</summary>
    [Fact]
    public void However_often_the_game_is_killed_one_offer_is_made_and_paid_once()
    {
        var game = StartBeforeCargo(3);
        try
        {
            game.Finger.Down();
            Assert.True(game.RunUntil(() => InputBlock.IsHeld));
            game = game.Kill();
            WaitFor(game, ScreenType.RoadQuestOfferPopup_B);
            var promised = Cargo.EventRewards;
            game = game.Kill();
            WaitFor(game, ScreenType.RoadQuestOfferPopup_B);
            Assert.Equal(promised, Cargo.EventRewards);
            Assert.Equal(1, game.Parameter<int>("RoadQuestCount").Value);
            game.Finger.Tap("Accept");
            game = game.Kill();
            Assert.True(game.RunUntil(() => Cargo.IsActive, 2));
            Assert.Equal(promised, Cargo.EventRewards);

            EventManager.SetDistance!((float)Cargo.EndDistance - 12);
            game.Run(1);
            game.Finger.Down();
            Assert.True(game.RunUntil(() => RoadQuestReward.IsPending));
            game = game.Kill();
            WaitFor(game, ScreenType.RoadQuestCompletePopup);
            game = game.Kill();
            WaitFor(game, ScreenType.RoadQuestCompletePopup);
            var gold = Purse.Gold;
            game.Finger.Tap("Claim");
            foreach (var seconds in (int[])[0, 4, 4])
            {
                game.Run(seconds);
                Assert.Equal(gold + 3, Purse.Gold);
                game = game.Kill();
            }
            AssertDrives(game);
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>Its drop lies beyond the end, as it can after an update of the road: on the next hill, or nowhere behind a summit.</summary>
    [Theory, InlineData(3), InlineData(4)]
    public void A_cargo_that_is_under_way_at_a_hills_end_is_still_paid(int level)
    {
        using var game = StartBeforeCargo(level);
        var end = Mountain.GetSegmentCumulativeEnd(Climbed.HillOf(level));
        Scene.Find<RoadQuestObject>()!.EndDistance = end + 100;
        AcceptOffer(game);
        EventManager.SetDistance!(end - 90);
        game.Run(1);
        game.Finger.Down();
        WaitFor(game, level == 4 ? ScreenType.MountainCompletePopup : ScreenType.CarSwitchPopup);
        var currentLevel = game.Parameter<int>("CurrentLevelID");
        game.Finger.Tap("Claim");
        Assert.True(game.SpinUntil(() => currentLevel.Value == level + 1));
        game.Run(4);
        if (level == 3)
        {
            Assert.True(game.Get<RoadQuestCargo>().Rack.Active);
            ForcePower(40);
            DriveToDrop(game);
        }
        WaitFor(game, ScreenType.RoadQuestCompletePopup);
        var gold = Purse.Gold;
        game.Finger.Tap("Claim");
        game.Run(4);
        Assert.Equal(gold + 3, Purse.Gold);
        Assert.False(game.Get<RoadQuestCargo>().Rack.Active);
        AssertDrives(game);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>No car is so fast that it rolls from the drop over the hill's end, so this one is carried there.</summary>
    [Fact]
    public void A_drop_and_a_hills_end_that_come_at_once_are_both_paid()
    {
        using var game = StartBeforeCargo(5);
        EventManager.SetDistance!(Mountain.GetSegmentCumulativeEnd(0) + 5);
        game.Run(1);
        EventManager.SetDistance(Mountain.GetRemainingQuestsOnCurrentHill(CarPosition.X)[^1] - 12);
        game.Run(1);
        AcceptOffer(game);
        EventManager.SetDistance((float)Cargo.EndDistance - 12);
        game.Run(1);
        var gold = Purse.Gold;
        game.Finger.Down();
        Assert.True(game.RunUntil(() => RoadQuestReward.IsPending));
        var end = RoadPoint.At(Mountain.GetSegmentCumulativeEnd(1) - 10)!.Value;
        Car.Rigid.Teleport(end.Position + Vector3.UnitY * 0.3f, end.Facing);
        WaitFor(game, ScreenType.CarSwitchPopup);
        Assert.True(RoadQuestReward.IsPending);
        var prize = game.Get<EndRewards>().OfHill.Where(reward => reward.rewardType == RewardType.Gold).Sum(reward => reward.rewardAmount);
        var currentLevel = game.Parameter<int>("CurrentLevelID");
        game.Finger.Tap("Claim");
        Assert.True(game.SpinUntil(() => currentLevel.Value == 6));
        WaitFor(game, ScreenType.RoadQuestCompletePopup);
        game.Finger.Tap("Claim");
        game.Run(4);
        Assert.Equal(gold + prize + 3, Purse.Gold);
        AssertDrives(game);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_declined_cargo_is_gone_and_the_car_drives_on()
    {
        using var game = StartBeforeCargo(3);
        DriveToOffer(game);
        game.Finger.Tap("Decline");
        AssertDrives(game);
        Assert.False(Cargo.IsActive);
    }

    /// <summary>The car still stands before the sawmill that has taken the timber, or before the load that was declined.</summary>
    [Theory, InlineData("race"), InlineData("weekend"), InlineData("restart")]
    public void A_place_beside_the_road_still_stands_when_the_road_is_laid_anew(string disturbance)
    {
        var game = StartBeforeCargo(LevelWithBurdens, date: OnAWeekend.Friday);
        DriveToOffer(game);
        game.Finger.Tap("Decline");
        game = ComeBackFrom(disturbance, game);

        EventManager.SetDistance!(Mountain.GetRemainingQuestsOnCurrentHill(CarPosition.X)[0] - 12);
        ForcePower(40);
        AcceptOffer(game);
        DriveToDrop(game);
        game.Finger.Tap("Claim");
        game.Run(4);
        ComeBackFrom(disturbance, game).Dispose();

        static GameHost ComeBackFrom(string disturbance, GameHost game)
        {
            var before = PlacesInSight();
            Assert.Single(before);
            switch (disturbance)
            {
                case "race":
                    OnARace.EnterAndLaunch(game);
                    Assert.Empty(PlacesInSight());
                    OnARace.Leave(game);
                    break;
                case "weekend":
                    OnAWeekend.Enter(game);
                    Assert.Empty(PlacesInSight());
                    OnAWeekend.Leave(game);
                    break;
                default:
                    game = game.Kill();
                    break;
            }
            game.Run(1);
            Assert.Equal(before, PlacesInSight());
            return game;
        }

        static List<string> PlacesInSight() =>
        [
            .. from place in Scene.FindAll<RoadQuestVisual>()
               let parts = place.SceneObject.Children.Where(part => part.Active).Select(part => part.Name)
               select $"{place.SceneObject.Name} at {place.TriggerX:0}: {string.Join(", ", parts)}",
        ];
    }

    /// <summary>The garage may open in any frame between the stop and the offer.</summary>
    [Theory, InlineData(0), InlineData(0.3), InlineData(1), InlineData(2)]
    public void A_visit_to_the_garage_puts_the_offer_off(double secondsAfterTheStop)
    {
        using var game = StartBeforeCargo(3);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => InputBlock.IsHeld));
        game.Finger.Up();
        game.Run(secondsAfterTheStop);
        if (InterfaceProbe.FindButton("GarageTab") is not null)
        {
            game.Finger.Tap("GarageTab");
            Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 10));
            game.Run(4);
            Assert.Equal([ScreenType.Garage], game.Get<ScreenLoader>().ActiveScreens);
            game.Finger.Tap("DriveOff");
        }
        WaitFor(game, ScreenType.RoadQuestOfferPopup_B);
        game.Finger.Tap("Decline");
        AssertDrives(game);
    }

    /// <summary>Whatever gets between the stop and the answer, the offer comes back, and the finger drives again after it.</summary>
    [Theory, InlineData("screen"), InlineData("panel"), InlineData("road"), InlineData("race")]
    public void An_offer_that_something_else_hides_comes_back(string disturbance)
    {
        using var game = StartBeforeCargo(3);
        DriveToOffer(game);
        switch (disturbance)
        {
            case "screen":
                EventManager.ChangeScreen!(ScreenType.Settings);
                game.Run(2);
                EventManager.ChangeScreen(ScreenType.Idle);
                break;
            case "panel":
                EventManager.ChangeScreen!(ScreenType.Idle);
                EventManager.OnPanelChanged!(PanelType.Tuning);
                break;
            case "road":
                EventManager.CreateNewMountain!();
                break;
            default:
                EventManager.BuildRace!();
                game.Run(6);
                EventManager.ExitRace!();
                break;
        }
        game.Run(1);
        WaitFor(game, ScreenType.RoadQuestOfferPopup_B);
        game.Finger.Tap("Decline");
        AssertDrives(game);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void An_offer_waits_for_whoever_is_still_shown_how_to_reverse()
    {
        using var game = StartBeforeCargo(3);
        var isReached = false;
        foreach (var cargo in Scene.FindAll<RoadQuestObject>()) cargo.OnQuestReached += () => isReached = true;
        EventManager.ReverseTutorialIdleScreenNeeded!(true);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => isReached));
        game.Run(1);
        game.Finger.Up();
        AssertDrives(game);

        EventManager.ReverseTutorialIdleScreenNeeded(false);
        WaitFor(game, ScreenType.RoadQuestOfferPopup_B);
    }

    /// <summary>The lesson comes while the car is being stopped, or when the offer already stands.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_lesson_that_meets_an_offer_follows_it(bool offerStands)
    {
        using var game = StartBeforeCargo(3, learns: true);
        OnALesson.KnowAllBut(TutorialType.Reverse, TutorialType.ReverseFinish);
        game.Run(1);
        game.Finger.Down();
        if (offerStands) WaitFor(game, ScreenType.RoadQuestOfferPopup_B);
        else Assert.True(game.RunUntil(() => InputBlock.IsHeld));

        EventManager.TriggerTutorial!(TutorialType.Reverse);
        WaitFor(game, ScreenType.RoadQuestOfferPopup_B);
        Assert.False(EventManager.IsTutorialRunning);
        game.Finger.Tap("Decline");
        game.Run(0.5);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => EventManager.IsTutorialRunning, 6));
        game.Finger.Up();
        EventManager.HidePopupScreen!(ScreenType.TutorialScreen);
        AssertDrives(game);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Who_carries_a_cargo_passes_the_next_pick_up_and_may_give_his_up()
    {
        using var game = StartBeforeCargo(LevelWithBurdens);
        AcceptOffer(game);
        game.Run(1);
        var second = new RoadQuestObject
        {
            StartDistance = CarPosition.X + 15,
            EndDistance = CarPosition.X + 300,
            EventType = RoadQuestType.Logs,
            Rewards = [],
            QuestData = new(),
        };
        Scene.Active.Add(new SceneObject("Second").With(second));
        game.Finger.Down();
        Assert.False(game.RunUntil(() => InputBlock.IsHeld, 6));
        game.Finger.Up();
        Assert.True(CarPosition.X > second.StartDistance);

        // Neither the key that leads back nor the one that leads on gives a cargo up.
        game.Finger.Tap("Cargo");
        game.Run(0.6);
        Press(game, new(Holds: false, Drags: 0, Leaves: true));
        Assert.Null(InterfaceProbe.FindButton("GiveUp"));
        game.Finger.Tap("Cargo");
        game.Run(0.6);
        game.Finger.Tap("GiveUp");
        game.Run(0.6);
        Press(game, new(Holds: true, Drags: 0, Leaves: false));
        Assert.Null(InterfaceProbe.FindButton("GiveUp"));
        Assert.True(Cargo.IsActive);

        game.Finger.Tap("Cargo");
        game.Run(0.6);
        game.Finger.Tap("GiveUp");
        game.Run(0.6);
        game.Finger.Tap("GiveUp");
        game.Run(0.6);
        Assert.Null(game.Get<IRoadQuestTradeoffs>().ActiveTradeoff);
        using var next = game.Kill();
        Assert.False(Cargo.IsActive);
        ForcePower(40);
        AssertDrives(next);
    }

    [Theory, InlineData("GiveUp"), InlineData("KeepDriving")]
    public void A_cargo_that_rolls_to_its_place_while_the_player_is_asked_waits_for_his_answer(string answer)
    {
        using var game = StartBeforeCargo(LevelWithBurdens);
        AcceptOffer(game);
        EventManager.SetDistance!((float)Cargo.EndDistance - 12);
        game.Run(1);
        game.Finger.Tap("Cargo");
        game.Run(0.6);
        game.Finger.Tap("GiveUp");
        game.Run(0.6);
        game.Get<IHillDistanceParameters>().Max.Value += 10;
        game.Run(3);
        Assert.True(Cargo.IsActive);

        game.Finger.Tap(answer);
        game.Run(6);
        Assert.Equal(answer == "KeepDriving", RoadQuestReward.IsPending);
        Assert.Equal(answer == "KeepDriving" ? ScreenType.RoadQuestCompletePopup : ScreenType.None, EventManager.RecentPopupScreen);
    }

    [Fact]
    public void A_key_ends_the_lesson_about_the_cargo_which_is_told_once()
    {
        using var game = StartBeforeCargo(3, learns: true);
        OnALesson.KnowAllBut(TutorialType.RoadQuest);
        List<string> told = [];
        VelloranAPI.OnEventTrack += sent => told.AddRange(sent.EventName == "tutorialComp" ? [sent.Parameters["tutorialStatus"]] : []);
        AcceptOffer(game);
        game.Finger.Down();
        game.Run(5);
        game.Finger.Up();
        Assert.True(game.RunUntil(() => OnALesson.Expected is not null));
        game.Run(1);

        Press(game, new(Holds: true, Drags: 0, Leaves: false));
        Assert.True(game.RunUntil(() => EventManager.IsTutorialCompleted(TutorialType.RoadQuest), 5));
        Assert.Equal(["triggered", "completed"], told);
        Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
        AssertDrives(game);
    }

    static void Press(GameHost game, FingerKeys keys)
    {
        var finger = new KeyFinger();
        finger.Follow(keys);
        game.Frame();
        finger.Follow(default);
        game.Run(0.6);
    }

    /// <summary>How much the car has of what a burden takes.</summary>
    static double Measure(GameHost game, RoadQuestTradeoffType type)
    {
        switch (type)
        {
            case RoadQuestTradeoffType.Power:
                return Scene.Find<DVK_GameInputProvider>()!.CurrentPower;
            case RoadQuestTradeoffType.Income:
                return game.Get<ILevelSettingsProvider>().GetFinalIncome();
            case RoadQuestTradeoffType.Reverse:
                return Scene.Find<ReverseButton>()!.Button.Interactable ? 1 : 0;
        }
        var exhaustion = game.Parameter<float>("StaminaValue");
        game.Parameter<bool>("IsAWD").Value = type == RoadQuestTradeoffType.FourWheel;
        game.Parameter<bool>("FreezeStamina").Value = false;
        exhaustion.Value = 0;
        game.Parameter<bool>("CarThrottleInput").Value = true;
        game.Frame();
        var secondsToExhaustion = Time.Delta / exhaustion.Value;
        game.Parameter<bool>("CarThrottleInput").Value = false;
        game.Parameter<bool>("FreezeStamina").Value = true;
        exhaustion.Value = 0;
        return secondsToExhaustion;
    }

    static void AcceptOffer(GameHost game)
    {
        DriveToOffer(game);
        game.Finger.Tap("Accept");
        Assert.True(Cargo.IsActive);
    }

    static void DriveToOffer(GameHost game) => DriveTo(game, ScreenType.RoadQuestOfferPopup_B);

    static void DriveToDrop(GameHost game)
    {
        EventManager.SetDistance!((float)Cargo.EndDistance - 12);
        game.Run(1);
        DriveTo(game, ScreenType.RoadQuestCompletePopup);
    }

    /// <summary>The first pick-up of a level's hill is 12 m ahead.</summary>
    static GameHost StartBeforeCargo(int level, bool learns = false, DateTime? date = null)
    {
        var game = Start(level, BeforePickUp, learns: learns, date: date);
        ForcePower(40);
        return game;

        float BeforePickUp() =>
            Mountain.GetRemainingQuestsOnCurrentHill(Mountain.GetSegmentCumulativeStart(Climbed.HillOf(level)))[0] - 12;
    }
}
