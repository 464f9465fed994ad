/*
 * Lets the player use up items of one tab to raise a chosen item, and previews the level this
 * would give. Activate stores the chosen item and ShowTabItems builds the list without it; taps on
 * cards and on the tier buttons then change _selectedItemsToSalvage, from which UpdateVisuals
 * works out the counter, the button and the bar. The cards call back through IItemList, taking
 * their item from GetItemByIndex and their looks from Mark. The upgrade button hands the set to
 * the workshop and builds the list again. The chosen item is null until Activate has run, so
 * whatever reads it must come later.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Makes an item better by using up others of its tab, and shows beforehand what that will give.</summary>
sealed class ItemUpgradePanel : DriverPanel, IItemList
{
    /// <summary>
    /// Limits of the bar's running time; UpdateProgressBar picks a value between them by how far
    /// the bar has to move.
    /// </summary>
    const float ShortestSeconds = 0.2f, LongestSeconds = 1;

    /// <summary>
    /// Also gives the order of the buttons and the number of columns in their row. Items of another
    /// tier can only be picked by tapping their cards.
    /// </summary>
    static readonly ItemTierType[] QuickTiers = [ItemTierType.COMMON, ItemTierType.RARE, ItemTierType.EPIC];

    [Inject] ItemWorkshop _workshop = null!;
    [Inject] ItemUpgradeData _levels = null!;

    /// <summary>
    /// The picks live here and not on the cards, because a card can come to show another item. As a
    /// set it counts an item once, even if it was tapped first and then picked again with its tier.
    /// </summary>
    readonly HashSet<BaseInventoryInstanceItem> _selectedItemsToSalvage = [];
    /// <summary>
    /// A card knows its item only by its index in this list, so the order must not change without a
    /// refresh of the content.
    /// </summary>
    List<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> _tabItems = [];
    List<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> _blueprintItems = [];
    BaseInventoryInstanceItem _instanceItem = null!;
    BaseInventoryItem _baseItem = null!;
    ScrollContent _content = null!;
    Tween? _barTween;
    /// <summary>
    /// Follows the bar on each step of its tween, so that a new pick in mid-run starts from what is
    /// on screen.
    /// </summary>
    float _shownExperience;

    public required ItemCardView Card { get; init; }
    public required Text Effects { get; init; }
    public required BarView LevelBar { get; init; }
    public required Text PlusLevel { get; init; }
    public required Text Counter { get; init; }

    /// <summary>Stands in the list's place while there is no other item.</summary>
    public required Text Nothing { get; init; }

    public required QuickSelectionButton[] QuickButtons { get; init; }
    public required KitButton UpgradeButton { get; init; }

    /// <summary>
    /// Summed anew at each read, and 0 while nothing is picked.
    /// </summary>
    float Pool => _selectedItemsToSalvage.Sum(WorthOf);

    /// <summary>
    /// The experience at which an item of this tier is full. It caps the preview and is the whole
    /// against which the bar's way is measured.
    /// </summary>
    float MostExperience => _levels.GetMaxCumulativeExp(_baseItem.Tier);

    public static SceneObject Template()
    {
        var popup = Popup(Theme.Folding(980, 1600, down: 20, wideHeight: 1160), "Generic/Upgrade", Theme.PopupPurple);
        var head = Theme.PopupHead;
        var card = ItemCard(head.TopLeft(250, 290), Tier.Common, "hat");
        var right = head.TopPart(290).WithoutLeft(280);
        var effects = Label(right.TopPart(70), "", Theme.Number, Align.Left);
        var bar = Bar(right.Strip(90, 62), Theme.Xp);
        var plus = Label(right.Strip(166, 110), "", Theme.Number.In(Theme.Green.Top), Align.Left);
        var quickRow = head.Strip(316, 104).OnWide(head.Strip(430, 104));
        QuickSelectionButton[] quick =
            [.. QuickTiers.Select((tier, index) => QuickSelectionButton.Template(quickRow.Column(index, QuickTiers.Length, 16), tier))];
        var counter = Label(head.Strip(432, 54).OnWide(head.Strip(570, 54)), "", Theme.Price);
        var nothing = Paragraph(Box.Fill.Inset(60, 0), "Driver/NothingToSalvage", Theme.Body);
        var upgrade = Button(head.BottomPart(160).Inset(100, 0), "Generic/Upgrade", Theme.Yellow, "up2");
        var panel = new ItemUpgradePanel
        {
            Popup = popup,
            Card = card,
            Effects = effects,
            LevelBar = bar,
            PlusLevel = plus,
            Counter = counter,
            Nothing = nothing,
            QuickButtons = quick,
            UpgradeButton = upgrade,
        };
        // The list needs the panel as its IItemList, so the panel is made first and gets its
        // _content only here. ShowTabItems relies on it.
        var list = InventoryPanel.ItemList(Box.Fill.Inset(64, 0), panel, out panel._content);
        popup.Room.Holding([card, effects, bar, plus, counter, Tray(Theme.PopupRest(500, 184), list, nothing), upgrade, .. quick]);
        return Sleeping(panel);
    }

    /// <summary>
    /// Makes the cards follow SetSalvageStatusByRarity; with the interface's default of false they
    /// ignore that event.
    /// </summary>
    public bool Salvages => true;

    public (BaseInventoryInstanceItem Instance, BaseInventoryItem Definition) GetItemByIndex(int index) => _tabItems[index];

    /// <summary>The blueprints among them.</summary>
    public List<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> GetBlueprintItems() => _blueprintItems;

    public bool IsSalvaged(BaseInventoryInstanceItem item) => _selectedItemsToSalvage.Contains(item);

    /// <summary>
    /// Called by a card after it has taken a new item and switched off its tick and forge mark. All
    /// that depends on the item must be set here both ways, or a card would keep the looks of the
    /// item it showed before.
    /// </summary>
    public void Mark(InventoryItemDisplay card)
    {
        // The card has just set this from the item's Notify, but here the sign is not wanted.
        card.Card.New.Active = false;
        card.SetSalvagedState(IsSalvaged(card.InstanceItem));
        // An equipped item stays in the list, pale and closed to taps. Leaving early also keeps
        // its forge mark off.
        if (card.IsEquiped)
        {
            card.MakeNonInteractive();
            return;
        }
        card.MakeInteractive();
        if (IsForBlueprint(card.BaseItem)) card.ActivateForgeItemLabel();
    }

    /// <summary>
    /// The card flips first and the set follows its flag, so the two must agree beforehand; Mark
    /// and SalvageItemsByRarity see to that.
    /// </summary>
    public void OnTapped(InventoryItemDisplay card)
    {
        card.SetSalvagedState(!card.SelectedToSalvage);
        if (card.SelectedToSalvage) AddToSalvage(card.InstanceItem);
        else RemoveFromSalvage(card.InstanceItem);
        UpdateVisuals(instantly: false);
    }

    protected override void Created()
    {
        base.Created();
        // Activate had the inventory's visuals cleared, so closing asks for the current tab again.
        Popup.Close.Clicked += () => InventoryEventManager.ActivateTab?.Invoke(InventoryEventManager.GetCurrentTab!());
        UpgradeButton.Clicked += UpgradeButtonAction;
        // The loop variable is new in each round, so each handler keeps its own button and tier.
        foreach (var button in QuickButtons) button.SelectionButton.Clicked += () => SalvageItemsByRarity(button.Tier);
    }

    protected override void Listen(Wires wires) => wires.On(ref InventoryEventManager.OnUpgradeAreaOpened, Activate);

    /// <summary>
    /// The set holds instances only, so the definition is looked up for each.
    /// </summary>
    float WorthOf(BaseInventoryInstanceItem item) => _workshop.WorthOf(item, InventoryEventManager.GetBaseItem!(item)!);

    /// <summary>The player owns a blueprint that is made of it.</summary>
    bool IsForBlueprint(BaseInventoryItem item) =>
        GetBlueprintItems().Exists(blueprint => blueprint.Definition.NeededItems.Contains(item.SpecificItemType));

    /// <summary>
    /// The two fields come first because the steps below read them, and the popup is shown last,
    /// when its content is in place.
    /// </summary>
    void Activate(BaseInventoryInstanceItem instance, BaseInventoryItem definition)
    {
        (_instanceItem, _baseItem) = (instance, definition);
        InventoryEventManager.ClearInventoryVisuals?.Invoke();
        ShowName(definition);
        ShowTabItems();
        Show();
    }

    /// <summary>
    /// Runs on opening and after each upgrade. The picks are cleared and both lists replaced before
    /// the content is refreshed, because the cards read them in Mark.
    /// </summary>
    void ShowTabItems()
    {
        _selectedItemsToSalvage.Clear();
        _tabItems = ItemTexts.Sorted(_baseItem.TabType);
        // An item cannot be used up for itself. This changes the list that Sorted returned, so
        // that list must belong to this panel alone.
        _tabItems.RemoveAll(item => item.Instance == _instanceItem);
        // Taken after the removal, so a blueprint that is itself being upgraded does not mark the
        // items it needs.
        _blueprintItems = _tabItems.FindAll(item => item.Instance.IsBlueprint);
        _content.RefreshContent([.. _tabItems.Select((_, index) => new ScrollItemData(index))]);

        // On its last level nothing can be used up for it.
        Nothing.SceneObject.Active = !_instanceItem.IsMaximized && _tabItems.Count == 0;
        Counter.SceneObject.Active = !_instanceItem.IsMaximized && _tabItems.Count > 0;
        // A tier with no free item gets a count of 0, which disables its button.
        foreach (var button in QuickButtons) button.SetActivity(FreeItemsOf(button.Tier).Count);
        UpdateVisuals(instantly: true);
    }

    /// <summary>The items of a tier that can be used up.</summary>
    List<BaseInventoryInstanceItem> FreeItemsOf(ItemTierType rarity) =>
        [.. from item in _tabItems where item.Definition.Tier == rarity && IsFree(item) select item.Instance];

    /// <summary>
    /// What is equipped may not be used up, so the tier buttons leave it out and the counter does
    /// not take it for a choice.
    /// </summary>
    static bool IsFree((BaseInventoryInstanceItem Instance, BaseInventoryItem Definition) item) =>
        !InventoryEventManager.IsItemEquiped!(item.Instance, item.Definition);

    /// <summary>
    /// Add returns false for an item that is already in, so only a real change is logged. The pool
    /// in the message already includes the item.
    /// </summary>
    void AddToSalvage(BaseInventoryInstanceItem item)
    {
        if (_selectedItemsToSalvage.Add(item))
            InventoryLogger.Log($"Added {WorthOf(item)} EXP from item {item.UniqueID}. Current EXP Pool: {Pool}");
    }

    void RemoveFromSalvage(BaseInventoryInstanceItem item)
    {
        if (_selectedItemsToSalvage.Remove(item))
            InventoryLogger.Log($"Removed {WorthOf(item)} EXP from item {item.UniqueID}. Current EXP Pool: {Pool}");
    }

    /// <summary>Picks all items of a tier, or lets them go if all are picked.</summary>
    void SalvageItemsByRarity(ItemTierType rarity)
    {
        var items = FreeItemsOf(rarity);
        // With two of three common items picked, this is true and the third joins them; the next
        // press finds all three picked and lets them go.
        var picks = !items.TrueForAll(IsSalvaged);
        items.ForEach(picks ? AddToSalvage : RemoveFromSalvage);
        // Brings the cards on show in line with the set. A card that takes its item later reads
        // the set in Mark.
        InventoryEventManager.SetSalvageStatusByRarity?.Invoke(rarity, picks);
        UpdateVisuals(instantly: false);
    }

    /// <summary>
    /// Everything is derived from the item and the picks, so each change of either must end here.
    /// The bar jumps after a rebuilt list and glides after a pick.
    /// </summary>
    void UpdateVisuals(bool instantly)
    {
        Card.Show(_instanceItem, _baseItem);
        Card.New.Active = false;
        Effects.Value = ItemTexts.Profit(ItemTierUtils.GetDynamicAttributeValue(_instanceItem, _baseItem));
        // Needs at least one pick, and an item that still has a level to gain.
        UpgradeButton.Interactable = _selectedItemsToSalvage.Count > 0 && !_instanceItem.IsMaximized;
        UpgradeButton.Label.Term = _instanceItem.IsMaximized ? "Generic/Maxed" : "Generic/Upgrade";
        UpdateSalvagedItemsCounterTexts();
        UpdateProgressBar(instantly);
    }

    void UpdateSalvagedItemsCounterTexts()
    {
        var picked = _selectedItemsToSalvage.Count;
        // Counted over the tab's items because the set has no definitions. With five picked, two
        // of them needed by blueprints, the text gets 5 and 2.
        var forBlueprints = _tabItems.Count(item => IsSalvaged(item.Instance) && IsForBlueprint(item.Definition));
        if (picked == 0) Counter.SetTerm(_tabItems.Exists(IsFree) ? "Driver/SelectItemsToSalvage" : "Driver/NothingToSalvage");
        else if (forBlueprints > 0) Counter.SetTerm("Driver/BlueprintItemsWillBeSalvaged", picked, forBlueprints);
        else Counter.SetTerm("Driver/ItemsWillBeSalvaged", picked);
        foreach (var button in QuickButtons) button.UpdateCounterText(FreeItemsOf(button.Tier).Count(IsSalvaged));
    }

    void UpdateProgressBar(bool instantly)
    {
        // With 900 experience, a pool of 300 and a most of 1000, the target stops at 1000.
        var target = Math.Min(_instanceItem.CurrentExp + Pool, MostExperience);
        // From 900 to 1000 of 1000 the way is 0.1, which gives 0.2 + 0.1 * 0.8 = 0.28 seconds.
        var way = Math.Clamp(Math.Abs(target - _shownExperience) / MostExperience, 0, 1);
        // Needed before a jump too, or the old tween would go on and overwrite it.
        _barTween?.Kill();
        if (instantly) ShowExperience(target);
        else
            _barTween = Tween.Value(_shownExperience, target, float.Lerp(ShortestSeconds, LongestSeconds, way), ShowExperience)
                .SetEase(Ease.Linear).SetUnscaled().SetTarget(this);
    }

    /// <summary>The bar fills from level to level; beside it stands what the levels up to there bring.</summary>
    void ShowExperience(float experience)
    {
        _shownExperience = experience;
        var (lower, upper) = _levels.GetCumulativeBounds(_baseItem.Tier, experience);
        // With bounds of 100 and 300, an experience of 150 fills a quarter.
        LevelBar.Fill.FillAmount = Maths.InverseLerp(lower, upper, experience);
        // LevelWith takes what is gained on top of the item's own experience, not the total.
        var level = _workshop.LevelWith(_instanceItem, _baseItem, experience - _instanceItem.CurrentExp);
        LevelBar.Label.SetTerm("Kit/Level", level);
        var more = level - _instanceItem.Level;
        // From level 3 to 5 this is Range(4, 2), the levels 4 and 5. Range throws on a negative
        // count, so the level must not fall below the item's own.
        var profit = Enumerable.Range(_instanceItem.Level + 1, more).Sum(each => _levels.GetBaseXP(_baseItem.Tier, each));
        var most = experience >= MostExperience ? " (MAX)" : "";
        PlusLevel.Value = more > 0 ? $"+{more}{most}   {ItemTexts.Profit(profit)}" : "";
    }

    void UpgradeButtonAction()
    {
        // The workshop gets the set itself, so it must be done with it before ShowTabItems clears
        // it and reads the tab anew.
        _workshop.Salvage(_instanceItem, _baseItem, _selectedItemsToSalvage);
        ShowTabItems();
    }
}

/// <summary>Picks all items of a tier at once, and counts those that are picked.</summary>
sealed class QuickSelectionButton : Component
{
    public required ItemTierType Tier { get; init; }
    public required KitButton SelectionButton { get; init; }
    public required Text Counter { get; init; }

    public static QuickSelectionButton Template(Box box, ItemTierType tier)
    {
        var look = DriverBindings.LookOf(tier);
        var button = Button(box, look.Term, look.Paint);
        var counter = Dot("0", higher: 18);     // three digits would cover the word
        button.SceneObject.Holding(counter);
        return button.SceneObject.Add(new QuickSelectionButton { Tier = tier, SelectionButton = button, Counter = counter });
    }

    /// <param name="count">The items of the tier that could be picked.</param>
    public void SetActivity(int count) => SelectionButton.Interactable = count > 0;

    /// <param name="count">Those that are picked.</param>
    public void UpdateCounterText(int count)
    {
        // One picked item is enough to look selected, while a press lets the tier go only when all
        // its free items are picked.
        SelectionButton.State = count > 0 ? ControlState.Selected : ControlState.Normal;
        Counter.SceneObject.Active = count > 0;
        Counter.Value = $"{count}";
    }
}
