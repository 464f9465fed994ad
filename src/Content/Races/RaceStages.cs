namespace Hairpin.Content;

/// <summary>Whole races, from the road and back.</summary>
static class RaceStages
{
    /// <summary>Both cars start, the rival wins, and the player is back where he was.</summary>
    [Stage("WholeRace")]
    static async Task ThereAndBack(Stage stage)
    {
        await StartOnTheRoad(stage);
        EventManager.BuildRace!();
        await stage.Step("into the race", 0);
        await Wait.Until(() => EventManager.RaceModeLoaded && EventManager.GameStarted);
        await stage.Step("both wait", 1);
        var rival = RaceOpponentCoordinator.Current!.OpponentVehicle!;
        stage.Check(rival.speed < 1, "the rival waits for the start");

        await Wait.Until(() => EventManager.RaceLaunch);
        Pointer.Move(new(540, 1000));
        Pointer.Press();
        await stage.Step("off they go", 6);
        Pointer.Release();
        stage.Check(rival.Transform.Position.X > RaceBuilder.RaceStartDistanceMeters + 20, "the rival drives");

        await stage.Step("up the wall", 0);
        await Wait.Until(() => RaceTelemetryDistance.FinishLine?.Winner is not null, limitSeconds: 240);
        stage.Check(RaceTelemetryDistance.FinishLine?.Winner == FinisherKind.Opponent, "the rival is first over the line");
        await stage.Step("it is decided", 6);

        EventManager.ExitRace!();
        await stage.Step("back to the road", 0);
        await Wait.Until(() => !EventManager.RaceModeLoaded && EventManager.GameStarted);
        await stage.Step("on the road again", 2);
    }

    /// <summary>A rival without a player.</summary>
    [Stage("RaceMechanics")]
    static async Task RivalAlone(Stage stage)
    {
        await StartOnTheRoad(stage);
        ModeSwitcher.Instance!.SwitchModeAsync(GameMode.RaceMechanics, transition: false, forceRebuild: true).Forget();
        await stage.Step("a rival is built", 0);
        await Wait.Until(() => RaceOpponentCoordinator.Current is { IsOpponentMovementStarted: true });
        var rival = RaceOpponentCoordinator.Current!.OpponentVehicle!;
        DVK_SceneManager.Instance.ActivePlayerCamera!.SetTarget(rival);
        await stage.Step("it drives", 8);
        stage.Check(rival.Transform.Position.X > RaceBuilder.RaceStartDistanceMeters + 30, "the rival needs nobody to race against");
    }

    static async Task StartOnTheRoad(Stage stage)
    {
        stage.Get<SceneMap>().Load(SceneType.PreInit);
        await stage.Step("the game starts", 0);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.Idle);
        Lessons.CompleteAll();
    }
}
