namespace Hairpin.Game;

/// <summary>The hub of the driver's inventory.</summary>
public static class InventoryEventManager
{
    [ThreadStatic] public static Func<IReadOnlyList<ItemTierType>?>? GetEquippedItemTiers;

    /// <summary>The percentage that the worn items add to all profit.</summary>
    [ThreadStatic] public static Func<float>? GetOverallDynamicAttribute;

    /// <summary>Opens a tab of the inventory.</summary>
    [ThreadStatic] public static Action<ItemType>? UnlockTab;

    /// <summary>Rolls for the perks of one condition, and tells which of them have fired.</summary>
    [ThreadStatic] public static Func<StaticAttributeTriggerCondition, List<StaticAttributeTriggerResponse>>? TriggerStaticAttribute;
}
