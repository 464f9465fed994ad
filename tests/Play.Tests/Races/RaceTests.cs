namespace Hairpin.Play.Tests;

public class RaceTests
{
    [Fact]
    public void Both_cars_wait_and_start_in_the_same_frame()
    {
        using var game = OnARace.Start();
        OnARace.Enter(game);
        Assert.Equal(OnTheRoad.CarPosition.X, OnARace.Rival.Rigid.Position.X, 0.3f);
        Assert.True(game.Parameter<bool>("InputBlock").Value);
        Assert.True(OnARace.Rival.Rigid.IsKinematic);

        var started = (Player: false, Rival: false);
        EventManager.RaceLaunched += () => started = (OnTheRoad.Car.canControl, OnARace.Rival.canControl);
        Assert.True(game.RunUntil(() => EventManager.RaceLaunch));
        Assert.Equal((true, true), started);
        game.Run(3);
        Assert.True(OnARace.Rival.Rigid.Position.X > RaceBuilder.RaceStartDistanceMeters + 10);
    }

    [Fact]
    public void Shortly_before_a_hills_end_the_road_says_that_a_race_stays_behind_if_it_could_be_won()
    {
        using var game = OnTheRoad.Start(level: 6).Undisturbed();
        EventManager.SetDistance!(EventManager.MountainManager!.MountainSO!.FinishOf(2) - 200);
        game.Run(3);
        var words = Scene.Find<LastRaceWords>()!.Group;
        Assert.Equal(0, words.Alpha);

        var race = game.Get<DueRace>();
        while (race.AsksForMorePower) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        Assert.True(game.RunUntil(() => words.Alpha == 1, 10));
        while (race.IsOpen) game.Get<IRaceFunnelProvider>().GetRaceFunnel(race.Level, race.Id)!.MarkAsCompleted(race.Level);
        game.Run(3);
        Assert.Equal(0, words.Alpha);
    }

    [Fact]
    public void Who_asks_for_the_next_race_hears_what_it_takes_and_what_he_has()
    {
        using var game = OnTheRoad.Start(level: 2);
        var race = game.Get<DueRace>();
        var (needed, power) = (race.Difficulty, race.PlayerPower);
        Assert.Equal($"Race 1 takes {needed} hp, you have {power}", Told());

        while (race.PlayerPower < needed) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        Assert.Equal("Race 1 awaits you!", Told());

        race.Row!.MarkAsCompleted(race.Level);
        Assert.StartsWith("Race 2 takes", Told());

        race.Row!.MarkAsCompleted(race.Level);
        Assert.Contains("next car", Told());

        string Told()
        {
            var (term, values) = race.WhenItOpens();
            return Localization.Format(term, values);
        }
    }

    /// <summary>Training and clothes add parts of a horsepower, which no screen writes.</summary>
    [Theory, InlineData(-0.6f, true), InlineData(-0.4f, false), InlineData(0.4f, false)]
    public void Who_reads_that_he_has_the_power_for_a_race_has_it(float more, bool isTooWeak)
    {
        using var game = OnTheRoad.Start(level: 2).Undisturbed();
        var race = game.Get<DueRace>();
        var own = race.PlayerPower;
        EventManager.GetDriverUpgradeMultiplier = type => type == DriverUpgradeType.TopSpeed ? (race.Difficulty!.Value + more) / own : 1;
        game.Run(2);

        Assert.Equal(isTooWeak, race.AsksForMorePower);
        var card = Scene.FindAll<UpgradeButton>().Single(button => button.Condition == CarUpgradeCondition_A.POWER);
        Assert.Equal($"{race.PlayerPower} hp", card.ValueText.Value);
    }

    /// <summary>The other one crosses the line too, a second later. The picture stays with the winner, and behind him lies the valley.</summary>
    [Theory, InlineData(FinisherKind.Player, ScreenType.RaceWinScreen), InlineData(FinisherKind.Opponent, ScreenType.RaceFailScreen)]
    public void The_first_over_the_line_decides(FinisherKind first, ScreenType result)
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        var asked = ScreenType.None;
        EventManager.ChangeScreen += screen => asked = screen;
        var (winner, loser) = first == FinisherKind.Player ? (OnTheRoad.Car, OnARace.Rival) : (OnARace.Rival, OnTheRoad.Car);

        OnARace.PushOverTheLine(winner);
        game.Run(1);
        Assert.True(Atmosphere.LandDepth > 30, $"{Atmosphere.LandDepth}");
        OnARace.PushOverTheLine(loser);
        game.Run(1.1);
        Assert.Equal(first, game.Get<RaceResult>().Winner);
        Assert.True(winner.Rigid.IsKinematic && loser.Rigid.IsKinematic);
        AssertIsInThePicture(winner);
        Assert.Equal(ScreenType.None, asked);
        game.Run(1);
        Assert.Equal(result, asked);

        OnARace.Leave(game);
        Assert.True(OnARace.Leaves(game));
        OnTheRoad.AssertDrives(game);
    }

    [Theory, InlineData(FinisherKind.Player, ScreenType.RaceWinScreen), InlineData(FinisherKind.Opponent, ScreenType.RaceFailScreen)]
    public void A_car_that_is_put_back_on_the_road_behind_the_line_changes_nothing_about_the_result(FinisherKind first, ScreenType result)
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        OnARace.PushOverTheLine(first == FinisherKind.Player ? OnTheRoad.Car : OnARace.Rival);
        Assert.True(game.RunUntil(() => game.Get<RaceResult>().Winner == first));
        EventManager.RequestCarReset!();
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == result, 4));
        Assert.Equal(first, game.Get<RaceResult>().Winner);
    }

    [Fact]
    public void A_car_that_starts_again_isnt_called_too_weak_before_it_has_tried()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        game.Finger.Down();
        OnTheRoad.Car.Rigid.IsKinematic = true;
        Assert.True(game.RunUntil(() => WallWatch.CallsForPower, 20));
        EventManager.BuildRace!();
        Assert.True(game.RunUntil(() => !EventManager.RaceLaunch));
        Assert.True(game.RunUntil(() => EventManager.RaceLaunch));
        game.Run(0.5);
        Assert.False(WallWatch.CallsForPower);
    }

    [Theory, InlineData(0), InlineData(30)]
    public void A_lost_race_first_offers_what_would_win_it_and_the_key_that_leads_back_never_starts_it_again(int upgrades)
    {
        using var game = OnARace.Start();
        for (var i = 0; i < upgrades; i++) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        OnARace.EnterAndLaunch(game);
        OnARace.PushOverTheLine(OnARace.Rival);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.RaceFailScreen, 10));
        game.Run(3);
        var answers = InterfaceProbe.Visible<Button>().Where(button => button.Name is "TryAgain" or "Upgrade");
        Assert.Equal(upgrades > 0 ? "TryAgain" : "Upgrade", answers.MaxBy(button => button.RectTransform.CanvasRect.Height)!.Name);
        new KeyFinger().Follow(new(Holds: false, Drags: 0, Leaves: true));
        Assert.True(game.RunUntil(() => !EventManager.RaceModeLoaded, 20), $"{EventManager.RecentMainScreen}");
        game.Run(3);
        Assert.Equal((ScreenType.Idle, false), (EventManager.RecentMainScreen, EventManager.RaceModeLoaded));
    }

    [Theory]
    [InlineData(ScreenType.NeedHigherRatingScreen, "Upgrade", PanelType.Tuning)]
    [InlineData(ScreenType.NeedHigherRatingScreen, "Close", PanelType.Upgrade)]
    [InlineData(ScreenType.RaceFailScreen, "Upgrade", PanelType.Tuning)]
    public void Who_is_advised_to_buy_a_part_is_led_to_the_parts(ScreenType adviser, string button, PanelType panel)
    {
        using var game = OnARace.Start(5);
        var shop = game.Get<UpgradeShop>();
        while (shop.FindPartForPower() is null) shop[CarUpgradeCondition_A.POWER].Grant();
        if (adviser == ScreenType.RaceFailScreen) OnARace.EnterAndLaunch(game);
        EventManager.ChangeScreen!(adviser);
        game.Run(2);
        game.Finger.Tap(button);
        Assert.True(OnARace.Leaves(game));
        game.Run(1);
        Assert.Equal(panel, EventManager.CurrentPanelType);
    }

    [Fact]
    public void A_rivals_brake_lamps_follow_his_own_foot_and_only_the_players_car_shakes_the_gamepad()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        Assert.True(game.RunUntil(() => !Brakes(OnARace.Rival), 1));
        Assert.True(Brakes(OnTheRoad.Car));

        // Neither his gear changes nor his rev limiter are his foot.
        bool Rests() => OnARace.Opponent.OpponentDriver!.IsReleasingStamina;
        Assert.True(game.RunUntil(() => Rests() || Brakes(OnARace.Rival), 20));
        Assert.Equal((true, 1), (Rests(), OnARace.Rival.currentGear));
        game.Run(0.3);
        Assert.False(game.RunUntil(() => !Brakes(OnARace.Rival), 2));

        var pulses = 0;
        EventManager.HapticPulse += _ => pulses++;
        Drop(OnARace.Rival);
        Assert.Equal(0, pulses);
        Drop(OnTheRoad.Car);
        Assert.True(pulses > 0);

        void Drop(DVK_CarControllerV4 car)
        {
            car.Rigid.Teleport(car.Rigid.Position + 2 * Vector3.UnitY, car.Rigid.Rotation);
            game.Run(1.5);
        }

        static bool Brakes(DVK_CarControllerV4 car) => car.GetInChildren<CarLightController>()!.SceneObject.Require<MeshRenderer>()
            .OverridesOf(CarLightController.Breaklight).GetFloat(Material.Glow) > 1;
    }

    /// <summary>In a tall window, between the map and the gauges.</summary>
    [Theory, InlineData(-12), InlineData(-5), InlineData(0), InlineData(5), InlineData(12)]
    public void The_picture_shows_both_cars_as_long_as_they_are_near(float lead)
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        var road = RoadPoint.At(100)!.Value;
        OnTheRoad.Car.Rigid.Teleport(road.Position + Vector3.UnitY * 0.2f, road.Facing);
        var rival = RoadPoint.At(100 + lead)!.Value;
        OnARace.Rival.Rigid.IsKinematic = true;
        OnARace.Rival.Rigid.Teleport(rival.Position with { Z = OnARace.Rival.Rigid.Position.Z }, rival.Facing);
        game.Run(5);

        AssertIsInThePicture(OnTheRoad.Car);
        AssertIsInThePicture(OnARace.Rival);
    }

    [Theory, InlineData(0), InlineData(0.2)]
    public void A_car_that_is_just_being_put_back_stands_still_in_a_pause_and_drives_on_after_it(double secondsAfterTheReset)
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        EventManager.RequestCarReset!();
        game.Run(secondsAfterTheReset);
        var pause = game.Get<RacePause>();
        pause.PauseRace(OnTheRoad.Car);
        game.Run(0.5);
        var place = OnTheRoad.CarPosition;
        game.Run(1);
        Assert.Equal(place, OnTheRoad.CarPosition);

        pause.ResumeRace(OnTheRoad.Car);
        game.Run(1);
        OnTheRoad.AssertDrives(game);
    }

    [Fact]
    public void A_pause_holds_the_rival_and_the_end_of_a_race_is_final()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        game.Run(3);
        var (place, speed) = (OnARace.Rival.Rigid.Position, OnARace.Rival.Rigid.Velocity);
        var tired = OnARace.Opponent.OpponentDriver!.StaminaNormalized;

        OnARace.Opponent.PauseForSettings();
        game.Run(5);
        Assert.Equal(place, OnARace.Rival.Rigid.Position);
        Assert.Equal(tired, OnARace.Opponent.OpponentDriver.StaminaNormalized);

        OnARace.Opponent.ResumeFromSettings();
        Assert.Equal(speed, OnARace.Rival.Rigid.Velocity);
        game.Run(1);
        Assert.True(OnARace.Rival.Rigid.Position.X > place.X + 5);

        OnARace.Opponent.PauseForSettings();
        EventManager.RaceEnd!();
        EventManager.RaceFinishFreezeVehicles!();
        place = OnARace.Rival.Rigid.Position;
        OnARace.Opponent.ResumeFromSettings();
        game.Run(2);
        Assert.Equal(place, OnARace.Rival.Rigid.Position);
    }

    [Fact]
    public void A_race_that_is_left_while_it_is_paused_lets_the_player_drive_again()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        game.Run(1);
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        game.Run(1);
        Scene.Find<RaceSettingsScreenController>()!.ExitButton.Clicked!();
        Assert.True(game.RunUntil(() => !EventManager.RaceModeLoaded && EventManager.GameStarted));
        game.Run(2);

        OnTheRoad.AssertDrives(game);
    }

    [Fact]
    public void A_rolled_rival_is_put_back_on_its_lane_and_drives_on()
    {
        using var game = OnARace.Start();
        OnARace.EnterAndLaunch(game);
        game.Run(4);
        var body = OnARace.Rival.Rigid;
        body.Teleport(body.Position + new Vector3(0, 2, 1), Rotation.Euler(0, 90, 180));
        game.Run(2);
        Assert.True(OnARace.Rival.Transform.Up.Y > 0.9f);
        var x = body.Position.X;
        game.Run(8);
        Assert.True(body.Position.X > x + 10);
    }

    [Fact]
    public void Another_rival_takes_the_place_of_the_first()
    {
        using var game = OnARace.Start(level: 5);
        OnARace.EnterAndLaunch(game);
        game.Run(2);
        var first = OnARace.Rival;

        OnARace.Opponent.SetRaceIdOverride(2);
        game.Finish(OnARace.Opponent.InitializeAsync(default));
        Assert.False(first.Lives());
        Assert.Equal("Opponent_OPP_005", OnARace.Rival.SceneObject.Name);
        Assert.Equal(2, Scene.FindAll<DVK_CarControllerV4>().Count());
        Assert.Same(OnTheRoad.Car, DVK_SceneManager.Instance.ActivePlayerVehicle);

        game.Run(1);
        Assert.True(OnARace.Rival.speed < 1);
        OnARace.Opponent.ArmOpponentForRaceStart();
        game.Run(2);
        Assert.True(OnARace.Rival.speed > 10);
    }

    [Fact]
    public void A_race_that_is_tried_again_has_the_same_rival_and_any_rival_the_colours_of_his_picture()
    {
        using var game = OnARace.Start();
        OnARace.Enter(game);
        var look = LookOf(OnARace.Rival);
        var colours = ColoursOf(OnARace.Rival);
        OnARace.Enter(game);
        Assert.Equal(look, LookOf(OnARace.Rival));

        RaceOpponentCustomizationSession.Clear();
        OnARace.Enter(game);
        Assert.NotEqual(look, LookOf(OnARace.Rival));
        Assert.Equal(colours, ColoursOf(OnARace.Rival));

        static List<CustomizationItemBase?> LookOf(DVK_CarControllerV4 car) =>
            [.. car.GetInChildren<CustomizationController>()!.Handlers.Values.Select(handler => handler.Item)];

        static List<string?> ColoursOf(DVK_CarControllerV4 car) =>
            [.. LookOf(car).Where(item => item?.CustomizationType is CustomizationType.BodyPaint or CustomizationType.Decal).Select(item => item!.Key)];
    }

    /// <summary>The second rival of the fifth car drives the same body as the player.</summary>
    [Theory, InlineData(1, "PS_004_Variant1"), InlineData(2, "PS_005_Variant2")]
    public void A_rival_wears_the_colours_of_his_picture(int race, string look)
    {
        using var game = OnARace.Start(level: 5);
        for (var won = 1; won < race; won++) game.Get<IRaceFunnelProvider>().GetRaceFunnel(5, won)!.MarkAsCompleted(5);
        EventManager.ChangeScreen!(ScreenType.NeedHigherRatingScreen);
        game.Run(1);
        Assert.Equal($"cars/{look}_front", ((Picture)Scene.Find<RaceCarPictures>()!.Rival.Sprite!).Name);

        OnARace.Enter(game);
        var worn = OnARace.Rival.GetInChildren<CustomizationController>()!.Handlers[CustomizationType.BodyPaint].Item;
        var drawn = game.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList()
            .Single(level => $"{level.CarType}_{level.CarVariantType}" == look);
        var paints = game.Get<ICarModificationProvider>().GetSelectedCarCustomization(drawn.CarType)!;
        Assert.Same(paints.GetSingleModificationItem(drawn, CustomizationType.BodyPaint), worn);
    }

    [Fact]
    public void Without_a_rival_the_player_drives_alone()
    {
        var (rivals, _) = PlayerCarKeysHolder.GetRivaKeys(default);
        using var game = OnTheRoad.Start(2, rebind: container => container.Bind(
            new Assets([.. container.Resolve<Assets>().Entries.Where(entry => entry.Container != rivals)])));
        OnARace.EnterAndLaunch(game);
        OnTheRoad.ForcePower(5);
        game.Finger.Down();
        game.Run(4);
        Assert.False(OnARace.Opponent.IsOpponentActive);
        Assert.True(OnTheRoad.CarPosition.X > RaceBuilder.RaceStartDistanceMeters + 10);
        Assert.Contains(game.Log.Errors, error => error.Contains("OPP_001"));
    }

    /// <summary>He races, tries again, and the game is killed in mid-race.</summary>
    [Fact]
    public void A_race_leaves_the_main_road_as_it_was()
    {
        var game = OnARace.Start();
        var (car, money) = (game.Parameter<int>("CurrentLevelID").Value, EventManager.GetSoftCurrency!());
        for (var retry = 0; retry < 2; retry++)
        {
            OnARace.EnterAndLaunch(game);
            OnTheRoad.Car.Rigid.Teleport(OnTheRoad.CarPosition + Vector3.UnitX * 40, OnTheRoad.Car.Rigid.Rotation);
            game.Run(2);
            Assert.True(game.Get<IHillDistanceParameters>().Max.Value > 45);
        }

        using var next = game.Kill();
        AssertAsItWas(next);

        OnARace.EnterAndLaunch(next);
        next.Run(2);
        OnARace.Leave(next);
        AssertAsItWas(next);
        Assert.Equal(ScreenType.Idle, EventManager.RecentMainScreen);

        void AssertAsItWas(GameHost game)
        {
            OnTheRoad.AssertStandsOnTheRoad(40);
            Assert.Equal((car, money), (game.Parameter<int>("CurrentLevelID").Value, EventManager.GetSoftCurrency!()));
        }
    }

    [Fact]
    public void Twenty_races_leave_no_more_behind_than_one()
    {
        using var game = OnARace.Start();
        (int, int, int) afterOne = default;
        for (var race = 0; race < 20; race++)
        {
            OnARace.EnterAndLaunch(game);
            game.Run(1);
            OnARace.Leave(game);
            if (race == 0) afterOne = Leavings();
        }
        Assert.Equal(afterOne, Leavings());

        static (int, int, int) Leavings() => (
            Scene.FindAll<Component>(includeInactive: true).Count(part => !part.SceneObject.IsWithin(OnTheRoad.Car.SceneObject)),
            AddressableUtils.GetLoadedAssetsForDebug().Count(),
            Leftovers.Subscribers);
    }

    static void AssertIsInThePicture(DVK_CarControllerV4 car)
    {
        var place = Scene.Find<DVK_Camera>()!.ActualCamera.OnTallPage(car.Transform.Position);
        Assert.True(place is { X: > 100 and < 980, Y: > 400 and < 1600 }, $"{car.SceneObject.Name} is at {place}");
    }
}
