namespace Hairpin.Play.Tests;

public class ModeTests
{
    [Fact]
    public void A_visit_to_another_mode_leaves_assets_subscribers_and_distance_as_they_were()
    {
        using var game = StartWithRace(() => new EmptyMode());
        game.Run(2);
        var (assets, subscribers) = (AddressableUtils.GetLoadedAssetsForDebug(), Leftovers.Subscribers);
        var distance = game.Get<IHillDistanceParameters>().Max.Value;

        EventManager.BuildRace!();
        Settle(game);
        Assert.Equal(GameMode.Race, game.Get<BuilderManager>().ActiveMode);
        Assert.False(DVK_GameInputProvider.CurrentCarController.Lives());
        EventManager.ExitRace!();
        Settle(game);

        AssertOnTheRoad(game);
        Assert.Equal(assets, AddressableUtils.GetLoadedAssetsForDebug());
        Assert.Equal(subscribers, Leftovers.Subscribers);
        Assert.Equal(distance, game.Get<IHillDistanceParameters>().Max.Value, tolerance: 0.5);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Tyre_marks_go_with_the_mode_that_they_were_made_in()
    {
        using var game = StartWithRace(() => new EmptyMode());
        var strip = DVK_SkidmarksManager.Instance.skidmarks.OfType<DVK_Skidmarks>().First();
        var first = strip.AddSkidMark(Vector3.Zero, Vector3.UnitY, intensity: 1, width: 0.3f, -1);
        strip.AddSkidMark(Vector3.UnitX, Vector3.UnitY, intensity: 1, width: 0.3f, first);
        game.Frame();
        Assert.NotEmpty(Marks());

        EventManager.BuildRace!();
        Settle(game);

        Assert.Empty(Marks());

        Vector3[] Marks() => strip.Get<MeshRenderer>()!.Mesh!.CopyPositions();
    }

    [Theory, InlineData(0), InlineData(0.1), InlineData(0.37), InlineData(0.7)]
    public void Ten_rapid_requests_end_in_the_last(double secondsApart)
    {
        using var game = StartWithRace(() => new EmptyMode());

        for (var i = 0; i < 10; i++)
        {
            (i % 2 == 0 ? EventManager.BuildRace : EventManager.ExitRace)!();
            game.Run(secondsApart);
        }
        Settle(game);

        AssertOnTheRoad(game);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_race_is_left_behind_even_when_its_exit_is_overtaken_by_another_request()
    {
        using var game = StartWithRace(() => new EmptyMode());
        EventManager.BuildRace!();
        Settle(game);

        EventManager.ExitRace!();
        EventManager.FetchAndBuild!();
        Settle(game);

        AssertOnTheRoad(game);
    }

    [Fact]
    public void A_race_that_is_asked_for_on_the_mountain_of_a_weekend_belongs_to_the_main_road()
    {
        using var game = OnAWeekend.Start();
        OnAWeekend.Enter(game);
        Assert.Equal(1, game.Get<ILevelDatabaseProvider>().GetCurrentLevelID());

        OnARace.Enter(game);
        Assert.Equal(5, game.Get<ILevelDatabaseProvider>().GetCurrentLevelID());
        OnARace.Leave(game);

        AssertOnTheRoad(game);
        OnTheRoad.AssertStandsOnTheRoad(300);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_mode_that_does_not_exist_leaves_the_player_on_the_road()
    {
        using var game = GameHost.Start();

        ModeSwitcher.Instance!.SwitchModeAsync(GameMode.None, transition: true, forceRebuild: false).Forget();
        Settle(game);

        AssertOnTheRoad(game);
        Assert.Empty(game.Log.Errors);
    }

    [Theory, InlineData("Template"), InlineData("Created"), InlineData("Started"), InlineData("Prepare")]
    public void A_mode_that_fails_says_so_and_leads_back_to_the_road(string step)
    {
        using var game = StartWithRace(() => new EmptyMode(failingStep: step));

        EventManager.BuildRace!();
        Settle(game);

        Assert.Equal("No track.", game.Get<FailureNotice>().Reason.Value);
        game.Finger.Tap("Continue");
        Assert.False(FailureNotice.IsShown);
        AssertOnTheRoad(game);
        Assert.DoesNotContain(AddressableUtils.GetLoadedAssetsForDebug(), asset => asset.AssetName == "Race");
    }

    [Fact]
    public void A_scene_with_a_road_of_its_own_leaves_the_one_below_in_charge_again()
    {
        using var game = GameHost.Start();
        var road = EventManager.MountainManager;

        EventManager.ChangeSceneAdditive!(SceneType.RaceMechanics);
        game.Run(3);
        Assert.NotSame(road, EventManager.MountainManager);
        EventManager.ChangeSceneAdditive(SceneType.Main);
        EventManager.UnloadScene!(SceneType.RaceMechanics);
        game.Run(2);

        Assert.Same(road, EventManager.MountainManager);
    }

    [Fact]
    public void A_garage_that_cannot_open_leads_back_to_the_road()
    {
        using var game = GameHost.Start();
        game.Get<SceneMap>()[SceneType.Garage] = () => throw new ReadableException("The garage's door is stuck.");

        EventManager.ChangeSceneAdditive!(SceneType.Garage);
        Settle(game);

        Assert.True(FailureNotice.IsShown);
        AssertOnTheRoad(game);
    }

    [Fact]
    public void A_missing_file_is_named_in_the_language_of_the_player()
    {
        using var game = GameHost.Start();
        Localization.SetLanguage("de");
        game.Get<SceneMap>()[SceneType.Garage] = () => throw new ReadableException(
            "The garage can't open.", Assert.Throws<ContentFileException>(() => ContentFiles.PathOf("models/gone.glb")));

        EventManager.ChangeSceneAdditive!(SceneType.Garage);
        Settle(game);

        Assert.Equal("Die Datei content/models/gone.glb fehlt. Installiere das Spiel neu.", game.Get<FailureNotice>().Reason.Value);
    }

    [Fact]
    public void A_drive_in_another_mode_leaves_the_main_distance_alone_even_if_the_game_is_killed_in_it()
    {
        using var game = OnTheRoad.Start(1, () => 40);
        ModeSwitcher.Instance!.BuildDungeon();
        Settle(game);

        // A frozen bar thaws with the drive that it was frozen in.
        game.Parameter<bool>("FreezeStamina").Value = true;
        OnTheRoad.ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => OnTheRoad.CarPosition.X > 60));

        // A race is tried again: the old car drives on while the new mode is built.
        ModeSwitcher.Instance.SwitchModeAsync(GameMode.Dungeon, transition: true, forceRebuild: true).Forget();
        Settle(game);
        Assert.Equal(40, game.Get<IHillDistanceParameters>().MainMax.Value, tolerance: 0.5);

        using var next = game.Kill();
        Assert.Equal(40, next.Get<IHillDistanceParameters>().Max.Value, tolerance: 0.5);
        OnTheRoad.AssertStandsOnTheRoad(40);
    }

    [Fact]
    public void The_last_metres_of_the_main_road_do_not_land_in_the_weekend_event()
    {
        using var game = GameHost.Start(rebind: container => AddMode(container, GameMode.WeekendEvent, () => new EmptyMode()));
        game.Finger.Down();
        Assert.True(game.RunUntil(() => OnTheRoad.CarPosition.X > 5));

        game.FrameSeconds = 0.06;
        EventManager.Place.Road = Road.Weekend;
        EventManager.BuildWeekendEvent!();
        Settle(game);

        Assert.Equal(0, game.Get<IHillDistanceParameters>().WeekendMax.Value);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_garage_gets_the_car_and_the_way_back_ends_on_the_road(bool withNewCar)
    {
        SceneObject? shown = null;
        using var game = OnTheRoad.Start(1, () => 40);
        game.Get<SceneMap>()[SceneType.Garage] = () => [new SceneObject("Garage") { Position = new(0, 0, 500) }];
        var weather = OnTheRoad.Mountain.SceneObject.Find("Surroundings")!;
        EventManager.SetGaragePlayerCar += car => (shown = car).SetParent(Scene.Active.Roots[0]);

        for (var visit = 0; visit < 2; visit++)
        {
            EventManager.Place.Garage = GarageVisit.Inside;
            EventManager.ChangeSceneAdditive!(SceneType.Garage);
            EventManager.ChangeSceneAdditive(SceneType.Garage);
            game.Run(3);
            Assert.Same(DVK_GameInputProvider.CurrentCarController!.SceneObject, shown);
            Assert.Equal("Garage", shown!.Root.Name);
            Assert.False(weather.Active);

            if (withNewCar) EventManager.ChangeScreen!(ScreenType.Transition);
            EventManager.OnGarageClosed!();
            EventManager.Place.Garage = withNewCar ? GarageVisit.Leaving : GarageVisit.None;
            EventManager.ChangeSceneAdditive(SceneType.Main);
            EventManager.ResumeGame?.Invoke();
            (withNewCar ? EventManager.ReplacePlayerCarWithNewCar! : () => EventManager.ChangeScreen!(ScreenType.Idle))();
            Settle(game);
            AssertOnTheRoad(game);
            OnTheRoad.AssertStandsOnTheRoad(40);
            Assert.True(weather.Active);
            Assert.Equal(!withNewCar, shown.Lives());
        }
        Assert.All(game.Log.Errors, error => Assert.Contains("ScreenType Garage", error));
    }

    static GameHost StartWithRace(Func<EmptyMode> builder) =>
        GameHost.Start(rebind: container => AddMode(container, GameMode.Race, builder));

    static void AddMode(Container container, GameMode mode, Func<EmptyMode> builder) => container.Bind(new Assets(
    [
        ObjectReference.Template(BuilderManager.Templates, mode.ToString(), () => new SceneObject(mode.ToString()).With(builder())),
        .. container.Resolve<Assets>().Entries,
    ]));

    static void Settle(GameHost game) => game.Run(6);

    static void AssertOnTheRoad(GameHost game)
    {
        Assert.Equal(GameMode.Idle, game.Get<BuilderManager>().ActiveMode);
        Assert.Equal([ScreenType.Idle], game.Get<ScreenLoader>().ActiveScreens);
        Assert.Same(DVK_GameInputProvider.CurrentCarController, Assert.Single(Scene.FindAll<DVK_CarControllerV4>()));
        Assert.False(EventManager.RaceModeLoaded);
        Assert.False(EventManager.SuppressHillDistanceDiskSave || EventManager.SuppressFunnelEconomyDiskSave);
    }

    sealed class EmptyMode : Component, IGameModeBuilder
    {
        readonly string? _failingStep;

        public EmptyMode(string? failingStep = null)
        {
            _failingStep = failingStep;
            Reach("Template");
        }

        public Task PrepareAsync(CancellationToken token) => Reach("Prepare");
        public Task TearDownAsync(CancellationToken token) => Task.CompletedTask;
        public void Build() => EventManager.Place.Road = Road.Race;

        protected override void Created() => Reach("Created");
        protected override void Started() => Reach("Started");

        Task Reach(string step) => step == _failingStep ? throw new ReadableException("No track.") : Task.CompletedTask;
    }
}
