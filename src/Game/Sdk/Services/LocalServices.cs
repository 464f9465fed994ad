/*
 * Answers analytics, attribution, social and store-review calls inside the process. Calls that
 * bring news become a line in the ServiceJournal that each class receives, and questions get fixed
 * answers. Nothing waits: tasks come back completed and callbacks run before the method returns,
 * so a caller needs its own state ready before it calls. Attribution alone keeps its settings,
 * because a tracked event calls back into them.
 */
using System.Globalization;

namespace Hairpin.Game;

// Our own providers of the outside services. They are ready as soon as they are asked, and write down what they are told.

public sealed class LocalAnalytics(SdkType type, ServiceJournal journal) : ICrashReportingService
{
    public bool IsInitialized { get; private set; }

    public bool ReportsUncaughtExceptionsAsFatal { set => journal.Note(type, $"uncaught exceptions are fatal: {value}"); }

    /// <summary>
    /// The assignment is also the result, so this check alone counts as a start, though it leaves
    /// no line in the journal.
    /// </summary>
    public Task<bool> CheckAndFixDependencies() => Task.FromResult(IsInitialized = true);

    public void Initialize(string? buildNumber = null)
    {
        IsInitialized = true;
        journal.Note(type, $"start {buildNumber}");
    }

    public void Track(string eventName, IReadOnlyDictionary<string, object?> parameters)
    {
        // The invariant culture keeps the text alike on every machine: level 3 and time 1.5 give
        // "level: 3, time: 1.5", never "1,5".
        var pairs = parameters.Select(pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key}: {pair.Value}"));
        journal.Note(type, $"{eventName} {string.Join(", ", pairs)}");
    }

    public void TrackProgression(ProgressionStatus status, string environment, string identifier) =>
        journal.Note(type, $"{status} {environment} {identifier}");

    public void TrackAdRevenue(VelloranAPI.AdRevenue paid) => journal.Note(type, $"revenue of a clip: {paid}");
}

/// <summary>Attribution for players who came by themselves.</summary>
public sealed class LocalAttribution(ServiceJournal journal) : IAttributionService
{
    /// <summary>
    /// Null until Start; IsInitialized is read from it.
    /// </summary>
    AttributionSettings? _settings;

    public bool IsInitialized => _settings is not null;
    public string SdkVersion => "local";

    public void AddGlobalCallbackParameter(string key, string value) => Note($"with everything: {key}");

    public void Start(AttributionSettings settings)
    {
        _settings = settings;
        Note($"start in {settings.Environment}");
    }

    public void TrackEvent(string token)
    {
        Note($"event {token}");
        // Before Start there is nobody to call back, so the event is only noted.
        _settings?.EventSucceeded(new(token, "Written down", "{}"));
    }

    public void TrackAdRevenue(string source, VelloranAPI.AdRevenue paid) => Note($"revenue from {source}: {paid}");

    public void GetAttribution(Action<Attribution> answer) =>
        answer(new() { Network = "Organic", TrackerName = "Organic", TrackerToken = "organic" });

    /// <summary>
    /// Answers even without an id, since SendAdjustInformation does all its work inside this
    /// callback.
    /// </summary>
    public void GetAdid(Action<string> answer) => answer("");

    public void GetIdfa(Action<string> answer) => answer("");

    public void GetIdfv(Action<string> answer) => answer("");

    void Note(string what) => journal.Note(SdkType.AdjustSdk, what);
}

public sealed class LocalSocial(ServiceJournal journal) : ISocialService
{
    public bool IsInitialized { get; private set; }

    public void Initialize(Action completed, Action<bool> gameShown)
    {
        // Set before the callback, so that completed already finds the service initialized.
        IsInitialized = true;
        completed();
    }

    public void ActivateApp() => journal.Note(SdkType.Facebook, "the game is active");
}

/// <summary>There is no store, so there is nothing to review.</summary>
public sealed class LocalStoreReview(ServiceJournal journal) : IStoreReview
{
    public Task<(string? Error, object? Info)> RequestReviewFlow()
    {
        journal.Note(SdkType.Velloran, "a review was asked for");
        return Task.FromResult<(string?, object?)>((null, null));
    }

    public Task<string?> LaunchReviewFlow(object info) => Task.FromResult<string?>(null);
}
