using Hairpin.Game.InventorySystem;

namespace Hairpin.Game;

/// <summary>What all panels of the driver's inventory, his chests and his co-pilots share.</summary>
public static class UIUtils
{
    /// <summary>The tab of something that the player owns.</summary>
    public static ItemType GetItemType(BaseInventoryInstanceItem instanceItem) => instanceItem switch
    {
        Tab1InventoryInstanceItem => ItemType.HatTab,
        Tab2InventoryInstanceItem => ItemType.OutfitTab,
        Tab3InventoryInstanceItem => ItemType.AccessoriesTab,
        Tab4InventoryInstanceItem => ItemType.GlovesTab,
        Tab5InventoryInstanceItem => ItemType.ShoesTab,
        Tab6InventoryInstanceItem => ItemType.CharmsTab,
        _ => throw new ArgumentException($"Unsupported item type: {instanceItem.GetType().Name}"),
    };

    public static ChestVisual GetChestVisual(InventorySystem.ChestType chestType) => ChestVisualHolder.Instance.GetChestVisual(chestType);

    /// <summary>The tier whose colour a driver chest wears.</summary>
    public static ItemTierType GetChestTierTypeByItemTierType(InventorySystem.ChestType chestType) => chestType switch
    {
        InventorySystem.ChestType.RARE => ItemTierType.RARE,
        InventorySystem.ChestType.EPIC => ItemTierType.EPIC,
        InventorySystem.ChestType.LEGEND => ItemTierType.LEGEND,
        _ when ConvertChestTypeToEventType(chestType) != EventTypes.None => ItemTierType.MYTHIC,
        _ => ItemTierType.COMMON,
    };

    /// <summary>The event whose mythic items a driver chest holds.</summary>
    public static EventTypes ConvertChestTypeToEventType(InventorySystem.ChestType chestType) => chestType switch
    {
        InventorySystem.ChestType.AMERICAN => EventTypes.AmericanCountryside,
        InventorySystem.ChestType.GERMAN => EventTypes.GermanAutobahn,
        InventorySystem.ChestType.DUBAI => EventTypes.DubaiDeserts,
        InventorySystem.ChestType.JAPAN => EventTypes.TokyoStreets,
        _ => EventTypes.None,
    };

    public static Sprite? GetTabIcon(ItemType tab) => TabVisualContainer.Instance.GetIcon(tab);

    /// <summary>The name of a perk, in the player's language if it has a term.</summary>
    public static string GetStaticAttributeDisplayText(StaticAttributeType attributeType) =>
        Localization.TryTranslate($"Driver/{attributeType}") ?? StaticAttributesDisplayTextContainer.Instance.GetDisplayText(attributeType);

    public static Sprite? GetStaticAttributeFeedbackSprite(StaticAttributeType attributeType) =>
        StaticAttributesDisplayTextContainer.Instance.GetSprite(attributeType);

    public static string GetStaticAttributeDisplayForEvent(StaticAttributeType attributeType) =>
        StaticAttributesDisplayTextContainer.Instance.GetStaticAttributeDisplayForEvent(attributeType);
}

/// <summary>The icon of a tab.</summary>
public sealed record TabVisualData(ItemType Tab, Sprite Icon);

/// <summary>The icons of all tabs.</summary>
public sealed class TabVisualContainer(IReadOnlyList<TabVisualData> tabVisuals)
{
    public static TabVisualContainer Instance => Container.Current.Resolve<TabVisualContainer>();

    public Sprite? GetIcon(ItemType tab) => tabVisuals.FirstOrDefault(visual => visual.Tab == tab)?.Icon;
}
