/*
 * Builds one channel per kind of clip when the component is created, both over the same injected
 * provider, and publishes itself through a static property for code that has no injection. A
 * channel set to load at start does so in the background, so creation doesn't wait for it.
 */
namespace Hairpin.Game;

/// <summary>Stands between the game and whoever has clips: a channel for each kind, loaded as the configuration says.</summary>
[Order(-850)]
public sealed class AdMediation : Component
{
    [Inject] SDKConfiguration _configuration = null!;
    [Inject] IAdProvider _provider = null!;

    /// <summary>
    /// Kept per thread: read on a thread where none was created, it throws instead of giving null.
    /// </summary>
    [field: ThreadStatic]
    public static AdMediation Instance { get => field ?? throw new InvalidOperationException("No game is running."); private set; }

    public AdChannel Interstitial { get; private set; } = null!;
    public AdChannel Rewarded { get; private set; } = null!;

    protected override void Created()
    {
        Instance = this;
        Interstitial = Open(AdKind.Interstitial, _configuration.Velloran.AdSettings.Interstitial);
        Rewarded = Open(AdKind.Rewarded, _configuration.Velloran.AdSettings.Rewarded);
    }

    AdChannel Open(AdKind kind, AutoAdLoad autoLoad)
    {
        var channel = new AdChannel(kind, _provider, Lifetime);
        if (autoLoad.LoadAtStart) channel.Load(autoLoad.LoadAtStartDelay).Forget();
        return channel;
    }
}
