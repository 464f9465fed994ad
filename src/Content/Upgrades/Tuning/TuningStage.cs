namespace Hairpin.Content;

/// <summary>The tuning panel over a car on the road.</summary>
static class TuningStage
{
    /// <summary>Tunes the first car step by step. Then the second stands there, with money for all its steps.</summary>
    [Stage("Tuning")]
    static async Task Tuning(Stage stage)
    {
        var (mountain, camera) = await RenderingStages.OpenRoad(stage);
        var shop = stage.Get<TuningShop>();
        var levels = stage.Get<ILevelDatabaseProvider>();
        EventManager.MainGameCamera = camera.Get<Camera>();
        stage.Show(Kit.Layer("Panel", Sorting.Hud, TuningPanel.Build()));
        var car = OpenPanel();
        await stage.ReadInEveryLanguage(seconds: 0.2);

        while (shop.NextStep is { } step)
        {
            EventManager.AddSoftCurrency?.Invoke(shop.PriceOf(step));
            stage.Check(shop.TryBuy(step), $"{step.Type} is for sale");
            await stage.Step($"{step.Type}", seconds: 3.5);
            stage.Check(!EventManager.ApplyingTuning, "the camera has arrived");
        }
        await stage.Step("Back to the road", seconds: 4.5);
        stage.Check(Camera.Current == EventManager.MainGameCamera, "the driving camera shows again");

        car.Destroy();
        levels.SetCurrentLevelData(levels.GetNextLevelData(), levels.GetCurrentLevelData());
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.AddSoftCurrency?.Invoke(stage.Get<ICarModificationProvider>().GetAvailableTuningItemsTotalCost());
        OpenPanel();

        SceneObject OpenPanel()
        {
            var shown = ShowCar.Show(stage, mountain, levels.GetCurrentLevelID()).SceneObject;
            EventManager.OnPanelChanged?.Invoke(PanelType.Tuning);
            return shown;
        }
    }
}
