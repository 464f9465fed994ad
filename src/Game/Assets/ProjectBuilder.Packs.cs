/*
 * Brings content packs up to date and opens and closes the scenes they contain. Both updating
 * entry points run through BringUpToDate, which checks the labels, lets HandleDownload measure and
 * fetch them, and turns the outcome, failures included, into a status. The remote module and the
 * named labels are kept per thread, so SetLabelsForRemoteAssets has to run first on the thread
 * that later asks for them. The open scenes belong to the ProjectBuilder instance instead.
 */
namespace Hairpin.Game;

// Content packs from outside, and the scenes in them. Nothing in play asks for any yet.
public sealed partial class ProjectBuilder
{
    /// <summary>
    /// Holds one open scene per scene key at most; LoadEnvironmentSceneAsync fills it and
    /// UnloadEnvironmentSceneAsync empties it.
    /// </summary>
    readonly Dictionary<string, Scene> _loadedAddressableScenes = [];

    /// <summary>
    /// An update reports Checking, then either UpToDate or UpdateAvailable, Downloading and
    /// Downloaded. Cancelled or Error can end it at any point.
    /// </summary>
    public enum RemoteContentStatus { Checking, UpToDate, UpdateAvailable, Downloading, Downloaded, Cancelled, Error }

    /// <summary>
    /// Made on first use, once per thread, so a progress handler hears only downloads that run on
    /// the module of the thread where it was added.
    /// </summary>
    [field: ThreadStatic] static RemoteContentModule RemoteContent => field ??= new();
    /// <summary>
    /// Reads as an empty list until labels are set on this thread. An empty list counts as fully
    /// downloaded.
    /// </summary>
    [field: ThreadStatic] static IReadOnlyList<string> RemoteAssetPackLabels { get => field ?? []; set; }

    /// <summary>Names the packs that <see cref="CheckAndUpdateCatalogsAtStartup"/> looks after.</summary>
    public static void SetLabelsForRemoteAssets(IReadOnlyList<string> labels) => RemoteAssetPackLabels = labels;

    public static Task CheckAndUpdateRemoteCatalogs(CancellationToken token) => RemoteContent.CheckRemoteAssets(token);

    /// <summary>
    /// An empty list is done at once, without a call to the catalog update.
    /// </summary>
    public static Task UpdateCatalogs(IReadOnlyList<string> catalogs, CancellationToken token) =>
        catalogs.Count == 0 ? Task.CompletedTask : AddressableUtils.UpdateCatalogsAsync(catalogs, token);

    /// <summary>Fetches what is missing of the named packs. It never fails: <paramref name="statusHandler"/> hears how it went.</summary>
    public static Task CheckAndUpdateCatalogsAtStartup(
        Action<RemoteContentStatus, float>? statusHandler, Action<string, float>? progressHandler, CancellationToken token) =>
        BringUpToDate(RemoteAssetPackLabels, statusHandler, progressHandler, token,
            new("No updates available for remote assets.", "Remote assets downloaded successfully.",
                "Remote content update was cancelled.", "Remote content update failed: ", "remote"),
            AddressableUtils.InitializeAsync(token));

    /// <summary>The same for packs of the caller's choice. While they arrive, the status comes with their megabytes.</summary>
    public static Task DownloadRemoteAssetsAsync(
        IReadOnlyList<string> labels, Action<RemoteContentStatus, float>? statusHandler, Action<string, float>? progressHandler,
        CancellationToken token) =>
        BringUpToDate(labels, statusHandler, progressHandler, token,
            new("Assets are already downloaded.", "Specific remote assets downloaded successfully.",
                "Specific asset download was cancelled.", "Specific asset download failed: ", "specific"));

    public static Task<bool> AreAllRemoteAssetsDownloadedAsync(CancellationToken token) =>
        AreSpecificAssetsDownloadedAsync(RemoteAssetPackLabels, token);

    public static async Task<bool> AreSpecificAssetsDownloadedAsync(IReadOnlyList<string> labels, CancellationToken token)
    {
        foreach (var label in labels)
        {
            token.ThrowIfCancellationRequested();
            // Stops at the first pack that is missing; the labels after it aren't asked about.
            if (!await RemoteContent.IsRemoteAssetsDownloadedAsync(label, token)) return false;
        }
        return true;
    }

    /// <summary>The bytes still to come, by label.</summary>
    public static async Task<Dictionary<string, long>> CalculateDownloadSizeAsync(IReadOnlyList<string> labels, CancellationToken token)
    {
        Dictionary<string, long> sizes = [];
        // Labels must be distinct, since Add throws on a second entry with the same key.
        foreach (var label in labels) sizes.Add(label, await RemoteContent.CheckAssetDownloadSizeAsync(label, token));
        return sizes;
    }

    public static long GetTotalDownloadSize(Dictionary<string, long> downloadSize) => downloadSize.Values.Sum();

    /// <summary>Fetches all packs that <see cref="SetLabelsForRemoteAssets"/> has named, after telling how much that is.</summary>
    public static Task HandleDownloadProcessAsync(Action<RemoteContentStatus, float>? statusHandler, CancellationToken token) =>
        HandleDownload(RemoteAssetPackLabels, statusHandler, "remote", token);

    /// <summary>
    /// Unlike DownloadRemoteAssetsAsync, this checks nothing beforehand and reports only
    /// Downloading; errors and cancellation reach the caller.
    /// </summary>
    public static Task HandleSpecificDownloadProcessAsync(
        IReadOnlyList<string> labels, Action<RemoteContentStatus, float>? statusHandler, CancellationToken token) =>
        HandleDownload(labels, statusHandler, "specific", token);

    public static Task DownloadAllRemoteAssetsAsync(CancellationToken token) =>
        DownloadSpecificRemoteAssetsAsync(RemoteAssetPackLabels, token);

    /// <summary>One pack after another. Those that are here already aren't fetched again.</summary>
    public static async Task DownloadSpecificRemoteAssetsAsync(IReadOnlyList<string> labels, CancellationToken token)
    {
        foreach (var label in labels)
        {
            // Asked before each pack, so a cancellation between two packs keeps the next one from
            // starting.
            token.ThrowIfCancellationRequested();
            await RemoteContent.DownloadRemoteAssetsAsync(label, token);
        }
    }

    public static void AddListenerToDownloadProgress(Action<string, float>? progressHandler) =>
        RemoteContent.OnDownloadProgress += progressHandler;

    /// <summary>
    /// Takes the same delegate that was added; a null handler changes nothing in either method.
    /// </summary>
    public static void RemoveListenerToDownloadProgress(Action<string, float>? progressHandler) =>
        RemoteContent.OnDownloadProgress -= progressHandler;

    /// <summary>Loads a scene that a content pack brings. One that is already open under this key gives way to it.</summary>
    public async Task<Scene> LoadEnvironmentSceneAsync(
        string sceneKey, SceneLoadMode mode, Action<float>? progress = null, CancellationToken token = default)
    {
        progress?.Invoke(0);
        // Resolved before anything is loaded or closed, so an unknown key leaves an open scene as
        // it was.
        var address = _gameAssets.EnvironmentSceneConfig.GetAddress(sceneKey)
            ?? throw new ReadableException($"No content pack on this device has a scene '{sceneKey}'.");
        var scene = await AddressableUtils.LoadSceneAsync(address, mode, token);
        // The old scene goes only after the new one has loaded, so a failed load leaves it open.
        // It must also go before the new one is stored, or this call would close the scene just
        // loaded.
        await UnloadEnvironmentSceneAsync(sceneKey);
        _loadedAddressableScenes[sceneKey] = scene;
        progress?.Invoke(1);
        return scene;
    }

    public async Task UnloadEnvironmentSceneAsync(string sceneKey)
    {
        // The entry is removed before the wait, so a second call in the meantime finds nothing to
        // unload. An unknown key does nothing.
        if (_loadedAddressableScenes.Remove(sceneKey, out var scene)) await AddressableUtils.UnloadSceneAsync(scene);
    }

    static async Task BringUpToDate(
        IReadOnlyList<string> labels, Action<RemoteContentStatus, float>? statusHandler, Action<string, float>? progressHandler,
        CancellationToken token, UpdateWords words, Task? beforehand = null)
    {
        AddListenerToDownloadProgress(progressHandler);
        try
        {
            // Awaited inside the try, so a failure of this preparation is reported as a status
            // like any other.
            if (beforehand is not null) await beforehand;
            Report(RemoteContentStatus.Checking);
            if (await AreSpecificAssetsDownloadedAsync(labels, token))
            {
                Log.Info(words.UpToDate);
                Report(RemoteContentStatus.UpToDate);
                return;
            }
            Report(RemoteContentStatus.UpdateAvailable);
            await HandleDownload(labels, statusHandler, words.Which, token);
            Log.Info(words.Downloaded);
            Report(RemoteContentStatus.Downloaded);
        }
        catch (OperationCanceledException)
        {
            // This catch has to precede the general one, which would otherwise report a
            // cancellation as Error.
            Log.Warning(words.Cancelled);
            Report(RemoteContentStatus.Cancelled);
        }
        catch (Exception error)
        {
            Log.Error(words.Failed + error.Message);
            Report(RemoteContentStatus.Error);
        }
        finally
        {
            // Runs on the early return as well, so the handler doesn't linger and hear later
            // downloads.
            RemoveListenerToDownloadProgress(progressHandler);
        }

        // These statuses carry 0; only Downloading, sent by HandleDownload, comes with a size.
        void Report(RemoteContentStatus status) => statusHandler?.Invoke(status, 0);
    }

    static async Task HandleDownload(
        IReadOnlyList<string> labels, Action<RemoteContentStatus, float>? statusHandler, string which, CancellationToken token)
    {
        // The sizes are added up before the first fetch: packs of 3 and 4 megabytes are reported
        // as 7.
        var megabytes = GetTotalDownloadSize(await CalculateDownloadSizeAsync(labels, token)).BytesToMegabytes();
        statusHandler?.Invoke(RemoteContentStatus.Downloading, megabytes);
        // The invariant format keeps the decimal point whatever the device's language, as in 7.00
        // MB.
        Log.Info(FormattableString.Invariant($"Total download size for {which} assets: {megabytes:F2} MB"));
        await DownloadSpecificRemoteAssetsAsync(labels, token);
    }

    /// <summary>
    /// The log texts that set the two kinds of update apart. Failed is a prefix that the error
    /// message follows directly, and Which fills the line about the total size.
    /// </summary>
    sealed record UpdateWords(string UpToDate, string Downloaded, string Cancelled, string Failed, string Which);
}
