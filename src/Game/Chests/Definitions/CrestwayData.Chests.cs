namespace Hairpin.Game;

// The sheets of chests with car parts.
public sealed partial record CrestwayData
{
    public IReadOnlyList<CustomizationChestData> CustomizationChestData { get; init; } = [];
}
