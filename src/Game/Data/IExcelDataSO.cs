namespace Hairpin.Game;

/// <summary>A data asset that takes its rows from the sheets.</summary>
public interface IExcelDataSO
{
    /// <summary>Replaces what the asset holds.</summary>
    void LoadFromRawData(CrestwayData rawData);
}
