namespace Hairpin.Game;

/// <summary>
/// The services that the start brings up. The first is our own clips, TamberSdk fetches the remote values, and the last stands for all
/// together. Each of the others is a <see cref="SilentService"/>.
/// </summary>
public enum SdkType
{
    None, MaxSdk = 100, AdjustSdk = 200, FirebaseSdk = 300, BytebrewSdk = 400, GameAnalyticsSdk = 500, TamberSdk = 600, Facebook = 800,
    Velloran = 900,
}

/// <summary>Whether a service works with real data or with a developer's.</summary>
public enum ServiceEnvironment { Production, Sandbox }

/// <summary>How the start learns that a service is ready, and what waits for that.</summary>
public readonly record struct InitializeFlag(SdkType SdkType, Func<bool> IsInitialized, bool BlocksMainThread, bool IsPrecondition);

/// <summary>Somebody else's service, such as attribution or crash reports.</summary>
public interface IOutsideService
{
    bool IsInitialized { get; }

    /// <summary>Begins, and returns at once.</summary>
    void Initialize(ServiceEnvironment environment, string deviceId);
}

/// <summary>Stands in for a service that a desktop doesn't have: it is ready as soon as it is asked, and sends nothing.</summary>
public sealed class SilentService : IOutsideService
{
    public bool IsInitialized { get; private set; }

    public void Initialize(ServiceEnvironment environment, string deviceId) => IsInitialized = true;
}
