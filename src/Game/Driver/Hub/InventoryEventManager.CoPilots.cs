namespace Hairpin.Game;

// The members for co-pilots.
public static partial class InventoryEventManager
{
    /// <summary>Shows who could come along.</summary>
    [ThreadStatic] public static Action? OpenCopilotInvitePanel;

    /// <summary>Who could come along.</summary>
    [ThreadStatic] public static Func<List<CoPilotData>>? GetCoPilots;

    /// <summary>Invites the one with that id.</summary>
    [ThreadStatic] public static Action<string>? InviteCoPilot;

    /// <summary>Shows what he wears.</summary>
    [ThreadStatic] public static Action<CoPilotData>? OpenCoPilotCharacterInventory;

    /// <summary>Shows one of his items.</summary>
    [ThreadStatic] public static Action<BaseInventoryInstanceItem, BaseInventoryItem>? OpenCoPilotItemInfoPanel;

    /// <summary>What he wears is shown.</summary>
    [ThreadStatic] public static Action? OnCoPilotInventoryOpened;

    /// <summary>It is no longer shown.</summary>
    [ThreadStatic] public static Action? OnCoPilotInventoryClosed;

    /// <summary>Dresses his figure.</summary>
    [ThreadStatic] public static Action<CoPilotData>? DisplayItemsOnCoPilotCharacter;

    /// <summary>The perks of what he wears.</summary>
    [ThreadStatic] public static Func<CoPilotData, List<StaticAttribute>>? GetCoPilotEquipedItemsStaticAttributes;

    /// <summary>The percentage that he would add to all profit.</summary>
    [ThreadStatic] public static Func<CoPilotData, float>? GetCoPilotEquipedItemsDynamicAttribute;

    /// <summary>Shows his profit and his perks.</summary>
    [ThreadStatic] public static Action<float, List<StaticAttribute>>? CoPilotOpenEquipedItemsAttributesInfoPanel;

    /// <summary>A co-pilot has got in, or out.</summary>
    [ThreadStatic] public static Action? OnCoPilotInvited;

    /// <summary>Who is in the car.</summary>
    [ThreadStatic] public static Func<CoPilotData?>? GetInvitedCoPilot;

    /// <summary>The perks that he brings.</summary>
    [ThreadStatic] public static Func<List<StaticAttribute>>? GetInvitedCoPilotEquipedItemsStaticAttributes;

    /// <summary>The percentage that he adds to all profit.</summary>
    [ThreadStatic] public static Func<float>? GetInvitedCoPilotEquipedItemsDynamicAttribute;

    /// <summary>His time is over for good.</summary>
    [ThreadStatic] public static Action? CoPilotOnActiveTimeEndedAfterExtraTime;

    /// <summary>The next one may come.</summary>
    [ThreadStatic] public static Action? CoPilotOnCooldownEnded;

    /// <summary>What is left of his time, or of the wait for the next one.</summary>
    [ThreadStatic] public static Action<TimeSpan?, TimeSpan?>? OnCoPilotTimeChanged;

    /// <summary>Somebody could be invited now.</summary>
    [ThreadStatic] public static Action? OnCoPilotReadyToInvite;

    /// <summary>Reads them from the saved game.</summary>
    [ThreadStatic] public static Action? LoadCoPilots;

    /// <summary>Whether somebody could be invited now.</summary>
    [ThreadStatic] public static Func<bool>? IsCoPilotReadyToInvite;

    /// <summary>Other people could come along now.</summary>
    [ThreadStatic] public static Action? RefreshCoPilots;

    /// <summary>He would stay longer for a clip (true), or no longer.</summary>
    [ThreadStatic] public static Action<bool>? OnExtraTimeAvailableStateChanged;

    /// <summary>How long that offer still holds.</summary>
    [ThreadStatic] public static Action<TimeSpan?>? OnAvailableExtraTimeCooldownTimeChanged;

    /// <summary>He stays longer.</summary>
    [ThreadStatic] public static Action? ExtendActiveTime;

    /// <summary>Whether the panel with who could come along is shown.</summary>
    [ThreadStatic] public static Func<bool>? IsCoPilotInvitePanelOpen;
}
