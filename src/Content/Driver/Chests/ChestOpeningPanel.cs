using Hairpin.Game.ChestSystem;
using static Hairpin.Content.Kit;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using DriverChestDrop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Content;

/// <summary>
/// Reveals, card by card, what a driver's chest has given, or a hundred of them. The items are the driver's already: this screen only shows
/// them, and leads on to the next chest.
/// </summary>
sealed class ChestOpeningPanel : Component, IInitializable
{
    const float CardGap = 0.3f, ScrollSeconds = 0.15f;
    const float DoubleSeconds = 1.1f;
    const int Rows = 3;

    static readonly Vector2 Cell = new(316, 336);

    [Inject] IGameSettingsProvider _gameSettings = null!;

    readonly List<ChestItemDisplay> _spawnedItems = [];
    IReadOnlyList<BaseInventoryItem> _baseItems = [];
    CancellationTokenSource? _reveal;

    /// <summary>The shown chest counts twice.</summary>
    bool _doubleChestTriggered;

    /// <summary>The next chest is what a double one has brought.</summary>
    bool _doubleChestState;

    DriverChest _chestType;
    bool _isChestOpening;
    bool _hasQueue;
    float _latestDif;

    int _columns = 3;

    public required Text Title { get; init; }
    public required Image ChestIcon { get; init; }
    public required RectTransform ContentPanel { get; init; }
    public required ScrollRect ScrollView { get; init; }
    public required KitButton ClaimButton { get; init; }
    public required KitButton CloseButton { get; init; }

    /// <summary>Says that the chest counts twice.</summary>
    public required SceneObject DoubleChestTriggeredObject { get; init; }

    /// <summary>Marks the second one.</summary>
    public required SceneObject DoubleChestStateObject { get; init; }

    bool IsTutorialDone => _gameSettings.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.InventoryInside);

    int BestColumns => Math.Max(1, GridLayout.Evenly(_baseItems.Count, (int)(ScrollView.RectTransform.Size.X / Cell.X)));

    float ContentHeight => ((_spawnedItems.Count - 1) / _columns + 1) * Cell.Y;

    /// <summary>There the driver's button, to which cards fly, is out of sight.</summary>
    static bool IsInShop => EventManager.RecentMainScreen == ScreenType.Shop;

    /// <summary>In the shop only what was bought together opens one after another.</summary>
    static bool GoesOn => !IsInShop || InventoryEventManager.HasShopChestBatchRemaining!();

    [Screen(ScreenType.DriverChestOpen, IsPopup = true)]
    static SceneObject Template()
    {
        var title = ScreenTitle("Driver/Chests", y: 60);
        var place = Box.Fill.Strip(190, 370, width: 400).OnWide(Theme.Folded.Strip(400, 560, width: 620));
        var chest = Icon(place, "chests/Driver_COMMON");
        var content = Group("Content", Box.Fill.TopPart(0));
        content.RectTransform.PivotAt(0.5f, 1);
        var list = Group("Items", Box.Fill.Strip(576, Rows * Cell.Y, width: 1000).OnWide(Theme.Rest(0).Inset(0, 150)), content).With(new Mask())
            .Add(new ScrollRect { Content = content.RectTransform, Vertical = true });
        var foot = Box.Fill.Strip(1625, 180, width: 700).OnWide(Theme.Folded.Strip(1180, 180, width: 700));
        var claim = Button(foot, "Generic/Claim", Theme.Yellow).Named("Claim");
        claim.LeadsOn = true;
        claim.Label.InCapitals();
        var second = Label(place.Spot(1, 1, 240, 150).Move(10, -75), "x2", Theme.Huge).Turned(6).Hidden();
        var words = Label(Box.Fill.Middle(900, 400).Move(0, -100), "x2", Theme.Huge.Sized(320));
        words.SceneObject.Add(new DoubleChestTriggerController { Seconds = DoubleSeconds, Ended = shown => shown.TriggerAnimationCompleted() });
        var twice = Group("Double", Box.Fill, Dim(), Rays(Box.Fill.Middle(1500, 1500).Move(0, -100)), words);
        twice.Active = false;
        var close = CloseButton(Theme.Corner);
        return Screen(
            "DriverChestOpen", Sorting.Popup, MenuBackground(Theme.PopupPurple), Rays(place.Middle(1500, 1500)), chest, second, title, close,
            list, claim, twice).With(new ChestOpeningPanel
            {
                Title = title.Title,
                ChestIcon = chest,
                ContentPanel = content.RectTransform,
                ScrollView = list,
                ClaimButton = claim,
                CloseButton = close,
                DoubleChestTriggeredObject = twice,
                DoubleChestStateObject = second.SceneObject,
            });
    }

    public void Initialize() => SetVisibility(true);

    protected override void Created()
    {
        ClaimButton.Clicked += ClaimButtonAction;
        CloseButton.Clicked += CloseButtonAction;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OnChestOpened, Activate);
        wires.On(ref InventoryEventManager.OnAllChestsOpened, ActivateAll);
        wires.On(ref InventoryEventManager.IsChestOpening, IsChestOpening);
        wires.On(ref EventManager.DoubleChestTriggerAnimationCompleted, DoubleChestFunction);
    }

    protected override void Disabled() => _reveal?.Cancel();

    // Of hundreds of cards only those in sight are there.
    protected override void LateFrame()
    {
        if (_columns != BestColumns) Arrange();
        if (_spawnedItems.Count <= Rows * _columns) return;
        float top = ContentPanel.AnchoredPosition.Y, height = ScrollView.RectTransform.Rect.Size.Y;
        foreach (var (index, card) in _spawnedItems.Index())
        {
            var y = index / _columns * Cell.Y - top;
            card.SceneObject.Active = y > -Cell.Y && y < height;
        }
    }

    bool IsChestOpening() => _isChestOpening;

    void Activate(List<BaseInventoryItem> items, DriverChest chestType, bool isExtraItem, bool isDoubleChest)
    {
        CloseButton.SceneObject.Active = true;
        _doubleChestTriggered = isDoubleChest;
        if (isDoubleChest) Queue(chestType, InventoryEventManager.AddChestToQueueFirst);

        Show(chestType, [.. items.OrderBy(item => item.Tier)]);
        Reveal(GetCardEffectIndices(isExtraItem), isBatch: false);
    }

    /// <summary>The best come first: hardly anybody watches hundreds of cards to their end.</summary>
    void ActivateAll(List<BaseInventoryItem> items, List<int> perChestCounts, List<bool> perChestExtras)
    {
        CloseButton.SceneObject.Active = false;
        _doubleChestTriggered = InventoryEventManager.HasExtraChest!();

        // The second chest's items are granted now, even if the player closes the game before it is shown.
        foreach (var type in InventoryEventManager.GetExtraChests!()) Queue(type, InventoryEventManager.AddChestToQueue);
        Show(InventoryEventManager.GetBestOpenedChest!(), [.. items.OrderByDescending(item => item.Tier)]);
        if (perChestCounts.Count > 1) Title.Term = "Driver/Chests";
        Reveal(GetCardEffectIndicesFromBatches(perChestCounts, perChestExtras), isBatch: true);
    }

    void Show(DriverChest chestType, IReadOnlyList<BaseInventoryItem> items)
    {
        DoubleChestStateObject.Active = _doubleChestState;
        DoubleChestTriggeredObject.Active = _doubleChestState = false;
        (_isChestOpening, _baseItems, _latestDif) = (true, items, 0);
        if (!_hasQueue) SetVisibility(true);
        _hasQueue = InventoryEventManager.HasChestQueue!();
        _chestType = chestType;
        ChestIcon.Sprite = UIUtils.GetChestVisual(chestType).ChestSprite;
        Title.Term = ChestContentInfoPanel.TitleOf(chestType);
    }

    static void Queue(DriverChest type, Action<DriverChest, DriverChestDrop, bool>? add) =>
        add?.Invoke(type, DriverChestDrop.Idle, Game.InventorySystem.ChestManager.IsScripted(type, DriverChestDrop.Idle));

    /// <summary>Any of the cards, if the chest held one item more.</summary>
    HashSet<int> GetCardEffectIndices(bool isExtraItem) => isExtraItem && _baseItems.Count > 0 ? [Chance.Range(0, _baseItems.Count)] : [];

    /// <summary>One card of each chest that held one item more.</summary>
    static HashSet<int> GetCardEffectIndicesFromBatches(List<int> counts, List<bool> extras)
    {
        HashSet<int> cards = [];
        var first = 0;
        foreach (var (count, hasExtra) in counts.Zip(extras))
        {
            if (hasExtra && count > 0) cards.Add(first + Chance.Range(0, count));
            first += count;
        }
        return cards;
    }

    // The cards.

    void Reveal(HashSet<int> extraCards, bool isBatch)
    {
        _reveal?.Cancel();
        _reveal = CancellationTokenSource.CreateLinkedTokenSource(WhileEnabled);
        RevealCards(extraCards, isBatch, _reveal.Token).Forget();
    }

    async Task RevealCards(HashSet<int> extraCards, bool isBatch, CancellationToken token)
    {
        foreach (var old in ContentPanel.SceneObject.Children.ToList()) old.Destroy();
        _spawnedItems.Clear();
        ContentPanel.Size = ContentPanel.Size with { Y = 0 };
        ContentPanel.AnchoredPosition = Vector2.Zero;
        if (isBatch) ClaimButton.Label.Term = "Generic/Claim";

        // The chat that has pointed at the first chest still goes.
        await Wait.Until(() => !EventManager.IsTutorialRunning, token);
        await Wait.Seconds(CardGap, token);
        ChestIcon.Sprite = Sprite.Named($"chests/Driver_{_chestType}_open");
        _ = ChestIcon.Transform.PunchScale(0.12f, CardGap);
        if (isBatch) ClaimButton.SceneObject.Active = true;
        foreach (var (index, item) in _baseItems.Index())
        {
            var card = ChestItemDisplay.Template(PlaceOf(index));
            ContentPanel.SceneObject.Add(card.SceneObject);
            card.Initialize(item);
            card.SetExtraItemEffect(extraCards.Contains(index));
            _spawnedItems.Add(card);
            ContentPositionUpdater();
            SoundManager.PlaySound(SoundType.CardFlip);
            EventManager.HapticPulse?.Invoke(HapticType.Light);
            await Wait.Seconds(CardGap, token);
        }
        _hasQueue = InventoryEventManager.HasChestQueue!();
        if (isBatch) return;

        ClaimButton.SceneObject.Active = true;
        ClaimButton.Label.Term = _hasQueue && IsTutorialDone && GoesOn ? "Generic/Next" : "Generic/Claim";
    }

    /// <summary>A window of another shape has room for more in a row, or for less.</summary>
    void Arrange()
    {
        _columns = BestColumns;
        foreach (var (index, card) in _spawnedItems.Index()) card.RectTransform.Place(PlaceOf(index));
        ContentPanel.Size = ContentPanel.Size with { Y = ContentHeight };
    }

    /// <summary>Rows from the top, the last one in the middle. Beside the chest, on a wide page, few of them stand in the middle too.</summary>
    Box PlaceOf(int index)
    {
        int row = index / _columns, cardsInRow = Math.Min(_columns, _baseItems.Count - row * _columns);
        var x = (index % _columns - (cardsInRow - 1) / 2f) * Cell.X;
        var place = Box.Fill.Spot(0.5f, 0, Cell.X - 22, Cell.Y - 36).Move(x, (row + 0.5f) * Cell.Y + 4);
        var free = Math.Max(0, Rows - (_baseItems.Count + _columns - 1) / _columns);
        return place.OnWide(place.Move(0, free * Cell.Y / 2));
    }

    /// <summary>Keeps the newest card in view.</summary>
    void ContentPositionUpdater()
    {
        float height = ContentHeight, overflow = height - ScrollView.RectTransform.Rect.Size.Y;
        ContentPanel.Size = ContentPanel.Size with { Y = height };
        if (overflow <= 0 || overflow == _latestDif) return;

        _latestDif = overflow;
        ContentPanel.TweenAnchoredPosition(new(0, overflow), ScrollSeconds);
    }

    // The ways out.

    void ClaimButtonAction()
    {
        _isChestOpening = false;
        _doubleChestState = _doubleChestTriggered;
        if (_doubleChestState)
        {
            DoubleChestTriggeredObject.Active = true;
            return;
        }
        if (InventoryEventManager.HasChestQueue!() && IsTutorialDone && GoesOn)
        {
            InventoryEventManager.ActivateChestQueue?.Invoke();
            ClaimButton.SceneObject.Active = false;
            return;
        }
        _hasQueue &= IsTutorialDone;
        if (!IsInShop) EventManager.OnChestClaimed?.Invoke(GetVisibleRewardRects(), ChestContentType.Driver);
        _spawnedItems.Clear();
        SetVisibility(false);
    }

    void DoubleChestFunction()
    {
        ClaimButton.SceneObject.Active = false;
        if (!InventoryEventManager.HasExtraChest!())
        {
            InventoryEventManager.ActivateChestQueue?.Invoke();
            return;
        }
        InventoryEventManager.ClearExtraChests?.Invoke();
        InventoryEventManager.ActivateAllChestOpen?.Invoke(true);
    }

    /// <summary>The items stay with the driver; they just don't fly there.</summary>
    void CloseButtonAction()
    {
        _reveal?.Cancel();
        _isChestOpening = _hasQueue = false;
        SetVisibility(false);
    }

    void SetVisibility(bool isVisible)
    {
        if (isVisible)
        {
            ClaimButton.SceneObject.Active = false;
            return;
        }
        InventoryEventManager.ClearShopChestBatch?.Invoke();
        EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }

    List<RectTransform> GetVisibleRewardRects()
    {
        var view = ScrollView.RectTransform.CanvasRect;
        return [.. _spawnedItems.Where(card => card.SceneObject.Active && card.RectTransform.CanvasRect.Overlaps(view)).Select(card => card.RectTransform)];
    }
}
