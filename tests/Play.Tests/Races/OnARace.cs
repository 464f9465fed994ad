namespace Hairpin.Play.Tests;

/// <summary>Leads a game into a race, and looks at both cars.</summary>
static class OnARace
{
    public static RaceOpponentCoordinator Opponent => RaceOpponentCoordinator.Current!;
    public static DVK_CarControllerV4 Rival => Opponent.OpponentVehicle!;

    /// <summary>A game with this level's car on the main road, 40 m up the mountain.</summary>
    public static GameHost Start(int level = 2) => OnTheRoad.Start(level, () => 40);

    /// <summary>Until both cars stand on the line.</summary>
    public static void Enter(GameHost game)
    {
        EventManager.BuildRace!();
        Assert.True(game.RunUntil(() => !EventManager.GameStarted));
        Assert.True(game.RunUntil(() => EventManager.RaceModeLoaded && EventManager.GameStarted));
    }

    public static void EnterAndLaunch(GameHost game)
    {
        Enter(game);
        Assert.True(game.RunUntil(() => EventManager.RaceLaunch));
    }

    /// <summary>Until the player stands on the main road again.</summary>
    public static void Leave(GameHost game)
    {
        EventManager.ExitRace!();
        Assert.True(game.RunUntil(() => !EventManager.RaceModeLoaded));
        Assert.True(game.RunUntil(() => EventManager.GameStarted && EventManager.RecentMainScreen == ScreenType.Idle));
        game.Run(2);
    }

    public static void PushOverTheLine(DVK_CarControllerV4 car)
    {
        var line = RaceTelemetryDistance.FinishLine!.Transform.Position;
        car.Rigid.Teleport(new(line.X - 6, line.Y + 0.3f, car.Rigid.Position.Z), Rotation.Euler(0, 90, 0));
        car.Rigid.Velocity = Vector3.UnitX * 15;
    }

    /// <summary>Collects what a chest has given, if the race has paid one, until the player is back on the road.</summary>
    public static bool Leaves(GameHost game) => game.RunUntil(() =>
    {
        if (InterfaceProbe.FindButton("Collect") is not null) game.Finger.Tap("Collect");
        return EventManager.RecentMainScreen == ScreenType.Idle && EventManager.RecentPopupScreen == ScreenType.None;
    });
}
