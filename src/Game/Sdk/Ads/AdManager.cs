namespace Hairpin.Game;

/// <summary>How a clip ended.</summary>
public enum AdOutcome { Completed, ClosedEarly, Failed }

/// <summary>The "watch to get" path, and the rules for clips that nobody asked for.</summary>
public sealed class AdManager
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

    public event Action? OnBeforeRewardedDisplayed;
    public event Action? OnBeforeInterstitialDisplayed;

    /// <summary>However it ended, also before it began.</summary>
    public event Action? OnRewardedHidden;

    /// <inheritdoc cref="OnRewardedHidden"/>
    public event Action? OnInterstitialHidden;

    /// <summary>A clip for a reward was closed early or failed; the player should be told that there is none.</summary>
    public Action<AdOutcome>? RewardMissed;

    public bool IsAdIntervalPassed => VelloranAPI.SecondsAfterLastAd > _interval switch
    {
        { ChestIntIntervalA: true } => 120,
        { ChestIntIntervalB: true } or { ChestIntIntervalD: true } => 180,
        { ChestIntIntervalC: true } => 90,
        _ => VelloranAPI.GetRemoteSeconds("adInterval", DefaultIntervalSeconds),
    };

    /// <summary>One is loaded, due and allowed.</summary>
    public bool IsInterstitialReady() => EventManager.FirstChestOpened && IsAdIntervalPassed && VelloranAPI.IsInterstitialReady()
        && VelloranMono.Instance.Interstitial.IsAllowed;

    /// <summary>Plays a clip and calls exactly one of the first three: <paramref name="success"/> if it was watched to its end.</summary>
    public void ShowReward(
        Action success, Action? fail = null, Action? dismiss = null, Action? displayed = null, Action? hidden = null,
        string placement = "default")
    {
        if (EventManager.IsAdPlaying) dismiss?.Invoke();
        else Show(isRewarded: true, new(success, fail, dismiss, displayed, hidden), placement);
    }

    /// <summary>Like <see cref="ShowReward"/>, but dismissed at once unless a clip is ready.</summary>
    public void ShowInterstitial(
        Action success, Action? fail = null, Action? dismiss = null, Action? displayed = null, Action? hidden = null,
        string placement = "default")
    {
        if (EventManager.IsAdPlaying || !IsInterstitialReady()) dismiss?.Invoke();
        else Show(isRewarded: false, new(success, fail, dismiss, displayed, hidden), placement);
    }

    void Show(bool isRewarded, Wishes wishes, string placement)
    {
        _adPlace.Value = placement;
        if (placement is not ("" or "default")) _adName.Value = placement;
        VelloranAPI.TrackEvent(isRewarded ? "rwAdStart" : "intAdStart");
        (isRewarded ? OnBeforeRewardedDisplayed : OnBeforeInterstitialDisplayed)?.Invoke();

        var isPaid = false;
        if (isRewarded)
            VelloranAPI.ShowRewardedAd(null, OnDisplayed, OnFailed, OnHidden, rewardReceived: Pay, paid: Count, dismiss: OnDismissed);
        else
            VelloranAPI.ShowInterstitialAd(null, OnDisplayed, OnFailed, OnHidden, success: Pay, paid: Count, dismiss: OnDismissed);

        void OnDisplayed()
        {
            EventManager.IsAdPlaying = true;
            wishes.Displayed?.Invoke();
        }

        // Comes before the payment, whose event carries these numbers.
        void Count(VelloranAPI.AdRevenue paid)
        {
            (isRewarded ? _sessionRewarded : _sessionInterstitial).Value++;
            (isRewarded ? _totalRewarded : _totalInterstitial).Value++;
            _network.Value = paid.NetworkName;
            _revenue.Value = paid.Revenue;
            _cumulativeRevenue.Value += paid.Revenue;
            SaveSystem.SaveCommonParameterAssets();
        }

        void Pay()
        {
            isPaid = true;
            wishes.Success();
            VelloranAPI.TrackEvent(isRewarded ? "rwAdComp" : "intAdComp");
            VelloranAPI.TrackMeasurementEvent(isRewarded ? AdjustTokens.RewardedWatched : AdjustTokens.InterstitialWatched);
            if (isRewarded) EventManager.RewardedWatched?.Invoke();
        }

        void OnFailed() => End(AdOutcome.Failed);

        void OnHidden() => End(AdOutcome.ClosedEarly);

        // Co-pilots' clocks, for example, stand still while a clip is on: they hear that none will come.
        void OnDismissed()
        {
            wishes.Dismiss?.Invoke();
            (isRewarded ? OnRewardedHidden : OnInterstitialHidden)?.Invoke();
        }

        void End(AdOutcome unpaid)
        {
            EventManager.IsAdPlaying = false;
            if (!isPaid) (unpaid == AdOutcome.Failed ? wishes.Fail : wishes.Dismiss)?.Invoke();
            if (!isPaid && isRewarded) RewardMissed?.Invoke(unpaid);
            wishes.Hidden?.Invoke();
            (isRewarded ? OnRewardedHidden : OnInterstitialHidden)?.Invoke();
        }
    }

    /// <summary>What the caller wants to happen.</summary>
    readonly record struct Wishes(Action Success, Action? Fail, Action? Dismiss, Action? Displayed, Action? Hidden);
}
