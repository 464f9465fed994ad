namespace Hairpin.Play.Tests;

/// <summary>Leads a game onto the mountain of a weekend and back.</summary>
static class OnAWeekend
{
    /// <summary>Tokyo's.</summary>
    public static readonly DateTime Friday = new(2027, 1, 8, 12, 0, 0, DateTimeKind.Utc);

    public static EventController Events => Container.Current.Resolve<EventController>();
    public static WeekendEventSerializedData Record => WeekendEventSerializedData.Load(Events.GetCurrentEventInstance()!);

    /// <summary>A game with the second mountain's first car, 300 m up the main road.</summary>
    public static GameHost Start(DateTime? date = null) => OnTheRoad.Start(5, () => 300, date: date ?? Friday);

    public static void Enter(GameHost game)
    {
        EventManager.Place.Road = Road.Weekend;
        EventManager.BuildWeekendEvent!();
        Settle(game, GameMode.WeekendEvent);
        game.Parameter<bool>("FreezeStamina").Value = true;
    }

    public static void Leave(GameHost game)
    {
        EventManager.ExitWeekendEvent!();
        Settle(game, GameMode.Idle);
    }

    public static void Settle(GameHost game, GameMode mode)
    {
        var modes = game.Get<BuilderManager>();
        Assert.True(game.RunUntil(() =>
            modes.ActiveMode == mode && EventManager.GameStarted && EventManager.RecentMainScreen == ScreenType.Idle));
        game.Run(1);
    }
}
