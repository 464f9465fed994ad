using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class RoadEndTests
{
    /// <summary>The game is killed at every moment of an end that differs from the others: each restart must lead to the same.</summary>
    [Theory]
    [InlineData(1, 2, 0, "PS_002")]
    [InlineData(3, 4, 0, "PS_004")]
    [InlineData(4, 5, 1, "PS_005")]
    [InlineData(24, 5, 6, "PS_005")]
    public void However_the_game_is_interrupted_an_end_gives_one_claim_one_car_and_the_right_mountain(
        int level, int nextLevel, int mountain, string nextCar)
    {
        var game = StartBeforeEnd(level);
        try
        {
            var rewards = game.Get<EndRewards>();
            var prize = GoldIn(level % 4 == 0 ? rewards.OfMountain : rewards.OfHill);
            Assert.True(prize > 0);
            game.Finger.Down();
            Assert.True(game.RunUntil(() => InputBlock.IsHeld));

            // Killed on the line, while rolling out, and with the popup open.
            game = game.Kill();
            game.Run(1);
            Assert.Equal(0, Scene.Find<TapToStartPanel>()!.Group.Alpha);
            game = game.Kill();
            WaitForPopup(game);
            game = game.Kill();
            WaitForPopup(game);
            if (level % 4 != 0) Assert.Contains($"{level}", game.Get<CarSwitchPopup>().Title.Value);
            var gold = EventManager.GetHardCurrency();
            var promised = game.Get<EndRewards>().IncomeFactorWithMissedKeys;
            Claim(game);

            // As claimed, killed in the frame of the claim, and killed after the rewards have flown.
            foreach (var seconds in (int[])[0, 6, 6])
            {
                // Its chests have a popup of their own.
                if (game.Get<ILevelRewardsProvider>() is { IsRewardWaiting: true } chests) chests.RewardClaimed();
                game.Run(seconds);
                Assert.Equal(ScreenType.None, EventManager.RecentPopupScreen);
                Assert.Equal(gold + prize, EventManager.GetHardCurrency());
                Assert.Equal((nextLevel, mountain), (Level, MountainsClimbed));
                Assert.Contains(nextCar, Assert.Single(Scene.FindAll<DVK_CarControllerV4>()).Name);
                if (level % 4 != 0 && seconds > 0) Assert.Equal(promised, BoostManager.TotalMultiplier, tolerance: 0.001);
                var hasFeaturesToOpen = EventManager.MountainManager!.MountainSO!.ProgressMapPointsData.Unlocks.Count > 0;
                Assert.Equal(mountain < 2, hasFeaturesToOpen);
                Assert.Empty(game.Log.Errors);
                game = game.Kill();
            }

            AssertDrives(game);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void What_is_owed_of_a_mountains_money_stays_there_with_it()
    {
        using var game = Start(4);
        EventManager.AddSoftCurrency!(1000);
        KeyTuningState.AddBVariantExcess(500);
        EventManager.OnMountainSwitchNeeded!();
        game.Run(1);
        Assert.Equal((5, 0), (Level, KeyTuningState.ConsumeBVariantExcess()));
    }

    /// <summary>In half of the cases somebody keeps asking for screens meanwhile.</summary>
    [Theory]
    [InlineData(1, 0, "PS_002", false, true)]
    [InlineData(4, 1, "PS_005", false, true)]
    [InlineData(1, 0, "PS_002", true, true)]
    [InlineData(4, 1, "PS_005", true, true)]
    [InlineData(1, 0, "PS_002", true, false)]
    [InlineData(4, 1, "PS_005", true, false)]
    public void From_a_copy_of_the_store_after_any_transaction_of_an_end_there_is_one_claim_one_car_and_the_right_mountain(
        int level, int mountain, string nextCar, bool hasRestlessScreens, bool rolls)
    {
        var random = new Random(level);
        ScreenType[] screens =
        [
            ScreenType.Idle, ScreenType.Idle, ScreenType.Settings, ScreenType.ProgressMap, ScreenType.CarSwitchPopup,
            ScreenType.MountainCompletePopup,
        ];
        using var copies = new StoreCopies();
        double gold;
        using (var game = StartBeforeEnd(level, rolls: rolls))
        {
            game.Finger.Down();
            Assert.True(game.RunUntil(() => InputBlock.IsHeld));
            var rewards = game.Get<EndRewards>();
            gold = EventManager.GetHardCurrency() + GoldIn(mountain > 0 ? rewards.OfMountain : rewards.OfHill);

            void Play(double seconds) => copies.Play(game, seconds, () =>
            {
                if (hasRestlessScreens && random.Next(15) == 0) EventManager.ChangeScreen!(screens[random.Next(screens.Length)]);
            });

            game.Finger.Up();
            Play(4.5);
            for (var tries = 0; Level == level && tries < 80; tries++)
            {
                foreach (var button in (string[])["Claim", "Spin"])
                    if (InterfaceProbe.FindButton(button) is not null) game.Finger.Down(button);
                Play(0.1);
                game.Finger.Up();
                Play(0.5);
            }
            Play(6);
            Assert.False(InputBlock.IsHeld);
            Assert.Empty(game.Log.Errors);
        }

        List<bool> wasClaimed = [];
        foreach (var folder in copies.Folders)
        {
            using var game = GameHost.Start(folder: folder, rebind: rolls ? null : ParkNextCar);
            wasClaimed.Add(Level != level);
            if (Level == level)
            {
                WaitForPopup(game);
                Claim(game);
            }
            Assert.False(game.RunUntil(() => EventManager.RecentPopupScreen != ScreenType.None, 3.5));
            Assert.Equal((level + 1, mountain, gold), (Level, MountainsClimbed, EventManager.GetHardCurrency()));
            Assert.Contains(nextCar, Assert.Single(Scene.FindAll<DVK_CarControllerV4>()).Name);
            Assert.Empty(game.Log.Errors);
        }
        Assert.Equal([false, true], wasClaimed.Distinct().Order());
    }

    [Fact]
    public void The_mountain_is_changed_behind_the_curtain_and_only_once_and_nothing_opens_in_front_of_it()
    {
        using var game = StartBeforeEnd(4, rolls: false);
        DriveToPopup(game);
        var curtain = game.Get<MountainCurtain>();
        List<float> covers = [];
        EventManager.CreateNewMountain += () => covers.Add(curtain.Cloth.Alpha);
        List<bool> opened = [];
        Scene.Persistent.Add(new SceneObject("Visitor").With(new Interruption
        {
            Turn = InterruptionTurn.RaceWin, IsDue = () => opened.Count == 0, Open = () => opened.Add(curtain.IsDrawn),
        }));
        var claim = InterfaceProbe.FindButton("Claim")!.Value;
        for (var tap = 0; tap < 40; tap++) game.Finger.Tap(claim.X, claim.Y);
        Assert.Contains("MOUNTAIN 2", InterfaceProbe.Texts());
        Assert.True(game.RunUntil(() => !curtain.IsDrawn, 3));
        Assert.Equal([1], covers);
        game.Run(5);
        Assert.Equal([false], opened);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(15)]
    [InlineData(23)]
    public void The_old_car_stops_behind_the_parked_one_and_stays_there_doing_nothing(int level)
    {
        using var game = StartBeforeEnd(level, metres: 100, rolls: false);
        EventManager.GetDriverUpgradeMultiplier = _ => 1.02f;
        game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        game.Finger.Down();
        WaitForPopup(game);
        var promise = Scene.Find<CarSwitchPopup>()!.PowerText.Value;
        game.Run(2);
        var parked = game.Get<DVK_DummyCar>().Transform.Position;
        var old = Car.SceneObject;
        Assert.InRange(parked.X - CarPosition.X, 5.2f, 12);

        var money = EventManager.GetSoftCurrency();
        game.Finger.Up();
        game.Frame();
        Claim(game);
        EventManager.OnCarSwitchNeeded?.Invoke();
        game.Run(4);
        AssertStandsOnTheRoad(parked.X);
        Assert.Equal(level + 1, Level);
        Assert.Equal(money, EventManager.GetSoftCurrency());
        Assert.Equal(1, game.Parameter<int>("PowerUpgradeLevel").Value);
        Assert.Equal(1, QuestEventManager.GetProgress!(ProgressUseType.Quest, ProgressType.UpgradeTopSpeed, level + 1));
        Assert.Equal(game.Get<ILevelSettingsProvider>().GetFinalPower(), game.Get<DVK_GameInputProvider>().CurrentPower);
        Assert.StartsWith($"It starts at level 1 with {game.Get<ILevelSettingsProvider>().GetFinalPower():0} hp", promise);
        Assert.True(old.Lives());
        Assert.All(old.GetAllInChildren<Component>(), part => Assert.True(part is MeshRenderer or ShadowCaster));

        // The new car starts before the last hill has ended; a reset there must not take the hill bar back.
        EventManager.RequestCarReset!();
        game.Run(2);
        Assert.Equal(Climbed.HillOf(level + 1), TelemetryMapUI_B.LastDisplayedHillNumber);
        Assert.Equal($"{game.Get<ILevelSettingsProvider>().GetCarRating()}", game.Get<PowerIndicator>().PowerText.Value);
    }

    [Theory, InlineData(23), InlineData(24)]
    public void A_car_that_leaves_the_road_on_the_line_is_put_back_and_can_claim(int level)
    {
        using var game = StartBeforeEnd(level);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => InputBlock.IsHeld));
        var line = CarPosition.X;
        game.Finger.Up();

        Car.Rigid.Velocity += new Vector3(5, 8, -8);
        game.Run(30);

        AssertStandsOnTheRoad(line, tolerance: 30);
        Claim(game);
        Assert.NotEqual(level, Level);
    }

    [Fact]
    public void Behind_the_line_nothing_is_bought_even_by_a_finger_that_still_holds_the_card()
    {
        using var game = StartBeforeEnd(1);
        EventManager.AddSoftCurrency!(1e12);
        game.Finger.Down("Power");
        game.Run(1);
        var power = game.Parameter<int>("PowerUpgradeLevel");
        Assert.True(power.Value > 1);

        game.Get<IHillDistanceParameters>().Max.Value += 60;
        Assert.True(game.RunUntil(() => InputBlock.IsHeld, 1));
        game.Frame();
        var bought = power.Value;
        game.Run(1);
        game.Finger.Up();
        Assert.Equal(bought, power.Value);
        Assert.Null(InterfaceProbe.FindButton("Power"));

        WaitForPopup(game);
        Claim(game);
        Assert.NotNull(InterfaceProbe.FindButton("Power"));
    }

    /// <summary>The foot's tabs stay open while the car rolls out.</summary>
    [Theory, InlineData("Race"), InlineData("GarageTab")]
    public void Whoever_turns_to_something_else_on_the_line_finds_his_reward_when_he_is_back(string tab)
    {
        using var game = StartBeforeEnd(6);
        game.Parameter<int>("PowerUpgradeLevel").Value = 35;
        EventManager.OnUpgraded!();
        game.Finger.Down();
        Assert.True(game.RunUntil(() => RoadEnd.IsReached));
        game.Finger.Up();
        game.Run(0.5);
        game.Finger.Tap(tab);
        Assert.True(game.RunUntil(() => EventManager.RaceLaunch || EventManager.RecentMainScreen == ScreenType.Garage, 15));
        game.Run(1);
        if (EventManager.RaceModeLoaded) EventManager.ExitRace!();
        else game.Finger.Tap("DriveOff");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle && !EventManager.RaceModeLoaded, 10));
        WaitForPopup(game);
        Claim(game);
        Assert.Equal(7, Level);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_keys_that_a_hill_shows_are_paid()
    {
        using var game = StartBeforeEnd(2);
        game.Get<IFunnelEconomyContext>().KeyMultiplierAmount = 30;
        DriveToPopup(game);
        Assert.Contains("12", InterfaceProbe.Texts());
        Claim(game);
        Assert.Equal(42, game.Get<IFunnelEconomyContext>().KeyMultiplierAmount);
    }

    [Fact]
    public void What_a_car_has_won_can_still_be_put_on_when_it_is_left_behind()
    {
        using var game = StartBeforeEnd(2);
        var (cars, own) = (game.Get<ICarModificationProvider>(), game.Get<ILevelDatabaseProvider>().GetCurrentLevelData()!);
        var look = cars.GetCustomizationState(own);
        look.UnlockItems([look.Catalogue.GetItemsByType(CustomizationType.Spoiler)[^1]]);
        Assert.NotEmpty(cars.GetWaitingItems(own, CustomizationType.Spoiler));

        DriveToPopup(game);
        Claim(game);
        Assert.Equal([CustomizationType.Spoiler], cars.GetSelectedCarCompletedTuningItems(own).Select(step => step.Type));
        Assert.Empty(cars.GetWaitingItems(own, CustomizationType.Spoiler));
    }

    [Fact]
    public void A_new_mountain_begins_without_money_keys_upgrades_and_parts()
    {
        using var game = StartBeforeEnd(4);
        var shop = game.Get<TuningShop>();
        EventManager.AddSoftCurrency!(1e12);
        game.Get<IFunnelEconomyContext>().KeyMultiplierAmount = 30;
        Assert.True(game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].TryBuy());
        Assert.True(shop.TryBuy(shop.NextStep!));
        DriveToPopup(game);
        Claim(game);
        EventManager.OnMountainSwitchNeeded!();
        game.Run(3);

        AssertStandsOnTheRoad(0);
        Assert.Equal((1, RollScreenEnvironmentType.Mud), (MountainsClimbed, EventManager.SelectedRollScreenEnvironment));
        Assert.Equal((0d, 0), (EventManager.GetSoftCurrency(), game.Get<IFunnelEconomyContext>().KeyMultiplierAmount));
        Assert.DoesNotContain(Preferences.Keys, key => key.Contains("PS_004"));
    }

    [Fact]
    public void Whoever_asks_for_the_next_mountain_gets_it_once_a_cycle_but_not_in_a_race()
    {
        using var game = Start(level: 2);
        EventManager.OnMountainSwitchNeeded!();
        EventManager.OnMountainSwitchNeeded();
        Assert.Equal((5, 1), (Level, MountainsClimbed));
        game.Run(3);
        AssertStandsOnTheRoad(0);

        EventManager.Place.Road = Road.Race;
        EventManager.OnMountainSwitchNeeded();
        EventManager.Place.Road = Road.Main;
        Assert.Equal(1, MountainsClimbed);
        EventManager.OnMountainSwitchNeeded();
        Assert.Equal((9, 2), (Level, MountainsClimbed));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_mountain_whose_last_hill_ends_in_a_car_switch_leads_on_as_well()
    {
        var hill = new[] { "RP_Base", "RP_Base", "RP.HillEnd" }.Select(key => new HillRoadSet { Mountain = 1, Segment = 5, RoadSet = key });
        using var game = Start(4, rebind: container =>
        {
            var others = GameSheets.Data.HillRoadSets.Where(row => (row.Mountain, row.Segment) != (1, 5));
            container.Resolve<AllMountainsSO>().LoadFromRawData(GameSheets.Data with { HillRoadSets = [.. others, .. hill], HillRoadSets_A = [] });
        });
        ForcePower(10);
        EventManager.SetDistance!(Mountain.GetSegmentCumulativeEnd(3));
        game.Run(1);
        DriveToPopup(game);
        Assert.Equal(ScreenType.MountainCompletePopup, EventManager.RecentPopupScreen);
        Claim(game);
        Assert.Equal((5, 1), (Level, MountainsClimbed));
    }

    /// <summary>Quests and chests count on the new car and the new road when they hear of an end, and chests wait until all have heard.</summary>
    [Theory]
    [InlineData(1, "Load, HillCompleted 1, CarUnlockCompleted, Telemetry")]
    [InlineData(4, "Create, Load, HillCompleted 4, CarUnlockCompleted, MountainSwitchEnded, Telemetry")]
    public void An_end_tells_the_game_in_order_and_lets_the_chests_open_last(int level, string expected)
    {
        using var game = StartBeforeEnd(level);
        DriveToPopup(game);
        List<string> heard = [];
        void Hear(string what)
        {
            heard.Add(what);
            Assert.True(EventManager.BlockChestReward, $"Chests may open before {what}.");
        }

        EventManager.CreateNewMountain += () => heard.Add("Create");
        EventManager.LoadParameterAssets += () => heard.Add("Load");
        EventManager.HillCompleted += completed => Hear($"HillCompleted {completed}");
        EventManager.CarUnlockCompleted += () => Hear("CarUnlockCompleted");
        EventManager.MountainSwitchEnded += () => Hear("MountainSwitchEnded");
        EventManager.ProgressTelemetryUpdate += () => Hear("Telemetry");
        Claim(game);

        Assert.Equal(expected, string.Join(", ", heard));
        Assert.False(EventManager.BlockChestReward);
    }

    [Theory]
    [InlineData(1, CarType.PS_002)]
    [InlineData(4, CarType.PS_005)]
    public void If_the_next_car_cannot_be_built_nothing_is_lost_and_the_claim_can_be_repeated(int level, CarType next)
    {
        var isBroken = true;
        using var game = Start(level, rebind: container => VehicleBuilderTests.BreakTemplate(container, next, () => isBroken));
        ForcePower(10);
        EventManager.CompleteCurrentHill!();
        DriveToPopup(game);
        var before = (Car, EventManager.GetSoftCurrency(), EventManager.GetHardCurrency(), Level);
        Claim(game);
        game.Run(1);
        Assert.Single(game.Log.Errors);
        Assert.Equal(before, (Car, EventManager.GetSoftCurrency(), EventManager.GetHardCurrency(), Level));

        isBroken = false;
        Claim(game);
        Assert.Equal(level + 1, Level);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void A_hill_that_is_completed_again_without_a_claim_leads_to_the_end_of_the_next(int level)
    {
        using var game = Start(level);
        ForcePower(10);
        for (var hill = Climbed.HillOf(level); hill <= 3; hill++)
        {
            EventManager.CompleteCurrentHill!();
            game.Run(2);
            Assert.Equal(Mountain.GetSegmentCumulativeEnd(hill) - 56, CarPosition.X, tolerance: 3f);
        }
        DriveToPopup(game);
        Claim(game);
        Assert.Equal(level + 1, Level);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_developers_requests_lead_past_unlock_points_through_every_hill_to_the_last_summit()
    {
        using var game = Start(rebind: container => container.Resolve<AllMountainsSO>().LoadFromRawData(GameSheets.Data with
        {
            UnlockPoints =
            [
                .. Enumerable.Range(1, 6)
                    .Select(mountain => new UnlockData { Mountain = mountain, UnlockPoint = 100, UnlockType = UnlockType.Driver }),
            ],
        }));
        ForcePower(10);
        for (var level = 1; level <= LevelDatabaseSO.CarsOnTheRoad; level++)
        {
            if (level % 4 == 1)
            {
                EventManager.TeleportNextProgressMilestone!();
                game.Run(2);
                AssertStandsOnTheRoad(65, tolerance: 2);
            }
            EventManager.CompleteCurrentHill!();
            game.Run(2);
            DriveToPopup(game);
            Assert.Equal(level % 4 == 0 ? ScreenType.MountainCompletePopup : ScreenType.CarSwitchPopup, EventManager.RecentPopupScreen);
            Claim(game);
            game.Run(3);
        }
        Assert.Equal((5, 6), (Level, MountainsClimbed));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void From_an_empty_save_a_player_reaches_the_third_mountain_with_all_the_gold_on_the_way()
    {
        using var game = GameHost.Start();
        game.FrameSeconds = Time.FixedDelta;
        var player = new Pace.SimulatedPlayer(game, Pace.Temper.Average with { Pastimes = Pace.Pastimes.None });
        Assert.True(player.PlayUntil(() => MountainsClimbed == 2, limitSeconds: 4 * 3600));

        var sheets = game.Get<CrestwayData>();
        var hills = sheets.HillCompleteRewards.Take(3).ToList();
        var pickUps = sheets.RoadRewards.Where(row => row.Mountain <= 2);
        RewardRow[] due = [.. pickUps, .. hills, .. hills, .. sheets.MountainCompleteRewards.Take(2)];
        Assert.Equal(GoldIn(due.SelectMany(row => row.ToRewards())), EventManager.GetHardCurrency());
        Assert.Equal(9, Level);
        Assert.Empty(game.Log.Errors);
    }

    static int Level => Container.Current.Resolve<GenericParameter<int>>("CurrentLevelID").Value;
    static int MountainsClimbed => Container.Current.Resolve<GenericParameter<int>>("CurrentMountain").Value;

    static double GoldIn(IEnumerable<Reward> rewards) =>
        rewards.Where(reward => reward.rewardType == RewardType.Gold).Sum(reward => reward.rewardAmount);

    static GameHost StartBeforeEnd(int level, float metres = 60, bool rolls = true)
    {
        var game = Start(level, () => Mountain.GetSegmentCumulativeEnd(Climbed.HillOf(level)) - metres, rolls: rolls);
        ForcePower(10);
        return game;
    }

    /// <summary>
    /// Returns just after the switch, which comes after the roll, and on a summit waits for the curtain; or after a second, if there is none.
    /// </summary>
    static void Claim(GameHost game)
    {
        var level = Level;
        game.Finger.Tap("Claim");
        game.SpinUntil(() => Level != level || !RollScreenCarRevealAction.IsRollFlowActive);
        game.RunUntil(() => Level != level, limitSeconds: 1);
    }

    static void DriveToPopup(GameHost game)
    {
        game.Finger.Down();
        WaitForPopup(game);
        game.Finger.Up();
        game.Frame();
    }

    /// <summary>What the car before has left to claim comes first.</summary>
    static void WaitForPopup(GameHost game)
    {
        Assert.True(
            game.RunUntil(() =>
            {
                if (EventManager.RecentPopupScreen == ScreenType.LevelRewards && InterfaceProbe.FindButton("Claim") is not null)
                {
                    var holds = Pointer.IsDown;
                    game.Finger.Up();
                    game.Finger.Tap("Claim");
                    if (holds) game.Finger.Down();
                }
                return EventManager.RecentPopupScreen is not (ScreenType.None or ScreenType.LevelRewards);
            }, 40),
            "No popup has opened.");
        game.Run(1);
    }
}
