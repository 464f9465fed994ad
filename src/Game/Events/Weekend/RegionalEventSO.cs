namespace Hairpin.Game;

/// <summary>Draws the challenges of a weekend.</summary>
public interface IWeekendEventDataProvider
{
    WeekendEventPool GetWeekendEventPool();
}

/// <summary>The challenges of one region.</summary>
public abstract class RegionalEventSO(EventTypes eventType, string sheetName) : IWeekendEventDataProvider, IExcelDataSO
{
    [Inject] IFeatureDataProvider _featureDataProvider = null!;

    public EventTypes EventType => eventType;

    public string SheetName => sheetName;

    /// <summary>Each with its place in the sheet, from 1.</summary>
    public IReadOnlyList<WeekendEventData> weekendEventData { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData) =>
        weekendEventData = [.. RowsOf(rawData).Select((row, index) => row.CloneAt(index + 1))];

    public bool IsFeatureActive(FeatureType feature) => _featureDataProvider.IsFeatureUnlocked(feature);

    /// <summary>Those that the player can do; the run keeps them, whatever opens later.</summary>
    public WeekendEventPool GetWeekendEventPool()
    {
        if (weekendEventData.Count == 0) Log.Error("Weekend event data is empty or null.");
        return new() { SelectedRecords = [.. weekendEventData.Where(row => IsFeatureActive(row.FeatureCheck)).Select(row => row.Clone())] };
    }

    protected abstract IReadOnlyList<WeekendEventData> RowsOf(CrestwayData sheets);
}

public sealed class JapanEventSO() : RegionalEventSO(EventTypes.TokyoStreets, "JapanEvent")
{
    protected override IReadOnlyList<WeekendEventData> RowsOf(CrestwayData sheets) => sheets.JapanEventData;
}

public sealed class GermanEventSO() : RegionalEventSO(EventTypes.GermanAutobahn, "GermanEvent")
{
    protected override IReadOnlyList<WeekendEventData> RowsOf(CrestwayData sheets) => sheets.GermanEventData;
}

public sealed class DubaiEventSO() : RegionalEventSO(EventTypes.DubaiDeserts, "DubaiEvent")
{
    protected override IReadOnlyList<WeekendEventData> RowsOf(CrestwayData sheets) => sheets.DubaiEventData;
}

public sealed class AmericanEventSO() : RegionalEventSO(EventTypes.AmericanCountryside, "AmericanEvent")
{
    protected override IReadOnlyList<WeekendEventData> RowsOf(CrestwayData sheets) => sheets.AmericanEventData;
}
