/*
 * Merges a template's own lightmaps into the world's list and rewrites each renderer's index to
 * match. Both entry points pass DataToApply first and end in Apply; the async one loads the
 * pictures in between. Apply finishes by adding a tracker, which marks the instance as done and
 * takes over the loaded keys. ReleasePrefabLightmaps gives those keys back and removes the
 * tracker, so the instance counts as not applied again.
 */
namespace Hairpin.Game;

/// <summary>
/// Adds the lightmaps of a template's instance to those of the world, and points the instance's renderers there. Instances with the same
/// pictures share an entry, which waits for the next one when they are gone.
/// </summary>
public static class LightmapRuntimeMerger
{
    /// <summary>
    /// Created on first use because a ThreadStatic field's initialiser would run for one thread
    /// only.
    /// </summary>
    [field: ThreadStatic] static HashSet<string> MissingRendererWarned => field ??= [];

    /// <summary>For an instance whose pictures are at hand. A second call does nothing.</summary>
    public static void ApplyPrefabLightmaps(SceneObject root)
    {
        if (DataToApply(root) is not { } data) return;
        foreach (var (index, set) in data.LightmapTextureSets.Index())
        {
            // All sets are checked before Apply changes anything, so a missing picture leaves the
            // world's list and the renderers untouched.
            if (set.LightmapColor is not null) continue;
            Log.Error($"[LightmapRuntimeMerger] LightmapTextureSet[{index}] has null lightmapColor on {root.Name}.");
            return;
        }
        Apply(root, data, data.LightmapTextureSets, []);
    }

    /// <summary>Loads the pictures by their keys first, if that is what the instance asks for.</summary>
    public static async Task ApplyPrefabLightmapsAsync(SceneObject root, CancellationToken token)
    {
        if (DataToApply(root) is not { } data) return;
        if (!data.UseAddressables)
        {
            ApplyPrefabLightmaps(root);
            return;
        }

        // One entry for each successful load, repeats included: if two sets name the same shadow
        // mask, it is held twice and later released twice. Until Apply succeeds this method must
        // release them; afterwards the tracker does.
        List<(string Container, string Key)> held = [];
        try
        {
            List<LightmapTextureSet> sets = [];
            foreach (var set in data.LightmapTextureSets)
            {
                sets.Add(new()
                {
                    LightmapColor = await Load(set.AddressableKeyColor),
                    LightmapDir = await Load(set.AddressableKeyDir),
                    ShadowMask = await Load(set.AddressableKeyShadowMask),
                });
            }
            // Load can return null when cancelled, without logging it. Throwing here keeps such a
            // half-loaded set out of the world and sends the held keys to the release below.
            token.ThrowIfCancellationRequested();
            Apply(root, data, sets, held);
        }
        catch
        {
            Release(held);
            throw;
        }

        async Task<Texture?> Load((string Container, string Key)? address)
        {
            if (address is not { } key) return null;
            var texture = await ProjectBuilder.LoadGameAssetAsync<Texture>(key.Container, key.Key, token);
            if (texture is not null) held.Add(key);
            else if (!token.IsCancellationRequested) Log.Error($"[LightmapRuntimeMerger] Failed to load texture: {key.Container}/{key.Key}");
            return texture;
        }
    }

    /// <summary>Gives back the instance's share; its renderers keep what they show.</summary>
    public static void ReleasePrefabLightmaps(SceneObject root)
    {
        if (root.Get<PrefabLightmapInstanceTracker>() is not { } tracker) return;
        Release(tracker.AddressableKeys);
        tracker.Remove();
    }

    static PrefabLightmapData? DataToApply(SceneObject root)
    {
        if (root.Get<PrefabLightmapInstanceTracker>() is not null) return null;
        if (root.Get<PrefabLightmapData>() is { HasValidData: true } data) return data;
        Log.Warning($"[LightmapRuntimeMerger] No valid PrefabLightmapData on {root.Name}.");
        return null;
    }

    static void Apply(
        SceneObject root, PrefabLightmapData data, IReadOnlyList<LightmapTextureSet> sets, IReadOnlyList<(string, string)> addressableKeys)
    {
        // Maps the template's slots to world indices. If the world has entries 0 to 2, slot 0
        // equals entry 1 and slot 1 is new, the map is 0 to 1 and 1 to 3. A slot without a colour
        // picture is left out, and its renderers are not changed.
        Dictionary<int, int> globalIndices = [];
        foreach (var (slot, set) in sets.Index())
        {
            if (set.LightmapColor is { } color) globalIndices[slot] = Share(new(color, set.LightmapDir, set.ShadowMask));
        }
        // The first set alone decides, and HasValidData guarantees that there is one.
        Lightmaps.Mode = sets[0].LightmapDir is null ? LightmapMode.NonDirectional : LightmapMode.CombinedDirectional;

        foreach (var entry in data.RendererEntries)
        {
            if (ResolveRenderer(root, entry) is not { } renderer) WarnMissingRendererOnce(root.Name, entry);
            else if (globalIndices.TryGetValue(entry.BakedLightmapIndex, out var index))
                (renderer.LightmapIndex, renderer.LightmapScaleOffset) = (index, entry.BakedLightmapScaleOffset);
        }
        root.Add(new PrefabLightmapInstanceTracker(addressableKeys));
    }

    static int Share(Lightmap lightmap)
    {
        var index = Lightmaps.All.ToList().IndexOf(lightmap);
        if (index >= 0) return index;
        // Entries are only appended here, never removed or moved, so the indices that renderers
        // already hold stay valid.
        Lightmaps.All = [.. Lightmaps.All, lightmap];
        return Lightmaps.All.Count - 1;
    }

    static MeshRenderer? ResolveRenderer(SceneObject root, RendererEntry entry)
    {
        var place = entry.RelativePath.Length == 0 ? root : root.Find(entry.RelativePath);
        List<MeshRenderer> renderers = [.. place?.Components.OfType<MeshRenderer>() ?? []];
        // The empty case must be taken first, since Clamp throws when its upper bound is -1.
        // Otherwise an index out of range takes the nearest renderer: with two of them, 5 becomes
        // 1.
        return renderers.Count == 0 ? null : renderers[Math.Clamp(entry.SiblingIndex, 0, renderers.Count - 1)];
    }

    static void WarnMissingRendererOnce(string name, RendererEntry entry)
    {
        // The whole text is the key, so instances of the same name warn once about the same entry.
        var warning = $"[LightmapRuntimeMerger] Could not resolve renderer: prefab={name}, path={entry.RelativePath}, "
            + $"type={nameof(MeshRenderer)}, sibling={entry.SiblingIndex}";
        if (MissingRendererWarned.Add(warning)) Log.Warning(warning);
    }

    static void Release(IEnumerable<(string Container, string Key)> addressableKeys)
    {
        foreach (var (container, key) in addressableKeys) ProjectBuilder.ReleaseGameAsset(container, key);
    }
}
