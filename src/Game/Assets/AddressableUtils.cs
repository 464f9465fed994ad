namespace Hairpin.Game;

/// <summary>An asset, a scene or a content pack has a known address, but getting it failed.</summary>
public sealed class AddressableLoadException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>One loaded asset, as the developer overlay lists it.</summary>
public readonly record struct LoadedAssetDebugInfo(string Key, int RefCount, bool IsPreloaded, string AssetName);

/// <summary>
/// The loaded assets and who holds them: an asset is made once, counted for each user, and forgotten when the last lets go. The other
/// file of this class brings content packs.
/// </summary>
public static partial class AddressableUtils
{
    /// <summary>The references taken since a garage session began and not yet given back; null outside a session.</summary>
    [ThreadStatic] static Dictionary<string, int>? _garageSessionRefs;

    public static bool IsGarageSessionActive => _garageSessionRefs is not null;

    [field: ThreadStatic] static Dictionary<string, LoadedAssetEntry> Loaded => field ??= [];
    [field: ThreadStatic] static Dictionary<string, Task> Reading => field ??= [];
    [field: ThreadStatic] static HashSet<string> PreloadedKeys => field ??= [];

    public static object LoadObjectSync(ObjectReference reference)
    {
        var key = reference.RuntimeKey;
        if (!Loaded.TryGetValue(key, out var loaded)) Loaded[key] = loaded = new(Make(reference), reference.Key);
        loaded.RefCount++;
        _garageSessionRefs?[key] = _garageSessionRefs.GetValueOrDefault(key) + 1;
        return loaded.Asset;
    }

    /// <summary>
    /// Reads the asset's files beside the frames. Null after a warning if that fails, null in silence if it is cancelled.
    /// </summary>
    public static async Task<object?> LoadObjectAsync(ObjectReference reference, CancellationToken token = default)
    {
        try
        {
            if (!Loaded.ContainsKey(reference.RuntimeKey) && reference.ReadFiles is { } readFiles)
                await ReadOnce(reference.RuntimeKey, readFiles);
            return token.IsCancellationRequested ? null : LoadObjectSync(reference);
        }
        catch (Exception error)
        {
            Log.Warning($"[AddressableUtils] Failed to load asset for key '{reference.RuntimeKey}': {error.Message}");
            return null;
        }
    }

    /// <summary>The asset if somebody holds it; takes no reference.</summary>
    public static object? TryGetLoadedObject(string key) => Loaded.GetValueOrDefault(key)?.Asset;

    public static void MarkAsPreloaded(string key) => PreloadedKeys.Add(key);

    public static void Release(string key)
    {
        if (!Loaded.TryGetValue(key, out var loaded)) return;
        if (_garageSessionRefs?.GetValueOrDefault(key) > 0) _garageSessionRefs[key]--;
        if (--loaded.RefCount == 0) Loaded.Remove(key);
    }

    public static void ReleaseAsset(ObjectReference reference) => Release(reference.RuntimeKey);

    public static void ReleaseAllRefsForRuntimeKey(string key)
    {
        Loaded.Remove(key);
        _garageSessionRefs?.Remove(key);
    }

    public static void ReleasePreloadedGroup()
    {
        foreach (var key in PreloadedKeys) Release(key);
        PreloadedKeys.Clear();
    }

    public static void ReleaseAllAssets()
    {
        _garageSessionRefs = null;
        Loaded.Clear();
        PreloadedKeys.Clear();
    }

    public static void BeginGarageSession() => _garageSessionRefs = [];

    public static void EndGarageSession()
    {
        var taken = _garageSessionRefs ?? [];
        _garageSessionRefs = null;
        foreach (var (key, count) in taken)
        {
            for (var i = 0; i < count; i++) Release(key);
        }
    }

    /// <summary>Has the memory of assets that nobody holds any more collected, beside the frames.</summary>
    public static void UnloadUnusedAssets() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    public static IReadOnlyList<LoadedAssetDebugInfo> GetLoadedAssetsForDebug() =>
    [
        .. Loaded
            .OrderBy(pair => pair.Key, StringComparer.Ordinal)
            .Select(pair => new LoadedAssetDebugInfo(pair.Key, pair.Value.RefCount, PreloadedKeys.Contains(pair.Key), pair.Value.Name)),
    ];

    static object Make(ObjectReference reference)
    {
        try
        {
            return reference.Make();
        }
        catch (Exception error)
        {
            throw new AddressableLoadException($"Operation failed for {reference.RuntimeKey}. Error: {error.Message}", error);
        }
    }

    /// <summary>Loads that overlap share one reading.</summary>
    static async Task ReadOnce(string key, Action readFiles)
    {
        if (!Reading.TryGetValue(key, out var reading)) Reading[key] = reading = Wait.Background(readFiles);
        try
        {
            await reading;
        }
        finally
        {
            Reading.Remove(key);
        }
    }

    sealed record LoadedAssetEntry(object Asset, string Name)
    {
        public int RefCount { get; set; }
    }
}
