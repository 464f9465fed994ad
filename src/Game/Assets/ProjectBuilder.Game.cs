/*
 * Loads, builds and gives back assets of the world through the Game builder, by container key and
 * asset key. A load takes a reference, and As gives it back before throwing if the asset has the
 * wrong type. Building goes through Make, or through GetAsync when it is spread over frames; both
 * pass the new instance to Own, which notes it while a garage session runs. Destroy asks Settle
 * before it releases, so an instance gives back one reference at most. These helpers take the
 * builder as a parameter because the interface assets use them too.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// The assets of the world, and instances of any template.
public sealed partial class ProjectBuilder
{
    public static bool HasGameAsset(string containerKey, string assetKey)
    {
        // Only looks the key up and loads nothing, so there is no reference to give back. An
        // unknown container throws, which counts here as a plain no.
        try
        {
            return Game.Container.GetAssetContainer(AssetType.GameAsset, containerKey).TryGetAssetReference(assetKey, out _);
        }
        catch (ReadableException)
        {
            return false;
        }
    }

    public static T LoadGameAsset<T>(string containerKey, string assetKey) where T : class =>
        As<T>(Game.LoadAssetSync(containerKey, assetKey), Game, containerKey, assetKey);

    /// <summary>Reads the asset's files beside the frames; null if that fails or is cancelled.</summary>
    public static async Task<T?> LoadGameAssetAsync<T>(string containerKey, string assetKey, CancellationToken token = default)
        where T : class
    {
        var asset = await Game.LoadAssetAsync(containerKey, assetKey, token);
        // Null passes through as a failed or cancelled load, but an asset of the wrong type still
        // throws, from As.
        return asset is null ? null : As<T>(asset, Game, containerKey, assetKey);
    }

    /// <summary>
    /// Null means either not loaded or loaded as another type. As no reference is taken, the caller
    /// must not release the result.
    /// </summary>
    public static T? GetGameAssetIfLoaded<T>(string containerKey, string assetKey) where T : class =>
        Game.TryGetLoadedAsset(containerKey, assetKey) as T;

    public static Template LoadGameAssetPrefabSync(string containerKey, string assetKey) => LoadGameAsset<Template>(containerKey, assetKey);

    /// <summary>An asset that is no template counts as none, and holds nothing.</summary>
    public static bool TryLoadGameAssetPrefabSync(string containerKey, string assetKey, [NotNullWhen(true)] out Template? template)
    {
        template = null;
        if (!Game.TryLoadAssetSync(containerKey, assetKey, out var loaded)) return false;
        template = loaded as Template;
        // The caller hears false and so has nothing to give back; the reference of the unwanted
        // asset has to be returned here.
        if (template is null) Game.ReleaseAsset(containerKey, assetKey);
        return template is not null;
    }

    /// <summary>An instance of a template, below a parent or in the active scene.</summary>
    public static SceneObject GetGameAsset(
        string containerKey, string assetKey, SceneObject? parent = null, bool instantiateInWorldSpace = false) =>
        Get(Game, containerKey, assetKey, template => FactoryUtils.Instantiate(template, parent, instantiateInWorldSpace));

    /// <summary>An instance at a pose in the world.</summary>
    public static SceneObject GetGameAsset(
        string containerKey, string assetKey, Vector3 position, Quaternion rotation, SceneObject? parent = null) =>
        Get(Game, containerKey, assetKey, template => FactoryUtils.Instantiate(template, position, rotation, parent));

    /// <summary>
    /// Only the load is tried: if building the instance throws, the exception still reaches the
    /// caller, after Make has given the reference back.
    /// </summary>
    public static bool TryGetGameAsset(string containerKey, string assetKey, [NotNullWhen(true)] out SceneObject? instance)
    {
        instance = TryLoadGameAssetPrefabSync(containerKey, assetKey, out var template)
            ? Make(template, Game, containerKey, assetKey, loaded => FactoryUtils.Instantiate(loaded))
            : null;
        return instance is not null;
    }

    /// <summary>An instance that is loaded, built and woken in different frames; null if the load fails.</summary>
    public static Task<SceneObject?> GetGameAssetAsync(
        string containerKey, string assetKey, SceneObject? parent = null, CancellationToken token = default) =>
        GetAsync(Game, containerKey, assetKey, parent, token);

    /// <summary>
    /// Null here means an asset of another type, whose reference OfType has already returned. An
    /// unknown address throws.
    /// </summary>
    public static Material? GetMaterial(string containerKey, string assetKey) => OfType<Material>(containerKey, assetKey);
    public static Texture? GetTexture(string containerKey, string assetKey) => OfType<Texture>(containerKey, assetKey);
    public static Mesh? GetMesh(string containerKey, string assetKey) => OfType<Mesh>(containerKey, assetKey);

    public static Material? GetMaterialIfLoaded(string containerKey, string assetKey) =>
        GetGameAssetIfLoaded<Material>(containerKey, assetKey);

    public static Texture? GetTextureIfLoaded(string containerKey, string assetKey) => GetGameAssetIfLoaded<Texture>(containerKey, assetKey);

    /// <summary>
    /// The container may hold nothing but materials, as Cast throws an InvalidCastException at the
    /// first asset of another type.
    /// </summary>
    public static Material[] LoadAllMaterials(string containerKey) => [.. Game.LoadAllAsset(containerKey).Cast<Material>()];
    public static Texture[] LoadAllTextures(string containerKey) => [.. Game.LoadAllAsset(containerKey).Cast<Texture>()];

    /// <summary>All assets of an entry with several, such as the textures of a paint.</summary>
    public static T[] GetGameAssets<T>(string containerKey, string assetKey) where T : class =>
        [.. Game.LoadMultipleAssetSync(containerKey, assetKey).Cast<T>()];

    /// <summary>Loads them side by side. One that fails is null.</summary>
    public static async Task<T?[]> GetGameAssetsAsync<T>(string containerKey, string assetKey, CancellationToken token = default)
        where T : class => [.. (await Game.LoadMultipleAssetAsync(containerKey, assetKey, token)).Cast<T?>()];

    /// <summary>
    /// No owner is checked here, so call it once for each load. An instance goes through
    /// DestroyGameAsset instead, which guards against giving back twice.
    /// </summary>
    public static void ReleaseGameAsset(string containerKey, string assetKey) => Game.ReleaseAsset(containerKey, assetKey);

    public static void ReleaseGameAssets(string containerKey, string assetKey) => Game.ReleaseMultipleAssets(containerKey, assetKey);

    /// <summary>Destroys an instance and gives its reference back; a second time does nothing more.</summary>
    public static void DestroyGameAsset(SceneObject? instance, string containerKey, string assetKey)
    {
        // Without an instance there is no owner to settle, so the mistake is logged and no
        // reference is touched.
        if (instance is null) Log.Error("Cannot destroy a null object!");
        else Destroy(Game, instance, containerKey, assetKey);
    }

    /// <summary>Drops every reference to everything in a car's collection, whichever of its containers the path names.</summary>
    public static void ReleaseAllLoadedRefsForCarGameContainer(string carGameContainerPath)
    {
        if (carGameContainerPath.Length == 0) return;
        try
        {
            Game.ReleaseAllLoadedRefsForGameAssetContainer(carGameContainerPath);
        }
        catch (ReadableException error)
        {
            // A path that can't be resolved ends as a warning, so that the caller's clean-up goes
            // on.
            Log.Warning($"[ProjectBuilder] ReleaseAllLoadedRefsForCarGameContainer '{carGameContainerPath}': {error.Message}");
        }
    }

    /// <summary>
    /// The lenient sibling of As: a wrong type gives the reference back and yields null instead of
    /// throwing.
    /// </summary>
    static T? OfType<T>(string containerKey, string assetKey) where T : class
    {
        if (Game.LoadAssetSync(containerKey, assetKey) is T wanted) return wanted;
        ReleaseGameAsset(containerKey, assetKey);
        return null;
    }

    static T As<T>(object asset, AssetBuilder builder, string containerKey, string assetKey) where T : class
    {
        if (asset is T wanted) return wanted;
        // Comes before the throw, because the caller gets no asset and can't know that a reference
        // was taken.
        builder.ReleaseAsset(containerKey, assetKey);
        throw new ReadableException($"The asset {assetKey} in {containerKey} is a {asset.GetType().Name}, not a {typeof(T).Name}.");
    }

    /// <summary>
    /// The reference is covered at both steps after the load: As returns it if the asset is no
    /// template, Make if the instantiation throws.
    /// </summary>
    static SceneObject Get(AssetBuilder builder, string containerKey, string assetKey, Func<Template, SceneObject> instantiate) =>
        Make(As<Template>(builder.LoadAssetSync(containerKey, assetKey), builder, containerKey, assetKey),
            builder, containerKey, assetKey, instantiate);

    static async Task<SceneObject?> GetAsync(
        AssetBuilder builder, string containerKey, string assetKey, SceneObject? parent, CancellationToken token)
    {
        var asset = await builder.LoadAssetAsync(containerKey, assetKey, token);
        // Has to stand before the null test: a cancelled load also comes back as null and would
        // otherwise pass for a failed one.
        token.ThrowIfCancellationRequested();
        if (asset is null) return null;
        var template = As<Template>(asset, builder, containerKey, assetKey);
        try
        {
            // Keeps loading and building out of the same frame. It waits inside the try, so a
            // cancellation during the wait gives the reference back as well.
            await Wait.Frame(token);
            return Own(await FactoryUtils.InstantiateAsync(template, parent, token));
        }
        catch
        {
            // No instance exists to own the reference, so nobody could return it later through
            // Destroy.
            builder.ReleaseAsset(containerKey, assetKey);
            throw;
        }
    }

    static SceneObject Make(
        Template template, AssetBuilder builder, string containerKey, string assetKey, Func<Template, SceneObject> instantiate)
    {
        try
        {
            // Own runs only once the instance exists; a failed build leaves no owner behind.
            return Own(instantiate(template));
        }
        catch
        {
            builder.ReleaseAsset(containerKey, assetKey);
            throw;
        }
    }

    static void Destroy(AssetBuilder builder, SceneObject instance, string containerKey, string assetKey)
    {
        instance.Destroy();
        // Settle is true only the first time for an instance: destroying it twice releases once.
        // It is also false for an instance noted during a garage session that has since ended,
        // because EndGarageSession settled it.
        if (Settle(instance)) builder.ReleaseAsset(containerKey, assetKey);
    }
}
