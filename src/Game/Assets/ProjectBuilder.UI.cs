/*
 * Loads, builds and gives back assets of the interface with the same helpers as those of the
 * world, but through the UI builder. What was taken here therefore has to go back through the UI
 * methods.
 */
namespace Hairpin.Game;

// The assets of the interface.
public sealed partial class ProjectBuilder
{
    public const string UiAssets = "UIAssets-UI-Assets";

    public static async Task<T?> LoadUIAssetAsync<T>(string containerKey, string assetKey, CancellationToken token = default)
        where T : class
    {
        var asset = await UI.LoadAssetAsync(containerKey, assetKey, token);
        // Null is a load that failed or was cancelled; a wrong type gives its reference back and
        // throws.
        return asset is null ? null : As<T>(asset, UI, containerKey, assetKey);
    }

    public static Template LoadUIAssetPrefabSync(string containerKey, string assetKey) =>
        As<Template>(UI.LoadAssetSync(containerKey, assetKey), UI, containerKey, assetKey);

    /// <summary>
    /// If the instantiation throws, the reference is given back before the exception reaches the
    /// caller.
    /// </summary>
    public static SceneObject GetUIAsset(
        string containerKey, string assetKey, SceneObject? parent = null, bool instantiateInWorldSpace = false) =>
        Get(UI, containerKey, assetKey, template => FactoryUtils.Instantiate(template, parent, instantiateInWorldSpace));

    public static SceneObject GetUIAsset(
        string containerKey, string assetKey, Vector3 position, Quaternion rotation, SceneObject? parent = null) =>
        Get(UI, containerKey, assetKey, template => FactoryUtils.Instantiate(template, position, rotation, parent));

    /// <summary>
    /// Null means that the load failed; a cancellation throws instead.
    /// </summary>
    public static Task<SceneObject?> GetUIAssetAsync(
        string containerKey, string assetKey, SceneObject? parent = null, CancellationToken token = default) =>
        GetAsync(UI, containerKey, assetKey, parent, token);

    public static T[] GetUIAssets<T>(string containerKey, string assetKey) where T : class =>
        [.. UI.LoadMultipleAssetSync(containerKey, assetKey).Cast<T>()];

    public static async Task<T?[]> GetUIAssetsAsync<T>(string containerKey, string assetKey, CancellationToken token = default)
        where T : class => [.. (await UI.LoadMultipleAssetAsync(containerKey, assetKey, token)).Cast<T?>()];

    /// <summary>
    /// Gives a reference back without asking who owns it, so it suits plain loads. Instances go
    /// through DestroyUIAsset.
    /// </summary>
    public static void ReleaseUIAsset(string containerKey, string assetKey) => UI.ReleaseAsset(containerKey, assetKey);

    public static void ReleaseUIAssets(string containerKey, string assetKey) => UI.ReleaseMultipleAssets(containerKey, assetKey);

    /// <summary>
    /// Needs an instance, where DestroyGameAsset accepts null and logs it. A second call for the
    /// same instance releases nothing.
    /// </summary>
    public static void DestroyUIAsset(SceneObject instance, string containerKey, string assetKey) =>
        Destroy(UI, instance, containerKey, assetKey);
}
