namespace Hairpin.Content;

/// <summary>The developer console's page of the assets in memory, and how many hold each.</summary>
static class LoadedAssetsPage
{
    [DevPage("Assets", Key.F10)]
    static IEnumerable<DevRow> Rows()
    {
        var assets = AddressableUtils.GetLoadedAssetsForDebug();
        yield return assets.Count > 0 ? new($"Loaded assets ({assets.Count})", () => "RefCount") : new DevRow("No assets in memory.");
        foreach (var asset in assets)
            yield return new(asset.Key, () => asset.IsPreloaded ? $"{asset.RefCount}, preloaded" : asset.RefCount);
    }
}
