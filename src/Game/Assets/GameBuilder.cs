using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>The world's assets.</summary>
public sealed class GameBuilder(Assets container) : AssetBuilder(container, AssetType.GameAsset)
{
    public override object LoadAssetSync(string containerKey, string assetKey)
    {
        try
        {
            return base.LoadAssetSync(containerKey, assetKey);
        }
        catch (Exception error)
        {
            Log.Error($"[GameBuilder] Failed to load asset: {Describe(containerKey, assetKey)}. Inner: {error.Message}\n{error.StackTrace}");
            throw;
        }
    }

    /// <summary>False in silence if the container has no such key, and with a warning for every other failure.</summary>
    public bool TryLoadAssetSync(string containerKey, string assetKey, [NotNullWhen(true)] out object? loaded)
    {
        loaded = null;
        try
        {
            if (GroupAt(containerKey).TryGetAssetReference(assetKey, out var reference)) loaded = AddressableUtils.LoadObjectSync(reference);
        }
        catch (Exception error)
        {
            Log.Warning($"[GameBuilder] TryLoadAssetSync failed: {Describe(containerKey, assetKey)}. {error.Message}");
        }
        return loaded is not null;
    }

    /// <summary>Every asset of a container that has a key of its own.</summary>
    public object[] LoadAllAsset(string containerKey) =>
        [.. GroupAt(containerKey).Container.Where(asset => asset.Part is null).Select(AddressableUtils.LoadObjectSync)];

    /// <summary>The asset if somebody holds it; takes no reference and never throws.</summary>
    public object? TryGetLoadedAsset(string containerKey, string assetKey)
    {
        try
        {
            return AddressableUtils.TryGetLoadedObject(Find(containerKey, assetKey).RuntimeKey);
        }
        catch (ReadableException)
        {
            return null;
        }
    }

    /// <summary>Drops every reference to everything in the collection that a path begins with, whichever of its containers it names.</summary>
    public void ReleaseAllLoadedRefsForGameAssetContainer(string path)
    {
        foreach (var group in Container.GetAssetCollection(AssetType.GameAsset, path.GetKeys().Collection).AssetContainers)
            foreach (var asset in group.Container) AddressableUtils.ReleaseAllRefsForRuntimeKey(asset.RuntimeKey);
    }

    static string Describe(string path, string assetKey)
    {
        var (collectionKey, containerKey) = path.GetKeys();
        return $"collectionPath={path}, assetKey={assetKey}, collectionKey={collectionKey}, containerKey={containerKey}";
    }
}
