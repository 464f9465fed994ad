/*
 * Looks containers up by exact key in a dictionary filled at construction; an unknown key throws
 * instead of giving null.
 */
namespace Hairpin.Game;

/// <summary>The containers whose paths begin alike.</summary>
public sealed class AssetCollection(string collectionKey, IEnumerable<AssetGroup> containers)
{
    /// <summary>
    /// Keys must be unique here: a second container with the same one makes the constructor throw.
    /// </summary>
    readonly Dictionary<string, AssetGroup> _containers = containers.ToDictionary(container => container.ContainerKey);

    public string CollectionKey { get; } = collectionKey;
    public IEnumerable<AssetGroup> AssetContainers => _containers.Values;

    public AssetGroup GetAssetContainer(string containerKey) => _containers.GetValueOrDefault(containerKey)
        ?? throw new ReadableException($"Asset Container not found: Collection Key: {CollectionKey} | Container Name {containerKey}");
}
