namespace Hairpin.Content;

/// <summary>The garage without a road: its cars, its covers, and the view from the side of each part.</summary>
static class GaragePlaceStages
{
    [Stage("Garage")]
    static async Task Garage(Stage stage)
    {
        stage.Set("ReachedMaxLevelID", 3);
        stage.Set("CurrentLevelID", 2);
        EventManager.LoadParameterAssets?.Invoke();
        stage.Show(GarageScene.Garage());
        var screen = stage.Show(GarageScreens.Garage());
        EventManager.ChangeScreen = type => screen.Require<GarageScreenController_B>().Initialize();
        EventManager.IsGarageOpened = true;
        EventManager.OnGarageOpened?.Invoke();

        var levels = stage.Get<ILevelDatabaseProvider>();
        foreach (var id in new[] { 1, 2, 3, 4 })
        {
            EventManager.ChangeCarTo?.Invoke(levels.GetLevelDataByID(id)!);
            await stage.Step($"car {id}", 2);
        }
        EventManager.ChangeCarTo?.Invoke(levels.GetLevelDataByID(2)!);
        foreach (var type in new[] { CustomizationType.FrontBumper, CustomizationType.Hood, CustomizationType.Rim, CustomizationType.Exhaust })
        {
            await stage.Step($"from the side of the {type}", 1.5);
            EventManager.OnGarageTabButtonClicked?.Invoke(type);
        }
        await stage.ReadInEveryLanguage();
    }
}
