/*
 * Hands events to the outside analytics services, to Tamber and to listeners of VelloranAPI.
 * TrackCustomEvent is the general path; experiment groups take their own, which leaves Tamber out.
 * Both use Send, while measurement and progression events go straight to their services.
 */
namespace Hairpin.Game;

// Sends each event to every analytics service.
public sealed partial class VelloranMono
{
    internal void TrackCustomEvent(string eventName, Dictionary<string, string>? parameters)
    {
        // A null dictionary drops the event with a logged error; an empty one is sent.
        if (parameters is null)
        {
            Errors.ParametersDictionaryIsNull(eventName);
            return;
        }
        if (SDKConfigs.Velloran.DevMode)
        {
            var pairs = parameters.Select(pair => $"{pair.Key}: {pair.Value}");
            VelloranAPI.WriteLine($"Logging custom event: {eventName} with parameters: {string.Join(", ", pairs)}");
        }

        Send(eventName, parameters, _bytebrew, _gameAnalytics);
        Tamber.EnqueueTamber(eventName, parameters);
        Send(eventName, parameters, _firebase);
        VelloranAPI.RaiseOnEventTrack(eventName, parameters);
    }

    internal void TrackMeasurementEvent(string token) => _attribution.TrackEvent(token);

    internal void TrackProgressionEvent(ProgressionStatus status, string environment, string identifier)
    {
        // Only _bytebrew is spared an Undefined status.
        if (status != ProgressionStatus.Undefined) _bytebrew.TrackProgression(status, environment, identifier);
        _gameAnalytics.TrackProgression(status, environment, identifier);
    }

    /// <summary>Tells the outside services in which experiments the player is. Our own analytics learn it with their metadata.</summary>
    void TrackABGroupEvent(Experiments experiments)
    {
        Dictionary<string, string> groups = [];
        // The name is the key, so a secondary experiment of the same name would replace the
        // primary. With neither, an empty map is still sent.
        if (experiments.Primary is { } primary) groups[primary.Name] = primary.Value;
        if (experiments.Secondary is { } secondary) groups[secondary.Name] = secondary.Value;

        Send("ABGroup", groups, _bytebrew, _gameAnalytics, _firebase);
        VelloranAPI.RaiseOnEventTrack("ABGroup", groups);
    }

    static void Send(string eventName, Dictionary<string, string> parameters, params ReadOnlySpan<IAnalyticsService> services)
    {
        // Each service gets its own copy, so a change made by one can't reach the next.
        foreach (var service in services) service.Track(eventName, parameters.ToDictionary(pair => pair.Key, object? (pair) => pair.Value));
    }
}
