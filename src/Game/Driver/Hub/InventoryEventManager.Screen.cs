namespace Hairpin.Game;

// The members for the screen on which the driver is dressed.
public static partial class InventoryEventManager
{
    /// <summary>Empties the list of items.</summary>
    [ThreadStatic] public static Action? ClearInventoryVisuals;

    /// <summary>The items or what is worn have changed: draw them anew.</summary>
    [ThreadStatic] public static Action? UpdateInventoryVisuals;

    /// <summary>An item's card was tapped.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem, BaseInventoryItem>? OnInventoryItemSelected;

    /// <summary>A blueprint's card was tapped.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem, BaseInventoryItem>? OnBlueprintItemSelected;

    /// <summary>Asks for the panel on which an item rises.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem, BaseInventoryItem>? OnUpgradeAreaOpened;

    /// <summary>Marks every card of a tier to be used up (true), or lets it go.</summary>
    [ThreadStatic] public static Action<ItemTierType, bool>? SetSalvageStatusByRarity;

    /// <summary>The tab that is shown.</summary>
    [ThreadStatic] public static Func<ItemType>? GetCurrentTab;

    /// <summary>Shows a tab.</summary>
    [ThreadStatic] public static Action<ItemType>? ActivateTab;

    /// <summary>The forge has made an item.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem, BaseInventoryItem>? OnItemForged;

    /// <summary>An item has gone up.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem, BaseInventoryItem>? OnItemUpgraded;

    /// <summary>Shows an item's details in the forge.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem, BaseInventoryItem>? OpenForgeItemInfoPanel;

    /// <summary>Whether a tab is open to the player.</summary>
    [ThreadStatic] public static Func<ItemType, bool>? IsTabUnlocked;

    /// <summary>Opens a tab for good.</summary>
    [ThreadStatic] public static Action<ItemType>? UnlockTab;

    /// <summary>Closes it again.</summary>
    [ThreadStatic] public static Action<ItemType>? LockTab;

    /// <summary>A tab was opened for good.</summary>
    [ThreadStatic] public static Action? OnTabUnlocked;

    /// <summary>What a closed tab says of how it opens.</summary>
    [ThreadStatic] public static Func<ItemType, string>? GetTabUnlockDescription;

    /// <summary>Shows that text.</summary>
    [ThreadStatic] public static Action<ItemType>? OpenLockedTabInfoPanel;

    /// <summary>Whether something new waits on a tab.</summary>
    [ThreadStatic] public static Func<ItemType, bool>? IsTabNotified;

    /// <summary>Something new waits on a tab.</summary>
    [ThreadStatic] public static Action<ItemType>? NotifyTab;

    /// <summary>The player has looked at it.</summary>
    [ThreadStatic] public static Action<ItemType>? QuietTab;

    /// <summary>Asks for the screen.</summary>
    [ThreadStatic] public static Action? OpenInventory;

    /// <summary>Asks for the way out of it.</summary>
    [ThreadStatic] public static Action? CloseInventory;

    /// <summary>The screen is open.</summary>
    [ThreadStatic] public static Action? OnInventoryOpened;

    /// <summary>The screen is closed.</summary>
    [ThreadStatic] public static Action? OnInventoryClosed;

    /// <summary>Something new waits behind the button that opens it.</summary>
    [ThreadStatic] public static Action? InventoryButtonNotified;

    /// <summary>The player has given himself another name.</summary>
    [ThreadStatic] public static Action? PlayerNameChanged;
}
