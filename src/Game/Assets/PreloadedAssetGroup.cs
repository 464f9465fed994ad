namespace Hairpin.Game;

/// <summary>Loads the assets that ask for it behind the loading bar, one after another, and places those that are templates.</summary>
public static class PreloadedAssetGroup
{
    const int FirstOrder = -5, LastOrder = 5;

    /// <summary>The assets that are loaded at this step, in the order of their table.</summary>
    public static IEnumerable<ObjectReferenceByOrder> GetAssetByExecutionOrder(Assets assets, int order) =>
        assets.Entries.OfType<ObjectReferenceByOrder>().Where(entry => entry.ExecutionOrder == order);

    /// <summary>Loads assets side by side, for whoever can't wait for one after another. One that fails is null.</summary>
    public static async Task<Dictionary<ObjectReference, object?>> LoadAssetsParallelAsync(
        IReadOnlyCollection<ObjectReference> references, CancellationToken token)
    {
        var assets = await Task.WhenAll(references.Select(reference => AddressableUtils.LoadObjectAsync(reference, token)));
        return references.Zip(assets).ToDictionary();
    }

    public static Task<SceneObject[]> InstantiateAssetsParallelAsync(IEnumerable<Template> templates, CancellationToken token) =>
        Task.WhenAll(templates.Select(template => FactoryUtils.InstantiateAsync(template, token: token)));

    public static async Task<List<SceneObject>> PreloadAssetsAsync(
        Assets assets, Action<float>? progress = null, CancellationToken token = default)
    {
        var entries = Enumerable.Range(FirstOrder, LastOrder - FirstOrder + 1)
            .SelectMany(order => GetAssetByExecutionOrder(assets, order))
            .ToList();
        List<SceneObject> placed = [];
        if (entries.Count > 0) Log.Info($"Preloading {entries.Count} assets (frame budgeted)");
        foreach (var (index, entry) in entries.Index())
        {
            // One that fails has been named in the log; it must not stop the start.
            var asset = await AddressableUtils.LoadObjectAsync(entry, token);
            if (asset is not null) AddressableUtils.MarkAsPreloaded(entry.RuntimeKey);
            await Wait.Frame(token);
            if (asset is Template template) placed.Add(Scene.Persistent.Add(await FactoryUtils.InstantiateAsync(template, token: token)));
            progress?.Invoke((index + 1f) / entries.Count);
        }
        if (entries.Count > 0) Log.Info($"Preloaded {placed.Count} assets");
        progress?.Invoke(1);
        return placed;
    }
}
