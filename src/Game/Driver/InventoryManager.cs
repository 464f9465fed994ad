/*
 * Keeps the driver's owned and worn items, answers the hub's queries about them, and stores them
 * through InventorySaveSystem. Listen ties the methods to InventoryEventManager, Enabled loads
 * both records, and Started opens tabs and tells the listeners. PlayerInventory holds the items
 * themselves, and EquippedItems points at the same instances, while its record has just their ids.
 * What is owned is written tab by tab with SaveTabInventory, and what is worn with
 * SaveEquippedItems. Definitions and the state of the tabs come from _inventoryData, by which a
 * tab or kind is looked up before it is used.
 */
namespace Hairpin.Game;

/// <summary>
/// Owns what the driver has and what he wears of it. Everybody else reaches both through <see cref="InventoryEventManager"/>. Every change
/// is saved with its frame.
/// </summary>
public sealed partial class InventoryManager : Component
{
    /// <summary>
    /// Stored data is found by these names; under another name, what players have saved would not
    /// be found.
    /// </summary>
    const string EquippedKey = "EquippedItems", LogKey = "InventoryLogsEnabled";

    /// <summary>The tabs that are open to everybody who has met the driver.</summary>
    static readonly ItemType[] FirstTabs = [ItemType.OutfitTab, ItemType.GlovesTab, ItemType.ShoesTab];

    [Inject] InventoryData _inventoryData = null!;
    [Inject] ItemUpgradeData _itemUpgradeData = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] ITutorialConditionProvider _conditions = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevel = null!;

    /// <summary>Everything that he owns, in the order in which it came.</summary>
    public List<BaseInventoryInstanceItem> PlayerInventory { get; } = [];

    /// <summary>What he wears: at most one item on each tab, and each of them is owned.</summary>
    public SortedDictionary<ItemType, BaseInventoryInstanceItem> EquippedItems { get; } = [];

    /// <summary>
    /// Kept in the preferences as 1 or 0, so the choice outlasts a restart. Setting it also
    /// switches the running logger, which Enabled otherwise does.
    /// </summary>
    static bool InventoryLogsEnabled
    {
        get => Preferences.GetInt(LogKey) == 1;
        set
        {
            Preferences.SetInt(LogKey, value ? 1 : 0);
            InventoryLogger.IsLoggingEnabled = value;
        }
    }

    /// <summary>Writes to the inventory's log what he owns.</summary>
    public void ListPlayerInventory()
    {
        if (PlayerInventory.Count == 0) InventoryLogger.Log($"Inventory is empty.");
        foreach (var item in PlayerInventory)
            InventoryLogger.Log($"{item.BaseItemType}, ID: {item.UniqueID}, level {item.Level}, {item.CurrentExp} XP");
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.LoadTabInventory, LoadTabInventory);
        wires.On(ref InventoryEventManager.LoadInventory, LoadInventory);
        wires.On(ref InventoryEventManager.GetTabItemsWithBaseItems, GetTabItemsWithBaseItems);
        wires.On(ref InventoryEventManager.GetPlayerInventory, GetPlayerInventory);
        wires.On(ref InventoryEventManager.AddItem, AddItemToInventory);
        wires.On(ref InventoryEventManager.AddItems, AddItems);
        wires.On(ref InventoryEventManager.GetItemsByTab, GetItemsByTab);
        wires.On(ref InventoryEventManager.EquipItem, EquipItem);
        wires.On(ref InventoryEventManager.GetEquipedItem, GetEquippedItem);
        wires.On(ref InventoryEventManager.RemoveEquippedItem, RemoveEquippedItem);
        wires.On(ref InventoryEventManager.IsItemEquiped, IsItemEquipped);
        wires.On(ref InventoryEventManager.GetBaseItems, GetBaseItems);
        wires.On(ref InventoryEventManager.GetBaseItem, GetBaseItem);
        wires.On(ref InventoryEventManager.GetBaseItemFromEnum, GetBaseItemFromEnum);
        wires.On(ref InventoryEventManager.GetAvailableInstances, GetAvailableInstances);
        wires.On(ref InventoryEventManager.RemoveItemFromInventory, RemoveItemFromInventory);
        wires.On(ref InventoryEventManager.RemoveItems, RemoveItems);
        wires.On(ref InventoryEventManager.GetAvailableRequiredItems, GetAvailableRequiredItems);
        wires.On(ref InventoryEventManager.GetItemUpgradeData, ProvideItemUpgradeData);
        wires.On(ref InventoryEventManager.SaveTabInventory, SaveTabInventory);
        wires.On(ref InventoryEventManager.IsTabUnlocked, IsTabUnlocked);
        wires.On(ref InventoryEventManager.UnlockTab, UnlockTab);
        wires.On(ref InventoryEventManager.LockTab, LockTab);
        wires.On(ref InventoryEventManager.GetTabUnlockDescription, GetTabUnlockDescription);
        wires.On(ref InventoryEventManager.IsTabNotified, IsTabNotified);
        wires.On(ref InventoryEventManager.NotifyTab, NotifyTab);
        wires.On(ref InventoryEventManager.QuietTab, QuietTab);
        wires.On(ref InventoryEventManager.OnInventoryOpened, OnInventoryOpened);
        wires.On(ref InventoryEventManager.GetPlayerEquipedItemsStaticAttributes, GetPlayersEquipedStaticAttributes);
        wires.On(ref InventoryEventManager.GetPlayerEquipedItemsDynamicAttribute, GetPlayersOverallDynamicAttributesValue);
        wires.On(ref InventoryEventManager.GetPlayersEquipedItemsPower, GetPlayersEquipedItemsPower);
        wires.On(ref InventoryEventManager.GetAvailableTabs, GetAvailableTabs);
        wires.On(ref InventoryEventManager.GetRandomItemByTier, GetRandomItemByTier);
        wires.On(ref InventoryEventManager.GetRandomItemByTierForDungeon, GetRandomItemByTierForDungeon);
        wires.On(ref InventoryEventManager.GetTutorialItem, GetTutorialItem);
        wires.On(ref InventoryEventManager.GetInventoryMaxItemLevel, GetInventoryMaxLevelItem);
        wires.On(ref InventoryEventManager.GetEquippedItemTiers, GetEquippedItemTiers);
        // Opens tabs as soon as the reached level changes during play; Started covers what was
        // reached before.
        wires.On(ref _reachedMaxLevel.OnValueUpdated, UnlockReachedTabs);
    }

    protected override void Enabled()
    {
        // The log is switched first, so that the loading below can already write to it.
        InventoryLogger.IsLoggingEnabled = InventoryLogsEnabled;
        // Has to come before LoadEquippedItems, which looks up the worn ids in PlayerInventory.
        // The other way round, on a first start, it would find none of them and leave the driver
        // wearing nothing.
        LoadInventory();
        LoadEquippedItems();
    }

    protected override void Started()
    {
        foreach (var tab in FirstTabs) UnlockTab(tab);
        if (_gameSettings.IsTutorialSkipped()) UnlockTab(ItemType.HatTab);
        UnlockReachedTabs();
        InventoryEventManager.UpdateInventoryVisuals?.Invoke();
        InventoryEventManager.LoadCoPilots?.Invoke();
        InventoryEventManager.OnAttributesUpdated?.Invoke();
        Wait.Background(PrepareSaving, Lifetime).Forget();
        VelloranAPI.AddDebugMethod("Enable Inventory Logs", () => InventoryLogsEnabled = true, "");
        VelloranAPI.AddDebugMethod("Disable Inventory Logs", () => InventoryLogsEnabled = false, "");
    }

    /// <summary>Otherwise the first record of its kind would hold up the frame in which something is put on.</summary>
    static void PrepareSaving() => RecordJson.Write<List<EquippedItemData>>([new(default, "")]);

    static void OnInventoryOpened() => InventoryEventManager.UpdateInventoryVisuals?.Invoke();

    // What he owns.

    List<BaseInventoryInstanceItem> GetPlayerInventory() => PlayerInventory;

    /// <summary>
    /// Gives a new list of the same instances: taking an item out of it leaves the inventory alone,
    /// but changing an item changes the owned one. An unknown tab gives an empty list.
    /// </summary>
    List<BaseInventoryInstanceItem> GetItemsByTab(ItemType tab) =>
        _inventoryData.Find(tab) is { } data ? PlayerInventory.FindAll(data.Holds) : [];

    IReadOnlyDictionary<Enum, BaseInventoryItem>? GetBaseItems(ItemType tab) => _inventoryData.Find(tab)?.TabItems;

    BaseInventoryItem? GetBaseItem(BaseInventoryInstanceItem instance)
    {
        var definition = GetBaseItemFromEnum(instance.BaseItemType);
        if (definition is null) InventoryLogger.LogWarning($"Base item not found for {instance.BaseItemType}");
        return definition;
    }

    /// <summary>
    /// Goes through the tabs in their order until one defines the kind, so the caller needn't know
    /// the tab. Null without a log line if none does; GetBaseItem adds the warning.
    /// </summary>
    BaseInventoryItem? GetBaseItemFromEnum(Enum kind)
    {
        foreach (var tab in _inventoryData.Tabs)
        {
            if (tab.TabItems.TryGetValue(kind, out var definition)) return definition;
        }
        return null;
    }

    /// <summary>
    /// Items without a definition are left out, so the list can be shorter than that of
    /// GetItemsByTab.
    /// </summary>
    List<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> GetTabItemsWithBaseItems(ItemType tab) =>
    [
        .. from item in GetItemsByTab(tab)
           let definition = GetBaseItem(item)
           where definition is not null
           select (item, definition),
    ];

    void AddItemToInventory(ItemType tab, Enum kind)
    {
        if (_inventoryData.Find(tab) is not { } data)
        {
            InventoryLogger.LogWarning($"Unsupported ItemType: {tab}");
            return;
        }
        // The kind has to be defined on this very tab: asking for a shoe on the hat tab adds
        // nothing and logs a warning.
        if (!data.TabItems.TryGetValue(kind, out var definition))
        {
            InventoryLogger.LogWarning($"Item not found in {tab}: {kind}");
            return;
        }
        AddItems([definition]);
    }

    /// <summary>A hundred chests give hundreds of items: each tab is written once.</summary>
    void AddItems(IReadOnlyList<BaseInventoryItem> definitions)
    {
        // Without this, an empty list would still light the inventory button.
        if (definitions.Count == 0) return;
        // Taken once before the loop, then kept up by Add, which is true just for the first of a
        // kind. Someone who owns A and gets A, B, B has isNew false, true, false, so one item and
        // its tab are marked as new.
        var kinds = PlayerInventory.Select(owned => owned.BaseItemType).ToHashSet();
        foreach (var definition in definitions)
        {
            // The definition's tab must be known to _inventoryData, as null isn't handled here.
            var data = _inventoryData.Find(definition.TabType)!;
            var isNew = kinds.Add(definition.SpecificItemType);
            // A fresh id for each item keeps two of one kind apart, both in the saved record and
            // when one of them is worn.
            var item = data.NewItem(Guid.NewGuid().ToString(), definition.SpecificItemType, definition.IsBlueprint, notify: isNew);
            PlayerInventory.Add(item);
            InventoryLogger.Log($"{definition.TabType} item added: {definition.SpecificItemType}, ID: {item.UniqueID}, BaseXP: 0");
            if (isNew) data.NotifyTab();
        }
        foreach (var tab in definitions.Select(definition => definition.TabType).Distinct()) SaveTabInventory(tab);
        InventoryEventManager.NotifyInventoryOpenButton();
        InventoryEventManager.UpdateInventoryVisuals?.Invoke();
    }

    void RemoveItemFromInventory(BaseInventoryInstanceItem instance)
    {
        // Looked up before anything is removed, because its tab says which record to write
        // afterwards.
        if (GetBaseItem(instance) is not { } definition)
        {
            InventoryLogger.LogError($"Base item not found for instance item: {instance.UniqueID}");
            return;
        }
        // Remove compares references, as the item class has no Equals of its own. The caller must
        // pass the instance from PlayerInventory, not a copy with the same id. EquippedItems isn't
        // touched, so a worn item has to be taken off or passed over first, as ItemWorkshop does.
        if (!PlayerInventory.Remove(instance))
        {
            InventoryLogger.LogWarning($"Item not found in inventory: {instance.BaseItemType}");
            return;
        }
        SaveTabInventory(definition.TabType);
    }

    /// <summary>Hundreds may be used up at once: each tab is written once.</summary>
    void RemoveItems(IReadOnlyCollection<BaseInventoryInstanceItem> items)
    {
        // The set drops duplicates and makes the test for each owned item quick, however many are
        // used up. As above, worn items are the caller's concern.
        var removed = items.ToHashSet();
        PlayerInventory.RemoveAll(removed.Contains);
        foreach (var tab in removed.Select(UIUtils.GetItemType).Distinct()) SaveTabInventory(tab);
    }

    void LoadInventory()
    {
        foreach (var tab in _inventoryData.Tabs) LoadTabInventory(tab.TabType);
    }

    /// <summary>Brings what is owned up to the record, and adds what only the record has. Nothing is ever taken away.</summary>
    void LoadTabInventory(ItemType tab)
    {
        if (_inventoryData.Find(tab) is not { } data) return;

        // Ids must be unique among the owned items, since ToDictionary throws on a repeated key.
        var owned = GetItemsByTab(tab).ToDictionary(item => item.UniqueID);
        foreach (var item in InventorySaveSystem.LoadList<BaseInventoryInstanceItem>(KeyOf(tab)))
        {
            if (!data.Holds(item)) continue;
            if (owned.TryGetValue(item.UniqueID, out var known))
            {
                // The instance is updated in place, not replaced, because EquippedItems and
                // callers may hold a reference to it. An owned item at level 3 whose record says 5
                // becomes level 5 for them too.
                known.UpdatePropertiesFrom(item);
                continue;
            }
            // Also entered in owned, so a second record with the same id updates this item and
            // doesn't add it twice. The Upgrade below adds no level and no experience; it just
            // sets the mark.
            PlayerInventory.Add(owned[item.UniqueID] = item);

            // In an older game the last level could be filled, which brought nothing.
            if (GetBaseItem(item) is { } definition && item.CurrentExp >= _itemUpgradeData.GetMaxCumulativeExp(definition.Tier))
                item.Upgrade(0, 0, isMaximized: true);
        }
        InventoryLogger.Log($"{tab} inventory loaded.");
    }

    /// <summary>
    /// Writes the tab's whole list, not the change. That is how a removed item leaves the record,
    /// and how a tab that has become empty is stored as an empty list.
    /// </summary>
    void SaveTabInventory(ItemType tab)
    {
        InventorySaveSystem.Save(KeyOf(tab), GetItemsByTab(tab));
        InventoryLogger.Log($"{tab} inventory saved.");
    }

    /// <summary>
    /// The enum member's name is part of the key, as in "PlayerInventory_OutfitTab". Renaming a
    /// member would cut its tab off from the saved record.
    /// </summary>
    static string KeyOf(ItemType tab) => $"PlayerInventory_{tab}";

    ItemUpgradeData ProvideItemUpgradeData() => _itemUpgradeData;

    // What he wears.

    /// <summary>Puts an item on, on the tab where it belongs, in the place of what is worn there.</summary>
    void EquipItem(ItemType tab, BaseInventoryInstanceItem instance)
    {
        // Ownership isn't checked here. The caller must pass an item from PlayerInventory, or its
        // id won't be found at the next load.
        if (GetBaseItem(instance) is not { } definition)
        {
            InventoryLogger.LogError($"Base item not found.");
            return;
        }
        EquippedItems[definition.TabType] = instance;
        InventoryLogger.Log($"Equipped {definition.SpecificItemType} to {definition.TabType}");
        // Comes before the events, since it also clears _wornTiers: a listener that asks for the
        // tiers then gets the new ones.
        SaveEquippedItems();
        InventoryEventManager.UpdateEquipedItemsAreaDisplay?.Invoke(definition.TabType, instance, definition);
        InventoryEventManager.UpdateInventoryVisuals?.Invoke();
        InventoryEventManager.OnAttributesUpdated?.Invoke();
    }

    void RemoveEquippedItem(ItemType tab)
    {
        // With nothing worn on the tab, neither the save nor the events below happen.
        if (!EquippedItems.Remove(tab, out var removed))
        {
            InventoryLogger.LogWarning($"No equipped item found for tab: {tab}");
            return;
        }
        SaveEquippedItems();
        InventoryEventManager.UpdateInventoryVisuals?.Invoke();
        InventoryEventManager.OnEquipedItemRemoved?.Invoke(tab);
        InventoryEventManager.OnAttributesUpdated?.Invoke();
        InventoryLogger.Log($"Equipped item removed: {removed.BaseItemType} from {tab}");
    }

    (BaseInventoryInstanceItem? Instance, BaseInventoryItem? Definition) GetEquippedItem(ItemType tab) =>
        EquippedItems.TryGetValue(tab, out var item) ? (item, GetBaseItem(item)) : default;

    /// <summary>
    /// Compares ids, not references, so a copy of the worn item counts as worn too.
    /// </summary>
    bool IsItemEquipped(BaseInventoryInstanceItem instance, BaseInventoryItem definition) =>
        EquippedItems.TryGetValue(definition.TabType, out var worn) && worn.UniqueID == instance.UniqueID;

    void SaveEquippedItems()
    {
        _wornTiers = null;
        // Stores tab and id alone. Level and experience stay in the tab's own record, so an
        // upgrade of a worn item needs no write here.
        InventorySaveSystem.Save(EquippedKey, EquippedItems.Select(worn => new EquippedItemData(worn.Key, worn.Value.UniqueID)).ToList());
        InventoryLogger.Log($"Equipped items saved.");
    }

    void LoadEquippedItems()
    {
        _wornTiers = null;
        EquippedItems.Clear();
        foreach (var worn in InventorySaveSystem.LoadList<EquippedItemData>(EquippedKey))
        {
            // The id must be owned and its definition must belong to the recorded tab: a shoe
            // recorded under the hat tab isn't put on. A rejected entry stays in the stored record
            // until the next SaveEquippedItems. No event is raised here; Started does that later.
            if (PlayerInventory.Find(item => item.UniqueID == worn.UniqueID) is { } item && GetBaseItem(item)?.TabType == worn.TabType)
                EquippedItems[worn.TabType] = item;
            else
                InventoryLogger.LogWarning($"Equipped item with ID {worn.UniqueID} not found in PlayerInventory.");
        }
        InventoryLogger.Log($"Equipped items loaded.");
    }

    // The tabs.

    bool IsTabUnlocked(ItemType tab) => _inventoryData.Find(tab) is { IsUnlocked: true };

    bool IsTabNotified(ItemType tab) => _inventoryData.Find(tab) is { Notify: true };

    /// <summary>
    /// Raises OnTabUnlocked even if the tab was open already, as happens when Started opens the
    /// first tabs again. UnlockReachedTabs therefore checks beforehand.
    /// </summary>
    void UnlockTab(ItemType tab)
    {
        if (Known(tab) is not { } data) return;
        data.UnlockTab();
        InventoryEventManager.OnTabUnlocked?.Invoke();
    }

    void LockTab(ItemType tab) => Known(tab)?.LockTab();
    void NotifyTab(ItemType tab) => Known(tab)?.NotifyTab();
    void QuietTab(ItemType tab) => Known(tab)?.QuietTab();

    List<ItemType> GetAvailableTabs() => [.. _inventoryData.Tabs.Where(tab => tab.IsUnlocked).Select(tab => tab.TabType)];

    string GetTabUnlockDescription(ItemType tab)
    {
        // Three outcomes: an unknown tab has no text, a tab that opens with a car names that car,
        // and another one gets the way to the driver's slot, or an empty text while there is no
        // MountainManager.
        if (Known(tab) is not { } data) return "";
        return _conditions.GetDriverTabConditions().TryGetValue(tab, out var car)
            ? Localization.Format(data.UnlockDescription, car)
            : EventManager.MountainManager?.TellWayTo(UnlockType.DriverSlot) ?? "";
    }

    /// <summary>Some tabs open with a car.</summary>
    void UnlockReachedTabs()
    {
        foreach (var (tab, car) in _conditions.GetDriverTabConditions())
        {
            // The car's own level is enough: with a condition of 12, reaching 12 opens the tab and
            // 11 doesn't. Tabs that are open are skipped, so a later rise doesn't announce them
            // again.
            if (car <= _reachedMaxLevel.Value && !IsTabUnlocked(tab)) UnlockTab(tab);
        }
    }

    /// <summary>
    /// For callers that expect the tab to exist: null comes with a warning, and they then do
    /// nothing. IsTabUnlocked and IsTabNotified use Find directly and quietly answer false.
    /// </summary>
    TabData? Known(ItemType tab)
    {
        var data = _inventoryData.Find(tab);
        if (data is null) InventoryLogger.LogWarning($"Invalid tab type: {tab}");
        return data;
    }
}
