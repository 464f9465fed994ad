namespace Hairpin.Game.ChestSystem;

/// <summary>Turns over the cards of a chest, one by one, until the player collects them. He has got what is on them already.</summary>
public sealed class ChestRewardPanelController : ChestPanelBase
{
    const string ClipPlacement = "intIdleCarChest";
    const double SecondsPerCard = 0.301;

    /// <summary>The best cards have the stage for themselves.</summary>
    const double SecondsForLegendary = 0.6;

    const float ScrollSeconds = 0.15f;
    const int CardsAhead = 9;

    /// <summary>One or two cards fill the stage better when they are shown larger.</summary>
    const int FewCards = 2;

    const float ScaleOfFew = 1.45f;

    [Inject] AdManager _ads = null!;
    [Inject] IDropConfigProvider _dropConfigProvider = null!;
    [Inject] ITierMappingProvider _tierMappingProvider = null!;

    readonly List<ItemCardView> _cards = [];
    ChestDropConfigSO _config = null!;
    CancellationTokenSource? _reveal;
    bool _isClaimed = true;

    public required Button claimButton { get; init; }
    public required Text buttonLabel { get; init; }
    public required Text headerText { get; init; }

    /// <summary>The light of the chest's kind, behind everything.</summary>
    public required Backdrop bgStrokeImage { get; init; }

    public required ScrollRect scrollRect { get; init; }
    public required GridLayout rewardLayoutGroup { get; init; }

    /// <summary>Cuts off what is scrolled away. A few cards may shine beyond their window.</summary>
    public required Mask mask { get; init; }

    /// <summary>The player has collected the cards, or a clip between has ended in whatever way. Raised once for each chest.</summary>
    public Action? OnClaim;

    /// <summary>A card is being turned over, or the player goes on without seeing it.</summary>
    public Action<CustomizationCardData>? OnCardShown;

    RectTransform Content => scrollRect.Content;

    /// <summary>Where the bolts are, if there are any.</summary>
    public RectTransform? BoltCard => _cards.Find(card => card.Data!.CardType == ChestCardType.Currency)?.RectTransform;

    /// <summary>Nothing flies to the garage from where there is none to be seen.</summary>
    static bool IsOverTheRoad =>
        EventManager.RecentMainScreen is not (ScreenType.Shop or ScreenType.SevenDayChallenge or ScreenType.RaceWinScreen);

    public void Initialize(ChestType chestType, int count, bool isNextChestAvailable)
    {
        headerText.SetTerm(
            count > 1 ? "ChestScreen/ChestsOpened" : "ChestScreen/ChestOpened", new Localized(GameUtilities.GetChestTerm(chestType)), count);
        bgStrokeImage.Sprite = _tierMappingProvider.GetStrokeOpenSprite(chestType);
        buttonLabel.SetTerm(isNextChestAvailable ? "Generic/Next" : "Generic/Collect");
        claimButton.Interactable = false;
    }

    /// <summary>Ends with the last card, or when the player doesn't wait for it.</summary>
    public async Task ShowRewardsAsync(IReadOnlyList<CustomizationCardData> items, ChestContentType contentType, CancellationToken token)
    {
        ConfigureDropType(_dropConfigProvider.GetConfig(contentType)!);
        scrollRect.StopMovement();
        Content.AnchoredPosition = Vector2.Zero;
        Content.Transform.LocalScale = new(items.Count <= FewCards ? ScaleOfFew : 1);
        _isClaimed = false;
        Deal(items, upTo: CardsAhead);
        claimButton.Interactable = true;
        Show(instant: false);
        var shown = 0;
        using (_reveal = CancellationTokenSource.CreateLinkedTokenSource(token))
        {
            try
            {
                await Wait.Unscaled(SecondsPerCard, _reveal.Token);
                while (shown < items.Count)
                {
                    Deal(items, upTo: shown + CardsAhead);
                    await Reveal(_cards[shown++], _reveal.Token);
                }
            }
            catch (OperationCanceledException) when (!token.IsCancellationRequested)
            {
                foreach (var unseen in items.Skip(shown)) OnCardShown?.Invoke(unseen);
                return;
            }
            finally
            {
                _reveal = null;
            }
        }
        EventManager.OnChestOpened?.Invoke([.. items]);
    }

    public void Claim()
    {
        claimButton.Interactable = false;
        if (IsOverTheRoad) _ads.ShowInterstitial(OnInterstitialSuccess, OnInterstitialSuccess, OnInterstitialSuccess, placement: ClipPlacement);
        else OnInterstitialSuccess();
    }

    /// <summary>Lets the cards that can be seen fly to the garage, and puts the others away.</summary>
    public void ReleaseCards()
    {
        var visible = IsOverTheRoad ? GetVisibleInViewport() : [];
        if (visible.Count > 0) EventManager.OnChestClaimed?.Invoke(visible, ChestContentType.Customization);
        ResetElements();
    }

    protected override void Listen(Wires wires) => wires.On(ref claimButton.Clicked, Claim);

    protected override void Disabled()
    {
        base.Disabled();
        ResetElements();
    }

    void ConfigureDropType(ChestDropConfigSO config)
    {
        _config = config;
        (rewardLayoutGroup.CellSize, rewardLayoutGroup.Spacing, rewardLayoutGroup.Padding) = (config.cellSize, config.spacing, config.padding);
    }

    /// <summary>Lays cards face down. Of hundreds only the next ones are there.</summary>
    void Deal(IReadOnlyList<CustomizationCardData> items, int upTo)
    {
        if (_cards.Count >= Math.Min(upTo, items.Count)) return;
        while (_cards.Count < Math.Min(upTo, items.Count))
        {
            var card = ProjectBuilder.GetObjectFromPool(_config.assetKey, Content.SceneObject).Require<ItemCardView>();
            card.HideCard();
            card.Setup(items[_cards.Count]);
            _cards.Add(card);
        }
        CanvasUtilities.LayoutArranger(Content.SceneObject);
        mask.IsEnabled = Content.Size.Y > scrollRect.RectTransform.Size.Y;
    }

    async Task Reveal(ItemCardView card, CancellationToken token)
    {
        ContentPositionUpdater(card);
        card.ShowCard();
        OnCardShown?.Invoke(card.Data!);
        var isLegendary = card.Data!.Item?.CustomizationTierType == CustomizationTierType.Legendary;
        await Wait.Unscaled(SecondsPerCard + (isLegendary ? SecondsForLegendary : 0), token);
    }

    /// <summary>Brings the card's row into sight.</summary>
    void ContentPositionUpdater(ItemCardView card)
    {
        var hidden = scrollRect.RectTransform.CanvasRect.Min.Y - (card.RectTransform.CanvasRect.Min.Y - _config.padding);
        if (hidden > 1) Content.TweenAnchoredPosition(Content.AnchoredPosition + new Vector2(0, hidden), ScrollSeconds).SetUnscaled();
    }

    void OnInterstitialSuccess()
    {
        if (_isClaimed) return;
        _isClaimed = true;
        _reveal?.Cancel();
        OnClaim?.Invoke();
        EventManager.FirstChestOpened = true;
    }

    List<RectTransform> GetVisibleInViewport()
    {
        var window = scrollRect.RectTransform.CanvasRect;
        return [.. _cards.Where(card => card.Data!.CardType != ChestCardType.Currency).Select(card => card.RectTransform)
            .Where(card => card.CanvasRect is var rect && rect.Max.Y > window.Min.Y && rect.Min.Y < window.Max.Y)];
    }

    void ResetElements()
    {
        foreach (var card in _cards.Where(card => card.Lives() && card.SceneObject.Parent == Content.SceneObject))
        {
            card.HideCard();
            ProjectBuilder.ReleaseObjectToPool(_config.assetKey, card.SceneObject);
        }
        _cards.Clear();
    }
}
