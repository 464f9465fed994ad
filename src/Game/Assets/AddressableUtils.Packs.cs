namespace Hairpin.Game;

/// <summary>Whether a scene takes the place of those that are open.</summary>
public enum SceneLoadMode { Single, Additive }

// Content packs: what the service has, what lies on the device, and the scenes in them. Failures are told as a sentence, a cancellation
// stays one.
public static partial class AddressableUtils
{
    /// <summary>The one catalogue that there is.</summary>
    public const string PackCatalogue = "packs";

    [ThreadStatic] static PackShelf? _packs;

    /// <summary>The key of the pack that arrives, and how many bytes of it are here.</summary>
    [field: ThreadStatic] public static event Action<string, float>? OnDownloadProgress;

    static PackShelf Packs => _packs ?? throw new AddressableLoadException("The keyed assets aren't initialised yet.");

    /// <summary>Looks which packs lie on the device.</summary>
    public static async Task InitializeAsync(CancellationToken token = default)
    {
        if (_packs is not null)
        {
            Log.Info("[AddressableUtils] The keyed assets are already initialised.");
            return;
        }
        _packs = new(Path.Combine(Application.DataFolder, "packs"), Container.Current.Resolve<SDKConfiguration>().PackService);
        if (!Packs.HasAny) return;
        await HandleOperationError("Initialization failed: ", () => ListScenes(token));
    }

    /// <summary>The catalogues that have changed since they were last read.</summary>
    public static Task<List<string>> CheckCatalogUpdatesAsync(CancellationToken token = default) =>
        HandleOperationError<List<string>>("Catalog update check failed: ", async () =>
        {
            var offered = await Packs.Ask(token);
            return offered.Count == (Packs.Catalogue?.Count ?? 0) && !offered.Except(Packs.Catalogue ?? []).Any() ? [] : [PackCatalogue];
        });

    /// <summary>The keys of the packs that the service has now.</summary>
    public static async Task<IReadOnlyList<string>?> UpdateCatalogsAsync(IReadOnlyList<string> catalogs, CancellationToken token)
    {
        if (catalogs.Count == 0)
        {
            Log.Info("No catalog updates required.");
            return null;
        }
        Packs.Catalogue = await HandleOperationError("Catalog update failed: ", () => Packs.Ask(token));
        Log.Info("Catalog updates completed successfully.");
        return [.. Packs.Catalogue.Keys];
    }

    /// <summary>The bytes of a pack that are still to come.</summary>
    public static Task<long> GetDownloadSizeAsync(string packKey, CancellationToken token) =>
        HandleOperationError($"Failed to get download size for {packKey}: ", async () =>
        {
            var pack = await Packs.Find(packKey, token);
            return Packs.Has(packKey, pack) ? 0 : pack.Size;
        });

    public static Task<bool> IsAssetsCached(string packKey, CancellationToken token) =>
        HandleOperationError($"Failed to check if assets are cached for path '{packKey}': ",
            async () => Packs.Has(packKey, await Packs.Find(packKey, token)));

    public static Task DownloadAssetsFromRemote(string packKey, CancellationToken token) =>
        HandleOperationError($"Failed to cache assets from {packKey}: ", async () =>
        {
            var pack = await Packs.Find(packKey, token);
            var download = Packs.Download(packKey, pack);
            using var abandon = new CancellationTokenSource();
            var abandoned = abandon.Token;
            var running = Task.Run(() => download.Run(abandoned), CancellationToken.None);
            try
            {
                while (!running.IsCompleted)
                {
                    await Wait.Frame(token);
                    OnDownloadProgress?.Invoke(packKey, pack.Size * Maths.Clamp01(download.Share));
                }
                await running;
            }
            finally
            {
                abandon.Cancel();
            }
            return await ListScenes(token);
        });

    /// <summary>Builds a scene of a pack and wakes it. Beside others it doesn't become the active one.</summary>
    public static Task<Scene> LoadSceneAsync(string address, SceneLoadMode mode, CancellationToken token) =>
        HandleOperationError($"Failed to load scene at path {address}: ", async () =>
        {
            var (packKey, sceneKey) = address.SplitAddress();
            var packs = Packs;
            var scenes = await Wait.Background(() => packs.Open(packKey), token);
            if (!scenes.TryGetValue(sceneKey, out var scene)) throw new ReadableException($"The content pack has no scene {sceneKey}.");
            var roots = await scene.Build(token);
            if (mode == SceneLoadMode.Single)
            {
                foreach (var open in Scene.Loaded.Where(open => open != Scene.Persistent).ToList()) open.Unload();
            }
            var active = Scene.Active;
            var loaded = Scene.Load(address, roots);
            if (mode == SceneLoadMode.Additive) Scene.Active = active;
            return loaded;
        });

    /// <summary>Its objects are gone at once, their assets with the next collection.</summary>
    public static Task UnloadSceneAsync(Scene scene) => HandleOperationError($"Failed to unload scene {scene.Name}: ", async () =>
    {
        scene.Unload();
        await Wait.EndOfFrame();
        UnloadUnusedAssets();
        return true;
    });

    /// <summary>A pack that is broken has none, and a line in the log. True if there are any.</summary>
    static async Task<bool> ListScenes(CancellationToken token)
    {
        var (scenes, faults) = await Wait.Background(Packs.ListScenes, token);
        faults.ForEach(Log.Warning);
        var known = Container.Current.Resolve<Assets>().EnvironmentSceneConfig.Scenes;
        known.Clear();
        known.AddRange(scenes);
        return known.Count > 0;
    }

    static async Task<T> HandleOperationError<T>(string operation, Func<Task<T>> run)
    {
        try
        {
            return await run();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            throw new AddressableLoadException(operation + error.Message, error);
        }
    }
}
