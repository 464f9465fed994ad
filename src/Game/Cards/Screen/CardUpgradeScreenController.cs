namespace Hairpin.Game;

/// <summary>
/// The list of all cards: the player's own first, and the rarest of them at the top.
/// Its panels follow <see cref="ChangePanel"/>.
/// </summary>
public sealed class CardUpgradeScreenController : Component, IInitializable
{
    const string InfoPoppedKey = "CardUpgradeInfoPanelPopped";

    /// <summary>Shows one of the screen's panels, and hides the others.</summary>
    [ThreadStatic] public static Action<CardPanelType>? ChangePanel;

    [Inject] ICardUpgradeDatabaseProvider _cardUpgradeDatabaseProvider = null!;

    /// <summary>In the order in which they were made.</summary>
    readonly List<CardUpgradeItem> _upgradeItems = [];

    /// <summary>Holds the tiles.</summary>
    public required SceneObject Content { get; init; }

    public required Button CloseButton { get; init; }
    public required Button InfoButton { get; init; }

    static bool InfoPanelPopped
    {
        get => Preferences.GetInt(InfoPoppedKey) == 1;
        set => Preferences.SetInt(InfoPoppedKey, value ? 1 : 0);
    }

    public void Initialize()
    {
        ResetItems();
        ReturnToDefaultPanel();
        CreateCards();
        if (InfoPanelPopped) return;
        InfoPanelPopped = true;
        EventManager.ChangeScreen?.Invoke(ScreenType.CardUpgradeInfo);
    }

    public void ReturnToDefaultPanel() => ChangePanel?.Invoke(CardPanelType.Default);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.CardUnlockCompleted, UpdateCards);
        wires.On(ref CloseButton.Clicked, CloseScreen);
        wires.On(ref InfoButton.Clicked, InfoButtonClicked);
    }

    static void CloseScreen() => EventManager.ChangeScreen?.Invoke(ScreenType.Idle);

    static void InfoButtonClicked()
    {
        ChangePanel?.Invoke(CardPanelType.Stats);
        EventManager.CardUpgradeStatsPanelRequested?.Invoke();
    }

    void CreateCards()
    {
        foreach (var card in EventManager.GetCardUpgrades().Values)
        {
            var item = ProjectBuilder.GetObjectFromPool(CardUpgradeItem.PoolKey, Content, scale: Vector3.One).Require<CardUpgradeItem>();
            item.Initialize(card);
            _upgradeItems.Add(item);
        }
        ReOrderItems();
    }

    void ResetItems()
    {
        foreach (var item in _upgradeItems) ProjectBuilder.ReleaseObjectToPool(CardUpgradeItem.PoolKey, item.SceneObject);
        _upgradeItems.Clear();
    }

    void UpdateCards(List<CardUpgradeData> upgrades)
    {
        foreach (var card in upgrades) _upgradeItems.Find(item => item.Data!.upgradeType == card.upgradeType)?.Initialize(card);
        ReOrderItems();
    }

    void ReOrderItems()
    {
        var sorted = from item in _upgradeItems
                     let card = item.Data!.upgradeType
                     orderby EventManager.IsCardUnlocked(card) descending, _cardUpgradeDatabaseProvider.GetTierByType(card) descending
                     select item;
        foreach (var (index, item) in sorted.Index()) item.SceneObject.SiblingIndex = index;
    }
}
