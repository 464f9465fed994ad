namespace Hairpin.Game;

/// <summary>An analytics event as it was sent.</summary>
public readonly record struct TrackedEventLog(string EventName, IReadOnlyDictionary<string, string> Parameters);

// Analytics and attribution events.
public static partial class VelloranAPI
{
    [ThreadStatic] public static Action<TrackedEventLog>? OnEventTrack;

    /// <summary>Attribution has confirmed the event with this token. Raised in developer mode only.</summary>
    [ThreadStatic] public static Action<string>? OnMeasurementEventTrack;

    /// <summary>Sends one of <see cref="AnalyticEventTypeEnum"/> with the present values of the parameters that belong to it.</summary>
    public static void TrackEvent(string eventName) => TrackCustomEvent(eventName, Sdk.Delegates.GetParametersForEvent?.Invoke(eventName));

    /// <summary>Without a map the event is dropped; an empty one is sent.</summary>
    public static void TrackCustomEvent(string eventName, Dictionary<string, string>? parameters) =>
        Sdk.TrackCustomEvent(eventName, parameters);

    /// <summary>Tells attribution one of the <see cref="AdjustTokens"/>.</summary>
    public static void TrackMeasurementEvent(string token) => Sdk.TrackMeasurementEvent(token);

    public static void TrackProgressionEventStart(string environment, string identifier) =>
        Sdk.TrackProgressionEvent(ProgressionStatus.Started, environment, identifier);

    public static void TrackProgressionEventComplete(string environment, string identifier) =>
        Sdk.TrackProgressionEvent(ProgressionStatus.Completed, environment, identifier);

    public static void TrackProgressionEventFailed(string environment, string identifier) =>
        Sdk.TrackProgressionEvent(ProgressionStatus.Failed, environment, identifier);

    public static void TrackProgressionEventUndefined(string environment, string identifier) =>
        Sdk.TrackProgressionEvent(ProgressionStatus.Undefined, environment, identifier);

    public static void RaiseOnEventTrack(string eventName, Dictionary<string, string> parameters) =>
        OnEventTrack?.Invoke(new(eventName, parameters));

    public static void RaiseMeasurementEventTrack(string token) => OnMeasurementEventTrack?.Invoke(token);
}
