namespace Hairpin.Game;

// The members for what the driver wears.
public static partial class InventoryEventManager
{
    /// <summary>Asks for an item to be put on.</summary>
    [ThreadStatic] public static Action<ItemType, BaseInventoryInstanceItem>? EquipItem;

    /// <summary>What is worn on a tab; both none if nothing is.</summary>
    [ThreadStatic] public static Func<ItemType, (BaseInventoryInstanceItem? Instance, BaseInventoryItem? Definition)>? GetEquipedItem;

    /// <summary>Asks for whatever is worn on a tab to be taken off.</summary>
    [ThreadStatic] public static Action<ItemType>? RemoveEquippedItem;

    /// <summary>Nothing is worn on that tab any more.</summary>
    [ThreadStatic] public static Action<ItemType>? OnEquipedItemRemoved;

    /// <summary>An item was put on.</summary>
    [ThreadStatic] public static Action<ItemType, BaseInventoryInstanceItem, BaseInventoryItem>? UpdateEquipedItemsAreaDisplay;

    /// <summary>Whether that very item is worn.</summary>
    [ThreadStatic] public static Func<BaseInventoryInstanceItem, BaseInventoryItem, bool>? IsItemEquiped;

    /// <summary>The tiers of all that is worn.</summary>
    [ThreadStatic] public static Func<IReadOnlyList<ItemTierType>?>? GetEquippedItemTiers;

    /// <summary>Shows the profit, the perks and the tiers of all that is worn.</summary>
    [ThreadStatic] public static Action<float, List<StaticAttribute>, List<ItemTierType>>? OpenEquippedItemsAttributesInfoPanel;

    /// <summary>The perks of all that is worn.</summary>
    [ThreadStatic] public static Func<List<StaticAttribute>>? GetPlayerEquipedItemsStaticAttributes;

    /// <summary>The percentage that what is worn adds to all profit.</summary>
    [ThreadStatic] public static Func<float>? GetPlayerEquipedItemsDynamicAttribute;

    /// <summary>What all that is worn counts for; co-pilots are measured by it.</summary>
    [ThreadStatic] public static Func<int>? GetPlayersEquipedItemsPower;
}
