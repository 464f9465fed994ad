using static Hairpin.Content.Kit;
using static Hairpin.Content.Lessons;
using static Hairpin.Game.ShopSectionType;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>The shop with its shelves, the way there, and the question before gold is spent.</summary>
static class ShopScreen
{
    public const float CardWidth = 326;

    const float CardHeight = 372;

    /// <summary>A pack is as wide as two cards.</summary>
    const float PackWidth = 2 * CardWidth + Theme.Gap;

    /// <summary>Below the title; on a wide page beside the way back.</summary>
    static readonly Box Shelves = Theme.Hud.Strip(250, 1470).OnWide(Box.Fill.WithoutLeft(184).WithoutRight(Theme.Margin).WithoutTop(130));

    /// <summary>A popup has room for all that a thing to wear does.</summary>
    static readonly Vector2 SizeOfItem = new(860, 1180), SizeOfPack = new(860, 1060), SizeOfOther = new(860, 820);

    /// <summary>Each section's heading, in the order of the shop.</summary>
    static readonly OrderedDictionary<ShopSectionType, string> Headings = new()
    {
        [Daily] = "Shop/Today",
        [Pack] = "Shop/HeadStart",
        [Bolt] = "Shop/Bolts",
        [Soft] = "Generic/Income",
        [Customization] = "Shop/CarChests",
        [Driver] = "Shop/DriverChests",
    };

    [Lesson(After = TutorialType.CardUpgradeButton)]
    static TutorialDataSO FirstVisit() => Lesson(TutorialType.Shop, ("Shop1", HighlightWithGuide)) with { PassedByCar = 6 };

    public static bool IsOpen => EventManager.IsTutorialCompleted(TutorialType.Shop) || EventManager.IsFeatureUnlocked(UnlockType.Shop);

    [Docked(Dock.Shop)]
    static SceneObject Door()
    {
        var door = IconButton(Box.Fill, "shop", Theme.Purple).Named(nameof(ScreenType.Shop))
            .LockedUntil(() => IsOpen, UnlockType.Shop);
        door.TaughtBy(new ShopButtonTutorial { TutorialType = TutorialType.Shop, HideOnWait = true });
        return door.SceneObject.With(new ScreenOpener { TargetScreen = ScreenType.Shop });
    }

    [Screen(ScreenType.Shop)]
    static SceneObject Shop()
    {
        var shop = Container.Current.Resolve<ShopCounter>();
        var time = Timer(Box.Fill.TopRight(200, 58).Move(-14, 7), "");
        time.RectTransform.PivotAt(1, 0.5f);
        List<ShopCard> cards = [];
        OrderedDictionary<ShopSectionType, ShopShelf> shelves = [];
        foreach (var (section, heading) in Headings)
        {
            var goods = shop.Goods.Where(good => good.Section == section && shop.ContentsOf(good)[0] == good).Select(Card).ToList();
            cards.AddRange(goods);
            shelves[section] = Shelf(heading, section == Pack ? PackWidth : CardWidth, goods, time: section == Daily ? time : null);
        }
        var odds = ChestContentInfoPanel.Template();
        foreach (var card in cards.Where(card => card.Good.Section is Driver or Daily && GameUtilities.IsChestProduct(card.Good.RewardType)))
        {
            card.SceneObject.Holding(ShopChestInfoButton.Template(
                Box.Fill.Spot(1, 0, 76, 76).Move(-42, 96), DriverChestReward.ChestOf(card.Good.RewardType), odds.Require<ChestContentInfoPanel>()));
        }
        var carOdds = ChestOdds.OverShelf(Theme.Hud.Middle(520, 400));
        foreach (var card in cards.Where(card => card.Good.Section == Customization))
            card.SceneObject.Holding(ChestOdds.InfoButton(Box.Fill.Spot(1, 0, 76, 76).Move(-42, 96), card.Good.RewardType, carOdds));
        foreach (var (section, products) in StoreShelves.Build()) shelves[section] = products;

        var order = new ShopShelves { Shelves = [.. shelves.Values] };
        var all = Group("Shelves", Box.Fill.TopPart(0), [.. shelves.Values.Select(shelf => (Piece)shelf)]).With(order, new SpansColumns());
        var list = List(Shelves, horizontal: false, Theme.Gap, all);
        var back = BackButton();
        back.Clicked += () => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        var counters = Balances.Row(Balances.Money(), Balances.Gold(), Balances.Bolts());
        var title = Group("Title", Theme.InTheMiddle.OnWide(Theme.InTheMiddle.Move(0, -108)), ScreenTitle("Generic/Shop", y: 122));
        return Screen("Shop", Sorting.Screen, MenuBackground(Theme.PopupBlue), list, counters, title, back, odds, carOdds)
            .With(new ShopScreenController { Cards = cards, Arrange = Arrange, TimeToMidnight = time });

        void Arrange(ShopSectionType? target)
        {
            foreach (var each in Headings.Keys) shelves[each].SceneObject.Active = cards.Exists(card => card.Good.Section == each && card.SceneObject.Active);
            if (target is not { } section) return;

            var wanted = shelves.GetValueOrDefault(section) is { SceneObject.Active: true } shelf ? shelf : null;
            order.BringForward(wanted);
            if (wanted is not null) list.NormalizedPosition = Vector2.One;
        }
    }

    [Screen(ScreenType.PurchaseConfirm, IsPopup = true)]
    static SceneObject Confirm()
    {
        var popup = Popup(SizeOfItem.X, SizeOfItem.Y, "Shop/Buy");
        var good = Showcase(Box.Fill.TopPart(430), "gold", "", Theme.Blue);
        var effects = Paragraph(Box.Fill.WithoutTop(480).WithoutBottom(190), "", Theme.Price);
        var buy = Button(Box.Fill.BottomPart(172).Inset(60, 0), "", Theme.Yellow, "gold").Named("Buy").Committing();
        var shop = Container.Current.Resolve<ShopCounter>();
        var gifts = Rewards(Box.Fill.Strip(484, 206), [.. shop.Goods.Where(each => each.Section == Pack).Select(each => Gift(Box.Fill.LeftPart(206), each))]);
        popup.Room.Holding(good, gifts, effects, buy);
        return Screen("Confirm", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new PurchaseConfirmScreen
        {
            ShowGood = each =>
            {
                (good.Icon.Sprite, good.Amount.Value) = (each.Section == Pack ? Sprite.Named("gift") : PictureOf(each), NameAndAmountOf(each));
                gifts.Active = each.Section == Pack;
                popup.Panel.RectTransform.SizeDelta = each.IsItem ? SizeOfItem : gifts.Active ? SizeOfPack : SizeOfOther;
            },
            Effects = effects,
            Price = buy.Label,
            BuyButton = buy,
            CloseButton = popup.Close,
        });
    }

    /// <summary>Something that the merchant sells, and what it does.</summary>
    [Screen(ScreenType.DriverItemInfo, IsPopup = true)]
    static SceneObject ItemInfo()
    {
        var popup = Popup(SizeOfItem.X, SizeOfItem.Y, "Driver/Title", Theme.PopupPurple);
        var item = Showcase(Box.Fill.TopPart(430), "hat", "", Theme.Blue);
        var effects = Paragraph(Box.Fill.WithoutTop(480).WithoutBottom(190), "", Theme.Price);
        var done = GotIt(Box.Fill.BottomPart(168).Inset(90, 0));
        popup.Room.Holding(item, effects, done);
        foreach (var button in (KitButton[])[popup.Close, done]) button.SceneObject.Add(new ScreenCloser());
        return Screen("ItemInfo", Sorting.Popup, popup).With(
            new ScreenOpenSound(SoundType.PopupOpen),
            new DriverItemInfoScreen { Kind = popup.Title, Icon = item.Icon, Title = item.Amount, Effects = effects });
    }

    /// <summary>A section of the list, which is as high as its goods.</summary>
    public static ShopShelf Shelf(string heading, float cardWidth, IEnumerable<Component> goods, Func<bool>? isOpen = null, Text? time = null)
    {
        var grid = new GridLayout { CellSize = new(cardWidth, CardHeight), Columns = 1, Spacing = new(Theme.Gap), CentersRows = true, Widens = true };
        var rows = Group("Goods", Box.Fill.TopPart(0), [.. goods.Select(good => (Piece)good)]).With(grid);
        var head = Group("Heading", Box.Fill.TopPart(70), Heading(Box.Fill, heading), time);
        var shelf = Group(heading, Box.Fill.TopPart(0), head, rows).With(new VerticalLayout { Spacing = 10, FitsContent = true })
            .Add(new ShopShelf { Goods = grid, IsOpen = isOpen });
        shelf.RectTransform.PivotAt(0, 1);
        return shelf;
    }

    public static ShopCard Card(ShopGood good)
    {
        if (good.Section == Pack) return PackCard(good);

        var buy = good.Price > 0 ? BuyButton(Box.Fill, "gold", CurrencyFormatter.FormatPrice(good.Price)) : Button(Box.Fill, "Offer/Free", Theme.Yellow);
        buy.Named($"{good.RewardType}");
        var card = Goods(Box.Sized(CardWidth, CardHeight), PaintOf(good), " ", "gold", " ", buy);
        return card.SceneObject.Add(new ShopCard
        {
            Good = good,
            Button = buy,
            Show = (each, isGone) =>
            {
                card.State = isGone ? ControlState.Claimed : ControlState.Normal;
                (card.Icon.Sprite, card.Title.Value, card.Amount.Value) = (PictureOf(each), NameOf(each), AmountOf(each));
            },
        });
    }

    static ShopCard PackCard(ShopGood good)
    {
        var contents = Container.Current.Resolve<ShopCounter>().ContentsOf(good);
        var room = Box.Fill.Inset(12, 10);
        var gifts = contents.Select((gift, index) => Gift(room.WithoutBottom(94).Column(index, contents.Count, 12), gift));
        var buy = BuyButton(room.BottomPart(84), "gold", CurrencyFormatter.FormatPrice(good.Price));
        return Solid(Box.Fill, Tier.Mythic.Paint, corner: 36, lip: 10, [.. gifts, buy]).SceneObject
            .Add(new ShopCard { Good = good, Button = buy, Show = (_, _) => { } });
    }

    static Piece Gift(Box box, ShopGood gift)
    {
        var reward = Reward(box, "gift", CurrencyFormatter.FormatGain(gift.Quantity));
        reward.Icon.Sprite = PictureOf(gift);
        return reward;
    }

    static Paint PaintOf(ShopGood good) => good.Section switch
    {
        Soft => Theme.Purple,
        _ when good.IsItem || GameUtilities.IsChestProduct(good.RewardType) => TierOf(good).Paint,
        _ => Theme.Blue,
    };

    static Tier TierOf(ShopGood good)
    {
        var tier = good.Accessory ?? (good.IsItem ? GameUtilities.GetItemTierType(good.RewardType) : GameUtilities.GetChestTierType(good.RewardType));
        return tier switch
        {
            ItemTierType.COMMON => Tier.Common,
            ItemTierType.RARE => Tier.Rare,
            ItemTierType.EPIC => Tier.Epic,
            ItemTierType.LEGEND => Tier.Legendary,
            _ => Tier.Mythic,
        };
    }

    static Sprite PictureOf(ShopGood good) => good.RewardType switch
    {
        _ when good.IsItem && ShopCounter.ItemOf(good) is { } item => ItemVisualHolder.Instance.GetSpriteDetails(item.SpecificItemType)!,
        RewardType.Money => Sprite.Named("money_2"),
        RewardType.X2Timer => Sprite.Named("hourglass"),
        _ => UISpriteMappingSO.Instance.GetSpriteByRewardType(good.RewardType)!,
    };

    static string NameOf(ShopGood good) => good.RewardType switch
    {
        _ when good.IsItem && ShopCounter.ItemOf(good) is { } item => Localization.Translate(ItemTexts.NameOf(item)),
        RewardType.X2Timer => $"{Localization.Translate("Generic/Income")} x2",
        RewardType.X5Timer => $"{Localization.Translate("Generic/Income")} x5",
        RewardType.Money => Localization.Translate("Shop/Money"),
        RewardType.UpgradeCurrency => Localization.Translate("Shop/Bolts"),
        RewardType.DriverPremiumChest => Localization.Translate("Generic/Premium"),
        _ => Localization.Translate(TierOf(good).Term),
    };

    static string AmountOf(ShopGood good) => good switch
    {
        { IsItem: true } => Localization.Translate(TierOf(good).Term),
        _ when GameUtilities.IsChestProduct(good.RewardType) => $"x{good.Quantity}",

        // Beside a road "5 m" would be metres.
        { RewardType: RewardType.X2Timer or RewardType.X5Timer } => Localization.Format("Shop/Minutes", good.Quantity),
        _ => GameUtilities.GetShopQuantityString(good.RewardType, Container.Current.Resolve<ShopCounter>().AmountOf(good)),
    };

    /// <summary>As one says it: "25 bolts", but "$ 1.2K".</summary>
    static string NameAndAmountOf(ShopGood good) => good switch
    {
        { Section: Pack } => Localization.Translate("Shop/HeadStart"),
        { RewardType: RewardType.X2Timer or RewardType.X5Timer } => $"{NameOf(good)} ({AmountOf(good)})",
        { RewardType: RewardType.UpgradeCurrency } => Localization.Format("Shop/SomeBolts", good.Quantity),
        { RewardType: RewardType.Money } => $"$ {AmountOf(good)}",
        { RewardType: RewardType.DriverPremiumChest } or { IsItem: true } => NameOf(good),
        _ => Localization.Format("ChestScreen/Arrived", NameOf(good)),
    };
}
