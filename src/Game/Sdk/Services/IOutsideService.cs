namespace Hairpin.Game;

/// <summary>
/// The services that the start brings up. The first has the clips, TamberSdk is our own analytics, and the last stands for all together.
/// </summary>
public enum SdkType
{
    None, MaxSdk = 100, AdjustSdk = 200, FirebaseSdk = 300, BytebrewSdk = 400, GameAnalyticsSdk = 500, TamberSdk = 600, Facebook = 800,
    Velloran = 900,
}

/// <summary>Whether a service works with real data or with a developer's.</summary>
public enum ServiceEnvironment { Sandbox, Production }

/// <summary>How the start learns that a service is ready, and what waits for that.</summary>
public readonly record struct InitializeFlag(SdkType SdkType, Func<bool> IsInitialized, bool BlocksMainThread, bool IsPrecondition)
{
    public InitializeFlag(SdkType type, Func<bool> isInitialized, BootConfiguration section)
        : this(type, isInitialized, section.BlocksMainThread, section.IsPrecondition) { }
}

/// <summary>Somebody else's service. A desktop has none of them: see <see cref="ServiceJournal"/> for what stands in their place.</summary>
public interface IOutsideService
{
    bool IsInitialized { get; }
}

/// <summary>How far the player is in something that he may also fail.</summary>
public enum ProgressionStatus { Undefined, Started, Completed, Failed }

/// <summary>A service that counts events. Bound once for each, under the name of its <see cref="SdkType"/>.</summary>
public interface IAnalyticsService : IOutsideService
{
    /// <summary>Begins, and returns at once. With a build number, that one is reported as the game's version.</summary>
    void Initialize(string? buildNumber = null);

    void Track(string eventName, IReadOnlyDictionary<string, object?> parameters);

    void TrackProgression(ProgressionStatus status, string environment, string identifier);

    void TrackAdRevenue(VelloranAPI.AdRevenue paid);
}

/// <summary>Analytics that also collect crashes. They first look whether the device has what they need.</summary>
public interface ICrashReportingService : IAnalyticsService
{
    bool ReportsUncaughtExceptionsAsFatal { set; }

    Task<bool> CheckAndFixDependencies();
}

/// <summary>A network of friends, which may lay its own screens over the game.</summary>
public interface ISocialService : IOutsideService
{
    void Initialize(Action completed, Action<bool> gameShown);

    void ActivateApp();
}

/// <summary>The dialog in which a store asks for stars. Each step gives an error, or none.</summary>
public interface IStoreReview
{
    Task<(string? Error, object? Info)> RequestReviewFlow();

    Task<string?> LaunchReviewFlow(object info);
}
