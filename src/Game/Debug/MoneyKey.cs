namespace Hairpin.Game;

/// <summary>With <c>--dev</c>, M pays enough for several upgrades of whatever car is being driven.</summary>
public sealed class MoneyKey : Component
{
    const int Upgrades = 10;

    [Inject] UpgradeShop _shop = null!;

    public void Pay()
    {
        var amount = Upgrades * _shop.All.Max(upgrade => upgrade.Price);
        if (Scene.Find<CurrencyFlyActionHandler>() is { } source) source.PlayFlyAs(RewardType.Money, amount, add: true);
        else EventManager.AddSoftCurrency?.Invoke(amount);
    }

    protected override void Frame()
    {
        if (Keyboard.Pressed(Key.M) && EventManager.GameStarted) Pay();
    }
}
