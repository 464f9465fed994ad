namespace Hairpin.Game;

/// <summary>Loads assets by container path and key.</summary>
public interface IBuilder
{
    object LoadAssetSync(string containerKey, string assetKey);

    /// <summary>Null if the load fails or is cancelled. An unknown address throws at once.</summary>
    Task<object?> LoadAssetAsync(string containerKey, string assetKey, CancellationToken token = default);
}

/// <summary>Looks assets of one type up and has them loaded and released. It makes no instances.</summary>
public abstract class AssetBuilder(Assets container, AssetType type) : IBuilder
{
    public Assets Container { get; } = container;

    public virtual object LoadAssetSync(string containerKey, string assetKey) =>
        AddressableUtils.LoadObjectSync(Find(containerKey, assetKey));

    public Task<object?> LoadAssetAsync(string containerKey, string assetKey, CancellationToken token = default) =>
        AddressableUtils.LoadObjectAsync(Find(containerKey, assetKey), token);

    public void ReleaseAsset(string containerKey, string assetKey) => AddressableUtils.ReleaseAsset(Find(containerKey, assetKey));

    /// <summary>All assets of an entry with several, in their order.</summary>
    public object[] LoadMultipleAssetSync(string containerKey, string assetKey) =>
        [.. FindSeveral(containerKey, assetKey).Select(AddressableUtils.LoadObjectSync)];

    public async Task<object?[]> LoadMultipleAssetAsync(string containerKey, string assetKey, CancellationToken token = default) =>
        await Task.WhenAll(FindSeveral(containerKey, assetKey).Select(part => AddressableUtils.LoadObjectAsync(part, token)));

    public void ReleaseMultipleAssets(string containerKey, string assetKey) =>
        GroupAt(containerKey).GetMultipleAssetReferences(assetKey).ForEach(AddressableUtils.ReleaseAsset);

    protected AssetGroup GroupAt(string containerKey) => Container.GetAssetContainer(type, containerKey);

    protected ObjectReference Find(string containerKey, string assetKey) => GroupAt(containerKey).GetAssetReference(assetKey);

    IReadOnlyList<ObjectReference> FindSeveral(string containerKey, string assetKey) =>
        GroupAt(containerKey).GetMultipleAssetReferences(assetKey) is { Count: > 0 } parts
            ? parts
            : throw new ReadableException($"Multiple references null/empty! Container: {containerKey.GetKeys().Container}, Key: {assetKey}");
}

/// <summary>The interface's assets.</summary>
public sealed class UIBuilder(Assets container) : AssetBuilder(container, AssetType.UIAsset);
