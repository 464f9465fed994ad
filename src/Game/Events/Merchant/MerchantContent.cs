namespace Hairpin.Game;

/// <summary>The merchant's shelves.</summary>
public sealed class MerchantContent : SavableContentBase
{
    [Inject] EventReport _report = null!;

    protected override void Enabled()
    {
        base.Enabled();
        InitializeAsync().Forget();
    }

    async Task InitializeAsync()
    {
        await Wait.Frame(WhileEnabled);
        await Wait.Until(() => _currentEventProvider.Initialized, WhileEnabled);
        if (_currentEventProvider.GetCurrentEventType() != EventTypes.BlackMarket) return;

        _report.TryRegisterAndTrackStart(EventTypes.BlackMarket);
        InitializeContent();
    }

    void InitializeContent()
    {
        if (!EnsureEventDataLoaded(forceReload: true)) return;

        foreach (var (index, item) in EventItems.Index()) item.Initialize(index);
        ResetAllItems();
        SetStatesFromData();
    }
}

/// <summary>One offer. It can be bought once in a run.</summary>
public sealed class MerchantItem : EventUIItem
{
    [Inject("MerchantCurrency")] GenericParameter<double> _merchantCurrency = null!;
    [Inject] MerchantEventSO _merchantEventSO = null!;
    [Inject] IEventDataStore _eventDataStore = null!;
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] EventReport _report = null!;

    ShopEventItems? _shopEventItem;
    BlackMarketDriverItemData? _driverItemData;
    bool _isSold;

    public required Button BuyButton { get; init; }
    public required Text PriceText { get; init; }
    public required Text QuantityText { get; init; }
    public required Image IconImage { get; init; }
    public required CurrencyFlyActionHandler CurrencyFlyActionHandler { get; init; }

    /// <summary>Tells what the thing to wear does that is on offer.</summary>
    public required Button DriverItemButton { get; init; }

    /// <summary>A blueprint must be forged before it can be worn: its card says that it is one.</summary>
    public required Action<bool> ShowAsBlueprint { get; init; }

    /// <summary>Its look says whether it is sold.</summary>
    public required IStateful Card { get; init; }

    /// <summary>The look of its button says whether the player can pay it.</summary>
    public required IStateful Price { get; init; }

    bool CanPay => _shopEventItem is not null && _merchantCurrency.Value >= _shopEventItem.Price;

    /// <summary>Nobody sells bolts to a player who has nothing left to spend them on.</summary>
    public static bool IsOnSale(ShopEventItems offer) => offer.RewardType != RewardType.UpgradeCurrency || Bolts.CanSpend();

    public override void Initialize(int itemID)
    {
        base.Initialize(itemID);
        _shopEventItem = _merchantEventSO.GetShopEventItemById(itemID);
        SceneObject.Active = _shopEventItem is not null;
        if (_shopEventItem is null)
        {
            Log.Error($"ShopEventItem not found for ID: {itemID}");
            return;
        }
        SceneObject.Active = IsOnSale(_shopEventItem);
        UpdateVisuals(_shopEventItem);
        CheckCurrency();
    }

    public override void SetStateFromData(bool completed)
    {
        _isSold = completed;
        Card.State = completed ? ControlState.Claimed : ControlState.Normal;
    }

    public override void ResetItem() => SetStateFromData(false);

    protected override void Listen(Wires wires)
    {
        wires.On(ref BuyButton.Clicked, Buy);
        wires.On(ref DriverItemButton.Clicked, ActivateDriverItemInfoPanel);
        wires.On(ref _merchantCurrency.OnValueUpdated, CheckCurrency);
    }

    void UpdateVisuals(ShopEventItems offer)
    {
        var isWorn = GameUtilities.IsDriverItemType(offer.RewardType);
        _driverItemData = isWorn
            ? _eventDataStore.GetEventData(_currentEventProvider.GetCurrentEventInstance()!).GetBlackMarketDriverItemDataById(ItemId)
            : null;
        IconImage.Sprite = _driverItemData is { } stock
            ? ItemVisualHolder.Instance.GetSpriteDetails(stock.GetSpecificItemType())
            : UISpriteMappingSO.Instance.GetSpriteByRewardType(offer.RewardType);
        PriceText.Value = $"{offer.Price:F0}";
        QuantityText.Value = isWorn || GameUtilities.IsChestProduct(offer.RewardType) ? "" : $"{offer.RewardAmount:F0}";
        DriverItemButton.SceneObject.Active = _driverItemData is not null;
        if (_driverItemData is not null)
            ShowAsBlueprint(InventoryEventManager.GetBaseItemFromEnum?.Invoke(_driverItemData.GetSpecificItemType())?.IsBlueprint == true);
    }

    void CheckCurrency() => Price.State = CanPay ? ControlState.Normal : ControlState.TooExpensive;

    /// <summary>Price, thing and note are stored with the same frame.</summary>
    void Buy()
    {
        if (_isSold || !CanPay || _currentEventProvider.GetCurrentEventType() != EventTypes.BlackMarket) return;
        var offer = _shopEventItem!;
        if (GameUtilities.IsDriverItemType(offer.RewardType) && _driverItemData is null)
        {
            Log.Error($"Driver item data is missing for merchant item {ItemId}.");
            return;
        }
        if (_driverItemData is { } stock)
        {
            new DriverItemRewardMap(offer.RewardType, offer.RewardAmount, stock.itemType, stock.GetSpecificItemType()).OnPurchaseComplete();
        }
        else
        {
            new RaceRewardPack(offer.RewardType, offer.RewardAmount).Grant(ChestDropType.blackMarketEvent);
            CurrencyFlyActionHandler.Fly(offer.RewardType, offer.RewardAmount);
            if (GameUtilities.IsChestProduct(offer.RewardType)) EventManager.ShowLockedButtonInfo?.Invoke("Event/ChestWaits");
        }
        _report.TaskDone(EventTypes.BlackMarket, ItemId + 1);
        NotifyStateChanged(completed: true);
        EventManager.RemovePitStopCurrency!(offer.Price);
    }

    void ActivateDriverItemInfoPanel()
    {
        if (_driverItemData is null) return;
        EventManager.ChangeScreen?.Invoke(ScreenType.DriverItemInfo);
        EventManager.ShowDriverItemInfo?.Invoke(_driverItemData, _shopEventItem!);
    }
}

/// <summary>How many tokens the player has.</summary>
public sealed class MerchantCurrencyIndicator() : CurrencyIndicator(RewardType.PitStopCurrency)
{
    [Inject("MerchantCurrency")] GenericParameter<double> _merchantCurrency = null!;

    /// <summary>Whether the number stands still while tokens are flying to it.</summary>
    public bool Blockable { get; init; } = true;

    protected override double Balance => _merchantCurrency.Value;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref _merchantCurrency.OnValueUpdated, UpdateDisplay);
        if (Blockable) wires.On(ref EventManager.BlockBlackMarketCurrencyDisplay, BlockDisplay);
    }
}
