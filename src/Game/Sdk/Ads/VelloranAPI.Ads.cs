using System.Globalization;

namespace Hairpin.Game;

// Clips. Rules that pay for one go through the AdManager, which also tells the player when it didn't pay.
public static partial class VelloranAPI
{
    [ThreadStatic] public static Action<AdRevenue>? OnAnyAdRevenuePaidGlobal;

    public static AdChannel Interstitial => AdMediation.Instance.Interstitial;
    public static AdChannel Rewarded => AdMediation.Instance.Rewarded;

    public static float SecondsAfterLastAd => MathF.Min(Interstitial.SecondsAfterLast, Rewarded.SecondsAfterLast);

    public static bool IsInterstitialReady() => Interstitial.IsReady;

    public static bool IsRewardedReady() => Rewarded.IsReady;

    internal static void TrackAdRevenue(AdRevenue paid)
    {
        TrackCustomEvent("ad_impression", new()
        {
            ["adFormat"] = paid.Kind.ToString(),
            ["networkName"] = paid.NetworkName,
            ["revenue"] = paid.Revenue.ToString(CultureInfo.InvariantCulture),
        });
        OnAnyAdRevenuePaidGlobal?.Invoke(paid);
    }
}
