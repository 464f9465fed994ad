/*
 * Shows the tabs and, below them, a recycling list of the chosen tab's items. A tap on an
 * InventoryTabButton raises ActivateTab, which InventoryPanel hears; ShowTabItems then stores the
 * tab, redraws the buttons and refills the list. The list holds only indices, and its cards turn
 * to the panel as their IItemList to get the item, its marks and the answer to a tap. The buttons
 * ask the panel for the current tab through GetCurrentTab, so the panel must be listening before
 * they are redrawn.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Six tabs, and below them what the driver has on the chosen one.</summary>
sealed class InventoryPanel : Component, IItemList
{
    /// <summary>So many things leave the lower half of a wide page's panel free.</summary>
    const int Few = 10;

    /// <summary>Room at both edges of a list for the glow round what is chosen.</summary>
    const float Glow = 14;

    static readonly ItemType[] AllTabs = Enum.GetValues<ItemType>();

    /// <summary>
    /// The indices in the scroll content point into this list, so the two must be replaced
    /// together, this one first.
    /// </summary>
    List<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> _tabItems = [];
    ItemType _currentTab = ItemType.OutfitTab;
    ScrollContent _content = null!;

    public required InventoryTabButton[] Tabs { get; init; }

    /// <summary>What the tab is for, faintly, where a wide page would be empty.</summary>
    public required Image Emblem { get; init; }

    /// <summary>Why there is nothing to see.</summary>
    public required Text Note { get; init; }

    public static SceneObject Template(Box box)
    {
        var head = Box.Fill.TopPart(136).Inset(8, 0);
        // A tab's number is its column, so the enum's values must run from zero without gaps for
        // the head to be filled evenly.
        InventoryTabButton[] tabs =
            [.. AllTabs.Select(tab => InventoryTabButton.Template(head.Column((int)tab, AllTabs.Length, 8), tab))];
        var note = Paragraph(Box.Fill.Inset(80, 60), "", Theme.Price);
        // Has no size on an ordinary page and 520 by 520 on a wide one, so being active is not
        // enough to make it visible.
        var emblem = Icon(Box.Fill.Middle(0, 0).OnWide(Box.Fill.Middle(520, 520).Move(0, 190)), "none");
        emblem.Alpha = 0.16f;
        var panel = new InventoryPanel { Tabs = tabs, Emblem = emblem, Note = note };
        // The panel must exist before its list, because the cards are made with it as their owner;
        // the content is then handed back into the finished panel.
        var list = ItemList(Box.Fill.Inset(20, 8), panel, out panel._content);
        var shelf = Solid(Box.Fill.WithoutTop(122), Theme.Navy, corner: 44, lip: 12, emblem, note, list);
        return Group("Items", box, [.. tabs.Select(tab => (Piece)tab.Button), shelf]).With(panel);
    }

    /// <summary>A list of any length for a panel's items.</summary>
    public static SceneObject ItemList(Box box, IItemList owner, out ScrollContent content)
    {
        content = new ScrollContent
        {
            ReferenceItem = () => InventoryItemDisplay.Template(owner),
            ItemSize = InventoryItemDisplay.Size,
            Spacing = new(4, 0),
            FillContent = true,
        };
        // The mask would cut off the glow at the edge, so the list is made 14 wider on both sides
        // and the content is moved 14 to the right, which leaves the cards where they were.
        var place = Group("Content", Box.Fill.WithoutLeft(Glow)).With(content);
        return Group("List", box.Inset(-Glow, 0), place).With(new Mask(), new RecyclingScrollRect { Content = place.RectTransform });
    }

    public (BaseInventoryInstanceItem Instance, BaseInventoryItem Definition) GetItemByIndex(int index) => _tabItems[index];

    public void Mark(InventoryItemDisplay card)
    {
        var isWorn = card.IsEquiped;
        card.Tick.SceneObject.Active = isWorn;
        // Can only take the new mark away: a worn item loses it, and any other keeps what it had.
        card.Card.New.Active &= !isWorn;
        card.Card.State = isWorn ? ControlState.Selected : ControlState.Normal;
    }

    public void OnTapped(InventoryItemDisplay card)
    {
        var (item, definition) = (card.InstanceItem, card.BaseItem);
        var selected = item.IsBlueprint ? InventoryEventManager.OnBlueprintItemSelected : InventoryEventManager.OnInventoryItemSelected;
        selected?.Invoke(item, definition);
        // The item is opened in any case, but the mark is cleared and the tab saved only for an
        // item that was still new, so further taps do not save again.
        if (!item.Notify) return;

        item.DisableNotification();
        card.Card.New.Active = false;
        InventoryEventManager.SaveTabInventory?.Invoke(definition.TabType);
    }

    protected override void Listen(Wires wires)
    {
        // This one is a question, not a message: whoever calls the delegate gets the panel's
        // current tab as the answer.
        wires.On(ref InventoryEventManager.GetCurrentTab, GetCurrentTab);
        wires.On(ref InventoryEventManager.UpdateInventoryVisuals, UpdateDisplay);
        wires.On(ref InventoryEventManager.ActivateTab, ActivateTab);
        wires.On(ref InventoryEventManager.ClearInventoryVisuals, ClearInventoryVisuals);
    }

    ItemType GetCurrentTab() => _currentTab;

    void UpdateDisplay() => ShowTabItems(_currentTab);

    void ClearInventoryVisuals() => _content.ClearContent();

    /// <summary>
    /// Choosing a tab quiets its notice first, so the redraw already sees it gone. UpdateDisplay
    /// skips this step, since a mere refresh is not a visit.
    /// </summary>
    void ActivateTab(ItemType tab)
    {
        InventoryEventManager.QuietTab?.Invoke(tab);
        ShowTabItems(tab);
    }

    void ShowTabItems(ItemType tab)
    {
        // Must come before the buttons are redrawn, because each of them asks for the current tab
        // to know whether it is selected.
        _currentTab = tab;
        foreach (var button in Tabs) button.UpdateVisuals();
        var isOpen = InventoryEventManager.IsTabUnlocked!(tab);
        // A closed tab counts as empty, even if there are items for it.
        _tabItems = isOpen ? ItemTexts.Sorted(tab) : [];
        _content.RefreshContent([.. _tabItems.Select((_, index) => new ScrollItemData(index))]);
        // No items bring the note, 1 to 10 the emblem, and from 11 on neither is shown, as the
        // cards need the room.
        Emblem.SceneObject.Active = _tabItems.Count is > 0 and <= Few;
        Emblem.Sprite = Sprite.Named(DriverBindings.IconOf(tab));
        Note.SceneObject.Active = _tabItems.Count == 0;
        // The lock goes before the other reasons, so a closed accessories tab tells how to open it
        // and not that it is empty.
        Note.Term = !isOpen ? InventoryEventManager.GetTabUnlockDescription!(tab)
            : tab == ItemType.AccessoriesTab ? "Driver/NoExtras" : "Driver/NothingHere";
    }
}

/// <summary>The button of one tab, with a padlock while it is closed, and a dot while something new waits behind it.</summary>
sealed class InventoryTabButton : Component
{
    public required ItemType ItemType { get; init; }
    public required KitButton Button { get; init; }
    public required Text NotifyObject { get; init; }

    public static InventoryTabButton Template(Box box, ItemType tab)
    {
        var (button, dot) = (Tab(box, DriverBindings.IconOf(tab), $"Driver/{tab}"), Dot().Hidden());
        button.SoundType = SoundType.InventoryTabClick;
        button.SceneObject.Holding(dot);
        return button.SceneObject.Add(new InventoryTabButton { ItemType = tab, Button = button, NotifyObject = dot });
    }

    public void UpdateVisuals()
    {
        bool isOpen = InventoryEventManager.IsTabUnlocked!(ItemType), isCurrent = InventoryEventManager.GetCurrentTab!() == ItemType;
        // Locked wins over selected, so a closed tab keeps its padlock even while it is the
        // current one.
        Button.State = !isOpen ? ControlState.Locked : isCurrent ? ControlState.Selected : ControlState.Normal;
        // The current tab gets no dot, because its items are already in sight.
        NotifyObject.SceneObject.Active = isOpen && !isCurrent && InventoryEventManager.IsTabNotified!(ItemType);
    }

    protected override void Created() => Button.Clicked += ButtonClickAction;

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OnTabUnlocked, UpdateVisuals);

    void ButtonClickAction()
    {
        // A closed tab is never activated from here; the tap explains what opens it.
        if (InventoryEventManager.IsTabUnlocked!(ItemType)) InventoryEventManager.ActivateTab?.Invoke(ItemType);
        else EventManager.ShowLockedButtonInfo?.Invoke(InventoryEventManager.GetTabUnlockDescription!(ItemType));
    }
}
