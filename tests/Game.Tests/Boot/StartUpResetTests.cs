namespace Hairpin.Game.Tests;

public sealed class StartUpResetTests
{
    [Fact]
    public void A_second_start_in_one_session_forgets_where_the_player_was()
    {
        using var game = GameHost.Bare();
        EventManager.Place = new() { Road = Road.Race, Garage = GarageVisit.Inside };
        EventManager.GameStarted = EventManager.RaceLaunch = EventManager.ApplyingTuning = EventManager.WeekendEventAmerica = true;
        EventManager.IsTuningCameraResetted = false;
        EventManager.StartupProgress = 1;
        EventManager.RaceDriverChestRewards[InventorySystem.ChestType.RARE] = 2;

        for (var i = 0; i < 2; i++) Scene.Active.Add(new SceneObject("Reset").With(new StaticBooleanSetter()));

        Assert.False(EventManager.GameStarted || EventManager.RaceModeLoaded || EventManager.IsGarageOpened || EventManager.ApplyingTuning);
        EventManager.Place.Road = Road.Race;
        Assert.False(EventManager.RaceLaunch, "The next race isn't off yet.");
        Assert.True(EventManager.WeekendEventAmerica, "What doesn't speak of the moment stays.");
        Assert.True(EventManager.IsStartupLoading && EventManager.IsTuningCameraResetted);
        Assert.Equal((0f, 0), (EventManager.StartupProgress, EventManager.RaceDriverChestRewards.Count));
        Assert.Single(Scene.FindAll<LoadingProgressRunner>());
    }
}
