using static Hairpin.Content.Kit;
using static Hairpin.Content.Lessons;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>The screen of all cards, its tab, and the lesson that opens it. Its panels stand in <see cref="CardPanels"/>.</summary>
static class CardScreen
{
    const int Columns = 4, RowsOnATallPage = 3;

    const float ClipsHeight = 176;

    /// <summary>A new card's badge stands out as far as this above its corner.</summary>
    const float Badge = 16;

    /// <summary>Where there are more rows than a tall page has room for, they are lower: then half of the next one shows that it goes on.</summary>
    static readonly Vector2 Cell = new(244, CardBindings.Count > RowsOnATallPage * Columns ? 312 : 352);

    [Lesson(After = TutorialType.Steer)]
    static TutorialDataSO Cards() =>
        Lesson(TutorialType.CardUpgradeButton, ("Cards1", None), ("Cards2", HighlightWithGuide)) with { PassedByCar = 5 };

    [Docked(Dock.CardsTab)]
    static SceneObject Tab()
    {
        static bool IsOpen() =>
            EventManager.IsTutorialCompleted(TutorialType.CardUpgradeButton)
            || EventManager.IsFeatureUnlocked(UnlockType.BoostStation)
            || EventManager.GetActiveTutorial()?.TutorialType == TutorialType.CardUpgradeButton;

        var tab = FootTab(Box.Fill, "cards", "BoostStation/Tab")
            .Named(nameof(ScreenType.CardUpgradeScreen)).LockedUntil(IsOpen, UnlockType.BoostStation);
        var dot = QuietDot();
        tab.SceneObject.Holding(dot).QuestsPointHere(QuestPlace.Cards).With(
            new ScreenOpener { TargetScreen = ScreenType.CardUpgradeScreen }, new CardDot { Dot = dot, IsOpen = IsOpen });
        return tab.TaughtBy(new CardUpgradeButtonTutorial { TutorialType = TutorialType.CardUpgradeButton, ButtonID = 1 }).SceneObject;
    }

    [Screen(ScreenType.CardUpgradeScreen)]
    static SceneObject Screen()
    {
        var back = BackButton();
        var info = IconButton(Theme.Page.Strip(126, 104).RightPart(104), "info", Theme.Purple).Named("CardEffects");
        var (counters, flies) = Counters();
        var grid = Group("Cards", Box.Fill.TopPart(0))
            .With(new GridLayout { CellSize = Cell, Columns = Columns, Spacing = new(13, 8), Padding = Badge, Widens = true });
        grid.RectTransform.PivotAt(0.5f, 1);
        var place = Theme.Page.WithoutTop(426).WithoutBottom(ClipsHeight + Theme.SmallGap).OnWide(Theme.Rest(0).WithoutTop(140).WithoutBottom(60));
        var list = Group("List", place.Inset(-Badge), grid).With(new Mask())
            .Add(new ScrollRect { Content = grid.RectTransform, Vertical = true });
        var (foot, opening) = Foot();
        return Kit.Screen(
            "Cards",
            Sorting.Screen,
            MenuBackground(Theme.PopupBlue),
            Emblem("cards", from: 500, size: 460),
            ScreenTitle("BoostStation/Title", y: 122),
            info,
            list,
            back,
            foot,
            CardPanels.Opened(),
            counters,
            Collection(Theme.Page.Strip(258, 150)),
            CardPanels.Upgrade(),
            CardPanels.Stats(),
            CardPanels.Collection(),
            flies)
            .With(
                new CardUpgradeTimeController(),
                opening,
                new CardUpgradeScreenController { Content = grid, CloseButton = back, InfoButton = info });
    }

    /// <summary>What cards are for: it opens by itself at the first visit.</summary>
    [Screen(ScreenType.CardUpgradeInfo, IsPopup = true)]
    static SceneObject Info() => Explanation(
        "CardInfo", "BoostStation/Title", body: null,
        ("bolts", "BoostStation/InfoDraw"), ("gold", "BoostStation/InfoLevel"), ("up2", "BoostStation/InfoStay"));

    [Pool(CardUpgradeItem.PoolKey, 12)]
    static SceneObject Tile()
    {
        var name = Label(Box.Fill.BottomPart(44).Inset(2, 0).Move(0, -2), "", Theme.Tiny.Sized(30)).InCapitals();
        var (card, tile) = TileOf(Box.Fill.WithoutBottom(48), name);
        return Group("Card", Box.Sized(Cell.X, Cell.Y), card, name).With(tile);
    }

    /// <summary>A card with its level and progress.</summary>
    public static (ItemCardView Card, CardUpgradeItem Tile) TileOf(Box box, Text? name = null)
    {
        var card = ItemCard(box, Tier.Common, "cards/OverallIncome");
        card.Progress.SceneObject.Active = true;
        card.Progress.Label.Capitals = true;
        return (card, new CardUpgradeItem
        {
            Button = card,
            Icon = card.Icon!,
            LevelText = card.Level,
            AmountText = card.Progress.Label,
            FillImage = card.Progress.Fill,
            NotifObject = card.New,
            NameText = name,
            UnlockedObject = card.Progress.SceneObject,
            ShowTier = (tier, isMaxed) => (card.Tier, card.IsMaxed) = (CardBindings.LookOf(tier), isMaxed),
        });
    }

    static (SceneObject Counters, SceneObject Flies) Counters()
    {
        var (gold, bolts) = (Balances.Gold(), Balances.Bolts(Box.Fill.LeftPart(250)));
        var flies = Group("Flies", Box.Fill).With(new UICurrencyPanel
        {
            Screen = ScreenType.CardUpgradeScreen,
            Bindings = [new(RewardType.UpgradeCurrency, bolts.Icon.RectTransform), new(RewardType.Gold, gold.Icon.RectTransform)],
        });
        return (Balances.Row(gold, bolts), flies);
    }

    /// <summary>The collection's bar, and below it how many cards of each tier the player has.</summary>
    static SceneObject Collection(Box box)
    {
        var top = Box.Fill.TopPart(84);
        var level = Label(top.LeftPart(130), "", Theme.Number.Sized(46), Align.Left);
        var bar = Bar(top.WithoutLeft(138).WithoutRight(108).Middle(0, 56).Inset(-385, 0), Theme.Xp);
        var odds = IconButton(top.RightPart(88).Middle(88, 88), "question", Theme.Blue).Named("CollectionOdds");
        bar.Label.Capitals = true;
        var collection = Group("Collection", box, level, bar, odds);
        foreach (var tier in Enum.GetValues<CardTierType>())
        {
            var look = CardBindings.LookOf(tier);
            var rate = Label(Box.Fill.WithoutRight(8).RightPart(58), "", Theme.Tiny);
            var name = Label(Box.Fill.WithoutRight(72).WithoutLeft(8), look.Term, Theme.Tiny, Align.Left).InCapitals();
            var chip = Shape(PlaceOf(tier), new Plate(22, look.Paint.Face, 4), name, rate);
            collection.Holding(chip.SceneObject.With(new CardUnlockInfoItem { CardTierType = tier, RateText = rate }));
        }
        return collection.With(new CardCollectionUIController
        {
            LevelHeaderText = level,
            ProgressText = bar.Label,
            ProgressBar = bar.Fill,
            InfoButton = odds,
        });
    }

    /// <summary>On a wide page there is room for two rows, and for longer words.</summary>
    static Box PlaceOf(CardTierType tier) => Box.Fill.BottomPart(50).Column((int)tier, 4, 13)
        .OnWide(Box.Fill.Strip(100, 116).Line((int)tier / 2, 2, 12).Column((int)tier % 2, 2, 13));

    /// <summary>Two clips for bolts, and below them how many cards, and the button that draws them.</summary>
    static (SceneObject Foot, CardUpgradeButtonController Opening) Foot()
    {
        var clips = Theme.Page.BottomPart(ClipsHeight);
        var (mini, miniBolts) = Clip(clips.Column(0, 2, 16), "CardMiniRewardedCount", "rwBsCardBolt1", total: 5, reward: 10);
        var (mega, megaBolts) = Clip(clips.Column(1, 2, 16), "CardMegaRewardedCount", "rwBsCardBolt2", total: 2, reward: 50);
        var place = Theme.BottomBar.WithoutLeft(172);
        var count = Label(Box.Fill.Inset(8, 0), "", Theme.Title);
        var cycle = PlainButton(place.LeftPart(190), "CardCount", Theme.Blue, count);
        var title = Label(WordLine, "", Theme.Button).InCapitals();
        var price = Label(PriceLine, "", Theme.Button).InCapitals();
        var open = PlainButton(place.WithoutLeft(210), "OpenCards", Theme.Yellow, price, title).Committing();
        var hand = Pointer();
        open.SceneObject.Holding(hand);
        return (Group("Foot", Box.Fill, mini, mega, cycle, open), new CardUpgradeButtonController
        {
            CycleMultiplierButton = cycle,
            MultiplierButtonLabel = count,
            OpenCardsButton = open,
            OpenCardsTitleText = title,
            OpenCardsCostText = price,
            FirstUpgradeButtonHighlight = hand,
            MiniRewarded = miniBolts,
            MegaRewarded = megaBolts,
        });
    }

    static (SceneObject Button, DailyBolts Bolts) Clip(Box box, string countKey, string adName, int total, double reward)
    {
        var amount = Label(Box.Fill.Inset(16, 0).Down(0.1f, 0.56f), $"x{reward:0} <icon=film>", Theme.Button)
            .AfterIcon("bolts", scale: 1.7f);
        var left = Label(Box.Fill.Inset(16, 0).Down(0.62f, 0.88f), "", Theme.Tiny.Sized(32));
        var button = PlainButton(box, adName, Theme.Purple, amount, left);
        var fly = new CurrencyFlyActionHandler { CurrencyType = RewardType.UpgradeCurrency, ScreenType = ScreenType.CardUpgradeScreen };
        return (button.SceneObject.With(fly), new()
        {
            CountKey = countKey, AdName = adName, Total = total, Reward = reward, Button = button, AvailabilityText = left, Fly = fly,
        });
    }

    /// <summary>Seen while a card can be levelled up, or bolts for an opening wait.</summary>
    sealed class CardDot : Component
    {
        public required Image Dot { get; init; }
        public required Func<bool> IsOpen { get; init; }

        protected override void Listen(Wires wires)
        {
            wires.On(ref EventManager.OnUpgradeCurrencyChanged, Refresh);
            wires.On(ref EventManager.OnHardCurrencyChanged, Refresh);
            wires.On(ref EventManager.TotalUnlockedCardCountChanged, Refresh);
            wires.On(ref EventManager.StartGame, Refresh);
            wires.On(ref EventManager.OnSpesificTutorialCompleted, Refresh);
        }

        protected override void Enabled() => Refresh();

        static bool CanLevelUp(CardUpgradeData card) =>
            CardUpgradePanel.HasEnoughCopies(card) && EventManager.GetHardCurrency() >= card.cost;

        void Refresh<T>(T whatChanged) => Refresh();

        void Refresh() => Dot.IsEnabled = IsOpen()
            && (CardUpgradeButtonController.CanOpenOne || EventManager.GetCardUpgrades().Values.Any(CanLevelUp));
    }
}
