namespace Hairpin.Game;

/// <summary>Keeps content packs up to date for the asset facade, and passes their progress on.</summary>
public sealed class RemoteContentModule : IDisposable
{
    public RemoteContentModule() => AddressableUtils.OnDownloadProgress += Report;

    /// <summary>The key of the pack that arrives, and how many bytes of it are here.</summary>
    public event Action<string, float>? OnDownloadProgress;

    /// <summary>Reads the catalogues that have changed.</summary>
    public async Task CheckRemoteAssets(CancellationToken token)
    {
        if (await AddressableUtils.CheckCatalogUpdatesAsync(token) is { Count: > 0 } changed)
            await AddressableUtils.UpdateCatalogsAsync(changed, token);
    }

    /// <summary>A pack that is here already isn't fetched again.</summary>
    public async Task DownloadRemoteAssetsAsync(string packKey, CancellationToken token)
    {
        if (!await IsRemoteAssetsDownloadedAsync(packKey, token)) await AddressableUtils.DownloadAssetsFromRemote(packKey, token);
    }

    public Task<bool> IsRemoteAssetsDownloadedAsync(string packKey, CancellationToken token) =>
        AddressableUtils.IsAssetsCached(packKey, token);

    /// <summary>The bytes that are still to come.</summary>
    public Task<long> CheckAssetDownloadSizeAsync(string packKey, CancellationToken token) =>
        AddressableUtils.GetDownloadSizeAsync(packKey, token);

    public void Dispose()
    {
        AddressableUtils.OnDownloadProgress -= Report;
        OnDownloadProgress = null;
    }

    void Report(string packKey, float bytes) => OnDownloadProgress?.Invoke(packKey, bytes);
}
