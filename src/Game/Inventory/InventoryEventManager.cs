namespace Hairpin.Game;

/// <summary>The hub of the driver's inventory.</summary>
public static class InventoryEventManager
{
    [ThreadStatic] public static Func<IReadOnlyList<ItemTierType>?>? GetEquippedItemTiers;
}
