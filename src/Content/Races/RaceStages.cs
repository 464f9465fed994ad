namespace Hairpin.Content;

/// <summary>A whole race, from the road to the finish and back.</summary>
static class RaceStages
{
    [Stage("Race")]
    static async Task ThereAndBack(Stage stage)
    {
        stage.Set("CurrentLevelID", 2);
        stage.Get<SceneMap>().Load(SceneType.PreInit);
        await stage.Step("the game starts", 0);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.Idle);

        EventManager.BuildRace!();
        await stage.Step("into the race", 0);
        await Wait.Until(() => EventManager.RaceLaunch);
        EventManager.ChangeScreen!(ScreenType.Idle);
        Pointer.Move(new(540, 1000));
        Pointer.Press();
        await stage.Step("off they go", 100);
    }
}
