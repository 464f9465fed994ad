/*
 * Adds the driver's tables to the catalogue record as read-only lists that are set once, while the
 * record is built or copied with changes.
 */
namespace Hairpin.Game;

// The sheets of the driver's items, his chests and his co-pilots.
public sealed partial record CrestwayData
{
    /// <summary>
    /// Each list starts empty, so a catalogue built without one of these sheets can still be
    /// enumerated without a check for null.
    /// </summary>
    public IReadOnlyList<ItemData> ItemData { get; init; } = [];
    public IReadOnlyList<ItemLook> ItemLooks { get; init; } = [];
    public IReadOnlyList<JointPose> DriverPoses { get; init; } = [];
    public IReadOnlyList<DynamicAttributeData> DynamicAttributeData { get; init; } = [];
    public IReadOnlyList<InventoryItemUpgradeData> InventoryItemUpgradeData { get; init; } = [];
    public IReadOnlyList<ItemStartXPValues> ItemStartXPValues { get; init; } = [];
    public IReadOnlyList<StaticAttributesDisplayTextData> StaticAttributesDisplayTextData { get; init; } = [];
    public IReadOnlyList<DriverChestData> DriverChestData { get; init; } = [];
    public IReadOnlyList<ItemTierValue> ItemTierValue { get; init; } = [];
    public IReadOnlyList<CoPilotStrengthMultiplier> CoPilotStrengthMultiplier { get; init; } = [];
}
