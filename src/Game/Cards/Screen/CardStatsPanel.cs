namespace Hairpin.Game;

/// <summary>What the player's cards do, a line for each.</summary>
public sealed class CardStatsPanel : CardPanelBase
{
    readonly List<CardStatItem> _statItems = [];

    /// <summary>Holds the lines.</summary>
    public required SceneObject Content { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>Seen while the player has no card.</summary>
    public required SceneObject EmptyNote { get; init; }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref CloseButton.Clicked, Close);
    }

    protected override void Initialize()
    {
        Clear();
        foreach (var card in EventManager.GetCardUpgrades().Keys.Where(card => EventManager.IsCardUnlocked(card)))
        {
            var item = ProjectBuilder.GetObjectFromPool(CardStatItem.PoolKey, Content, scale: Vector3.One).Require<CardStatItem>();
            item.Initialize(card);
            _statItems.Add(item);
        }
        EmptyNote.Active = _statItems.Count == 0;
    }

    protected override void Disabled() => Clear();

    void Close()
    {
        CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Default);
        Clear();
    }

    void Clear()
    {
        foreach (var item in _statItems) ProjectBuilder.ReleaseObjectToPool(CardStatItem.PoolKey, item.SceneObject);
        _statItems.Clear();
    }
}

/// <summary>One line of that panel: a card's name, and its effect with its own sign.</summary>
public sealed class CardStatItem : Component
{
    public const string PoolKey = "CardStatItem";

    [Inject] ICardUpgradeMappingProvider _upgradeMappingProvider = null!;
    [Inject] WelcomeGift _welcomeGift = null!;

    public required Image Icon { get; init; }
    public required Text TypeText { get; init; }
    public required Text ValueText { get; init; }

    public void Initialize(CardUpgradeType card)
    {
        Icon.Sprite = _upgradeMappingProvider.GetCardUpgradeIcon(card);
        TypeText.SetTerm($"BoostStation/{card}_Name");
        ValueText.Value = card == CardUpgradeType.OpeningBonus
            ? _welcomeGift.Promise(EventManager.GetCardUpgradeMultiplier(card))
            : CardStatsController.WithSign(EventManager.GetCardExactEffectValue(card), "0.##", EventManager.GetCardEffectSign(card));
    }
}

/// <summary>How many cards of a tier the player has.</summary>
public sealed class CardUnlockInfoItem : Component
{
    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;

    public required CardTierType CardTierType { get; init; }
    public required Text RateText { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref CardUpgradeScreenController.ChangePanel, OnPanelChange);

    protected override void Enabled() => Initialize();

    void Initialize() =>
        RateText.Value =
            $"{EventManager.GetUnlockedCardCoutByTier(CardTierType)}/{_cardUpgradeDatabaseProvider.GetTiersCardCount(CardTierType)}";

    /// <summary>While cards are being opened the numbers stay: they would tell what is about to be revealed.</summary>
    void OnPanelChange(CardPanelType panel)
    {
        if (panel != CardPanelType.Opened) Initialize();
    }
}
