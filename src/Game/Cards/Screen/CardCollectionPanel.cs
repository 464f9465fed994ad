namespace Hairpin.Game;

/// <summary>The levels of the collection, with the odds that each of them gives.</summary>
public sealed class CardCollectionPanel : CardPanelBase
{
    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;

    public required ScrollContent Levels { get; init; }
    public required Button CloseButton { get; init; }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref CloseButton.Clicked, Close);
    }

    protected override void Initialize()
    {
        var count = _cardUpgradeDatabaseProvider.GetMaxCollectionLevel();
        Levels.RefreshContent([.. Enumerable.Range(0, count).Select(index => new ScrollItemData(index))]);
        ScrollToLevel(EventManager.GetCollectionLevel());
    }

    static void Close() => CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Default);

    void ScrollToLevel(int level) => Levels.RecyclingScrollRect.CenterOn(level - 1);
}

/// <summary>One level of the collection in that list.</summary>
public sealed class CollectionInfoItem : ScrollItem<ScrollItemData>
{
    public required Text LevelText { get; init; }

    /// <summary>Marks the level that the player is at.</summary>
    public required Action<bool> ShowSelected { get; init; }

    public required IReadOnlyList<TierRateItem> TierRateItems { get; init; }

    protected override void InitItemData(ScrollItemData data)
    {
        var level = data.Index + 1;
        LevelText.SetTerm("Kit/Level", level);
        ShowSelected(level == EventManager.GetCollectionLevel());
        foreach (var item in TierRateItems)
        {
            var rate = EventManager.GetCardOdds(level, item.TierType);
            item.SceneObject.Active = rate > 0;
            if (rate > 0) item.Initialize(rate);
        }
    }
}

/// <summary>How often a tier is drawn.</summary>
public sealed class TierRateItem : Component
{
    [Inject] ICardUpgradeMappingProvider _cardUpgradeMappingProvider = null!;

    public required CardTierType TierType { get; init; }
    public required Image CardImage { get; init; }
    public required Text TierText { get; init; }
    public required Text RateText { get; init; }

    public void Initialize(float rate)
    {
        CardImage.Sprite = _cardUpgradeMappingProvider.GetCardUnlockedTierSprite(TierType);
        TierText.SetTerm($"Generic/{TierType}");
        RateText.Value = Localization.Percent(rate, "F1");
    }
}
