using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Hairpin.Game;

/// <summary>An analytics event as it was sent.</summary>
public readonly record struct TrackedEventLog(string EventName, IReadOnlyDictionary<string, string> Parameters);

/// <summary>The game's one door to the outside: remote values, analytics events, clips and the state of the connection.</summary>
public static partial class VelloranAPI
{
    /// <summary>The service's values have been merged in.</summary>
    [ThreadStatic] public static Action? OnRemoteConfigFetched;

    [ThreadStatic] public static Action<TrackedEventLog>? OnEventTrack;

    /// <summary>Start-up waits for this: the remote values are settled, with or without an answer.</summary>
    public static bool IsInitialized => Sdk.IsVelloranInitialized;

    /// <summary>True until the game has once been quit in good order. It reads a file.</summary>
    public static bool IsFirstSession => VelloranMono.GetIsFirstSession();

    /// <summary>Whole seconds since the game started.</summary>
    public static int SessionPlaytime => (int)Time.Unscaled;

    static VelloranMono Sdk => VelloranMono.Instance;

    /// <summary>A game without services needs no network, and never misses one.</summary>
    public static bool HasInternetConnection() => !Sdk.SDKConfigs.HasServices || Sdk.IsNetworkAvailable();

    public static bool HasRemoteValue(string key) => Sdk.RemoteConfigs.Values.ContainsKey(key);

    /// <summary>The value, or the empty text.</summary>
    public static string GetRemoteValue(string key) => Sdk.RemoteConfigs.Values.GetValueOrDefault(key, "");

    /// <summary>The value as it stood at the end of start-up.</summary>
    public static string GetVariant(string key) => (Sdk.Variants ?? Sdk.RemoteConfigs.Values).GetValueOrDefault(key, "");

    /// <exception cref="FormatException">The value is there, but is no <typeparamref name="T"/>.</exception>
    public static T CastRemoteValue<T>(string key, T defaultValue) where T : IParsable<T> =>
        HasRemoteValue(key) ? T.Parse(GetRemoteValue(key), CultureInfo.InvariantCulture) : defaultValue;

    public static Dictionary<string, string> GetAllRemoteValues() => new(Sdk.RemoteConfigs.Values);

    public static bool TryGetExperiments(out Experiments experiments)
    {
        experiments = Sdk.RemoteConfigs.Experiments;
        return (experiments.Primary ?? experiments.Secondary) is not null;
    }

    /// <summary>The last letters of both variants, such as "B_U", where U is no experiment. Shown beside the version.</summary>
    public static bool TryGetExperimentSemantic([NotNullWhen(true)] out string? semantic)
    {
        semantic = TryGetExperiments(out var found) ? $"{Letter(found.Primary)}_{Letter(found.Secondary)}" : null;
        return semantic is not null;

        static char Letter(Experiment? experiment) => experiment?.Value is [.., var last] ? last : 'U';
    }

    /// <summary>Sends one of <see cref="AnalyticEventTypeEnum"/> with the present values of the parameters that belong to it.</summary>
    public static void TrackEvent(string eventName)
    {
        var isKnown = Enum.TryParse<AnalyticEventTypeEnum>(eventName, out var known);
        if (!isKnown) Log.Warning($"Event {eventName} is not defined in AnalyticsEventTypeEnum.");
        TrackCustomEvent(eventName, isKnown ? Sdk.Analytics.GetParametersForEvent(known) : []);
    }

    public static void TrackCustomEvent(string eventName, Dictionary<string, string> parameters)
    {
        var pairs = parameters.Select(pair => $"{pair.Key}: {pair.Value}");
        if (Sdk.SDKConfigs.Velloran.DevMode) WriteLine($"Logging custom event: {eventName} with parameters: {string.Join(", ", pairs)}");
        OnEventTrack?.Invoke(new(eventName, parameters));
    }

    /// <summary>A log line that appears only in developer mode.</summary>
    public static void WriteLine(string text)
    {
        if (Sdk.SDKConfigs.Velloran.DevMode) Log.Info($"[Velloran]: {text}");
    }
}
