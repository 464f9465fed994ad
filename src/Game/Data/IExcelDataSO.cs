namespace Hairpin.Game;

/// <summary>A data asset that the sheets can fill. <see cref="ExcelDataLoaderSO"/> keeps them all.</summary>
public interface IExcelDataSO
{
    /// <summary>What the developer overlay calls it.</summary>
    string SheetName { get; }

    /// <summary>Replaces what the asset holds. One that is authored another way leaves this out, and keeps what it has.</summary>
    void LoadFromRawData(CrestwayData rawData) { }
}
