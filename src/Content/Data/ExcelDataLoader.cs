namespace Hairpin.Content;

/// <summary>Finds the data assets of all folders, and gives them their rows: at the start, and whenever a designer asks.</summary>
static class ExcelDataLoader
{
    /// <summary>"done", or what is wrong. Such a sentence needs a line of its own.</summary>
    [ThreadStatic] static string? _outcome;

    public static ExcelDataLoaderSO Discover() =>
        new([.. Marked.With<DataAssetsAttribute, Func<IEnumerable<IExcelDataSO>>>().SelectMany(each => each.Method())]);

    [DevPage("Sheets")]
    static IEnumerable<DevRow> Page()
    {
        yield return new("Read all sheets again", null, new DevAction("Read", ReadAgain));
        if (_outcome is not null) yield return new(_outcome);
        foreach (var asset in ExcelDataLoaderSO.Instance.RegisteredDataSOs) yield return new(asset.SheetName, () => asset.GetType().Name);
    }

    /// <summary>Prices hold at once, the road from the next mountain on. After a bad cell the game goes on with what it had.</summary>
    static void ReadAgain()
    {
        try
        {
            ExcelDataConfig.ClearCache();
            var settings = GameSheets.LoadSettings(Sheet.TextOf("GameSettings"));
            var sheets = ExcelDataConfig.GetRawData()!;
            Container.Current.Resolve<GameSettingsSO>().Values = settings;
            TakeOver(sheets);
            _outcome = "done";
        }
        catch (ReadableException fault)
        {
            Log.Warning(_outcome = fault.Message);
        }
    }

    /// <summary>What was made of the old rows is made anew: the stats of the car that is driven, and the screens.</summary>
    internal static void TakeOver(CrestwayData sheets)
    {
        Container.Current.Bind(sheets);
        ExcelDataLoaderSO.Instance.LoadData(sheets);
        var levels = Container.Current.Resolve<ILevelDatabaseProvider>();
        levels.SetCurrentLevelData(levels.GetCurrentLevelData(), levels.GetCurrentLevelData());

        if (Scene.Find<ScreenLoader>() is { } screens) MakeAnew(screens).Forget();
    }

    /// <summary>Not under a lesson: its chat closes with the others, and so it would count as learnt.</summary>
    static async Task MakeAnew(ScreenLoader screens)
    {
        await Wait.Until(() => !EventManager.IsTutorialRunning, screens.Lifetime);

        ScreenType[] shown = [.. screens.ActiveScreens];
        EventManager.CleanLoadedScreens?.Invoke();
        foreach (var screen in shown) EventManager.ChangeScreen?.Invoke(screen);
    }
}
