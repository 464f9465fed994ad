namespace Hairpin.Game;

/// <summary>Loads the assets that ask for it behind the loading bar, one after another, and places those that are templates.</summary>
public static class PreloadedAssetGroup
{
    public static async Task PreloadAssetsAsync(Assets tables, Action<float>? progress = null, CancellationToken token = default)
    {
        var entries = tables.Entries.Where(entry => entry.PreloadOrder is >= -5 and <= 5).OrderBy(entry => entry.PreloadOrder).ToList();
        if (entries.Count > 0) Log.Info($"Preloading {entries.Count} assets (frame budgeted)");
        foreach (var (index, entry) in entries.Index())
        {
            // One that fails has been named in the log; it must not stop the start.
            var asset = await AddressableUtils.LoadObjectAsync(entry, token);
            if (asset is not null) AddressableUtils.MarkAsPreloaded(entry.RuntimeKey);
            await Wait.Frame(token);
            if (asset is Template template)
            {
                Scene.Persistent.Add(template.Build());
                await Wait.Frame(token);
            }
            progress?.Invoke((index + 1f) / entries.Count);
        }
        progress?.Invoke(1);
    }
}
