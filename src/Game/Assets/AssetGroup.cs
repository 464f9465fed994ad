using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>A container: the assets that share a path. Of two with one key the first holds, unless they are parts of one entry.</summary>
public sealed class AssetGroup(string containerKey, IReadOnlyList<ObjectReference> container)
{
    readonly Dictionary<string, ObjectReference> _single =
        container.Where(asset => asset.Part is null).DistinctBy(asset => asset.Key).ToDictionary(asset => asset.Key);

    readonly ILookup<string, ObjectReference> _several = container.Where(asset => asset.Part is not null).ToLookup(asset => asset.Key);

    public string ContainerKey { get; } = containerKey;
    public IReadOnlyList<ObjectReference> Container { get; } = container;

    public bool TryGetAssetReference(string assetKey, [NotNullWhen(true)] out ObjectReference? reference) =>
        _single.TryGetValue(assetKey, out reference);

    public ObjectReference GetAssetReference(string assetKey) => TryGetAssetReference(assetKey, out var reference)
        ? reference
        : throw new ReadableException($"Asset Key {assetKey} not found in container {ContainerKey}");

    /// <summary>The parts of one entry, in their order. A container that has no such entries at all gives none, and a warning.</summary>
    public IReadOnlyList<ObjectReference> GetMultipleAssetReferences(string assetKey)
    {
        if (_several.Contains(assetKey)) return [.. _several[assetKey]];
        if (_several.Count > 0)
            throw new ReadableException($"Multiple asset references for key '{assetKey}' not found in container '{ContainerKey}'");
        Log.Warning($"Trying to get multiple asset references while isMultipleAsseGroup is false in container {ContainerKey}");
        return [];
    }
}
