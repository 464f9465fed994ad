/*
 * Shows what the driver wears and sums up what it does. EquipedItemsManager hears that the
 * inventory has changed, asks for the worn item of each place and hands it to that place's
 * EquipedItemDisplay, which keeps it and draws either the card or the empty room. A tap on a place
 * leads to the item, to its tab or to the reason why the tab is closed. The manager's info button
 * gathers the totals and sends them through an event to EquipedItemsAttributesInfoPanel, which
 * turns them into text.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>One of the six places round the driver: what he wears there, or room for it.</summary>
sealed class EquipedItemDisplay : Component
{
    (BaseInventoryInstanceItem? Instance, BaseInventoryItem? Definition) _worn;

    public required ItemType ItemType { get; init; }
    public required ItemCardView Card { get; init; }

    /// <summary>Shown while nothing is worn.</summary>
    public required QVButton Room { get; init; }

    /// <summary>
    /// Card and room fill the same box, so only one may be active at a time; UpdateVisuals sees to
    /// that.
    /// </summary>
    public static SceneObject Template(Box box, ItemType tab)
    {
        var card = ItemCard(Box.Fill, Tier.Common, "hat").Hidden();
        var room = Slot(Box.Fill, DriverBindings.IconOf(tab), $"Driver/{tab}");
        return Group($"{tab}", box, room, card).With(new EquipedItemDisplay { ItemType = tab, Card = card, Room = room });
    }

    public void Initialize(BaseInventoryInstanceItem? instance, BaseInventoryItem? definition)
    {
        _worn = (instance, definition);
        UpdateVisuals();
    }

    protected override void Created()
    {
        Card.Clicked += ButtonAction;
        Room.Clicked += ButtonAction;
    }

    /// <summary>
    /// The event does not say which tab was opened, so every place draws itself again from the pair
    /// that it has kept.
    /// </summary>
    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OnTabUnlocked, UpdateVisuals);

    void UpdateVisuals()
    {
        var isOpen = InventoryEventManager.IsTabUnlocked!(ItemType);
        // Both halves must be there, which the null-forgiving marks in the next line rely on. In a
        // closed tab even a kept item stays hidden and the room shows its padlock.
        var isWorn = isOpen && _worn is (not null, not null);
        if (isWorn) Card.Show(_worn.Instance!, _worn.Definition!);
        // Comes after Show, so that a worn item has no new mark whatever Show has set.
        Card.New.Active = false;
        Card.SceneObject.Active = isWorn;
        Room.SceneObject.Active = !isWorn;
        Room.State = isOpen ? ControlState.Normal : ControlState.Locked;
    }

    /// <summary>
    /// The lock is asked about first, because a closed tab may still have a kept item that must not
    /// be opened.
    /// </summary>
    void ButtonAction()
    {
        if (!InventoryEventManager.IsTabUnlocked!(ItemType))
            EventManager.ShowLockedButtonInfo?.Invoke(InventoryEventManager.GetTabUnlockDescription!(ItemType));
        else if (_worn is ({ } instance, { } definition))
            InventoryEventManager.OnInventoryItemSelected?.Invoke(instance, definition);
        else
            InventoryEventManager.ActivateTab?.Invoke(ItemType);
    }
}

/// <summary>Fills the six places, and says what all that is worn does together.</summary>
sealed class EquipedItemsManager : Component
{
    public required EquipedItemDisplay[] EquipedItemDisplays { get; init; }
    public required Text Profit { get; init; }
    public required Button InfoPanelButton { get; init; }

    protected override void Created() => InfoPanelButton.Clicked += InfoPanelButtonAction;

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.UpdateEquipedItemsAreaDisplay, UpdateEquipedItemArea);
        wires.On(ref InventoryEventManager.UpdateInventoryVisuals, UpdateAllEquipedItemAreas);
    }

    /// <summary>
    /// The tab's number is the index, so the array must be in the order of the enum's values,
    /// starting at zero.
    /// </summary>
    void UpdateEquipedItemArea(ItemType tab, BaseInventoryInstanceItem instance, BaseInventoryItem definition) =>
        EquipedItemDisplays[(int)tab].Initialize(instance, definition);

    /// <summary>
    /// A place with nothing worn is filled too: its nulls clear the earlier item and bring back the
    /// room.
    /// </summary>
    void UpdateAllEquipedItemAreas()
    {
        foreach (var display in EquipedItemDisplays)
        {
            var (instance, definition) = InventoryEventManager.GetEquipedItem!(display.ItemType);
            display.Initialize(instance, definition);
        }
        Profit.Value = ItemTexts.Profit(InventoryEventManager.GetPlayerEquipedItemsDynamicAttribute!());
    }

    /// <summary>
    /// Everything is asked for at the moment of the click, so the panel gets the present clothes.
    /// Missing tiers become an empty list, and the spread makes a new list for the receiver.
    /// </summary>
    void InfoPanelButtonAction() => InventoryEventManager.OpenEquippedItemsAttributesInfoPanel?.Invoke(
        InventoryEventManager.GetPlayerEquipedItemsDynamicAttribute!(),
        InventoryEventManager.GetPlayerEquipedItemsStaticAttributes!(),
        [.. InventoryEventManager.GetEquippedItemTiers!() ?? []]);
}

/// <summary>All that the worn items do together.</summary>
sealed class EquipedItemsAttributesInfoPanel : DriverPanel
{
    public required Text Effects { get; init; }

    public static SceneObject Template()
    {
        var (popup, text) = Telling(Box.Fill.Middle(960, 720).Move(0, -60), "Driver/WhatYouWear");
        return Sleeping(new EquipedItemsAttributesInfoPanel { Popup = popup, Effects = text });
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OpenEquippedItemsAttributesInfoPanel, Activate);

    void Activate(float total, List<StaticAttribute> perks, List<ItemTierType> tiers)
    {
        Effects.Value = ItemTexts.Effects(total, perks, tiers, IsMph);
        Show();
    }
}
