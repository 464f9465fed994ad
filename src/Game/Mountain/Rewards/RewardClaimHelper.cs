namespace Hairpin.Game;

/// <summary>Pays lists of rewards, and asks the idle screen to show them flying to their counters. A fly never pays.</summary>
public static class RewardClaimHelper
{
    const double ListDelay = 0.5;
    const double SingleDelay = 0.3;

    /// <summary>Grants the whole list, in this frame.</summary>
    public static void ClaimRewards(IEnumerable<Reward> rewards, bool isX2)
    {
        foreach (var (type, amount) in Filled(rewards, isX2))
            new IAPRewardMap(type, amount) { overrideAmount = true }.OnPurchaseComplete();
    }

    /// <summary>Shows the rewards as soon as the idle screen is back.</summary>
    public static void ShowIdleScreenAnimation(IEnumerable<Reward> rewards, bool isX2) =>
        OnIdleScreen(ListDelay, () => Fly(rewards, isX2)).Forget();

    public static void ShowSingleIdleScreenAnimation(RewardType rewardType, double rewardAmount)
    {
        if (rewardAmount <= 0)
            return;

        OnIdleScreen(SingleDelay, () =>
        {
            SoundManager.PlaySound(SoundType.Success);
            Fly([new(rewardType, rewardAmount)], isX2: false);
        }).Forget();
    }

    /// <summary>Shows the rewards now.</summary>
    public static void Fly(IEnumerable<Reward> rewards, bool isX2)
    {
        foreach (var (type, amount) in Filled(rewards, isX2))
            EventManager.IdleScreenCurrencyAnimationRequested?.Invoke(type, amount);
    }

    static async Task OnIdleScreen(double delay, Action show)
    {
        await Wait.Seconds(delay);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.Idle);
        show();
    }

    static IEnumerable<(RewardType Type, double Amount)> Filled(IEnumerable<Reward> rewards, bool isX2) =>
        from reward in rewards
        where reward is { rewardType: not RewardType.None, rewardAmount: > 0 }
        select (reward.rewardType, reward.rewardAmount * (isX2 ? 2 : 1));
}
