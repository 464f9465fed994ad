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
