using Hairpin.Game.InventorySystem;
using static Hairpin.Content.Kit;
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Content;

/// <summary>What a driver chest holds: how many items, and how often each tier comes. Any press closes it again.</summary>
sealed class ChestContentInfoPanel : DriverPanel
{
    InfoPanelRequest _request;
    bool _isInfoPanelOpen;
    double _openedAt;

    public required ChestContentInfoCard[] Cards { get; init; }
    public required Text ItemCountText { get; init; }
    public required Image ChestIconImage { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(940, 560, "Generic/Legendary");
        popup.Title.InCapitals();
        var icon = Icon(Box.Fill.TopLeft(340, 320), "chests/Driver_COMMON");
        var count = Label(Box.Fill.Strip(324, 64).LeftPart(340), "", Theme.Number);
        ChestContentInfoCard[] cards = [.. Enum.GetValues<ItemTierType>().Select(ChestContentInfoCard.Template)];
        var note = Label(Box.Fill.TopPart(50).Inset(10, 0), "OpenChests/Blueprints", Theme.Body.Sized(32));
        var rows = Group("Rows", Box.Fill, [.. cards, note]).With(new VerticalLayout { Spacing = 6, Alignment = 0.5f });
        popup.Room.Holding(icon, count, Tray(Box.Fill.WithoutLeft(360).Inset(0, 32), rows));
        return Sleeping(new ChestContentInfoPanel { Popup = popup, Cards = cards, ItemCountText = count, ChestIconImage = icon });
    }

    public void Activate(DriverChest type) => Activate(InfoPanelRequest.FromChestType(type));

    public void Activate(InfoPanelRequest request)
    {
        _request = request;
        (_isInfoPanelOpen, _openedAt) = (true, Time.Unscaled);
        Show();
        UpdateVisuals();
    }

    protected override void Created() => Popup.Close.Clicked += Close;

    protected override void Frame()
    {
        if (_isInfoPanelOpen && _request.CloseOnOutsideClick && Pointer.Pressed && Time.Unscaled > _openedAt) Close();
    }

    public static string TitleOf(DriverChest type) => type switch
    {
        DriverChest.AMERICAN => "Shop/WildRoads",
        DriverChest.JAPAN => "Shop/RoyalHill",
        DriverChest.GERMAN or DriverChest.DUBAI => $"Generic/{type}",
        DriverChest.PREMIUM => "Generic/Premium",
        _ => DriverBindings.LookOf((ItemTierType)type).Term,
    };

    void UpdateVisuals()
    {
        var (type, chests) = (_request.ChestType, ChestContainer.Instance);
        Popup.Title.Term = TitleOf(type);
        Popup.TitledIn(DriverBindings.TierOf(type).Paint);
        ChestIconImage.Sprite = _request.ChestSprite ?? UIUtils.GetChestVisual(type).ChestSprite;
        foreach (var card in Cards) card.InitializeWithVisibility(chests.GetDropRateByTierSafe(type, card.TierType));
        ItemCountText.SetTerm("OpenChests/Items", chests.GetMaxDropAmountSafe(type));
    }

    void Close()
    {
        _isInfoPanelOpen = false;
        Hide();
    }

    /// <param name="ChestSprite">In place of the chest's own picture.</param>
    /// <param name="CloseOnOutsideClick">Any press closes the panel.</param>
    public readonly record struct InfoPanelRequest(DriverChest ChestType, Sprite? ChestSprite, bool CloseOnOutsideClick)
    {
        public static InfoPanelRequest FromChestType(DriverChest type) => new(type, null, CloseOnOutsideClick: true);
    }
}

/// <summary>The row of a tier.</summary>
sealed class ChestContentInfoCard : Component
{
    public required ItemTierType TierType { get; init; }
    public required Text DropRatioText { get; init; }

    public static ChestContentInfoCard Template(ItemTierType tier)
    {
        var (line, rate) = ChestOdds.Line(tier);
        return line.SceneObject.Add(new ChestContentInfoCard { TierType = tier, DropRatioText = rate });
    }

    /// <summary>A tier that never comes has no row.</summary>
    public void InitializeWithVisibility(float rate)
    {
        SceneObject.Active = rate > 0;
        DropRatioText.Value = Localization.Percent(rate, "F2");
    }
}

/// <summary>An "i" on a chest that is for sale.</summary>
sealed class ShopChestInfoButton : Component
{
    public required DriverChest ChestType { get; init; }
    public required KitButton InfoButton { get; init; }
    public required ChestContentInfoPanel ChestContentInfoPanel { get; init; }

    public static ShopChestInfoButton Template(Box box, DriverChest type, ChestContentInfoPanel panel)
    {
        var button = IconButton(box, "info", Theme.Blue);
        return button.SceneObject.Add(new ShopChestInfoButton { ChestType = type, InfoButton = button, ChestContentInfoPanel = panel });
    }

    protected override void Listen(Wires wires) => wires.On(ref InfoButton.Clicked, () => ChestContentInfoPanel.Activate(ChestType));
}
