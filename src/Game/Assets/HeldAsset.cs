namespace Hairpin.Game;

/// <summary>Owns the reference that was taken to make its object, and gives it back when that object goes, whichever way.</summary>
public sealed class HeldAsset : Component
{
    readonly (string Container, string Key) _address;

    public HeldAsset((string Container, string Key) address)
    {
        _address = address;
        ProjectBuilder.Own(this);
    }

    protected override void Destroyed()
    {
        if (ProjectBuilder.Settle(this)) ProjectBuilder.ReleaseGameAsset(_address.Container, _address.Key);
    }
}

/// <summary>The containers whose paths begin alike.</summary>
public sealed class AssetCollection(string collectionKey, IEnumerable<AssetGroup> containers)
{
    readonly Dictionary<string, AssetGroup> _containers = containers.ToDictionary(container => container.ContainerKey);

    public string CollectionKey { get; } = collectionKey;
    public IEnumerable<AssetGroup> AssetContainers => _containers.Values;

    public AssetGroup GetAssetContainer(string containerKey) => _containers.GetValueOrDefault(containerKey)
        ?? throw new ReadableException($"Asset Container not found: Collection Key: {CollectionKey} | Container Name {containerKey}");
}

/// <summary>Loads the asset that stands for a kind. Its reference is never given back: these stay.</summary>
public static class AssetLoader
{
    public static async Task<T?> LoadAssetAsync<T>(AddressableAssetType assetType, CancellationToken token = default) where T : class
    {
        if (AddressableKeyMapperSO.Instance.GetAddressableKey(assetType) is not { } address) return null;
        var (container, key) = address.SplitAddress();
        var asset = ProjectBuilder.HasGameAsset(container, key) ? await ProjectBuilder.LoadGameAssetAsync<T>(container, key, token) : null;
        if (asset is null) Log.Error($"Failed to load {typeof(T).Name} with key {address}");
        else Log.Info($"{typeof(T).Name} loaded successfully: {key}");
        return asset;
    }
}
