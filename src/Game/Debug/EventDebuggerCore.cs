/*
 * Collects events and attribution tokens in memory in the order they arrive, and turns them into
 * console rows. Each call of Rows applies the switches and search texts as they stand; the rows'
 * own buttons and fields write those back, so a change shows at the next listing. The lists have
 * no lock: VelloranEventDebugger queues what other threads send and hands it over in its Frame.
 */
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
    readonly List<MeasurementEventData> _measurementEvents = [];
    string _searchText = "";
    /// <summary>
    /// The second switch wins: while it is on, the tokens are listed unfiltered, and the first
    /// switch and the search keep their settings without effect.
    /// </summary>
    bool _showEmbeddedEventsOnly, _showMeasurementEvents;

    /// <summary>
    /// The time is that of the handover, not of the sending, so an event that waited in a queue
    /// carries the later one.
    /// </summary>
    public void HandleEventTrack(TrackedEventLog tracked) => _trackedEvents.Add(new(tracked, Time.DeviceUtcNow.ToLocalTime()));

    public void HandleMeasurementEventTrack(string token) => _measurementEvents.Add(new(token, Time.DeviceUtcNow.ToLocalTime()));

    public void ToggleEmbedEvents(bool isOn) => _showEmbeddedEventsOnly = isOn;

    /// <summary>What attribution has confirmed, in the place of the events.</summary>
    public void ToggleMeasurementEvents(bool isOn) => _showMeasurementEvents = isOn;

    /// <summary>The search, the two switches, and what they leave.</summary>
    public IEnumerable<DevRow> Rows() =>
    [
        new("Search events", () => _searchText) { Typed = text => _searchText = text },
        new("Show", () => _showMeasurementEvents ? "attribution" : _showEmbeddedEventsOnly ? "services' own" : "all events",
            new("services' own", () => ToggleEmbedEvents(!_showEmbeddedEventsOnly)),
            new("attribution", () => ToggleMeasurementEvents(!_showMeasurementEvents))),
        .. _showMeasurementEvents ? _measurementEvents.Select(RowOf) : _trackedEvents.Where(IsAskedFor).SelectMany(RowsOf),
    ];

    static DevRow RowOf(MeasurementEventData measured) =>
        new(Clock(measured.Timestamp), () => measured.MeasurementToken,
            new DevAction("copy", () => Clipboard.Text = measured.MeasurementToken));

    static IEnumerable<DevRow> RowsOf(EventTrackData tracked)
    {
        // The label is fixed when the row is listed, so after a click it changes from "3
        // parameters" to "close" only with the next listing.
        yield return new($"{Clock(tracked.Timestamp)}  {tracked.Log.EventName}", null,
            new DevAction(tracked.IsOpen ? "close" : $"{tracked.Log.Parameters.Count} parameters", () => tracked.IsOpen = !tracked.IsOpen));
        if (!tracked.IsOpen) yield break;

        yield return new("      Search parameters", () => tracked.SearchText) { Typed = text => tracked.SearchText = text };
        foreach (var (key, value) in tracked.Log.Parameters)
        {
            // A parameter may have no value; then its key alone can match.
            if (key.Contains(tracked.SearchText, Alike) || value?.Contains(tracked.SearchText, Alike) == true)
                yield return new($"      {key}:", () => value);
        }
    }

    /// <summary>
    /// The invariant culture keeps the colons, which a format otherwise replaces with the culture's
    /// own separator.
    /// </summary>
    static string Clock(DateTime time) => time.ToString("HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>
    /// Both conditions must hold, and the search looks at the event's name alone: "IMP" finds
    /// "ad_impression".
    /// </summary>
    bool IsAskedFor(EventTrackData tracked) =>
        (!_showEmbeddedEventsOnly || EmbeddedEventNames.Contains(tracked.Log.EventName))
        && tracked.Log.EventName.Contains(_searchText, Alike);

    sealed record MeasurementEventData(string MeasurementToken, DateTime Timestamp);

    /// <summary>
    /// What is open and searched for is kept with the event, because its rows are thrown away and
    /// made anew at each listing.
    /// </summary>
    sealed record EventTrackData(TrackedEventLog Log, DateTime Timestamp)
    {
        public bool IsOpen { get; set; }
        public string SearchText { get; set; } = "";
    }
}
