/*
 * Triggers the merging of an instance's lightmaps on creation or enabling, as its switches say,
 * and their release on destruction. TryApply picks the direct or the loading path of
 * LightmapRuntimeMerger, and the two flags it shares with ApplyAsync keep a second trigger from
 * applying again. The merger leaves the tracker on the instance to record the keys it holds.
 */
namespace Hairpin.Game;

/// <summary>Marks an instance whose lightmaps are applied, and knows what it must give back.</summary>
public sealed class PrefabLightmapInstanceTracker(IReadOnlyList<(string, string)> addressableKeys) : Component
{
    public IReadOnlyList<(string Container, string Key)> AddressableKeys { get; } = addressableKeys;
}

/// <summary>Applies the lightmaps of its object by itself, and gives them back when the object goes.</summary>
public sealed class AutoApplyPrefabLightmaps : Component
{
    bool _hasApplied, _isApplying;

    public bool ApplyOnAwake { get; init; } = true;
    public bool ApplyOnEnable { get; init; }
    public bool UseAsyncIfAddressables { get; init; } = true;
    public bool ReleaseOnDestroy { get; init; } = true;

    protected override void Created()
    {
        if (ApplyOnAwake) TryApply();
    }

    protected override void Enabled()
    {
        if (ApplyOnEnable) TryApply();
    }

    protected override void Destroyed()
    {
        if (ReleaseOnDestroy) LightmapRuntimeMerger.ReleasePrefabLightmaps(SceneObject);
    }

    void TryApply()
    {
        if (_hasApplied || _isApplying || Get<PrefabLightmapData>() is not { HasValidData: true } data) return;
        if (data.UseAddressables && UseAsyncIfAddressables)
        {
            ApplyAsync().Forget();
            return;
        }
        LightmapRuntimeMerger.ApplyPrefabLightmaps(SceneObject);
        _hasApplied = true;
    }

    async Task ApplyAsync()
    {
        // Set before the first await, so when Created and Enabled both trigger, the second call is
        // dropped while the pictures load.
        _isApplying = true;
        try
        {
            await LightmapRuntimeMerger.ApplyPrefabLightmapsAsync(SceneObject, Lifetime);
            _hasApplied = true;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"[AutoApplyPrefabLightmaps] Failed to apply lightmaps on {Name}: {error.Message}\n{error.StackTrace}");
        }
        finally
        {
            // After a failure _hasApplied is still false, so a later enabling can try again.
            _isApplying = false;
        }
    }
}
