namespace Hairpin.Game;

/// <summary>Sells the pass of the weekend that is running.</summary>
public sealed class EventPassScreenController : Component, IInitializable
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] IPurchaseSettingsProvider _purchaseSettingsProvider = null!;

    DorvikPurchaseType _type;
    bool _productFetched;

    public required Text EventNameText { get; init; }
    public required Image EventBgImage { get; init; }
    public required Image EventPassCardImage { get; init; }

    /// <summary>Behind what the pass gives.</summary>
    public required Image EventPassMiddleImage { get; init; }

    public required Text EventPassPriceText { get; init; }
    public required QVButton ItemPurchaseButton { get; init; }
    public required Button CloseButton { get; init; }

    /// <summary>Gives the frame the colours of an event.</summary>
    public required Action<EventTypes> Dress { get; init; }

    IAPPurchasable Product => IAPManager.Instance.GetPurchasableByType(_type);

    /// <summary>The pass of an event; None for one that has none.</summary>
    public static DorvikPurchaseType GetPassOf(EventTypes type) => type switch
    {
        EventTypes.TokyoStreets => DorvikPurchaseType.JapanEventPass,
        EventTypes.GermanAutobahn => DorvikPurchaseType.GermanEventPass,
        EventTypes.DubaiDeserts => DorvikPurchaseType.DubaiEventPass,
        EventTypes.AmericanCountryside => DorvikPurchaseType.AmericanEventPass,
        _ => DorvikPurchaseType.None,
    };

    public void Initialize()
    {
        var (type, pictures) = (_currentEventProvider.GetCurrentEventType(), UISpriteMappingSO.Instance);
        _type = GetPassOf(type);
        Dress(type);
        EventBgImage.Sprite = pictures.GetEventBgSprite(type);
        EventPassCardImage.Sprite = pictures.GetEventTicketCardSprite(type);
        EventPassMiddleImage.Color = pictures.GetShopChestBgColor(type).WithAlpha(0.5f);
        EventNameText.Term = type == EventTypes.AmericanCountryside ? "Shop/WildRoads" : "Shop/RoyalHill";
        FetchProduct().Forget();
    }

    public void UpdatePrice(string price) => EventPassPriceText.Value = price;

    /// <summary>One purchase at a time, here or anywhere.</summary>
    public void PurchaseButtonClicked()
    {
        if (!_productFetched) return;
        _purchaseSettingsProvider.Buy(Product, IAPPlacementType.shop);
        LeaveUnlessOnSale();
    }

    protected override void Created()
    {
        ItemPurchaseButton.Clicked += PurchaseButtonClicked;
        CloseButton.Clicked += EventPopup.ComeBack;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.EventInitialized, EventPopup.ComeBack);
        wires.On(ref EventManager.UtcMidnightReached, LeaveUnlessOnSale);
        wires.On(ref EventManager.OnHardCurrencyChanged, ShowWhetherItCanBePaid);
    }

    protected override void Enabled()
    {
        FollowPurchase(_purchaseSettingsProvider.GetIAPOperation());
        _purchaseSettingsProvider.IAPPurchaseOperation += FollowPurchase;
    }

    protected override void Disabled() => _purchaseSettingsProvider.IAPPurchaseOperation -= FollowPurchase;

    void FollowPurchase(bool isRunning) => ItemPurchaseButton.Interactable = !isRunning;

    /// <summary>The pass was bought, or its weekend has ended. Another event may follow, or none.</summary>
    void LeaveUnlessOnSale()
    {
        if (!_productFetched || Product.IsOnSale) return;
        if (_currentEventProvider.Initialized) EventPopup.ComeBack();
        else EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    /// <summary>A pass that the player can't pay can still be tapped, and says what is missing.</summary>
    void ShowWhetherItCanBePaid()
    {
        if (_productFetched) ItemPurchaseButton.State = Product.CanPay ? ControlState.Normal : ControlState.TooExpensive;
    }

    async Task FetchProduct()
    {
        _productFetched = false;
        UpdatePrice("--");
        if (_type == DorvikPurchaseType.None) return;
        await Wait.Until(() => Product.PurchaseOffersFetched, WhileEnabled);
        UpdatePrice(Product.StorePriceStringWithCurrency);
        _productFetched = true;
        ShowWhetherItCanBePaid();
    }
}
