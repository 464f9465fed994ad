namespace Hairpin.Content;

/// <summary>The sheets as they lie on the disk now, for whoever changes them while the game runs. Everybody else has the rows of the start.</summary>
public static class ExcelDataConfig
{
    /// <summary>The folder of the sheets.</summary>
    public const string RawDataPath = "sheets";

    [ThreadStatic] static CrestwayData? _rawData;

    /// <summary>Reads and checks the sheets, unless they have been read since <see cref="ClearCache"/>. None without <c>--dev</c>.</summary>
    public static CrestwayData? GetRawData()
    {
        if (Application.IsDev) return _rawData ??= GameSheets.Load(Sheet.TextIfAny);

        Log.Error("[ExcelDataConfig] GetRawData() should only be called in Editor!");
        return null;
    }

    public static void ClearCache() => _rawData = null;
}
