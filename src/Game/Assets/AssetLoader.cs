namespace Hairpin.Game;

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
