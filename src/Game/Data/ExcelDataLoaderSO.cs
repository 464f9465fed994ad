namespace Hairpin.Game;

/// <summary>All data assets of the game, and the one way of giving them their rows.</summary>
public sealed class ExcelDataLoaderSO(IReadOnlyList<IExcelDataSO> registeredDataSOs)
{
    public static ExcelDataLoaderSO Instance => Container.Current.Resolve<ExcelDataLoaderSO>();

    /// <summary>All assets have new rows. Who keeps rows of his own takes them anew.</summary>
    public Action? Loaded;

    public IReadOnlyList<IExcelDataSO> RegisteredDataSOs => registeredDataSOs;

    public void LoadData(CrestwayData rawData)
    {
        foreach (var asset in registeredDataSOs) asset.LoadFromRawData(rawData);
        Loaded?.Invoke();
    }
}
