namespace Hairpin.Game;

/// <summary>Pays money: an amount, or so many of the shop's packs, which grow with the car's prices.</summary>
public sealed class MoneyReward : IRewardProvider
{
    [Inject] ILevelMoneySettingsProvider _money = null!;

    public void PurchaseComplete(IAPRewardMap reward) =>
        EventManager.AddSoftCurrency!(reward.overrideAmount ? reward.quantity : reward.quantity * _money.GetShopMoney());
}
