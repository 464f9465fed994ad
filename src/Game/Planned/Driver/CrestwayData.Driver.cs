namespace Hairpin.Game;

// The sheets of the driver's items.
public sealed partial record CrestwayData
{
    public IReadOnlyList<ItemData> ItemData { get; init; } = [];
    public IReadOnlyList<DynamicAttributeData> DynamicAttributeData { get; init; } = [];
    public IReadOnlyList<InventoryItemUpgradeData> InventoryItemUpgradeData { get; init; } = [];
    public IReadOnlyList<ItemStartXPValues> ItemStartXPValues { get; init; } = [];
    public IReadOnlyList<StaticAttributesDisplayTextData> StaticAttributesDisplayTextData { get; init; } = [];
}
