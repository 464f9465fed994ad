namespace Hairpin.Game;

/// <summary>Adds to a balance, through the hub's member for it.</summary>
public sealed class CurrencyReward(Action<double> add) : IRewardProvider
{
    public void PurchaseComplete(IAPRewardMap reward) => add(reward.quantity);
}
