namespace Hairpin.Game;

/// <summary>Every keyed asset of the game, by collection, container and key.</summary>
public sealed class Assets
{
    /// <summary>The container of the pools' templates; their keys are the pool keys.</summary>
    public const string Pools = "Pools";

    /// <summary>The collection of the interface's assets. All others belong to the world.</summary>
    public const string UiCollection = "UIAssets";

    readonly Dictionary<string, AssetCollection> _collections;

    public Assets(IEnumerable<ObjectReference> entries)
    {
        Entries = [.. entries];
        _collections = Entries
            .GroupBy(entry => entry.Container.GetKeys().Collection)
            .ToDictionary(collection => collection.Key, collection => new AssetCollection(
                collection.Key,
                collection.GroupBy(entry => entry.Container.GetKeys().Container).Select(group => new AssetGroup(group.Key, [.. group]))));
    }

    public IReadOnlyList<ObjectReference> Entries { get; }

    /// <summary>The scenes that can be loaded by a key.</summary>
    public EnvironmentSceneConfig EnvironmentSceneConfig { get; } = new();

    public static AssetType TypeOf(string collectionKey) => collectionKey switch
    {
        Pools => AssetType.PoolAsset,
        UiCollection => AssetType.UIAsset,
        _ => AssetType.GameAsset,
    };

    /// <summary>The pools have templates instead of a collection: see <see cref="GetObjectPoolContainer"/>.</summary>
    public AssetCollection GetAssetCollection(AssetType type, string collectionKey)
    {
        if (type == AssetType.PoolAsset)
            throw new ReadableException($"Asset Container not found: Asset Type: {type} | Container Name {collectionKey}");
        return _collections.TryGetValue(collectionKey, out var collection) && TypeOf(collectionKey) == type
            ? collection
            : throw new ReadableException($"Asset Container with key {collectionKey} not found");
    }

    public AssetGroup GetAssetContainer(AssetType type, string path)
    {
        var (collectionKey, containerKey) = path.GetKeys();
        return GetAssetCollection(type, collectionKey).GetAssetContainer(containerKey);
    }

    /// <summary>The template of a pool, with the pool's capacities.</summary>
    public ObjectPoolReference GetObjectPoolContainer(string poolKey) =>
        _collections.TryGetValue(Pools, out var pools)
            && pools.GetAssetContainer(Pools).TryGetAssetReference(poolKey, out var template) && template is ObjectPoolReference pool
            ? pool
            : throw new ReadableException($"Object Pool Container with key {poolKey} not found");
}
