/*
 * Shows one item with its effects and lets the player wear, remove or upgrade it. Activate runs
 * when an item is selected or upgraded; it stores the pair and sets card, text and buttons from
 * it. The buttons change nothing themselves: they send the stored pair or its tab to
 * InventoryEventManager, and wearing or removing then closes the panel.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>An item, what it does, and the buttons to wear it and to make it better.</summary>
sealed class InventoryItemSelectedPanel : DriverPanel
{
    /// <summary>
    /// Set together by Activate, before the panel is shown, so the button handlers find both
    /// filled.
    /// </summary>
    BaseInventoryInstanceItem _instanceItem = null!;
    BaseInventoryItem _baseItem = null!;

    public required ItemCardView Card { get; init; }
    public required Text Effects { get; init; }
    public required KitButton WearButton { get; init; }
    public required KitButton RemoveButton { get; init; }
    public required KitButton UpgradeButton { get; init; }

    public static SceneObject Template()
    {
        var popup = Popup(Box.Fill.Middle(1000, 1000).Move(0, -40), "Driver/Hat1", Theme.PopupPurple);
        var card = ItemCard(Box.Fill.TopPart(390).LeftPart(270).Middle(270, 329), Tier.Common, "hat");
        var text = Label(Box.Fill.Inset(12, 4), "", Theme.Body.Sized(46), Align.Left);     // a line for each effect
        var foot = Box.Fill.Inset(110, 0);
        var wear = Button(foot.BottomPart(370).TopPart(172), "Driver/Wear", Theme.Yellow);
        // Lies in exactly the same box as the wear button; Activate keeps just one of the two
        // active.
        var remove = Button(foot.BottomPart(370).TopPart(172), "Driver/Remove", Theme.Red);
        wear.SoundType = remove.SoundType = SoundType.InventoryEquipItem;
        var upgrade = Button(foot.BottomPart(140).Move(0, -26), "Generic/Upgrade", Theme.Green, "up2");

        // The hand that points at the upper button lies over the lower one.
        popup.Room.Holding(card, Tray(Box.Fill.TopPart(390).WithoutLeft(290), text), upgrade, wear, remove);
        return Sleeping(new InventoryItemSelectedPanel
        {
            Popup = popup, Card = card, Effects = text, WearButton = wear, RemoveButton = remove, UpgradeButton = upgrade,
        });
    }

    protected override void Created()
    {
        base.Created();
        WearButton.Clicked += WearButtonAction;
        RemoveButton.Clicked += RemoveButtonAction;
        UpgradeButton.Clicked += () => InventoryEventManager.OnUpgradeAreaOpened?.Invoke(_instanceItem, _baseItem);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OnInventoryItemSelected, Activate);
        // An upgrade comes back through the same path, so card, effects and the limit on further
        // upgrades are all renewed.
        wires.On(ref InventoryEventManager.OnItemUpgraded, Activate);
    }

    void Activate(BaseInventoryInstanceItem instance, BaseInventoryItem definition)
    {
        (_instanceItem, _baseItem) = (instance, definition);
        ShowName(definition);
        Card.Show(instance, definition);
        Card.New.Active = false;
        Effects.Value = ItemTexts.Effects(instance, definition, IsMph);
        var isWorn = InventoryEventManager.IsItemEquiped!(instance, definition);
        WearButton.SceneObject.Active = !isWorn;
        RemoveButton.SceneObject.Active = isWorn;
        // An item at its maximum keeps the button in view but disabled, and the label says why.
        // Both are set each time, because the item before may have been at its limit.
        UpgradeButton.Interactable = !instance.IsMaximized;
        UpgradeButton.Label.Term = instance.IsMaximized ? "Generic/Maxed" : "Generic/Upgrade";
        Show();
    }

    void WearButtonAction()
    {
        InventoryEventManager.EquipItem?.Invoke(_baseItem.TabType, _instanceItem);
        Hide();
    }

    void RemoveButtonAction()
    {
        // Only the tab is named, not the item: what is worn there is taken off.
        InventoryEventManager.RemoveEquippedItem?.Invoke(_baseItem.TabType);
        Hide();
    }
}
