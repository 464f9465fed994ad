using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>
/// The one door to keyed assets. Every "Load" and "Get" takes a reference, which a "Release" or "Destroy" gives back; "IfLoaded" takes
/// none. An unknown address throws a <see cref="ReadableException"/>, except in "Try" and "IfLoaded".
/// </summary>
public static class ProjectBuilder
{
    public const string UiAssets = "UIAssets-UI-Assets";

    [field: ThreadStatic] public static bool IsInitialized { get; private set; }

    [field: ThreadStatic] static Assets Tables => field ??= Container.Current.Resolve<Assets>();

    public static async Task Initialize(Action<float>? progress = null, CancellationToken token = default)
    {
        progress?.Invoke(0);
        await PreloadedAssetGroup.PreloadAssetsAsync(Tables, done => progress?.Invoke(0.1f + 0.9f * done), token);
        IsInitialized = true;
    }

    public static bool HasGameAsset(string containerKey, string assetKey) => Tables.Find(containerKey, assetKey) is not null;

    public static T LoadGameAsset<T>(string containerKey, string assetKey) where T : class =>
        As<T>(AddressableUtils.LoadObjectSync(Tables.Get(containerKey, assetKey)), containerKey, assetKey);

    /// <summary>Reads the asset's files beside the frames; null if that fails or is cancelled.</summary>
    public static async Task<T?> LoadGameAssetAsync<T>(string containerKey, string assetKey, CancellationToken token = default)
        where T : class
    {
        var asset = await AddressableUtils.LoadObjectAsync(Tables.Get(containerKey, assetKey), token);
        return asset is null ? null : As<T>(asset, containerKey, assetKey);
    }

    public static T? GetGameAssetIfLoaded<T>(string containerKey, string assetKey) where T : class =>
        Tables.Find(containerKey, assetKey) is { } entry ? AddressableUtils.TryGetLoadedObject(entry.RuntimeKey) as T : null;

    public static Template LoadGameAssetPrefabSync(string containerKey, string assetKey) => LoadGameAsset<Template>(containerKey, assetKey);

    public static bool TryLoadGameAssetPrefabSync(string containerKey, string assetKey, [NotNullWhen(true)] out Template? template)
    {
        template = null;
        try
        {
            if (HasGameAsset(containerKey, assetKey)) template = LoadGameAssetPrefabSync(containerKey, assetKey);
        }
        catch (Exception error) when (error is AddressableLoadException or ReadableException)
        {
            Log.Warning($"[GameBuilder] TryLoadAssetSync failed: collectionPath={containerKey}, assetKey={assetKey}. {error.Message}");
        }
        return template is not null;
    }

    /// <summary>An instance of a template, below a parent or in the active scene.</summary>
    public static SceneObject GetGameAsset(string containerKey, string assetKey, SceneObject? parent = null)
    {
        var template = LoadGameAssetPrefabSync(containerKey, assetKey);
        return InstantiateOrRelease(template, parent, containerKey, assetKey);
    }

    /// <summary>An instance of a template, loaded and built in different frames; null if the load fails.</summary>
    public static async Task<SceneObject?> GetGameAssetAsync(
        string containerKey, string assetKey, SceneObject? parent = null, CancellationToken token = default)
    {
        var template = await LoadGameAssetAsync<Template>(containerKey, assetKey, token);
        if (template is not null)
        {
            await Wait.Frame();
            if (!token.IsCancellationRequested) return InstantiateOrRelease(template, parent, containerKey, assetKey);
            ReleaseGameAsset(containerKey, assetKey);
        }
        token.ThrowIfCancellationRequested();
        return null;
    }

    public static SceneObject GetUIAsset(string containerKey, string assetKey, SceneObject? parent = null) =>
        GetGameAsset(containerKey, assetKey, parent);

    public static void ReleaseGameAsset(string containerKey, string assetKey) =>
        AddressableUtils.Release(Tables.Get(containerKey, assetKey).RuntimeKey);

    public static void DestroyGameAsset(SceneObject instance, string containerKey, string assetKey)
    {
        instance.Destroy();
        ReleaseGameAsset(containerKey, assetKey);
    }

    public static void DestroyUIAsset(SceneObject instance, string containerKey, string assetKey) =>
        DestroyGameAsset(instance, containerKey, assetKey);

    /// <summary>Gives back the references that the start took.</summary>
    public static void ReleasePreloadedGroup() => AddressableUtils.ReleasePreloadedGroup();

    /// <summary>Drops every reference to everything in a car's collection, whichever of its containers the path names.</summary>
    public static void ReleaseAllLoadedRefsForCarGameContainer(string carGameContainerPath)
    {
        foreach (var entry in Tables.CollectionOf(carGameContainerPath)) AddressableUtils.ReleaseAllRefsForRuntimeKey(entry.RuntimeKey);
    }

    /// <summary>An instance at its parent's origin. Each call takes a reference to the pool's template.</summary>
    public static SceneObject GetObjectFromPool(string poolKey, SceneObject? parent = null, bool isActive = true)
    {
        var template = LoadGameAssetPrefabSync(Assets.Pools, poolKey);
        var instance = FactoryUtils.GetFromPool(poolKey, template, Tables.Get(Assets.Pools, poolKey).MaxCapacity);
        if (parent is null) Scene.Active.Add(instance);
        else parent.Add(instance);
        instance.Transform.LocalPosition = Vector3.Zero;
        instance.Transform.LocalRotation = Quaternion.Identity;
        instance.Active = isActive;
        return instance;
    }

    public static void ReleaseObjectToPool(string poolKey, SceneObject instance) => FactoryUtils.ReturnToPool(poolKey, instance);

    /// <summary>Destroys a pool's resting instances; those that are out stay alive.</summary>
    public static void ClearPool(string poolKey) => FactoryUtils.ClearPoolByKey(poolKey);

    public static void ReleasePool(string poolKey)
    {
        ClearPool(poolKey);
        ReleaseGameAsset(Assets.Pools, poolKey);
    }

    public static void ClearAllPools() => FactoryUtils.ClearAllPools();

    /// <summary>From now on loads are also counted for the garage, so that <see cref="EndGarageSession"/> can drop exactly those.</summary>
    public static void BeginGarageSession() => AddressableUtils.BeginGarageSession();

    public static void EndGarageSession() => AddressableUtils.EndGarageSession();

    static T As<T>(object asset, string containerKey, string assetKey) where T : class
    {
        if (asset is T wanted) return wanted;
        ReleaseGameAsset(containerKey, assetKey);
        throw new ReadableException($"The asset {assetKey} in {containerKey} is a {asset.GetType().Name}, not a {typeof(T).Name}.");
    }

    static SceneObject InstantiateOrRelease(Template template, SceneObject? parent, string containerKey, string assetKey)
    {
        try
        {
            return template.Instantiate(parent);
        }
        catch
        {
            ReleaseGameAsset(containerKey, assetKey);
            throw;
        }
    }
}
