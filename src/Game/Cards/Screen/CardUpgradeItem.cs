namespace Hairpin.Game;

/// <summary>The tile of a card: in the list, and at the head of the card's own panel.</summary>
public sealed class CardUpgradeItem : Component
{
    public const string PoolKey = "CardUpgradeItem";

    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;
    [Inject] ICardUpgradeMappingProvider _cardUpgradeMappingProvider = null!;

    public required QVButton Button { get; init; }
    public required Image Icon { get; init; }
    public required Text LevelText { get; init; }
    public required Text AmountText { get; init; }
    public required Image FillImage { get; init; }

    /// <summary>The player hasn't looked at it yet.</summary>
    public required SceneObject NotifObject { get; init; }

    /// <summary>Its name, where there is room for it.</summary>
    public Text? NameText { get; init; }

    public required SceneObject UnlockedObject { get; init; }

    /// <summary>Gives it the colour of its tier, and tells whether it is at its last level.</summary>
    public required Action<CardTierType, bool> ShowTier { get; init; }

    public CardUpgradeData? Data { get; private set; }

    public void Initialize(CardUpgradeData data)
    {
        Data = data;
        var type = data.upgradeType;
        Button.SceneObject.Name = $"{type}";
        var (isDrawn, isMaxed) = (EventManager.IsCardUnlocked(type), EventManager.CardUpgradeMaxed(type));
        ShowTier(_cardUpgradeDatabaseProvider.GetTierByType(type), isMaxed);
        Icon.Sprite = _cardUpgradeMappingProvider.GetCardUpgradeIcon(type);
        if (isDrawn) LevelText.SetTerm("Kit/Level", data.level);
        else LevelText.Value = "";
        NotifObject.Active = data.hasNotif;
        FillImage.FillAmount = isMaxed ? 1 : GameUtilities.Normalize(data.currentProgress, 0f, data.targetProgress, 0, 1);
        if (isMaxed) AmountText.SetTerm("Generic/Max");
        else AmountText.Value = $"{data.currentProgress}/{data.targetProgress}";
        if (isDrawn) NameText?.SetTerm($"BoostStation/{type}_Name");
        else NameText?.Value = "???";
        UnlockedObject.Active = Button.Interactable = isDrawn;
        Button.State = isDrawn ? ControlState.Normal : ControlState.Locked;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Button.Clicked, ActivateInfoPanel);
        wires.On(ref EventManager.CardUpgradeLevelUpCompleted, UpgradeCompleted);
    }

    void ActivateInfoPanel()
    {
        NotifObject.Active = false;
        EventManager.CardUpgradeInfoPanelRequested?.Invoke(Data!);
        CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Upgrade);
    }

    void UpgradeCompleted(CardUpgradeData data)
    {
        if (data.upgradeType != Data?.upgradeType) return;
        Initialize(data);
        this.Punch(0.15f);
    }
}
