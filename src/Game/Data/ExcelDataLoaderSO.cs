namespace Hairpin.Game;

/// <summary>A data asset that the sheets can fill. <see cref="ExcelDataLoaderSO"/> keeps them all.</summary>
public interface IExcelDataSO
{
    /// <summary>What the developer overlay calls it.</summary>
    string SheetName { get; }

    /// <summary>Replaces what the asset holds. One that is authored another way leaves this out, and keeps what it has.</summary>
    void LoadFromRawData(CrestwayData rawData) { }
}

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

/// <summary>The keyed asset that stands for each kind, as <see cref="ObjectReference.RuntimeKey"/>.</summary>
public sealed class AddressableKeyMapperSO(IReadOnlyDictionary<AddressableAssetType, string> keyMap)
{
    public static AddressableKeyMapperSO Instance => Container.Current.Resolve<AddressableKeyMapperSO>();

    public string? GetAddressableKey(AddressableAssetType assetType)
    {
        if (!keyMap.TryGetValue(assetType, out var key)) Log.Error($"No Addressable key found for enum value {assetType}");
        return key;
    }
}
