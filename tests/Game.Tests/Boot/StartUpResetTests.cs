namespace Hairpin.Game.Tests;

public sealed class StartUpResetTests
{
    [Fact]
    public void A_second_start_in_one_session_forgets_where_the_player_was()
    {
        using var game = GameHost.Bare();
        EventManager.GameStarted = EventManager.WeekendEventLoaded = EventManager.IsGarageOpened = EventManager.RaceStart = true;
        EventManager.IsTuningCameraResetted = false;
        EventManager.StartupProgress = 1;
        EventManager.RaceDriverChestRewards[InventorySystem.ChestType.RARE] = 2;

        for (var i = 0; i < 2; i++) Scene.Active.Add(new SceneObject("Reset").With(new StaticBooleanSetter()));

        Assert.False(EventManager.GameStarted || EventManager.WeekendEventLoaded || EventManager.IsGarageOpened || EventManager.RaceStart);
        Assert.True(EventManager.IsStartupLoading && EventManager.IsTuningCameraResetted);
        Assert.Equal((0f, 0), (EventManager.StartupProgress, EventManager.RaceDriverChestRewards.Count));
        Assert.Single(Scene.FindAll<LoadingProgressRunner>());
    }
}
