namespace Hairpin.Game;

/// <summary>
/// Reveals drawn cards: a single one, or one after another and then all together. The player can hurry a card or skip the rest; the
/// cards are his in any case.
/// </summary>
public sealed class CardOpenedPanel : CardPanelBase
{
    const float PauseSeconds = 0.5f;

    /// <summary>Whoever collects sooner has clicked on, and hasn't seen yet what he got.</summary>
    const float SecondsToSee = 0.7f;

    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;

    readonly List<CardUnlockedItem> _unlockedItems = [];
    List<CardUpgradeData> _unlockedDatas = [];
    bool _cardAnimCompleted, _singleSkip;
    double _seenFrom;

    /// <summary>Ends whatever is being shown.</summary>
    CancellationTokenSource _openSequenceToken = new();

    /// <summary>The view of one card, and the card in it.</summary>
    public required SceneObject SingleParent { get; init; }

    public required CardUnlockedItem SingleItem { get; init; }

    /// <summary>The view of all cards, and their list in it.</summary>
    public required SceneObject MultipleParent { get; init; }

    public required ScrollRect MultipleScrollRect { get; init; }
    public required Text MultipleCardsCraftedHeader { get; init; }
    public required Button ClaimButton { get; init; }

    /// <summary>All of the single view: a tap there hurries the card.</summary>
    public required Button SingleSkipButton { get; init; }

    public required Button SkipAllButton { get; init; }
    public float AutoScrollDuration { get; init; } = 3;
    public float AutoScrollStartDelay { get; init; } = 0.2f;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.CardUnlockRequested, Open);
        wires.On(ref ClaimButton.Clicked, ClaimFunction);
        wires.On(ref SingleSkipButton.Clicked, SingleSkip);
        wires.On(ref SkipAllButton.Clicked, SkipAll);
    }

    protected override void Disabled() => ResetItems();

    void Open(List<CardUpgradeData> cards)
    {
        _unlockedDatas = cards;
        ResetItems();
        var unlockedCards = ConvertCardData(cards);
        _cardAnimCompleted = _singleSkip = false;
        SingleParent.Active = true;
        MultipleParent.Active = false;
        SkipAllButton.SceneObject.Active = unlockedCards.Count > 1;
        ClaimButton.SceneObject.Active = false;
        if (unlockedCards.Count > 1)
        {
            CardOpenSequence(unlockedCards, _openSequenceToken.Token).Forget();
            return;
        }
        SingleItem.Initialize(unlockedCards[0], animate: true, AnimationAction);
        ShowClaimButton();
    }

    /// <summary>The commonest first. Only the first copy of a card can be new.</summary>
    List<CardUnlockedData> ConvertCardData(List<CardUpgradeData> cards)
    {
        var seen = new HashSet<CardUpgradeType>();
        return
        [
            .. from card in cards
               let copies = cards.Count(other => other.upgradeType == card.upgradeType)
               let wasLocked = card.level == 1 && copies == card.currentProgress && copies < card.targetProgress
               let isNew = seen.Add(card.upgradeType) && wasLocked
               orderby _cardUpgradeDatabaseProvider.GetTierByType(card.upgradeType), card.upgradeType
               select new CardUnlockedData(card.upgradeType, card.level, card.currentProgress, card.targetProgress, isNew),
        ];
    }

    async Task CardOpenSequence(List<CardUnlockedData> cards, CancellationToken token)
    {
        foreach (var card in cards)
        {
            _cardAnimCompleted = _singleSkip = false;
            SingleItem.Initialize(card, animate: true, CardOpenCompleted);
            await Wait.Until(() => _cardAnimCompleted, token);
            AnimationAction();
            await Wait.Seconds(PauseSeconds, token);
            _cardAnimCompleted = false;
            SingleItem.Hide(CardOpenCompleted, _singleSkip);
            await Wait.Until(() => _cardAnimCompleted, token);
        }
        await ShowAll(token);
    }

    async Task ShowAll(CancellationToken token)
    {
        SkipAllButton.SceneObject.Active = SingleParent.Active = false;
        MultipleParent.Active = true;
        var cards = ConvertCardData(_unlockedDatas);
        MultipleCardsCraftedHeader.SetTerm("BoostStation/CardsCrafted", cards.Count);
        foreach (var card in cards)
        {
            var place = MultipleScrollRect.Content.SceneObject;
            var item = ProjectBuilder.GetObjectFromPool(CardUnlockedItem.PoolKey, place).Require<CardUnlockedItem>();
            _unlockedItems.Add(item);
            item.Initialize(card, animate: false);
            await Wait.Frame(token);
        }
        MultipleScrollRect.NormalizedPosition = Vector2.One;
        await ScrollThrough(token);
        EventManager.AnimatedCardUnlocked?.Invoke(true);
        ShowClaimButton();
    }

    void ShowClaimButton()
    {
        ClaimButton.SceneObject.Active = true;
        _seenFrom = Time.Now + SecondsToSee;
    }

    /// <summary>Once from the top to the bottom, if not all cards are in sight. Nobody can drag them meanwhile.</summary>
    async Task ScrollThrough(CancellationToken token)
    {
        if (MultipleScrollRect.Content.Rect.Size.Y <= MultipleScrollRect.RectTransform.Rect.Size.Y) return;

        MultipleScrollRect.IsEnabled = false;
        try
        {
            await Wait.Seconds(AutoScrollStartDelay, token);
            await Tween
                .Value(0, 1, AutoScrollDuration, way => MultipleScrollRect.NormalizedPosition = new(0, 1 - Maths.SmoothStep(way)))
                .SetEase(Ease.Linear).SetUnscaled().SetTarget(this).Ended(token);
        }
        finally
        {
            Tween.KillAll(this);
            MultipleScrollRect.IsEnabled = true;
        }
    }

    static void AnimationAction() => EventManager.AnimatedCardUnlocked?.Invoke(false);

    void CardOpenCompleted() => _cardAnimCompleted = true;

    void SingleSkip()
    {
        _cardAnimCompleted = _singleSkip = true;
        SingleItem.Show(onComplete: null, isInstant: true);
    }

    void SkipAll()
    {
        Cancel();
        ShowAll(_openSequenceToken.Token).Forget();
    }

    void ClaimFunction()
    {
        if (Time.Now < _seenFrom)
        {
            SingleSkip();
            return;
        }
        CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Default);
        EventManager.CardUnlockCompleted?.Invoke(_unlockedDatas);
    }

    void ResetItems()
    {
        Cancel();
        foreach (var item in _unlockedItems) ProjectBuilder.ReleaseObjectToPool(CardUnlockedItem.PoolKey, item.SceneObject);
        _unlockedItems.Clear();
    }

    void Cancel()
    {
        _openSequenceToken.Cancel();
        _openSequenceToken = new();
    }
}
