namespace Hairpin.Game;

// Advertisements. Rules that pay for a clip go through the AdManager, which also tells the player when it didn't pay.
public static partial class VelloranAPI
{
    [ThreadStatic] public static Action<AdRevenue>? OnAnyAdRevenuePaidGlobal;
    [ThreadStatic] public static Action<AdRevenue>? OnBannerRevenuePaidGlobal;
    [ThreadStatic] public static Action<AdRevenue>? OnInterstitialRevenuePaidGlobal;
    [ThreadStatic] public static Action<AdRevenue>? OnRewardedRevenuePaidGlobal;

    /// <summary>Who fills advertisements that stand in the game's own world.</summary>
    public enum InGameAdNetwork { Adverty = 100, Admob = 200 }

    // Real seconds since a clip closed, or since the start.
    public static float SecondsAfterLastAd => MathF.Min(SecondsAfterLastInterstitialAd, SecondsAfterLastRewardedAd);
    public static float SecondsAfterLastInterstitialAd => Sdk.Interstitial.SecondsAfterLast;
    public static float SecondsAfterLastRewardedAd => Sdk.Rewarded.SecondsAfterLast;

    // Clips that were seen, since the start and in the life of the installation.
    public static int SessionInterstitialCount => Sdk.Interstitial.SessionCount;
    public static int SessionRewardedCount => Sdk.Rewarded.SessionCount;
    public static int TotalInterstitialCount => Sdk.Interstitial.TotalCount;
    public static int TotalRewardedCount => Sdk.Rewarded.TotalCount;

    // A kind is shown only while all its conditions hold.
    public static void AddBannerCondition(Func<bool> condition) => Sdk.Banner.Conditions.Add(condition);
    public static void RemoveBannerCondition(Func<bool> condition) => Sdk.Banner.Conditions.Remove(condition);
    public static void AddInterstitialCondition(Func<bool> condition) => Sdk.Interstitial.Conditions.Add(condition);
    public static void RemoveInterstitialCondition(Func<bool> condition) => Sdk.Interstitial.Conditions.Remove(condition);
    public static void AddRewardedCondition(Func<bool> condition) => Sdk.Rewarded.Conditions.Add(condition);
    public static void RemoveRewardedCondition(Func<bool> condition) => Sdk.Rewarded.Conditions.Remove(condition);

    public static bool IsInterstitialReady() => Sdk.Interstitial.IsReady;

    public static bool IsRewardedReady() => Sdk.Rewarded.IsReady;

    public static void LoadInterstitialAd() => Sdk.Interstitial.Load();

    public static void LoadRewardedAd() => Sdk.Rewarded.Load();

    /// <summary>Shows the clip that is ready. If a condition forbids it, only <paramref name="dismiss"/> is called.</summary>
    public static void ShowInterstitialAd(
        Action? clicked = null, Action? displayed = null, Action? displayFailed = null, Action? hidden = null, Action? loaded = null,
        Action? loadFailed = null, Action? success = null, Action<AdRevenue>? paid = null, Action? creativeIdGenerated = null,
        Action? expireReloaded = null, Action? dismiss = null) =>
        Sdk.Interstitial.Show(new()
        {
            [AdMoment.Clicked] = clicked,
            [AdMoment.Displayed] = displayed,
            [AdMoment.DisplayFailed] = displayFailed,
            [AdMoment.Hidden] = hidden,
            [AdMoment.Loaded] = loaded,
            [AdMoment.LoadFailed] = loadFailed,
            [AdMoment.RevenuePaid] = success,
            [AdMoment.CreativeIdGenerated] = creativeIdGenerated,
            [AdMoment.ExpiredReloaded] = expireReloaded,
            Paid = paid,
        }, dismiss);

    /// <summary>Like <see cref="ShowInterstitialAd"/>, for a clip that pays a reward when it was watched.</summary>
    public static void ShowRewardedAd(
        Action? clicked = null, Action? displayed = null, Action? displayFailed = null, Action? hidden = null, Action? loaded = null,
        Action? loadFailed = null, Action? rewardReceived = null, Action<AdRevenue>? paid = null, Action? creativeIdGenerated = null,
        Action? expireReloaded = null, Action? dismiss = null) =>
        Sdk.Rewarded.Show(new()
        {
            [AdMoment.Clicked] = clicked,
            [AdMoment.Displayed] = displayed,
            [AdMoment.DisplayFailed] = displayFailed,
            [AdMoment.Hidden] = hidden,
            [AdMoment.Loaded] = loaded,
            [AdMoment.LoadFailed] = loadFailed,
            [AdMoment.RewardReceived] = rewardReceived,
            [AdMoment.CreativeIdGenerated] = creativeIdGenerated,
            [AdMoment.ExpiredReloaded] = expireReloaded,
            Paid = paid,
        }, dismiss);

    /// <summary>Makes the strip at the window's foot. It is loaded next, and then shown.</summary>
    public static void CreateBannerBottomCenter() => Sdk.CreateBanner();

    public static void LoadBanner(Action? loadSuccess = null, Action? loadFailed = null) => Sdk.Banner.Load(loadSuccess, loadFailed);

    public static void ShowBannerAd(
        Action? clicked = null, Action? collapsed = null, Action? expanded = null, Action? loaded = null, Action? loadFailed = null,
        Action? success = null, Action<AdRevenue>? paid = null, Action? creativeIdGenerated = null) =>
        Sdk.Banner.Show(new()
        {
            [AdMoment.Clicked] = clicked,
            [AdMoment.Collapsed] = collapsed,
            [AdMoment.Expanded] = expanded,
            [AdMoment.Loaded] = loaded,
            [AdMoment.LoadFailed] = loadFailed,
            [AdMoment.RevenuePaid] = success,
            [AdMoment.CreativeIdGenerated] = creativeIdGenerated,
            Paid = paid,
        });

    public static void HideBannerAd() => Sdk.HideBanner();

    /// <summary>Reports an advertisement that the game showed inside its own world.</summary>
    public static void TrackInGameAdImpressionEvent(double revenue, InGameAdNetwork network) =>
        Sdk.TrackInGameAdImpressionEvent(revenue, network);

    /// <summary>Until the next start: whether attribution hears what each clip brought in.</summary>
    public static void DangerousSetAutoLogAdRevenueEvents(bool autoSendEnabled) =>
        Sdk.SDKConfigs.Velloran.AdSettings.SendRevenueEventAutomatically = autoSendEnabled;

    public static void RaiseBannerRevenuePaidGlobalEvent(AdRevenue paid) => Raise(OnBannerRevenuePaidGlobal, paid);

    public static void RaiseInterstitialRevenuePaidGlobalEvent(AdRevenue paid) => Raise(OnInterstitialRevenuePaidGlobal, paid);

    public static void RaiseRewardedRevenuePaidGlobalEvent(AdRevenue paid) => Raise(OnRewardedRevenuePaidGlobal, paid);

    static void Raise(Action<AdRevenue>? ofKind, AdRevenue paid)
    {
        OnAnyAdRevenuePaidGlobal?.Invoke(paid);
        ofKind?.Invoke(paid);
    }
}
