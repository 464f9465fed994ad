using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// The hub's members for chests.
public static partial class EventManager
{
    /// <summary>A chest or a chest offer has paid.</summary>
    [ThreadStatic] public static Action? OnChestRewardGranted;

    /// <summary>Asks for a chest's offer on the driving screen itself.</summary>
    [ThreadStatic] public static Action? ShowChestOffer;

    /// <summary>A chest of that kind has joined the queue.</summary>
    [ThreadStatic] public static Action<ChestType>? OnChestAdded;

    /// <summary>A chest offer is shown.</summary>
    [ThreadStatic, Transient] public static bool ChestOfferPopUpStatus;

    /// <summary>The chest screen is shown.</summary>
    [ThreadStatic, Transient] public static bool ChestOpenedPopUpStatus;

    /// <summary>A chest has given these cards.</summary>
    [ThreadStatic] public static Action<List<CustomizationCardData>>? OnChestOpened;

    /// <summary>A chest of that kind has been opened.</summary>
    [ThreadStatic] public static Action<ChestType>? OnChestOpeningCompleted;

    /// <summary>A chest's cards were claimed and fly from these places.</summary>
    [ThreadStatic] public static Action<List<RectTransform>, ChestContentType>? OnChestClaimed;

    /// <summary>The claimed cards have landed.</summary>
    [ThreadStatic] public static Action<ChestContentType>? OnClaimAnimationCompleted;

    /// <summary>The double chest has been announced.</summary>
    [ThreadStatic] public static Action? DoubleChestTriggerAnimationCompleted;

    /// <summary>The second chest has appeared.</summary>
    [ThreadStatic] public static Action? DoubleStateChangedAnimationCompleted;

    /// <summary>Whether that driver chest has scripted content.</summary>
    [ThreadStatic] public static Func<InventorySystem.ChestType, InventorySystem.ChestDropType, bool>? GetDriverChestManipulationStatus;

    /// <summary>Whether that parts chest has scripted content.</summary>
    [ThreadStatic, AllowNull] public static Func<ChestType, bool> GetCustomizationChestManipulationStatus;

    /// <summary>The last queued chest has been opened.</summary>
    [ThreadStatic] public static Action? ChestQueueFinished;

    /// <summary>The closed chest was put away again.</summary>
    [ThreadStatic] public static Action? ChestPreOpenPanelClosed;

    /// <summary>A flying chest has reached its button.</summary>
    [ThreadStatic] public static Action<ChestType, bool>? ChestFlyCompleted;

    /// <summary>Holds the chest counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockChestCurrencyDisplay;

    /// <summary>Holds the driver chest counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockDriverChestAmountDisplay;

    /// <summary>Holds the parts chest counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockCustomizationChestAmountDisplay;

    /// <summary>Asks for the details of an item at the merchant's.</summary>
    [ThreadStatic] public static Action<BlackMarketDriverItemData, ShopEventItems>? ShowDriverItemInfo;

    /// <summary>The number of chests has changed.</summary>
    [ThreadStatic] public static Action? ChestCountChanged;

    /// <summary>Whether the player has ever opened a chest.</summary>
    [ThreadStatic, AllowNull] public static Func<bool> IsFirstChestOpened;

    /// <summary>Asks for a chest's odds.</summary>
    [ThreadStatic] public static Action<ChestDropInfoParent>? ChestInfoClicked;

    /// <summary>No chest is offered while a hill or a mountain ends.</summary>
    [ThreadStatic] public static bool BlockChestReward;
}
