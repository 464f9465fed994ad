namespace Hairpin.Game;

/// <summary>With <c>--dev</c>, F2 pays enough for several upgrades of whatever car is being driven.</summary>
public sealed class MoneyKey : Component
{
    const int Upgrades = 10;

    [Inject] UpgradeShop _shop = null!;

    public void Pay()
    {
        var amount = Upgrades * _shop.All.Max(upgrade => upgrade.ComputeUpgradeCost());
        var source = Scene.Find<IdleScreenCurrencyController>()?.Get<CurrencyFlyActionHandler>();
        if (source is null) EventManager.AddSoftCurrency?.Invoke(amount);
        else source.PlayFlyAs(RewardType.Money, amount, add: true);
    }

    [DebugHotkey(Key.F2, "Money for several upgrades")]
    void PayOnTheRoad()
    {
        if (EventManager.GameStarted) Pay();
    }
}
