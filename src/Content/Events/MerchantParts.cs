using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the popup shows of the merchant: himself, the player's tokens, and his shelves.</summary>
static class MerchantParts
{
    const int Columns = 3;

    [TimedEvent]
    static EventKind Merchant() => new(EventTypes.BlackMarket, new(0x2FC4B8, 0x127A8A, 0x0B4F60))
    {
        Icon = () => EventScreens.WayTo(EventTypes.BlackMarket, "merchant").SceneObject,
        Head = Head,
        Content = Shelves,
        Preparer = () => new BlackMarketInitializationStrategy(),
    };

    static SceneObject Head()
    {
        var counters = Box.Fill.WithoutLeft(336).Strip(122, 176).LeftPart(556).OnWide(EventScreens.BelowEmblem.Below(20, 556, 176));
        var (left, right) = (counters.Column(0, 2, 16), counters.Column(1, 2, 16));
        var tokens = Counter(left.TopPart(92), "token");
        var (gold, bolts) = (Balances.Gold(left.BottomPart(92)), Balances.Bolts(right.BottomPart(92)));
        return Group(
            "Head",
            Theme.PopupHead.TopPart(310).OnWide(Theme.PopupHead),
            Icon(Box.Fill.TopLeft(350, 350).Move(-10, -22).OnWide(EventScreens.Emblem.Inset(-60)), "merchant"),
            EventScreens.Rule(Box.Fill.TopPart(118).WithoutLeft(340), "Event/MerchantRule"),
            tokens.SceneObject.With(new MerchantCurrencyIndicator { CurrencyText = tokens.Amount }),
            gold,
            bolts,
            EventScreens.TimeLeft(right.TopPart(92).Middle(200, 68).Move(13, 0)),
            EventScreens.Flies(new(RewardType.Gold, gold.Icon.RectTransform), new(RewardType.UpgradeCurrency, bolts.Icon.RectTransform)));
    }

    /// <summary>The last lines may have fewer goods, which are wider then. What isn't on sale leaves no gap.</summary>
    static SceneObject Shelves()
    {
        var offers = Container.Current.Resolve<MerchantEventSO>().shopEventItems;
        var places = new Queue<Box>(PlacesFor(offers.Count(MerchantItem.IsOnSale)));
        var odds = ChestOdds.OverShelf(Box.Fill.Middle(520, 400));
        Piece[] goods = [.. offers.Select(offer => Offer(MerchantItem.IsOnSale(offer) ? places.Dequeue() : Box.Fill, offer.RewardType, odds))];
        var shelves = Group("Shelves", Theme.PopupRest(310), [.. goods, odds]);
        return shelves.With(new MerchantContent { ContentRoot = shelves });
    }

    static IEnumerable<Box> PlacesFor(int goods)
    {
        var lines = (goods + Columns - 1) / Columns;
        for (var line = 0; line < lines; line++)
        {
            var columns = (goods + lines - 1 - line) / lines;
            for (var column = 0; column < columns; column++) yield return Box.Fill.Line(line, lines, 16).Column(column, columns, 16);
        }
    }

    /// <summary>What is worn tells what it does, and a chest what it may hold.</summary>
    static Piece Offer(Box box, RewardType type, ShelfChestOdds odds)
    {
        var isChest = GameUtilities.IsChestProduct(type);
        var tier = type switch
        {
            RewardType.CommonItem => Tier.Common,
            RewardType.RareItem => Tier.Rare,
            RewardType.EpicItem => Tier.Epic,
            RewardType.LegendaryItem => Tier.Legendary,
            _ when CustomizationChestReward.IsCurrencyCustomizationChest(type) => DriverBindings.LookOf(GameUtilities.GetChestTierType(type)),
            _ when isChest => DriverBindings.TierOf(DriverChestReward.ChestOf(type)),
            _ => null,
        };
        var name = isChest && DriverChestReward.Kinds.Contains(type) ? ChestContentInfoPanel.TitleOf(DriverChestReward.ChestOf(type)) : tier?.Term;
        var buy = BuyButton(Box.Fill, "token");
        var goods = Goods(box, tier?.Paint ?? Theme.Blue, name ?? "", "gold", tier is null ? " " : "", buy);
        var place = Box.Fill.Spot(1, 0, 64, 64).Move(-52, 98);
        var info = IconButton(place, "info", Theme.Blue);
        goods.SceneObject.Holding(info);
        if (isChest) goods.SceneObject.Holding(ChestOdds.InfoButton(place, type, odds));
        return goods.SceneObject.With(new MerchantItem
        {
            BuyButton = buy,
            PriceText = buy.Label,
            QuantityText = goods.Amount,
            IconImage = goods.Icon,
            CurrencyFlyActionHandler = goods.SceneObject.Add(new CurrencyFlyActionHandler { CurrencyType = type, ScreenType = ScreenType.EventPopup }),
            DriverItemButton = info,
            ShowAsBlueprint = isBlueprint => goods.Title.Term = isBlueprint ? "Driver/Blueprint" : name!,
            Card = goods,
            Price = buy,
        });
    }
}
