namespace Hairpin.Content;

/// <summary>The game's own screens alone, without a road behind them.</summary>
static class UiStages
{
    /// <summary>The driving screen in the middle of a game. It stays as it is, so that its cost can be measured.</summary>
    [Stage("Driving")]
    static async Task Driving(Stage stage)
    {
        ShowDriving(stage);
        await stage.Step("as it starts", 3);
        await stage.ReadInEveryLanguage();
    }

    [Stage("Settings")]
    static async Task Settings(Stage stage)
    {
        ShowDriving(stage);
        EventManager.ChangeScreen?.Invoke(ScreenType.Settings);
        await stage.Step("the settings", 2);
        await stage.ReadInEveryLanguage();
        Scene.Find<LanguageSelectPopup>(includeInactive: true)!.SceneObject.Active = true;
        await stage.ReadInEveryLanguage(0.2);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        EventManager.ChangeScreen?.Invoke(ScreenType.Connection);
        EventManager.ShowLockedButtonInfo?.Invoke("Connection/Text");
        await stage.ReadInEveryLanguage();
    }

    /// <summary>What tools/poster photographs for the loading screen: it leaves room for the name above the car.</summary>
    [Stage("Poster")]
    static async Task Poster(Stage stage)
    {
        const int level = 2;
        var (mountain, _) = await MountainStages.Open(stage);
        var waterfall = mountain.RoadSetInfos.First(piece => piece.AddressableKey == "RP_04");
        Container.Current.Resolve<IHillDistanceParameters>().Current.Value = waterfall.CumulativeStart + 17;
        mountain.CreateNewMountain();

        var cars = Container.Current.Resolve<ICarModificationProvider>();
        var row = Container.Current.Resolve<ILevelDatabaseProvider>().GetLevelDataByID(level)!;
        while (cars.GetTuningState(row).GetFirstAvailableTuningItem() is { } step)
            cars.CompleteTuning(row, step);
        var car = ShowCar.Show(stage, mountain, level);
        await stage.Step("The car arrives", 1);

        var camera = stage.Show(new("Photographer") { Position = car.Transform.Position + new Vector3(-8.2f, 3.4f, -7.4f) });
        camera.With(new Camera { FieldOfView = 52 }).Transform.LookAt(car.Transform.Position + new Vector3(0, 2.2f, 0));
        await stage.Step("The poster", 1);
    }

    static void ShowDriving(Stage stage)
    {
        static void Set<T>(string parameter, T value) => Container.Current.Resolve<GenericParameter<T>>(parameter).Value = value;

        stage.Show(Kit.Layer("Valley", Sorting.Hud - 1).With(new Backdrop { Sprite = Sprite.Named("scenes/valley") }));
        EventManager.LoadParameterAssets?.Invoke();
        Set("ReachedMaxLevelID", 3);
        Set("Speed", 47f);
        Set("Gear", 3);
        Set("StaminaValue", 0.62f);
        Set("CurrentDistance", 12_345f);
        EventManager.AddSoftCurrency?.Invoke(150);
        EventManager.AddHardCurrency?.Invoke(1280);
        EventManager.AddUpgradeCurrency?.Invoke(86);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        Set("RpmNormalization", 0.7f);

        var hill = Scene.Find<TelemetryMapUI_B>()!;
        (hill.FillImage.FillAmount, hill.HillPercentText.Value, hill.HillText.Value) = (0.58f, "58%", "3");
        hill.Marks.Holding(hill.BuildMark(null, 0.22f), hill.BuildMark(null, 0.42f), hill.BuildMark(Sprite.Named("gold"), 0.8f));
    }
}
