namespace Hairpin.Content;

/// <summary>Finds the data assets of all folders, and gives them their rows: at the start, and whenever a designer asks.</summary>
static class ExcelDataLoader
{
    [ThreadStatic] static string? _outcome;

    public static ExcelDataLoaderSO Discover() =>
        new([.. Marked.With<DataAssetsAttribute, Func<IEnumerable<IExcelDataSO>>>().SelectMany(each => each.Method())]);

    [DevPage("Sheets")]
    static IEnumerable<DevRow> Page()
    {
        yield return new("Read all sheets again", () => _outcome, new DevAction("Read", ReadAgain));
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

        ScreenType[] shown = [.. Scene.Find<ScreenLoader>()?.ActiveScreens ?? []];
        EventManager.CleanLoadedScreens?.Invoke();
        foreach (var screen in shown) EventManager.ChangeScreen?.Invoke(screen);
    }
}
