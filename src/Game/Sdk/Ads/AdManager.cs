namespace Hairpin.Game;

/// <summary>The "watch to get" path, and the rules for clips that nobody asked for.</summary>
public sealed class AdManager : IStartable
{
    const float DefaultIntervalSeconds = 120;

    [Inject] ChestIntIntervalAb _interval = null!;
    [Inject("adName")] GenericParameter<string> _adName = null!;
    [Inject("adPlace")] GenericParameter<string> _adPlace = null!;
    [Inject("adNetwork")] GenericParameter<string> _network = null!;
    [Inject("adRevenue")] GenericParameter<double> _revenue = null!;
    [Inject("cumulativeAdRevenue")] GenericParameter<double> _cumulativeRevenue = null!;
    [Inject("sessionRewardedCount")] GenericParameter<int> _sessionRewarded = null!;
    [Inject("totalRewardedCount")] GenericParameter<int> _totalRewarded = null!;
    [Inject("sessionInterstitialCount")] GenericParameter<int> _sessionInterstitial = null!;
    [Inject("totalInterstitialCount")] GenericParameter<int> _totalInterstitial = null!;

    /// <summary>A clip for a reward was closed early or failed; the player should be told that there is none.</summary>
    public event Action<AdOutcome>? RewardMissed;

    public bool IsAdIntervalPassed => VelloranAPI.SecondsAfterLastAd > _interval switch
    {
        { ChestIntIntervalA: true } => 120,
        { ChestIntIntervalB: true } or { ChestIntIntervalD: true } => 180,
        { ChestIntIntervalC: true } => 90,
        _ => VelloranAPI.CastRemoteValue("adInterval", DefaultIntervalSeconds),
    };

    public bool IsInterstitialReady() => EventManager.FirstChestOpened && IsAdIntervalPassed && VelloranAPI.IsInterstitialReady();

    /// <summary>Plays a clip and calls exactly one of the three: <paramref name="success"/> only if it was watched to its end.</summary>
    public void ShowReward(Action success, Action? fail = null, Action? dismiss = null, string placement = "default") =>
        Show(AdKind.Rewarded, success, fail, dismiss, placement).Forget();

    /// <summary>Like <see cref="ShowReward"/>, but dismissed at once unless a clip is due and loaded.</summary>
    public void ShowInterstitial(Action success, Action? fail = null, Action? dismiss = null, string placement = "default")
    {
        if (IsInterstitialReady()) Show(AdKind.Interstitial, success, fail, dismiss, placement).Forget();
        else dismiss?.Invoke();
    }

    void IStartable.Start() => VelloranAPI.OnAnyAdRevenuePaidGlobal += Count;

    async Task Show(AdKind kind, Action success, Action? fail, Action? dismiss, string placement)
    {
        var isRewarded = kind == AdKind.Rewarded;
        var outcome = EventManager.IsAdPlaying ? AdOutcome.Dismissed : await Play(isRewarded, placement);
        if (outcome == AdOutcome.Completed)
        {
            success();
            VelloranAPI.TrackEvent(isRewarded ? "rwAdComp" : "intAdComp");
            if (isRewarded) EventManager.RewardedWatched?.Invoke();
            return;
        }

        (outcome == AdOutcome.Failed ? fail : dismiss)?.Invoke();
        if (isRewarded && outcome != AdOutcome.Dismissed) RewardMissed?.Invoke(outcome);
    }

    async Task<AdOutcome> Play(bool isRewarded, string placement)
    {
        _adPlace.Value = placement;
        if (placement is not ("" or "default")) _adName.Value = placement;
        VelloranAPI.TrackEvent(isRewarded ? "rwAdStart" : "intAdStart");

        var outcome = await (isRewarded ? VelloranAPI.Rewarded : VelloranAPI.Interstitial).Show(() => EventManager.IsAdPlaying = true);
        EventManager.IsAdPlaying = false;
        return outcome;
    }

    void Count(AdRevenue paid)
    {
        var (session, total) = paid.Kind == AdKind.Rewarded
            ? (_sessionRewarded, _totalRewarded)
            : (_sessionInterstitial, _totalInterstitial);
        session.Value++;
        total.Value++;
        _network.Value = paid.NetworkName;
        _revenue.Value = paid.Revenue;
        _cumulativeRevenue.Value += paid.Revenue;
        SaveSystem.SaveCommonParameterAssets();
    }
}
