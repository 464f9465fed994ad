namespace Hairpin.Content;

/// <summary>The assets in memory, how many hold each, and whether the start loaded it: a page of the developer console.</summary>
static class LoadedAssetsDebugOverlay
{
    const Key ToggleKey = Key.F10;
    const int LongestKey = 36, LongestName = 20;

    /// <summary>So many letters at most, two dots in place of what is cut.</summary>
    public static string Truncate(string text, int maxLength) => text.Length > maxLength ? text[..(maxLength - 2)] + ".." : text;

    [DevPage("Assets", ToggleKey)]
    static IEnumerable<DevRow> Rows()
    {
        var assets = AddressableUtils.GetLoadedAssetsForDebug();
        yield return new($"Loaded assets ({assets.Count})", () => $"[{ToggleKey}] Toggle");
        yield return assets.Count > 0 ? new("Key", () => "RefCount   Preload   Name") : new DevRow("No assets in memory.");
        foreach (var asset in assets)
        {
            var facts = $"{asset.RefCount}   {(asset.IsPreloaded ? "Yes" : "-")}   {Truncate(asset.AssetName, LongestName)}";
            yield return new(Truncate(asset.Key, LongestKey), () => facts);
        }
    }
}
