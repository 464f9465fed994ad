namespace Hairpin.Game;

/// <summary>Asks once more before gold is spent.</summary>
public sealed class PurchaseConfirmScreen : Component, IInitializable
{
    [Inject] ShopCounter _shop = null!;
    [Inject("Mph")] GenericParameter<bool> _mph = null!;
    [Inject] ChestSystem.ChestManager _carChests = null!;

    int _day;

    /// <summary>Shows what is being bought.</summary>
    public required Action<ShopGood> ShowGood { get; init; }

    /// <summary>What a thing to wear does; empty for anything else.</summary>
    public required Text Effects { get; init; }

    public required Text Price { get; init; }
    public required Button BuyButton { get; init; }
    public required Button CloseButton { get; init; }

    /// <summary>At midnight something else stands in its place, which the player hasn't seen, or nothing: the weekend is over.</summary>
    bool IsOutdated => _day != ShopCounter.Day && _shop.Chosen is { } good && (good.Limit == PurchaseLimit.Daily || !_shop.IsOnSale(good));

    public void Initialize()
    {
        _day = ShopCounter.Day;
        if (_shop.Chosen is not { } good) return;
        ShowGood(good);
        Effects.Value = good.IsItem && ShopCounter.ItemOf(good) is { } item ? DriverItemInfoScreen.EffectsOf(item, _mph.Value) : "";
        Price.Value = CurrencyFormatter.FormatPrice(good.Price);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref BuyButton.Clicked, PurchaseComplete);
        wires.On(ref CloseButton.Clicked, Close);
    }

    protected override void Frame()
    {
        if (IsOutdated) Close();
    }

    static void Close() => EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);

    /// <summary>Closed first: a chest opens in its place.</summary>
    void PurchaseComplete()
    {
        var isOutdated = IsOutdated;
        Close();
        if (isOutdated || _shop.Chosen is not { } good || !_shop.TryBuy(good)) return;

        // In a wide window another price lies beneath this button.
        EventSystem.ShowsAnew(EventSystem.SecondsToLook);
        SoundManager.PlaySound(SoundType.Success);
        if (_shop.ContentsOf(good).Any(each => CustomizationChestReward.IsCurrencyCustomizationChest(each.RewardType)))
            _carChests.OpenChests(returnTo: EventManager.RecentMainScreen);
    }
}
