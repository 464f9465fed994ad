using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the card screen shows over its list: the reveal, one card, the effects of all, and the collection's odds.</summary>
static class CardPanels
{
    static readonly Vector2 LevelRow = new(876, 128);

    public static SceneObject Opened()
    {
        var place = Box.Fill.Middle(400, 510).Move(0, -160);
        var rays = Rays(place.Middle(1500, 1500).Move(0, 60), 0.6f);
        var card = ItemCard(place, Tier.Common, "cards/OverallIncome");
        (card.Label.Style, card.Level.SceneObject.Active) = (Theme.Number, false);
        var name = Label(place.Below(30, 940, 90), "", Theme.Title.Sized(76)).InCapitals();
        var description = Paragraph(place.Below(125, 800, 120), "", Theme.Price);
        var hurry = Group("HurryCard", Box.Fill).Add(new Button());
        var single = Group("One card", Box.Fill, rays, card, name, description, hurry);
        var item = new CardUnlockedItem
        {
            Icon = card.Icon!,
            TierText = card.Label,
            ShowTier = tier => card.Tier = CardBindings.LookOf(tier),
            NewObject = card.New,
            CardNameText = name,
            DescriptionText = description,
            StaticObject = true,
        };
        card.SceneObject.Add(item);

        var list = Cards(Theme.Page.Strip(560, 1130).OnWide(Box.Fill.Inset(200, 0).WithoutTop(500).WithoutBottom(230)));
        var header = Label(Box.Fill.Strip(445, 90, width: 900).OnWide(Box.Fill.Strip(390, 90, width: 400)), "", Theme.Title).InCapitals();
        var all = Group("All cards", Box.Fill, header, list);
        var claim = Button(Theme.MiddleBar.BottomPart(172).Inset(158, 0), "Kit/Collect", Theme.Yellow).Named("ClaimCards").LeadingBothWays();
        var skip = QuietButton(Theme.MiddleBar.Middle(420, 88), "BoostStation/SkipAll").Named("SkipCards");
        return Panel("Opened", MenuBackground(Theme.PopupPurple), single, all, claim, skip).With(new CardOpenedPanel
        {
            PanelType = CardPanelType.Opened,
            SingleParent = single,
            SingleItem = item,
            MultipleParent = all,
            MultipleScrollRect = list,
            MultipleCardsCraftedHeader = header,
            ClaimButton = claim,
            SingleSkipButton = hurry,
            SkipAllButton = skip,
        });
    }

    [Pool(CardUnlockedItem.PoolKey, 10)]
    static SceneObject DrawnCard()
    {
        var card = ItemCard(Box.Sized(230, 296), Tier.Common, "cards/OverallIncome");
        return card.SceneObject.With(new CardUnlockedItem
        {
            Icon = card.Icon!,
            TierText = card.Label,
            ShowTier = tier => card.Tier = CardBindings.LookOf(tier),
            NewObject = card.New,
        });
    }

    public static SceneObject Upgrade()
    {
        var popup = Popup(940, 1210, "BoostStation/Title");
        var (card, tile) = CardScreen.TileOf(Box.Fill.Spot(0.5f, 0.5f, 340, 430));
        var tier = Label(Box.Fill, "", Theme.Price).InCapitals();
        var description = Paragraph(Box.Fill.Strip(566, 120).Inset(50, 0), "", Theme.Price);
        var before = Label(Box.Fill.Across(0, 0.42f), "", Theme.Title, Align.Right);
        var after = Label(Box.Fill.Across(0.58f, 1), "", Theme.Title.In(Theme.Green.Top), Align.Left);
        var arrow = Icon(Box.Fill.Middle(76, 76), "right");
        var word = Label(WordLine, "", Theme.Button).InCapitals();
        var cost = Label(PriceLine, "", Theme.Button).AfterIcon("gold", scale: 1.3f);
        var upgrade = PlainButton(Box.Fill.BottomPart(184).Inset(70, 0), "LevelUpCard", Theme.Yellow, word, cost).Committing();
        popup.Room.Holding(
            Rays(Box.Fill.Strip(0, 470).Middle(760, 760), 0.6f),
            Group("Card", Box.Fill.Strip(10, 450), card.SceneObject.With(tile)),
            Shape(Box.Fill.Strip(482, 68, width: 300), new WellShape(28), tier),
            description,
            Well(Box.Fill.Strip(700, 130).Inset(70, 0), before, arrow, after),
            upgrade);

        var poor = Popup(Box.Fill.Middle(800, 620).Move(0, -30), "BoostStation/NoGold", Theme.PopupPurple).TitledIn(Theme.Red);
        var gotIt = GotIt(Box.Fill.BottomPart(160).Inset(60, 0)).Named("CloseGoldPopup");
        poor.Room.Holding(
            Icon(Box.Fill.TopPart(150).Middle(170, 170), "gold"), Paragraph(Box.Fill.Strip(160, 130), "BoostStation/EarnGold", Theme.Price), gotIt);
        poor.Close.Hidden();
        var poorGroup = new CanvasGroup();
        return Panel("Card panel", popup, poor.SceneObject.With(poorGroup)).With(new CardUpgradePanel
        {
            PanelType = CardPanelType.Upgrade,
            CardUpgradeItem = tile,
            HeaderText = popup.Title,
            DescriptionText = description,
            TierText = tier,
            BeforeText = before,
            AfterText = after,
            ArrowObject = arrow.SceneObject,
            UpgradeText = word,
            CostText = cost,
            UpgradeButton = upgrade,
            CloseButton = popup.Close,
            GoldPopup = poorGroup,
            CloseGoldPopupButton = gotIt,
        });
    }

    public static SceneObject Stats()
    {
        var popup = Popup(940, 1360, "BoostStation/Effects");
        var list = List(Box.Fill, horizontal: false, Theme.SmallGap);
        var nothing = Paragraph(Box.Fill.Inset(60, 300), "BoostStation/NoCards", Theme.Body);
        popup.Room.Holding(Tray(Box.Fill, list, nothing));
        return Panel("Effects", popup).With(new CardStatsPanel
        {
            PanelType = CardPanelType.Stats,
            Content = list.Content.SceneObject,
            CloseButton = popup.Close,
            EmptyNote = nothing.SceneObject,
        });
    }

    [Pool(CardStatItem.PoolKey, 12)]
    static SceneObject Effect()
    {
        var icon = Icon(Box.Fill.LeftPart(100).Inset(0, -6), "cards/OverallIncome");
        var name = Label(Box.Fill.WithoutLeft(120).WithoutRight(200), "", Theme.Body, Align.Left);
        var value = Label(Box.Fill.WithoutRight(12).RightPart(190), "", Theme.Number.In(Theme.Green.Top), Align.Right);
        return Row(Box.Fill.TopPart(112), icon, name, value).SceneObject
            .With(new CardStatItem { Icon = icon, TypeText = name, ValueText = value });
    }

    public static SceneObject Collection()
    {
        var tall = Box.Fill.Middle(1000, 1360).Move(0, 20);
        var popup = Popup(tall.OnWide(tall.Inset(-130, 0)), "BoostStation/Odds");
        var levels = new ScrollContent { ReferenceItem = Level, ItemSize = LevelRow, Spacing = new(0, 10), FillsWidth = true };
        var place = Group("Levels", Box.Fill).With(levels);
        var list = Group("List", Box.Fill, place).With(new Mask(), new RecyclingScrollRect { Content = place.RectTransform });
        popup.Room.Holding(Tray(Box.Fill, list));
        return Panel("Odds", popup)
            .With(new CardCollectionPanel { PanelType = CardPanelType.Collection, Levels = levels, CloseButton = popup.Close });
    }

    static ScrollItem Level()
    {
        var level = Label(Box.Fill.LeftPart(110).Inset(5, 0), "", Theme.Body.Sized(38));
        TierRateItem[] rates = [.. Enum.GetValues<CardTierType>().Select(Rate)];
        var row = Row(Box.Fill, [level, .. rates]);
        return row.SceneObject.Add(new CollectionInfoItem
        {
            LevelText = level,
            ShowSelected = isCurrent => row.State = isCurrent ? ControlState.Selected : ControlState.Normal,
            TierRateItems = rates,
        });
    }

    static TierRateItem Rate(CardTierType tier)
    {
        var name = Label(Box.Fill.Inset(7, 0).Down(0.08f, 0.46f), "", Theme.Tiny.Sized(24)).InCapitals();
        var rate = Label(Box.Fill.Inset(8, 0).Down(0.46f, 0.94f), "", Theme.Small);
        var plate = Shape(Box.Fill.WithoutLeft(112).Column((int)tier, 4, 5), new Plate(22, Color.White), name, rate);
        return plate.SceneObject.Add(new TierRateItem { TierType = tier, CardImage = plate, TierText = name, RateText = rate });
    }

    static ScrollRect Cards(Box box)
    {
        // The badge of a new card stands out above its corner.
        const float corner = 24;
        var content = Group("Content", Box.Fill.TopPart(0))
            .With(new GridLayout
            {
                CellSize = new(230, 296), Columns = 4, Spacing = new(16, 20), Padding = corner, CentersRows = true, Widens = true,
            });
        content.RectTransform.PivotAt(0, 1);
        return Group("List", box.WithoutTop(-corner), content).With(new Mask())
            .Add(new ScrollRect { Content = content.RectTransform, Vertical = true });
    }

    static SceneObject Panel(string name, params ReadOnlySpan<Piece> content) => Group(name, Box.Fill, content).With(new CanvasGroup());
}
