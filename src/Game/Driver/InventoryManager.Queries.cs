/*
 * Draws random item definitions, checks what a blueprint needs, and sums up what the worn items
 * give. Both ways to draw end in Draw, which filters a tab's definitions by tier and picks one by
 * chance, or logs an error and returns null. The figures for worn items start from Worn, which
 * pairs a worn item with its definition and passes over one that has none. SaveEquippedItems and
 * LoadEquippedItems clear the cache _wornTiers, so the next query builds it anew.
 */
using DriverChest = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game;

// What can be drawn for the driver, and what all that he wears is worth.
public sealed partial class InventoryManager
{
    /// <summary>The car asks in every frame.</summary>
    List<ItemTierType>? _wornTiers;

    IEnumerable<(BaseInventoryInstanceItem Instance, BaseInventoryItem Definition)> Worn =>
        from worn in EquippedItems.Values
        let definition = GetBaseItem(worn)
        where definition is not null
        select (worn, definition);

    BaseInventoryItem? GetRandomItemByTier(ItemType tab, ItemTierType tier, DriverChest chestType)
    {
        var chestEvent = UIUtils.ConvertChestTypeToEventType(chestType);
        // The chest matters for mythic items alone; a lower tier may come from the whole tab.
        return tier == ItemTierType.MYTHIC
            ? Draw(tab, tier, item => item.EventType == chestEvent, $" for event: {chestEvent}")
            : Draw(tab, tier, _ => true);
    }

    BaseInventoryItem? GetRandomItemByTierForDungeon(ItemType tab, ItemTierType tier) => Draw(tab, tier, _ => true);

    /// <param name="which">Says in the log what else the item has to be.</param>
    BaseInventoryItem? Draw(ItemType tab, ItemTierType tier, Func<BaseInventoryItem, bool> isAllowed, string which = "")
    {
        if (GetBaseItems(tab) is not { Count: > 0 } items)
        {
            InventoryLogger.LogError($"No base items found in tab: {tab}");
            return null;
        }
        List<BaseInventoryItem> candidates = [.. items.Values.Where(item => item.Tier == tier && isAllowed(item))];
        if (candidates.Count == 0)
        {
            InventoryLogger.LogError($"No items found with tier type: {tier} in tab: {tab}{which}");
            return null;
        }
        var drawn = candidates[Chance.Range(0, candidates.Count)];
        InventoryLogger.Log($"Random item selected: {drawn.SpecificItemType} from tab: {tab}, tier: {tier}{which}");
        return drawn;
    }

    (BaseInventoryItem? First, BaseInventoryItem? Second) GetTutorialItem() =>
        (GetBaseItemFromEnum(OutfitItemType.Outfit12), GetBaseItemFromEnum(ShoesItemType.Shoes16));

    /// <summary>
    /// Equals on enums compares the type too, so a hat and a shoe with the same number stay
    /// different kinds.
    /// </summary>
    List<BaseInventoryInstanceItem> GetAvailableInstances(Enum kind) => PlayerInventory.FindAll(item => item.BaseItemType.Equals(kind));

    Dictionary<Enum, bool> GetAvailableRequiredItems(BaseInventoryItem blueprint)
    {
        if (!blueprint.IsBlueprint) InventoryLogger.LogWarning($"Blueprint item has no required items or is null.");
        // A kind listed twice must be owned twice: for two of A and one of B, owning one of each
        // gives A false and B true. Worn items and blueprints count as well.
        return blueprint.NeededItems
            .GroupBy(kind => kind)
            .ToDictionary(needed => needed.Key, needed => GetAvailableInstances(needed.Key).Count >= needed.Count());
    }

    /// <summary>
    /// Max would throw on an empty inventory, so that counts as level 1.
    /// </summary>
    int GetInventoryMaxLevelItem() => PlayerInventory.Select(item => item.Level).DefaultIfEmpty(1).Max();

    List<ItemTierType> GetEquippedItemTiers() => _wornTiers ??= [.. Worn.Select(worn => worn.Definition.Tier)];

    List<StaticAttribute> GetPlayersEquipedStaticAttributes() => [.. Worn.SelectMany(worn => worn.Definition.StaticAttributes)];

    float GetPlayersOverallDynamicAttributesValue() =>
        Worn.Sum(worn => ItemTierUtils.GetDynamicAttributeValue(worn.Instance, worn.Definition));

    int GetPlayersEquipedItemsPower() =>
        Worn.Sum(worn => ItemTierUtils.GetTierValue(worn.Definition.Tier, CoPilotSettings.Instance.TierValues));
}
