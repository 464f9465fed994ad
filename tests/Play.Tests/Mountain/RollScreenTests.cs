using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class RollScreenTests
{
    static void StartRoll()
    {
        var next = Container.Current.Resolve<RollScreenDataSO>().NextLevel!;
        EventManager.RollScreenCameraFocusRequested!(next.CarType, next.RollScreenEnvironmentType);
    }

    static Vector2 InPicture(Vector3 place) => EventManager.MainGameCamera!.WorldToCanvasPoint(place);

    /// <summary>What stands in the window's middle.</summary>
    static Sprite? ShownBy(CarSpecReel reel) =>
        reel.Slots.MinBy(slot => MathF.Abs(slot.RectTransform.CanvasPosition.Y - reel.RectTransform.CanvasPosition.Y))!.Picture.Sprite;

    [Fact]
    public void For_every_car_the_reels_stop_on_the_one_and_the_land_that_follow_and_the_road_changes_to_it()
    {
        using var game = GameHost.Start();
        var lands = game.Get<RollScreenDataSO>().AllLands;
        for (var level = 1; level <= LevelDatabaseSO.CarsOnTheRoad; level++)
        {
            (game.Parameter<int>("CurrentLevelID").Value, game.Parameter<int>("CurrentMountain").Value) = (level, (level - 1) / 4);
            Mountain.InitializeRollScreenEnvironmentFromCurrentLevel();
            var next = game.Get<ILevelDatabaseProvider>().GetLevelDataByID(level == 24 ? 5 : level + 1)!;
            StartRoll();
            Assert.True(game.SpinUntil(() => game.Get<RollSpinButtonAction>().Title.Term == "Roll/OffWeGo"));

            Assert.Equal(next.FreshPicture, ShownBy(game.Get<CarSpecCarScreen>()));
            var car = Scene.Find<DVK_DummyCar>()!;
            Assert.Contains($"{next.CarType}", car.Name);
            var bounds = DVK_GetBounds.GetBounds(car.Transform);
            Assert.InRange(InPicture(bounds.Center with { X = bounds.Min.X }).X, 0, Canvas.Size.X);
            Assert.InRange(InPicture(bounds.Center with { X = bounds.Max.X }).X, 0, Canvas.Size.X);
            var land = lands.First(each => each.environmentType == next.RollScreenEnvironmentType);
            Assert.Equal(land.sprite, ShownBy(game.Get<CarSpecTypeScreen>()));
            Assert.Equal(next.RollScreenEnvironmentType, EventManager.SelectedRollScreenEnvironment);
            Assert.Equal(next.RollScreenIsNight, Atmosphere.Current.IsNight);
            Assert.True(game.RunUntil(() => !RollScreenCameraController.IsAway, 10));
        }
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_car_that_rolls_over_the_line_under_the_co_pilots_panel_gets_its_roll()
    {
        using var game = OnTheRoad.Start(level: 12).Undisturbed();
        game.Finger.Tap("CoPilot");
        game.Run(1);

        StartRoll();

        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Spin") is not null, 5));
    }

    [Fact]
    public void Skipped_at_any_moment_a_roll_asks_for_one_switch_and_nothing_of_it_goes_on()
    {
        using var game = GameHost.Start();
        game.Get<IGameSettingsProvider>().DisableTutorial();
        var switches = 0;
        EventManager.OnCarSwitchNeeded += () => switches++;
        var longest = 0d;
        for (var moment = 0.1; longest == 0; moment += 0.37)
        {
            EventManager.ChangeScreen!(ScreenType.Idle);
            StartRoll();
            var begin = Time.Now;
            game.SpinUntil(() => Time.Now > begin + moment || !RollScreenCarRevealAction.IsRollFlowActive);
            if (InterfaceProbe.FindButton("Skip") is not null) game.Finger.Tap("Skip");
            else longest = moment;
            Assert.True(game.RunUntil(() => !RollScreenCameraController.IsAway, 10));
            game.Run(4);

            Assert.Equal(1, switches);
            Assert.Null(InterfaceProbe.FindButton("Spin"));
            Assert.Null(Scene.Find<DVK_DummyCar>());
            Assert.False(InputBlock.IsHeld);
            switches = 0;
        }
        Assert.InRange(longest, 8, 20);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_new_player_spins_for_his_first_car_is_welcomed_and_drives_it_however_often_he_begins()
    {
        var folder = Directory.CreateTempSubdirectory("hairpin-").FullName;
        using (var first = Launch()) Assert.True(first.SpinUntil(() => Scene.Find<DVK_DummyCar>() is not null));
        using var game = Launch();
        Assert.True(game.SpinUntil(() => EventManager.IsTutorialRunning && !RollScreenCameraController.IsAway));

        Assert.Equal(CarType.PS_001, game.Get<ILevelDatabaseProvider>().GetCurrentCarType());
        AssertStandsOnTheRoad(0);
        while (!EventManager.IsTutorialCompleted(TutorialType.Welcome))
        {
            if (OnALesson.Expected is { } button) game.Finger.Tap(button.Name);
            game.Run(0.1);
        }
        game.Finger.Down();
        Assert.True(game.RunUntil(() => CarPosition.X > 5, 5));
        Assert.Empty(game.Log.Errors);

        GameHost Launch() => GameHost.Launch(new() { DataFolder = folder, VirtualStart = new(2027, 6, 1) });
    }
}
