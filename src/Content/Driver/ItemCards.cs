using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>A panel whose list holds items.</summary>
interface IItemList
{
    /// <summary>Its items are picked to be used up, not to be looked at.</summary>
    bool Salvages => false;

    (BaseInventoryInstanceItem Instance, BaseInventoryItem Definition) GetItemByIndex(int index);

    /// <summary>Marks a card that shows another item now.</summary>
    void Mark(InventoryItemDisplay card);

    void OnTapped(InventoryItemDisplay card);
}

/// <summary>The card of an item in a list.</summary>
sealed class InventoryItemDisplay : ScrollItem<ScrollItemData>
{
    public static readonly Vector2 Size = new(238, 256);

    public required IItemList List { get; init; }
    public required ItemCardView Card { get; init; }
    public required Image Tick { get; init; }

    /// <summary>One of the player's blueprints needs it.</summary>
    public required Image ForgeItem { get; init; }

    public BaseInventoryInstanceItem InstanceItem { get; private set; } = null!;
    public BaseInventoryItem BaseItem { get; private set; } = null!;

    /// <summary>It is picked to be used up.</summary>
    public bool SelectedToSalvage { get; private set; }

    public bool IsEquiped => InventoryEventManager.IsItemEquiped!(InstanceItem, BaseItem);

    public static InventoryItemDisplay Template(IItemList list)
    {
        // The marks at its corner must lie inside the list.
        var card = ItemCard(Box.Fill.WithoutTop(20).WithoutRight(10), Tier.Common, "items/Hat1");
        card.SoundType = SoundType.InventoryItemClick;
        var tick = Kit.Tick(Box.Fill.Spot(1, 0, 62, 62).Move(-20, 20));
        var forge = Icon(Box.Fill.Spot(0, 1, 70, 70).Move(34, -106), "forge");
        card.SceneObject.Holding(tick, forge);
        return Group("Item", Box.Sized(Size.X, Size.Y), card)
            .Add(new InventoryItemDisplay { List = list, Card = card, Tick = tick, ForgeItem = forge });
    }

    public void MakeInteractive() => (Card.Interactable, Card.IsPale) = (true, false);

    public void MakeNonInteractive() => (Card.Interactable, Card.IsPale) = (false, true);

    public void ActivateForgeItemLabel() => ForgeItem.SceneObject.Active = !InstanceItem.IsBlueprint;

    public void DeactivateForgeItemLabel() => ForgeItem.SceneObject.Active = false;

    public void SetSalvagedState(bool isSelected)
    {
        SelectedToSalvage = Tick.SceneObject.Active = isSelected;
        Card.State = isSelected ? ControlState.Selected : ControlState.Normal;
    }

    protected override void Created() => Card.Clicked += () => List.OnTapped(this);

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.SetSalvageStatusByRarity, SetSalvageState);

    protected override void InitItemData(ScrollItemData data)
    {
        (InstanceItem, BaseItem) = List.GetItemByIndex(data.Index);
        Card.Show(InstanceItem, BaseItem);
        Tick.SceneObject.Active = false;
        DeactivateForgeItemLabel();
        List.Mark(this);
    }

    /// <summary>All items of a tier were picked, or let go.</summary>
    void SetSalvageState(ItemTierType tier, bool isSelected)
    {
        if (List.Salvages && BaseItem.Tier == tier && !IsEquiped) SetSalvagedState(isSelected);
    }
}

/// <summary>Lets the kit's cards show the driver's items.</summary>
static class ItemCards
{
    public static void Show(this ItemCardView card, BaseInventoryItem definition, bool isBlueprint = false)
    {
        var looks = ItemTierUtils.GetBGSprites(definition.Tier);
        card.Tier = DriverBindings.LookOf(definition.Tier);
        card.Window = isBlueprint ? looks.BlueprintBG : looks.DefaultBG;
        card.Icon!.Sprite = ItemVisualHolder.Instance.GetSpriteDetails(definition.SpecificItemType);
        card.Label.Term = isBlueprint ? "Driver/Blueprint" : card.Tier.Term;
        card.Level.Value = "";
        card.New.Active = false;
    }

    public static void Show(this ItemCardView card, BaseInventoryInstanceItem item, BaseInventoryItem definition)
    {
        card.Show(definition, item.IsBlueprint);
        if (!item.IsBlueprint) card.Level.SetTerm("Kit/Level", item.Level);
        card.New.Active = item.Notify;
    }
}
