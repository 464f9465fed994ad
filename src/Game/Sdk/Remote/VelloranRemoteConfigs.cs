namespace Hairpin.Game;

/// <summary>Values that can change without a new build: the shipped ones, overlaid with what the service sends.</summary>
public sealed class VelloranRemoteConfigs(SerializedDictionary<string, string> baseConfigs)
{
    readonly SerializedDictionary<string, string> _remoteConfigurations = [];
    Dictionary<string, string>? _values;

    /// <summary>Whether the service's values count. Its experiment always does.</summary>
    public bool AutoFetchRemoteConfigs { get; set; } = true;

    /// <summary>Whether each start begins with the shipped values alone.</summary>
    public bool AutoClearRemoteConfigsBeforeFetch { get; set; } = true;

    /// <summary>All values as they are now; the service's stand in the place of the shipped ones.</summary>
    internal IReadOnlyDictionary<string, string> GetRemoteValues() => _values ??= Merge();

    /// <summary>The same, as they stand at this moment.</summary>
    internal Dictionary<string, string> GetRemoteValuesClone() => new(GetRemoteValues());

    internal void BeginBoot()
    {
        if (AutoClearRemoteConfigsBeforeFetch) _remoteConfigurations.Clear();
        _values = null;
    }

    internal void Set(string key, string value)
    {
        _remoteConfigurations[key] = value;
        _values = null;
    }

    Dictionary<string, string> Merge()
    {
        var merged = new Dictionary<string, string>(baseConfigs);
        foreach (var (key, value) in _remoteConfigurations) merged[key] = value;
        return merged;
    }
}
