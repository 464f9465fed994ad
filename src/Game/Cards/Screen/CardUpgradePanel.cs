namespace Hairpin.Game;

/// <summary>One card with what it does now and will do next, and the button that levels it up for gold.</summary>
public sealed class CardUpgradePanel : CardPanelBase
{
    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;
    [Inject] ICardUpgradeMappingProvider _cardUpgradeMappingProvider = null!;
    [Inject] WelcomeGift _welcomeGift = null!;
    [Inject("HardCurrency")] GenericParameter<double> _hardCurrency = null!;
    [Inject("bsUnlCardCount")] GenericParameter<int> _unlockedCardCount = null!;
    [Inject("bsBarLvl")] GenericParameter<int> _barLevel = null!;
    [Inject] TransactionReport _report = null!;

    CardUpgradeData? _data;

    public required CardUpgradeItem CardUpgradeItem { get; init; }
    public required Text HeaderText { get; init; }
    public required Text DescriptionText { get; init; }
    public required Text TierText { get; init; }
    public required Text BeforeText { get; init; }
    public required Text AfterText { get; init; }
    public required SceneObject ArrowObject { get; init; }

    /// <summary>What the button does.</summary>
    public required Text UpgradeText { get; init; }

    public required Text CostText { get; init; }
    public required QVButton UpgradeButton { get; init; }
    public required Button CloseButton { get; init; }

    /// <summary>Says that there isn't enough gold.</summary>
    public required CanvasGroup GoldPopup { get; init; }

    public required Button CloseGoldPopupButton { get; init; }

    public bool EnoughCurrency => _hardCurrency.Value >= _data?.cost;

    bool IsReady => _data is { } card && HasEnoughCopies(card);

    /// <summary>The card could go up a level, if there is the gold for it.</summary>
    public static bool HasEnoughCopies(CardUpgradeData card) =>
        card.currentProgress >= card.targetProgress && !EventManager.CardUpgradeMaxed(card.upgradeType);

    protected override void Created()
    {
        base.Created();
        CloseGoldPopup();
    }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.CardUpgradeInfoPanelRequested, Initialize);
        wires.On(ref EventManager.CardUpgradeLevelUpCompleted, Initialize);
        wires.On(ref EventManager.OnHardCurrencyChanged, SetUpgradeState);
        wires.On(ref EventManager.CloseShopLoadingScreen, CloseGoldPopup);
        wires.On(ref UpgradeButton.Clicked, Upgrade);
        wires.On(ref CloseButton.Clicked, Close);
        wires.On(ref CloseGoldPopupButton.Clicked, CloseGoldPopup);
    }

    static void Close() => CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Default);

    void Initialize(CardUpgradeData data)
    {
        _data = data;
        var type = data.upgradeType;
        var isMaxed = EventManager.CardUpgradeMaxed(type);
        CardUpgradeItem.Initialize(data);
        HeaderText.SetTerm($"BoostStation/{type}_Name");
        DescriptionText.SetTerm($"BoostStation/{type}_Desc");
        var tier = _cardUpgradeDatabaseProvider.GetTierByType(type);
        TierText.SetTerm($"Generic/{tier}");
        TierText.Color = _cardUpgradeMappingProvider.GetCardTierColor(tier);
        BeforeText.Value = EffectText(type, EventManager.GetCardUpgradeMultiplier(type));
        AfterText.Value = isMaxed ? "" : EffectText(type, EventManager.GetNextCardUpgradeMultiplier(type));
        ArrowObject.Active = !isMaxed;
        UpgradeText.SetTerm(isMaxed ? "Generic/Max" : "Generic/Upgrade");
        CostText.Value = $"{data.cost:0}";
        CostText.SceneObject.Active = !isMaxed;
        SetUpgradeState();
    }

    string EffectText(CardUpgradeType type, float multiplier) => type == CardUpgradeType.OpeningBonus
        ? _welcomeGift.Promise(multiplier)
        : CardStatsController.WithSign(multiplier, multiplier % 1 == 0 ? "F0" : "F2", EventManager.GetCardEffectSign(type));

    void SetUpgradeState()
    {
        UpgradeButton.Interactable = IsReady;
        UpgradeButton.State = IsReady && !EnoughCurrency ? ControlState.TooExpensive : ControlState.Normal;
    }

    void Upgrade()
    {
        if (!IsReady) return;
        if (!EnoughCurrency)
        {
            GoldPopup.SetVisible(true);
            return;
        }

        // The panel fills itself again with the next level, which costs more.
        var (type, price) = (_data!.upgradeType, _data.cost);
        EventManager.LevelUpCardUpgrade?.Invoke(type);
        EventManager.RemoveHardCurrency?.Invoke(price);
        _report.Send($"bs{type}", price, "cards");
        SoundManager.PlaySound(SoundType.PowerUp);
        EventSystem.ShowsAnew();
        _barLevel.Value = EventManager.GetCollectionLevel();
        _unlockedCardCount.Value = EventManager.GetTotalUnlockedCardCount();
        VelloranAPI.TrackEvent("bsCardUpg");
    }

    void CloseGoldPopup() => GoldPopup.SetVisible(false);
}
