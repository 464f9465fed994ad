namespace Hairpin.Game;

/// <summary>Adds minutes to a timed boost of all income, which begins at once. Of a boost for good the quantity doesn't matter.</summary>
public sealed class TimerReward : IRewardProvider
{
    static readonly TimeSpan ForGood = TimeSpan.FromDays(100 * 365);

    public void PurchaseComplete(IAPRewardMap reward)
    {
        var boost = reward switch
        {
            { boostType: not BoostType.None } => reward.boostType,
            { rewardType: RewardType.X2Timer } => BoostType.ProfitX2,
            { rewardType: RewardType.X5Timer } => BoostType.ProfitX5,
            _ => BoostType.ForeverX2,
        };
        string watch = boost.ToString();
        var left = Stopwatch.TryGet(watch, out var running) ? running.RemainingTime() : TimeSpan.Zero;
        Stopwatch.Create(watch, boost == BoostType.ForeverX2 ? ForGood : left + TimeSpan.FromMinutes(reward.quantity));
        EventManager.TimerProductPurchased?.Invoke();
        EventManager.ForceRecalculateBoosts?.Invoke();
    }
}
