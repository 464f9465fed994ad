namespace Hairpin.Game;

/// <summary>Pays lists of rewards, and asks the idle screen to show them flying to their counters. A fly never pays.</summary>
public static class RewardClaimHelper
{
    const double ListDelay = 0.5;
    const double SingleDelay = 0.3;

    /// <summary>Credits the currencies of the list, in this frame.</summary>
    public static void ClaimRewards(IEnumerable<Reward> rewards, bool isX2)
    {
        foreach (var (type, amount) in Currencies(rewards, isX2))
        {
            var add = type switch
            {
                RewardType.Money => EventManager.AddSoftCurrency,
                RewardType.Gold => EventManager.AddHardCurrency,
                _ => EventManager.AddUpgradeCurrency,
            };
            add?.Invoke(amount);
        }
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
        foreach (var (type, amount) in Currencies(rewards, isX2))
            EventManager.IdleScreenCurrencyAnimationRequested?.Invoke(type, amount);
    }

    static async Task OnIdleScreen(double delay, Action show)
    {
        await Wait.Seconds(delay);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.Idle);
        show();
    }

    static IEnumerable<(RewardType Type, double Amount)> Currencies(IEnumerable<Reward> rewards, bool isX2) =>
        from reward in rewards
        where reward is { rewardAmount: > 0, rewardType: RewardType.Money or RewardType.Gold or RewardType.UpgradeCurrency }
        select (reward.rewardType, reward.rewardAmount * (isX2 ? 2 : 1));
}
