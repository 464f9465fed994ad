using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game;

// The members for what the driver owns, and what there is to own.
public static partial class InventoryEventManager
{
    /// <summary>Reads the items of a tab from the saved game.</summary>
    [ThreadStatic] public static Action<ItemType>? LoadTabInventory;

    /// <summary>Reads all six tabs.</summary>
    [ThreadStatic] public static Action? LoadInventory;

    /// <summary>The items of a tab, each with its definition.</summary>
    [ThreadStatic] public static Func<ItemType, List<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)>>? GetTabItemsWithBaseItems;

    /// <summary>All items: the list itself, not a copy.</summary>
    [ThreadStatic] public static Func<List<BaseInventoryInstanceItem>>? GetPlayerInventory;

    /// <summary>Gives the driver a new item of a kind, such as <see cref="HatItemType.Hat7"/>.</summary>
    [ThreadStatic] public static Action<ItemType, Enum>? AddItem;

    /// <summary>Gives the driver a new item of each of these definitions.</summary>
    [ThreadStatic] public static Action<IReadOnlyList<BaseInventoryItem>>? AddItems;

    /// <summary>The items of a tab.</summary>
    [ThreadStatic] public static Func<ItemType, List<BaseInventoryInstanceItem>>? GetItemsByTab;

    /// <summary>The definitions of a tab, by their kind.</summary>
    [ThreadStatic] public static Func<ItemType, IReadOnlyDictionary<Enum, BaseInventoryItem>?>? GetBaseItems;

    /// <summary>The definition of an item.</summary>
    [ThreadStatic] public static Func<BaseInventoryInstanceItem, BaseInventoryItem?>? GetBaseItem;

    /// <summary>For each kind that a blueprint needs, whether the driver has it.</summary>
    [ThreadStatic] public static Func<BaseInventoryItem, Dictionary<Enum, bool>>? GetAvailableRequiredItems;

    /// <summary>The definition of a kind.</summary>
    [ThreadStatic] public static Func<Enum, BaseInventoryItem?>? GetBaseItemFromEnum;

    /// <summary>The items of a kind.</summary>
    [ThreadStatic] public static Func<Enum, List<BaseInventoryInstanceItem>>? GetAvailableInstances;

    /// <summary>An item is used up.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem>? RemoveItemFromInventory;

    /// <summary>Many items are used up at once.</summary>
    [ThreadStatic] public static Action<IReadOnlyCollection<BaseInventoryInstanceItem>>? RemoveItems;

    /// <summary>The table by which items rise.</summary>
    [ThreadStatic] public static Func<ItemUpgradeData>? GetItemUpgradeData;

    /// <summary>Writes the items of a tab.</summary>
    [ThreadStatic] public static Action<ItemType>? SaveTabInventory;

    /// <summary>The level of the best item; 1 without any.</summary>
    [ThreadStatic] public static Func<int>? GetInventoryMaxItemLevel;

    /// <summary>The open tabs, in their order.</summary>
    [ThreadStatic] public static Func<List<ItemType>>? GetAvailableTabs;

    /// <summary>Draws a kind of a tab and a tier, as that chest would.</summary>
    [ThreadStatic] public static Func<ItemType, ItemTierType, DriverChest, BaseInventoryItem?>? GetRandomItemByTier;

    /// <summary>Draws a kind as the dungeon would.</summary>
    [ThreadStatic] public static Func<ItemType, ItemTierType, BaseInventoryItem?>? GetRandomItemByTierForDungeon;

    /// <summary>The two items of the first chest.</summary>
    [ThreadStatic] public static Func<(BaseInventoryItem? First, BaseInventoryItem? Second)>? GetTutorialItem;
}
