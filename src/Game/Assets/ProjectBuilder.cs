using System.Runtime.CompilerServices;

namespace Hairpin.Game;

/// <summary>
/// The one door to keyed assets. Every "Load" and "Get" takes a reference, which a "Release" or "Destroy" gives back; "IfLoaded" takes
/// none. An unknown address throws a <see cref="ReadableException"/>, except in "Try" and "IfLoaded". This file starts and ends it and
/// keeps the garage's sessions; the others hold the assets of the world, of the interface and of the pools, and the content packs.
/// </summary>
public sealed partial class ProjectBuilder : IDisposable
{
    [Inject] Assets _gameAssets = null!;

    /// <summary>Whoever owned a reference and has given it back, or had it taken back at the end of a garage session.</summary>
    [field: ThreadStatic] static ConditionalWeakTable<object, object> Settled => field ??= new();

    /// <summary>Who has taken a reference since the garage session began.</summary>
    [field: ThreadStatic] static List<object> SessionOwners => field ??= [];

    [field: ThreadStatic] static GameBuilder Game => field ??= new(Container.Current.Resolve<Assets>());
    [field: ThreadStatic] static UIBuilder UI => field ??= new(Container.Current.Resolve<Assets>());
    [field: ThreadStatic] static PoolBuilder Pools => field ??= new(Container.Current.Resolve<Assets>());

    public bool IsInitialized { get; private set; }

    public async Task Initialize(Action<float>? progress = null, CancellationToken token = default)
    {
        progress?.Invoke(0);
        await AddressableUtils.InitializeAsync(token);
        progress?.Invoke(0.1f);
        await PreloadedAssetGroup.PreloadAssetsAsync(_gameAssets, done => progress?.Invoke(0.1f + 0.9f * done), token);
        progress?.Invoke(1);
        IsInitialized = true;
        Log.Info($"ProjectBuilder initialized: {_gameAssets.Entries.Count} assets");
    }

    public void ReleaseUnusedAssets() => AddressableUtils.UnloadUnusedAssets();

    public void Dispose()
    {
        RemoteContent.Dispose();
        AddressableUtils.ReleaseAllAssets();
    }

    /// <summary>Gives back the references that the start took.</summary>
    public static void ReleasePreloadedGroup() => AddressableUtils.ReleasePreloadedGroup();

    /// <summary>From now on loads are also counted for the garage, so that <see cref="EndGarageSession"/> can drop exactly those.</summary>
    public static void BeginGarageSession()
    {
        SessionOwners.Clear();
        AddressableUtils.BeginGarageSession();
    }

    public static void EndGarageSession()
    {
        foreach (var owner in SessionOwners) Settled.TryAdd(owner, owner);
        SessionOwners.Clear();
        AddressableUtils.EndGarageSession();
    }

    /// <summary>Notes who owns the reference that was just taken: the instance that was made with it, as a rule.</summary>
    internal static T Own<T>(T owner) where T : class
    {
        if (AddressableUtils.IsGarageSessionActive) SessionOwners.Add(owner);
        return owner;
    }

    /// <summary>True once for each owner, so that nobody gives back a reference that is somebody else's.</summary>
    internal static bool Settle(object owner) => Settled.TryAdd(owner, owner);
}
