using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// From which campaign the player came.
public static partial class VelloranAPI
{
    /// <summary>The first answer that attribution ever gave. The callback comes when it comes, or never.</summary>
    public static void GetAttribution(Action<Dictionary<string, string?>>? callback) => Sdk.GetAttribution(callback);

    /// <summary>Null if there is no answer in time.</summary>
    public static Task<Dictionary<string, string?>?> GetAttributionAsync(int timeoutMs) =>
        Sdk.ConvertCallbackToAsync<Dictionary<string, string?>?>(Sdk.GetAttribution, timeoutMs, null, Errors.GetAttributionTimeout);

    /// <summary>The network that attribution names now.</summary>
    public static void GetAttributionNetwork(Action<string>? callback) => Sdk.GetAttributionNetwork(callback);

    public static Task<string> GetAttributionNetworkAsync(int timeoutMs) =>
        Sdk.ConvertCallbackToAsync<string>(Sdk.GetAttributionNetwork, timeoutMs, "", Errors.GetAttributionTimeout);

    /// <summary>Attribution's own name for this device.</summary>
    public static void GetMeasurementPartnerId(Action<string>? callback) => Sdk.GetMeasurementPartnerId(callback);

    /// <summary>The advertising identifier.</summary>
    public static void GetIdfa(Action<string>? callback) => Sdk.GetIdfa(callback);

    /// <summary>The tags that this player was given once and for all.</summary>
    public static bool TryGetUserTags([NotNullWhen(true)] out Dictionary<string, string?>? tags) => VelloranMono.TryGetUserTags(out tags);
}
