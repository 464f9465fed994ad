namespace Hairpin.Game;

/// <summary>One of the shop's goods on its shelf. A tap asks whether it should be bought, or hands over a gift.</summary>
public sealed class ShopCard : Component
{
    [Inject] ShopCounter _shop = null!;

    public required ShopGood Good { get; init; }
    public required QVButton Button { get; init; }

    /// <summary>Shows what it is today, and whether it is gone.</summary>
    public required Action<ShopGood, bool> Show { get; init; }

    public void Refresh()
    {
        SceneObject.Active = _shop.IsOnSale(Good);
        if (!SceneObject.Active) return;
        var isGone = _shop.IsSoldOut(Good);
        Button.State = isGone ? ControlState.Claimed
            : Good.Price <= 0 ? ControlState.Claimable
            : ShopCounter.CanPay(Good) ? ControlState.Normal : ControlState.TooExpensive;
        Show(Good, isGone);
    }

    protected override void Created() => Button.Clicked += Choose;

    void Choose()
    {
        if (_shop.IsSoldOut(Good))
        {
            EventManager.ShowLockedButtonInfo?.Invoke("Shop/Tomorrow");
        }
        else if (!ShopCounter.CanPay(Good))
        {
            EventManager.ShowLockedButtonInfo?.Invoke("Shop/TooLittleGold");
        }
        else if (Good.Price <= 0)
        {
            if (_shop.TryBuy(Good)) SoundManager.PlaySound(SoundType.Success);
        }
        else
        {
            _shop.Chosen = Good;
            EventManager.ChangeScreen?.Invoke(ScreenType.PurchaseConfirm);
        }
    }
}
