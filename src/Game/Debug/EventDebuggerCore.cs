using System.Globalization;

namespace Hairpin.Game;

/// <summary>The events of this run, and what of them is asked for. Letters count alike, small or capital.</summary>
public sealed class EventDebuggerCore
{
    const StringComparison Alike = StringComparison.OrdinalIgnoreCase;

    /// <summary>What the services' own code sends, and no feature of the game.</summary>
    static readonly HashSet<string> EmbeddedEventNames =
        new(["abgroup", "ad_impression", "attribution", "deviceperformance", "tamberopen"], StringComparer.OrdinalIgnoreCase);

    readonly List<EventTrackData> _trackedEvents = [];
    readonly List<(string Token, DateTime Timestamp)> _measurementEvents = [];
    string _searchText = "";

    public void HandleEventTrack(TrackedEventLog tracked) => _trackedEvents.Add(new(tracked, Time.DeviceUtcNow.ToLocalTime()));

    public void HandleMeasurementEventTrack(string token) => _measurementEvents.Add((token, Time.DeviceUtcNow.ToLocalTime()));

    /// <summary>A line for each event, and below an open one its parameters with a search of their own.</summary>
    public IEnumerable<DevRow> Events(bool embeddedOnly)
    {
        yield return new("Search events", () => _searchText) { Typed = text => _searchText = text };
        foreach (var tracked in _trackedEvents)
        {
            if (embeddedOnly && !EmbeddedEventNames.Contains(tracked.Log.EventName)) continue;
            if (!tracked.Log.EventName.Contains(_searchText, Alike)) continue;
            foreach (var row in RowsOf(tracked)) yield return row;
        }
    }

    public IEnumerable<DevRow> MeasurementEvents() => _measurementEvents.Select(measured =>
        new DevRow(Clock(measured.Timestamp), () => measured.Token, new DevAction("copy", () => Clipboard.Text = measured.Token)));

    static IEnumerable<DevRow> RowsOf(EventTrackData tracked)
    {
        yield return new($"{Clock(tracked.Timestamp)}  {tracked.Log.EventName}", null,
            new DevAction(tracked.IsOpen ? "close" : $"{tracked.Log.Parameters.Count} parameters", () => tracked.IsOpen = !tracked.IsOpen));
        if (!tracked.IsOpen) yield break;

        yield return new("      Search parameters", () => tracked.SearchText) { Typed = text => tracked.SearchText = text };
        foreach (var (key, value) in tracked.Log.Parameters)
        {
            if (key.Contains(tracked.SearchText, Alike) || value?.Contains(tracked.SearchText, Alike) == true) yield return new($"      {key}:", () => value);
        }
    }

    static string Clock(DateTime time) => time.ToString("HH:mm:ss", CultureInfo.InvariantCulture);

    sealed record EventTrackData(TrackedEventLog Log, DateTime Timestamp)
    {
        public bool IsOpen { get; set; }
        public string SearchText { get; set; } = "";
    }
}
