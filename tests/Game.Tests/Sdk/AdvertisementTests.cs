using static Hairpin.Game.AdKind;
using static Hairpin.Game.AdMoment;

namespace Hairpin.Game.Tests;

public sealed class AdvertisementTests : IDisposable
{
    readonly ScriptedProvider _provider = new();
    readonly List<string> _heard = [];
    readonly GameHost _game;

    public AdvertisementTests() => _game = GameHost.Bare(rebind: container =>
    {
        var configuration = container.Resolve<SDKConfiguration>();
        var units = configuration.Mediation;
        (units.RewardIdAndroid, units.RewardIdAndroidBackfill, units.UseBackfillFeature) = ("best", "other", true);
        units.BannerIdAndroid = "strip";
        configuration.Velloran.AdSettings.Rewarded.LoadAtStart = false;
        container.Bind<IAdProvider>(_provider);
    });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Conditions_are_asked_in_their_order_up_to_the_first_that_forbids()
    {
        VelloranAPI.AddRewardedCondition(null!);
        VelloranAPI.AddRewardedCondition(() => Hear("first", true));
        Show("played");
        VelloranAPI.AddRewardedCondition(() => Hear("second", false));
        VelloranAPI.AddRewardedCondition(() => Hear("third", true));
        Say(Hidden);
        Show("forbidden");

        Assert.Equal(["first", "played Hidden", "first", "second", "forbidden dismissed"], _heard);
        Assert.Single(_provider.Asked, "show best");
    }

    [Fact]
    public void A_second_request_during_a_clip_costs_the_first_nothing()
    {
        Show("first");
        Say(Displayed);
        Show("second");
        Say(RewardReceived);
        Say(Hidden);
        Say(Hidden);

        Assert.Equal(["second dismissed", "first RewardReceived", "first Hidden"], _heard);
    }

    [Fact]
    public void Whoever_stops_for_a_clip_goes_on_when_it_is_forbidden()
    {
        var ads = _game.Get<AdManager>();
        ads.OnBeforeRewardedDisplayed += () => _heard.Add("stop");
        ads.OnRewardedHidden += () => _heard.Add("go on");
        VelloranAPI.AddRewardedCondition(() => false);

        ads.ShowReward(() => _heard.Add("paid"), dismiss: () => _heard.Add("dismissed"));

        Assert.Equal(["stop", "dismissed", "go on"], _heard);
    }

    [Fact]
    public void Without_a_clip_the_other_unit_is_tried_until_one_has_played()
    {
        VelloranAPI.LoadRewardedAd();
        Say(LoadFailed, new(500, "Something else"));
        _game.Run(3.1);
        Say(LoadFailed, new(AdError.NoFill, "No fill"));
        _game.Run(3.1);
        Show("clip");
        Say(Hidden);

        Assert.Equal(["load best", "load best", "load other", "show other", "load best"], _provider.Asked);
    }

    [Fact]
    public void A_clip_that_fails_to_play_or_whose_listener_fails_is_followed_by_another()
    {
        Show("clip");
        Say(DisplayFailed);
        VelloranAPI.ShowRewardedAd(hidden: () => throw new InvalidOperationException("a listener's fault"));
        Say(Hidden);

        Assert.Equal(["show best", "load best", "show best", "load best"], _provider.Asked);
        Assert.Contains("a listener's fault", Assert.Single(_game.Log.Errors));
    }

    [Fact]
    public void A_request_before_the_provider_is_ready_fails_at_once_and_the_next_may_play()
    {
        _provider.IsInitialized = false;
        VelloranAPI.ShowRewardedAd(displayFailed: () => Hear("failed", true));
        Assert.Equal("[Velloran] ERROR: Mediation SDK not found", Assert.Single(_game.Log.Errors));

        _provider.IsInitialized = true;
        Show("clip");

        Assert.Equal(["failed"], _heard);
        Assert.Equal("show best", _provider.Asked[^1]);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_a_clip_brought_in_is_reported_everywhere_and_to_attribution_only_if_it_may(bool mayAttribute)
    {
        VelloranAPI.DangerousSetAutoLogAdRevenueEvents(mayAttribute);
        VelloranAPI.OnEventTrack += tracked => Hear($"{tracked.EventName} {tracked.Parameters["revenue"]}", true);
        VelloranAPI.OnAnyAdRevenuePaidGlobal += paid => Hear($"any {paid.BytebrewAdType}", true);
        VelloranAPI.OnRewardedRevenuePaidGlobal += _ => Hear("rewarded", true);
        VelloranAPI.ShowRewardedAd(paid: paid => Hear($"paid, clip {VelloranAPI.TotalRewardedCount}", true));

        Say(RevenuePaid);

        Assert.Equal(["ad_impression 0.25", "paid, clip 1", "any Reward", "rewarded"], _heard);
        var told = from call in _game.Get<ServiceJournal>().Calls where call.What.Contains("0.25") orderby call.Service select call.Service;
        SdkType[] always = [SdkType.FirebaseSdk, SdkType.BytebrewSdk, SdkType.GameAnalyticsSdk];
        Assert.Equal(mayAttribute ? [SdkType.AdjustSdk, .. always] : always, told);
    }

    [Fact]
    public void Everybody_who_waits_for_the_strip_is_told_once()
    {
        VelloranAPI.LoadBanner(() => Hear("one", true));
        VelloranAPI.LoadBanner(() => Hear("two", true));
        Say(Loaded, kind: Banner);
        Say(Loaded, kind: Banner);

        Assert.Equal(["one", "two"], _heard);
    }

    bool Hear(string what, bool answer)
    {
        _heard.Add(what);
        return answer;
    }

    void Show(string name) => VelloranAPI.ShowRewardedAd(
        hidden: () => _heard.Add($"{name} Hidden"),
        rewardReceived: () => _heard.Add($"{name} RewardReceived"),
        dismiss: () => _heard.Add($"{name} dismissed"));

    void Say(AdMoment moment, AdError? error = null, AdKind kind = Rewarded)
    {
        Task.Run(() => _provider.Say(new(kind, moment, new("best", "REWARDED") { Revenue = 0.25 }, error))).Wait();
        _game.Frame();
    }

    sealed class ScriptedProvider : IAdProvider
    {
        public event Action? SdkInitialized;
        public event Action<AdReport>? Reported;

        public List<string> Asked { get; } = [];
        public bool IsInitialized { get; set; } = true;
        public string CountryCode => "";

        public void Say(AdReport report) => Reported?.Invoke(report);
        public void Initialize(string userId) => SdkInitialized?.Invoke();
        public void SetExtraParameter(string key, string value, string? unit = null) { }
        public bool IsReady(AdKind kind, string unit) => true;
        public void Load(AdKind kind, string unit) => Asked.Add($"load {unit}");
        public void Show(AdKind kind, string unit) => Asked.Add($"show {unit}");
        public void CreateBannerBottomCenter(string unit) { }
        public void HideBanner(string unit) { }
        public void ShowMediationDebugger() { }
    }
}
