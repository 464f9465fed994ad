/*
 * Joins one provider to three channels, one for each kind of advertisement. OpenAdChannels builds
 * the channels and MaxInitializer then configures and starts the provider, so the channels must
 * exist before its first report or automatic load. Reports come back through OnAdReported, change
 * to the main thread and reach Hear, which hands them to the channel of their kind. A paid report
 * takes a longer path: first the analytics services, then the channel's counters, then the global
 * revenue events.
 */
using System.Globalization;

namespace Hairpin.Game;

// Advertisements: a channel for each kind, between the game and whoever provides them.
public sealed partial class VelloranMono
{
    const string DebuggerKey = "MaxDebugEnabled";

    [Inject] IAdProvider _mediation = null!;

    internal AdChannel Banner { get; private set; } = null!;
    internal ClipChannel Interstitial { get; private set; } = null!;
    internal ClipChannel Rewarded { get; private set; } = null!;

    /// <summary>Whether the provider's own screen for developers opens at the start.</summary>
    static bool IsMaxDebuggerOn
    {
        // Any stored text except "0" counts as on.
        get => GetString(DebuggerKey, "0") != "0";
        set => SetString(DebuggerKey, value ? "1" : "0");
    }

    /// <summary>Tells everybody who counts money about an advertisement that was seen.</summary>
    internal void TrackAdRevenue(VelloranAPI.AdRevenue paid)
    {
        // The setting is read for each payment, because DangerousSetAutoLogAdRevenueEvents can
        // change it while the game runs. It governs attribution only; the other receivers below
        // hear of every payment.
        if (SDKConfigs.Velloran.AdSettings.SendRevenueEventAutomatically) _attribution.TrackAdRevenue("applovin_max_sdk", paid);
        _bytebrew.TrackAdRevenue(paid);
        _firebase.Track("ad_impression", new Dictionary<string, object?>
        {
            ["ad_platform"] = "AppLovin",
            ["ad_source"] = paid.NetworkName,
            ["ad_unit_name"] = paid.AdUnitIdentifier,
            ["ad_format"] = paid.AdFormat,
            ["value"] = paid.Revenue,
            ["currency"] = "USD",
        });
        // Reaches only the listeners of OnEventTrack, such as EventFile, which take their values
        // as text.
        VelloranAPI.RaiseOnEventTrack("ad_impression", paid.ToDictionary());
    }

    /// <summary>
    /// The revenue is written in the invariant culture, so 0.05 stays "0.05" on a machine that
    /// would write "0,05".
    /// </summary>
    internal void TrackInGameAdImpressionEvent(double revenue, VelloranAPI.InGameAdNetwork network) =>
        TrackCustomEvent("ad_impression", new()
        {
            ["AdFormat"] = "Immersive",
            ["NetworkName"] = network.ToString(),
            ["Revenue"] = revenue.ToString(CultureInfo.InvariantCulture),
            ["DeviceID"] = DeviceID,
        });

    internal void CreateBanner()
    {
        if (Banner.Unit != "") _mediation.CreateBannerBottomCenter(Banner.Unit);
    }

    internal void HideBanner() => _mediation.HideBanner(Banner.Unit);

    void OpenAdChannels()
    {
        var units = SDKConfigs.Mediation;
        Banner = new(AdKind.Banner, _mediation, () => units.BannerIdAndroid);
        // The units are given as functions, so each request asks for the one that fits the
        // controller's present state. With UseBackfillFeature off both functions return the same
        // unit: a clip without fill still changes the state, but the retry asks for the same unit
        // again.
        Interstitial = new(AdKind.Interstitial, _mediation, new("interstitial", CPMState.High,
            () => units.InterIdAndroid, () => units.UseBackfillFeature ? units.InterIdAndroidBackfill : units.InterIdAndroid), Lifetime);
        Rewarded = new(AdKind.Rewarded, _mediation, new("rewarded", CPMState.High,
            () => units.RewardIdAndroid, () => units.UseBackfillFeature ? units.RewardIdAndroidBackfill : units.RewardIdAndroid), Lifetime);
    }

    InitializeFlag MaxInitializer()
    {
        var units = SDKConfigs.Mediation;
        _mediation.SetExtraParameter("disable_all_logs", (!SDKConfigs.Velloran.DevMode).ToString());
        if (units.UseBackfillFeature) LeaveRetriesToUs(units);

        // The listeners are attached before Initialize, so that a provider which reports at once
        // is still heard.
        AddMaxCallbackListeners();
        _mediation.Initialize(DeviceID);
        AutoLoadAdsIfConfigured().Forget();
        // The flag gets a function and not a value, since the provider may become ready long after
        // this method has returned.
        return new(SdkType.MaxSdk, () => _mediation.IsInitialized, units);
    }

    /// <summary>The game itself changes to the other unit when one has nothing.</summary>
    void LeaveRetriesToUs(MaxConfiguration units)
    {
        (string Name, string Unit)[] all =
        [
            ("interAdUnitHigh", units.InterIdAndroid), ("interAdUnitBackfill", units.InterIdAndroidBackfill),
            ("rewardAdUnitHigh", units.RewardIdAndroid), ("rewardAdUnitBackfill", units.RewardIdAndroidBackfill),
        ];
        // One call names all four units, as "a,b,c,d"; the retry parameter below is set for each
        // unit by itself. ClipChannel does its own retries, with a pause and a change of unit.
        var list = string.Join(',', all.Select(each => each.Unit));
        _mediation.SetExtraParameter("disable_b2b_ad_unit_ids", list);
        VelloranAPI.WriteLine($"MaxExtraParameter: disable_b2b_ad_unit_ids: {list}");
        foreach (var (name, unit) in all)
        {
            _mediation.SetExtraParameter("disable_auto_retries", "true", unit);
            VelloranAPI.WriteLine($"MaxExtraParameter: disable_auto_retries {name}: {unit}");
        }
    }

    void AddMaxCallbackListeners()
    {
        _mediation.SdkInitialized += OnMaxInitialized;
        _mediation.Reported += OnAdReported;
    }

    void RemoveMaxCallbackListeners()
    {
        _mediation.SdkInitialized -= OnMaxInitialized;
        _mediation.Reported -= OnAdReported;
    }

    void OnMaxInitialized()
    {
        var isOn = IsMaxDebuggerOn;
        // The label and Switch share the value read above. A switch takes effect at the next
        // start, because the provider's screen is opened only here.
        VelloranAPI.AddDebugMethod(isOn ? "Disable Max Debugger" : "Enable Max Debugger", Switch, Category);
        if (isOn) _mediation.ShowMediationDebugger();

        void Switch()
        {
            IsMaxDebuggerOn = !isOn;
            Application.Quit();
        }
    }

    /// <summary>
    /// The provider may report on any thread, but the global events of VelloranAPI are
    /// thread-static: handlers added on the main thread would be missing on another one.
    /// </summary>
    void OnAdReported(AdReport report) => VelloranThreadDispatcher.RunOnMainThread(() => Hear(report));

    void Hear(AdReport report)
    {
        var channel = report.Kind switch
        {
            AdKind.Banner => Banner,
            AdKind.Interstitial => Interstitial,
            _ => Rewarded,
        };
        // A RevenuePaid report without an Ad also goes this way, and no money is counted for it.
        if (report is not { Moment: AdMoment.RevenuePaid, Ad: { } ad })
        {
            if (report is { Kind: AdKind.Rewarded, Moment: AdMoment.Loaded, Ad: { } loaded }) FetchUserTagsOnce(loaded);
            channel.Hear(report);
            return;
        }

        var paid = ad.AdRevenueObject();
        // Tracking comes before Pay, which raises the channel's counters. During the first
        // rewarded clip a listener of OnEventTrack therefore still reads a SessionRewardedCount of
        // 0, while the global revenue events below already find 1.
        TrackAdRevenue(paid);
        channel.Pay(paid);
        if (report.Kind == AdKind.Banner) VelloranAPI.RaiseBannerRevenuePaidGlobalEvent(paid);
        else if (report.Kind == AdKind.Interstitial) VelloranAPI.RaiseInterstitialRevenuePaidGlobalEvent(paid);
        else VelloranAPI.RaiseRewardedRevenuePaidGlobalEvent(paid);
    }

    async Task AutoLoadAdsIfConfigured()
    {
        // The delays below begin when the provider is ready, not at the start of the game: ready
        // after 2 seconds with a delay of 5 means a load at about 7. The three kinds wait side by
        // side, so none holds up another.
        await Wait.Until(() => _mediation.IsInitialized, Lifetime);
        var settings = SDKConfigs.Velloran.AdSettings;
        LoadAtStart(settings.Banner, () =>
        {
            VelloranAPI.CreateBannerBottomCenter();
            VelloranAPI.LoadBanner();
        }).Forget();
        LoadAtStart(settings.Interstitial, Interstitial.Load).Forget();
        LoadAtStart(settings.Rewarded, Rewarded.Load).Forget();

        async Task LoadAtStart(AutoAdLoad setting, Action load)
        {
            if (!setting.LoadAtStart) return;
            await Wait.Unscaled(setting.LoadAtStartDelay, Lifetime);
            load();
        }
    }
}
