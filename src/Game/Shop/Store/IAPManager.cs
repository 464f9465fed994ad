namespace Hairpin.Game;

/// <summary>One product of the catalogue. With a price in gold it is sold here and needs no store.</summary>
public sealed class IAPPurchasable(DorvikPurchaseType type, IAPRewardMap reward, double goldPrice = 0)
{
    /// <summary>Where it is sold.</summary>
    [field: Inject] public IStore Store { get; set; } = null!;

    public DorvikPurchaseType Type => type;
    public IAPRewardMap Reward => reward;

    /// <summary>0 if the store sets the price.</summary>
    public double GoldPrice => goldPrice;

    /// <summary>Whether it has a price yet.</summary>
    public bool PurchaseOffersFetched => goldPrice > 0 || Store.OffersFetched;

    public bool IsOnSale => PurchaseOffersFetched && RewardFactory.GetRewardProvider(Reward.rewardType).IsOfUse;

    /// <summary>False while the player lacks the gold; what he can pay elsewhere only the store knows.</summary>
    public bool CanPay => goldPrice <= 0 || EventManager.GetHardCurrency() >= goldPrice;

    public StorePrice StorePrice =>
        goldPrice > 0 ? new((float)goldPrice, "gold", $"<icon=gold>{CurrencyFormatter.FormatPrice(goldPrice)}") : Store.PriceOf(type);

    public string StorePriceStringWithCurrency => StorePrice.Text;

    /// <summary>
    /// Calls exactly one of the three. The one for success gives the reward, in the frame in which gold is taken.
    /// </summary>
    public void Purchase(Action success, Action failure, Action dismissal)
    {
        if (goldPrice <= 0)
        {
            Store.Purchase(type, success, failure, dismissal);
        }
        else if (!CanPay)
        {
            failure();
        }
        else
        {
            success();
            EventManager.RemoveHardCurrency!(goldPrice);
        }
    }
}

/// <summary>The catalogue of all that isn't one of the shop's own goods.</summary>
public sealed class IAPManager(IReadOnlyList<IAPPurchasable> catalogue)
{
    public static IAPManager Instance => Container.Current.Resolve<IAPManager>();

    public IReadOnlyList<IAPPurchasable> Catalogue => catalogue;

    public IAPPurchasable GetPurchasableByType(DorvikPurchaseType type) => catalogue.First(product => product.Type == type);
}
