using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Values that can change without a new build: the shipped ones, overlaid with what the service sends.</summary>
public sealed class VelloranRemoteConfigs(Dictionary<string, string> baseConfigs)
{
    readonly Dictionary<string, string> _remoteConfigurations = [];

    /// <summary>Whether the service's values count. Its experiment always does.</summary>
    public bool AutoFetchRemoteConfigs { get; set; } = true;

    /// <summary>Whether each start begins with the shipped values alone.</summary>
    public bool AutoClearRemoteConfigsBeforeFetch { get; set; } = true;

    public bool TryGet(string key, [NotNullWhen(true)] out string? value) =>
        _remoteConfigurations.TryGetValue(key, out value) || baseConfigs.TryGetValue(key, out value);

    /// <summary>A new map; the service's values stand in the place of the shipped ones.</summary>
    public Dictionary<string, string> Merge()
    {
        var merged = new Dictionary<string, string>(baseConfigs);
        foreach (var (key, value) in _remoteConfigurations) merged[key] = value;
        return merged;
    }

    internal void BeginBoot()
    {
        if (AutoClearRemoteConfigsBeforeFetch) _remoteConfigurations.Clear();
    }

    internal void Set(string key, string value) => _remoteConfigurations[key] = value;
}
