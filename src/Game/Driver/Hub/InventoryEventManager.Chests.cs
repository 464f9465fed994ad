using DriverChest = Hairpin.Game.InventorySystem.ChestType;
using DriverChestDrop = Hairpin.Game.InventorySystem.ChestDropType;

namespace Hairpin.Game;

// The members for the driver's chests.
public static partial class InventoryEventManager
{
    /// <summary>A flying chest has reached its button; true for the last one.</summary>
    [ThreadStatic] public static Action<DriverChest, bool>? ChestFlyCompleted;

    /// <summary>Opens a chest at once; true if its content is scripted.</summary>
    [ThreadStatic] public static Action<DriverChest, DriverChestDrop, bool>? OpenChest;

    /// <summary>A chest has given these items; then whether it held one more, and whether it counts twice.</summary>
    [ThreadStatic] public static Action<List<BaseInventoryItem>, DriverChest, bool, bool>? OnChestOpened;

    /// <summary>All chests were opened at once; then how many items each gave, and whether one more.</summary>
    [ThreadStatic] public static Action<List<BaseInventoryItem>, List<int>, List<bool>>? OnAllChestsOpened;

    /// <summary>The best of the chests that were opened at once.</summary>
    [ThreadStatic] public static Func<DriverChest>? GetBestOpenedChest;

    /// <summary>Whether a chest is being opened.</summary>
    [ThreadStatic] public static Func<bool>? IsChestOpening;

    /// <summary>A chest joins the queue; true if its content is scripted.</summary>
    [ThreadStatic] public static Action<DriverChest, DriverChestDrop, bool>? AddChestToQueue;

    /// <summary>A chest goes to the head of the queue.</summary>
    [ThreadStatic] public static Action<DriverChest, DriverChestDrop, bool>? AddChestToQueueFirst;

    /// <summary>Opens the next chest of the queue.</summary>
    [ThreadStatic] public static Action? ActivateChestQueue;

    /// <summary>The queue has changed.</summary>
    [ThreadStatic] public static Action? ChestQueueUpdated;

    /// <summary>Whether a chest waits.</summary>
    [ThreadStatic] public static Func<bool>? HasChestQueue;

    /// <summary>How many chests wait.</summary>
    [ThreadStatic] public static Func<int>? GetQueuedChestCount;

    /// <summary>The best chest that waits.</summary>
    [ThreadStatic] public static Func<DriverChest>? GetHighestTierInQueue;

    /// <summary>The chest that is next.</summary>
    [ThreadStatic] public static Func<DriverChest>? GetCurrentTierInQueue;

    /// <summary>Whether the first of two chests is the better one.</summary>
    [ThreadStatic] public static Func<DriverChest, DriverChest, bool>? IsTierHigher;

    /// <summary>Opens all chests at once; true for the doubled ones.</summary>
    [ThreadStatic] public static Action<bool>? ActivateAllChestOpen;

    /// <summary>So many chests were bought together.</summary>
    [ThreadStatic] public static Action<int>? RegisterShopChestBatch;

    /// <summary>Whether some of them are still closed.</summary>
    [ThreadStatic] public static Func<bool>? HasShopChestBatchRemaining;

    /// <summary>Forgets that they belong together.</summary>
    [ThreadStatic] public static Action? ClearShopChestBatch;

    /// <summary>Whether a chest counts twice.</summary>
    [ThreadStatic] public static Func<bool>? HasExtraChest;

    /// <summary>The chests that count twice.</summary>
    [ThreadStatic] public static Func<List<DriverChest>>? GetExtraChests;

    /// <summary>The second chests have been opened.</summary>
    [ThreadStatic] public static Action? ClearExtraChests;

    /// <summary>Asks for the closed chest to be shown.</summary>
    [ThreadStatic] public static Action? OpenChestPreOpenPanel;

    /// <summary>The closed chest was put away again.</summary>
    [ThreadStatic] public static Action? ChestPreOpenPanelClosed;
}
