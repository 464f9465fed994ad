namespace Hairpin.Game;

/// <summary>Where a product was bought.</summary>
public enum IAPPlacementType { shop }

/// <summary>The purchase that is under way. There is never more than one.</summary>
public interface IPurchaseSettingsProvider
{
    /// <summary>A purchase has begun (true) or ended.</summary>
    event Action<bool>? IAPPurchaseOperation;

    IAPPurchasable? Purchasable { get; set; }
    IAPPlacementType IAPPlacementType { get; set; }

    bool GetIAPOperation();
    void SetIAPOperation(bool isRunning);

    /// <summary>Names what the purchase will give.</summary>
    void SetIAPProduct(IAPRewardMap reward);

    /// <summary>Does all that a purchase takes: the waiting screen, the store, and then the reward or nothing.</summary>
    void Buy(IAPPurchasable product, IAPPlacementType placement);

    void OnPurchaseSuccess();
    void OnPurchaseFail();
    void OnPurchaseDismiss();
}

/// <inheritdoc cref="IPurchaseSettingsProvider"/>
public sealed class PurchaseSettings(
    [Inject("iapProductName")] GenericParameter<string> productName,
    [Inject("iapProductCategory")] GenericParameter<string> category,
    [Inject("iapPrice")] GenericParameter<float> price,
    [Inject("iapCurrency")] GenericParameter<string> currency) : IPurchaseSettingsProvider
{
    IAPRewardMap? _reward;
    bool _isRunning;

    public event Action<bool>? IAPPurchaseOperation;

    public IAPPurchasable? Purchasable { get; set; }
    public IAPPlacementType IAPPlacementType { get; set; }

    public bool GetIAPOperation() => _isRunning;

    public void SetIAPOperation(bool isRunning)
    {
        _isRunning = isRunning;
        IAPPurchaseOperation?.Invoke(isRunning);
    }

    public void SetIAPProduct(IAPRewardMap reward) => _reward = reward;

    public void Buy(IAPPurchasable product, IAPPlacementType placement)
    {
        if (_isRunning || !product.IsOnSale) return;
        if (!product.CanPay)
        {
            // Before anything is covered, so that the player stays where he wanted to buy.
            EventManager.ShowLockedButtonInfo?.Invoke("Shop/TooLittleGold");
            return;
        }

        EventManager.ChangeScreen?.Invoke(ScreenType.ShopLoading);
        SetIAPOperation(true);
        SetIAPProduct(product.Reward);
        (Purchasable, IAPPlacementType) = (product, placement);
        product.Purchase(OnPurchaseSuccess, OnPurchaseFail, OnPurchaseDismiss);
    }

    /// <summary>Gives the reward, once for each purchase.</summary>
    public void OnPurchaseSuccess()
    {
        if (!_isRunning) return;
        _reward?.OnPurchaseComplete();
        (productName.Value, category.Value) = ($"{Purchasable?.Type}", $"{IAPPlacementType}");
        (price.Value, currency.Value) = (Purchasable?.StorePrice.Amount ?? 0, Purchasable?.StorePrice.Currency ?? "");
        VelloranAPI.TrackEvent("iapComp");
        End(hasPaid: true);
        EventManager.OnAnyPurchaseCompleted?.Invoke();
    }

    public void OnPurchaseFail() => End(hasPaid: false);

    public void OnPurchaseDismiss() => End(hasPaid: false);

    void End(bool hasPaid)
    {
        if (!_isRunning) return;
        _reward = null;
        SetIAPOperation(false);
        EventManager.OnPurchaseStatePublished?.Invoke(hasPaid);
    }
}
