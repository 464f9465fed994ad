namespace Hairpin.Game;

/// <summary>Adds to a balance, through the hub's member for it.</summary>
public sealed class CurrencyReward(Action<double> add) : IRewardProvider
{
    public void PurchaseComplete(IAPRewardMap reward) => add(reward.quantity);
}

/// <summary>Pays money: an amount, or so many of the shop's packs, which grow with the car's prices.</summary>
public sealed class MoneyReward : IRewardProvider
{
    [Inject] ILevelMoneySettingsProvider _money = null!;

    public void PurchaseComplete(IAPRewardMap reward) =>
        EventManager.AddSoftCurrency!(reward.overrideAmount ? reward.quantity : reward.quantity * _money.GetShopMoney());
}

/// <summary>Adds minutes of driving to a boost of all income. Of a boost for good the quantity doesn't matter.</summary>
public sealed class TimerReward : IRewardProvider
{
    static readonly TimeSpan ForGood = TimeSpan.FromDays(100 * 365);

    [Inject] DrivingClocks _clocks = null!;

    public void PurchaseComplete(IAPRewardMap reward)
    {
        var boost = reward switch
        {
            { boostType: not BoostType.None } => reward.boostType,
            { rewardType: RewardType.X2Timer } => BoostType.ProfitX2,
            { rewardType: RewardType.X5Timer } => BoostType.ProfitX5,
            _ => BoostType.ForeverX2,
        };
        if (boost == BoostType.ForeverX2) Stopwatch.Create(nameof(BoostType.ForeverX2), ForGood);
        else _clocks.Extend($"{boost}", 60 * reward.quantity);
        EventManager.TimerProductPurchased?.Invoke();
        EventManager.ForceRecalculateBoosts?.Invoke();
    }
}
