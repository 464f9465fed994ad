namespace Hairpin.Game;

/// <summary>
/// Sells the shop's goods. A purchase checks, remembers, gives and takes the gold, all in one frame. What needs a feature that the player
/// hasn't met isn't on sale.
/// </summary>
public sealed class ShopCounter(
    IFeatureDataProvider features, ILevelMoneySettingsProvider money, ICurrentEventProvider events, TransactionReport report)
{
    /// <summary>Something has been bought.</summary>
    public Action<ShopGood>? Sold;

    /// <summary>What the player is being asked about.</summary>
    public ShopGood? Chosen { get; set; }

    /// <summary>All goods, in the order of their sheet. Those of the pack are sold together, for the price of the first.</summary>
    public IReadOnlyList<ShopGood> Goods => Container.Current.Resolve<CrestwayData>().ShopGoods;

    /// <summary>The daily goods are those of this day.</summary>
    public static int Day => (int)(Quillon.GetTime().Date - DateTime.UnixEpoch).TotalDays;

    /// <summary>All that one purchase gives.</summary>
    public IReadOnlyList<ShopGood> ContentsOf(ShopGood good) =>
        good.Section == ShopSectionType.Pack ? [.. Goods.Where(other => other.Section == ShopSectionType.Pack)] : [good];

    public bool IsOnSale(ShopGood good) =>
        ContentsOf(good)[0] == good && ContentsOf(good).All(each => RewardFactory.Grants(each.RewardType)) && IsFeatureOpen(good)
        && !ContentsOf(good).Any(StaysBehind) && (!good.IsItem || ItemOf(good) is not null) && !(good.Limit == PurchaseLimit.Once && IsSoldOut(good));

    public bool IsSoldOut(ShopGood good) => good.Limit switch
    {
        PurchaseLimit.Daily => !new DailyClaim(good.SaveKey).IsDue,
        PurchaseLimit.Once => Preferences.HasKey(good.SaveKey),
        _ => false,
    };

    public static bool CanPay(ShopGood good) => good.Price <= 0 || EventManager.GetHardCurrency() >= good.Price;

    /// <summary>How much of it the player gets: money counts in packs, which grow with his car's prices.</summary>
    public double AmountOf(ShopGood good) => good.RewardType == RewardType.Money ? good.Quantity * money.GetShopMoney() : good.Quantity;

    /// <summary>The thing to wear that is on sale today: another one each day, ready to wear, and only from a tab that is open.</summary>
    public static BaseInventoryItem? ItemOf(ShopGood good)
    {
        var tier = good.Accessory ?? GameUtilities.GetItemTierType(good.RewardType);
        List<BaseInventoryItem> items =
        [
            .. from tab in InventoryEventManager.GetAvailableTabs?.Invoke() ?? []
               where (tab == ItemType.AccessoriesTab) == good.Accessory is not null
               from item in InventoryEventManager.GetBaseItems?.Invoke(tab)?.Values ?? []
               where item.Tier == tier && !item.IsBlueprint && (item.EventType == EventTypes.None || tier == ItemTierType.MYTHIC)
               select item,
        ];
        var isOfThisDay = good.Accessory is not { } accessory || Day % Enum.GetValues<ItemTierType>().Length == (int)accessory;
        return items.Count > 0 && isOfThisDay ? items[Day % items.Count] : null;
    }

    /// <summary>False, and nothing has changed, if it can't be had or paid.</summary>
    public bool TryBuy(ShopGood good)
    {
        if (!IsOnSale(good) || IsSoldOut(good) || !CanPay(good)) return false;

        if (good.Limit == PurchaseLimit.Daily && !new DailyClaim(good.SaveKey).TryClaim()) return false;
        if (good.Limit == PurchaseLimit.Once) Preferences.SetInt(good.SaveKey, 1);
        foreach (var each in ContentsOf(good)) RewardOf(each).OnPurchaseComplete();
        if (good.Price > 0) EventManager.RemoveHardCurrency!(good.Price);

        if (good is { Price: 0, Limit: PurchaseLimit.Daily } && good.RewardType.IsDriverChest()) EventManager.DailyDriverBagGranted?.Invoke();
        if (good.Price > 0) report.Send($"{good.RewardType}", good.Price, "shop");
        Sold?.Invoke(good);
        EventManager.OnAnyPurchaseCompleted?.Invoke();
        return true;
    }

    static IAPRewardMap RewardOf(ShopGood good) => ItemOrNull(good) is { } item
        ? new DriverItemRewardMap(good.RewardType, good.Quantity, item.TabType, item.SpecificItemType)
        : new IAPRewardMap(good.RewardType, good.Quantity) { chestDropType = ChestDropType.shop };

    static BaseInventoryItem? ItemOrNull(ShopGood good) => good.IsItem ? ItemOf(good) : null;

    /// <summary>Money and parts are for the road that is driven. A weekend's mountain is left for good once the weekend has ended.</summary>
    bool StaysBehind(ShopGood good) => EventManager.WeekendEventLoaded && events.GetCurrentEventInstance()?.HasCompleted() == true
        && (good.RewardType == RewardType.Money || CustomizationChestReward.IsCurrencyCustomizationChest(good.RewardType));

    /// <summary>Chests and clothes of the driver wait until he has been met; bolts are sold while something takes them.</summary>
    bool IsFeatureOpen(ShopGood good) => good switch
    {
        _ when good.IsItem || good.Section == ShopSectionType.Driver || DriverChestReward.Kinds.Contains(good.RewardType)
            => features.IsFeatureUnlocked(FeatureType.DriverButton),
        { RewardType: RewardType.UpgradeCurrency } => features.IsFeatureUnlocked(FeatureType.CardUpgrade) && Bolts.CanSpend(),
        _ => true,
    };
}
