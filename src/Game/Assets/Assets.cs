namespace Hairpin.Game;

/// <summary>Every keyed asset of the game, by collection, container and key. Of two entries with one address the first holds.</summary>
public sealed class Assets
{
    /// <summary>The container of the pools' templates; their keys are the pool keys.</summary>
    public const string Pools = "Pools";

    readonly Dictionary<(string Container, string Key), ObjectReference> _byAddress = [];

    public Assets(IEnumerable<ObjectReference> entries)
    {
        Entries = [.. entries];
        foreach (var entry in Entries) _byAddress.TryAdd((entry.Container, entry.Key), entry);
    }

    public IReadOnlyList<ObjectReference> Entries { get; }

    /// <summary>Splits a container path at its first hyphen. A path without one names both.</summary>
    public static (string Collection, string Container) GetKeys(string path)
    {
        var parts = path.Split('-', 2);
        return (parts[0], parts[^1]);
    }

    public ObjectReference? Find(string path, string key) => _byAddress.GetValueOrDefault((path, key));

    public ObjectReference Get(string path, string key) => Find(path, key) ?? throw new ReadableException(WhatIsMissing(path, key));

    /// <summary>The entries of all containers in the collection that a path begins with.</summary>
    public IEnumerable<ObjectReference> CollectionOf(string path) =>
        Entries.Where(entry => GetKeys(entry.Container).Collection == GetKeys(path).Collection);

    string WhatIsMissing(string path, string key)
    {
        var (collection, container) = GetKeys(path);
        if (path == Pools) return $"Object Pool Container with key {key} not found";
        if (Entries.Any(entry => entry.Container == path)) return $"Asset Key {key} not found in container {container}";
        return CollectionOf(path).Any()
            ? $"Asset Container not found: Collection Key: {collection} | Container Name {container}"
            : $"Asset Container with key {collection} not found";
    }
}
