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
        foreach (var asset in ExcelDataLoaderSO.Instance.RegisteredDataSOs)
            yield return new(asset.SheetName, () => asset.GetType().Name);
    }

    /// <summary>Prices hold at once, the road from the next mountain on. After a bad cell the game goes on with what it had.</summary>
    static void ReadAgain()
    {
        try
        {
            ExcelDataConfig.ClearCache();
            var settings = GameSheets.LoadSettings(Sheet.TextOf("GameSettings"));
            var sheets = Container.Current.Bind(ExcelDataConfig.GetRawData()!);
            Container.Current.Resolve<GameSettingsSO>().Values = settings;
            ExcelDataLoaderSO.Instance.LoadData(sheets);

            // The car that is being driven takes its new stats.
            var levels = Container.Current.Resolve<ILevelDatabaseProvider>();
            levels.SetCurrentLevelData(levels.GetCurrentLevelData(), levels.GetCurrentLevelData());
            _outcome = "done";
        }
        catch (ReadableException fault)
        {
            Log.Warning(_outcome = fault.Message);
        }
    }
}
