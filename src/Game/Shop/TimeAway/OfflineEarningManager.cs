namespace Hairpin.Game;

/// <summary>
/// Pays for the time in which nobody played. It remembers the latest moment that it has seen, and counts only what lies beyond: so no hour
/// pays twice, however the clock is set.
/// </summary>
[Order(-400)]
public sealed class OfflineEarningManager : Component
{
    const string SeenKey = "LatestMomentSeen", MinutesKey = "MinutesAway";
    const double LeastMinutes = 5;
    const float SecondsBetweenSaves = 10;

    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ILevelMoneySettingsProvider _money = null!;
    [Inject] IFeatureDataProvider _features = null!;

    double _nextLook;

    static bool IsPlaying => EventManager.GameStarted && EventManager.RecentMainScreen != ScreenType.None;

    /// <summary>The machine has slept, perhaps while the last time away was still being shown.</summary>
    public Action? TimeAwayGrew;

    /// <summary>So much was paid.</summary>
    public event Action<double>? Earned;

    /// <summary>Earned and not claimed yet.</summary>
    public bool IsPending => Minutes > 0 && IsKnown;

    bool IsKnown => _features.IsFeatureUnlocked(FeatureType.Tuning);

    /// <summary>The time away that counts; it waits here until it is claimed.</summary>
    double Minutes
    {
        get => Math.Clamp(Preferences.GetDouble(MinutesKey), 0, GetTimeLimit().TotalMinutes);
        set => Preferences.SetDouble(MinutesKey, value);
    }

    public static TimeSpan GetTimeLimit() => TimeSpan.FromMinutes(EventManager.GetCardEffectValue(CardUpgradeType.OfflineEarningTime));

    public static float GetMultiplier() => EventManager.GetCardEffectValue(CardUpgradeType.OfflineEarningMultiplier);

    public double GetReward() => Minutes * _gameSettings.GetOfflineEarningMultiplier() * _money.GetUpgradeMoney() * GetMultiplier();

    /// <summary>Pays once, however often it is called.</summary>
    public void Claim(bool isX2)
    {
        if (!IsPending) return;
        var reward = GetReward() * (isX2 ? 2 : 1);
        Minutes = 0;
        RewardFactory.Grant(RewardType.Money, reward);
        RewardClaimHelper.ShowSingleIdleScreenAnimation(RewardType.Money, reward);
        Earned?.Invoke(reward);
        EventManager.OfflineEarningRewardClaimed?.Invoke();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.GetOfflineEarningTime, () => TimeSpan.FromMinutes(Minutes));
        wires.On(ref EventManager.GetOfflineEarningReward, GetReward);
        wires.On(ref EventManager.GetOfflineEarningMultiplier, GetMultiplier);
        wires.On(ref EventManager.GetOfflineEarningTimeLimit, GetTimeLimit);
    }

    // A window that is away counts as closed: nobody looks then, and the first look afterwards finds the gap.
    protected override void Frame()
    {
        if (Time.Unscaled < _nextLook || Application.IsPaused || !Quillon.IsInitialized || !IsPlaying) return;
        _nextLook = Time.Unscaled + SecondsBetweenSaves;
        LookAtClock();
    }

    void LookAtClock()
    {
        var now = Quillon.GetTime();
        var seen = SaveSystem.Load<DateTime>(SeenKey);
        if (now <= seen && Quillon.CanBeTrue(seen)) return;

        SaveSystem.Save(SeenKey, now);
        var minutes = (now - seen).TotalMinutes;
        if (!IsKnown || seen == default || minutes < LeastMinutes) return;

        Minutes += minutes;
        TimeAwayGrew?.Invoke();
    }
}
