namespace Hairpin.Game;

/// <summary>A kind of chest with car parts: how many cards and bolts it holds, and in how many of a hundred draws each tier comes.</summary>
public sealed class CustomizationChestData
{
    public ChestType Type { get; init; }
    public int RewardCount { get; init; }
    public int Bolts { get; init; }
    public float Common { get; init; }
    public float Rare { get; init; }
    public float Epic { get; init; }
    public float Legendary { get; init; }

    public ChestRandomizationDataSO<CustomizationTierType> Chances => new(
        (CustomizationTierType.Common, Common),
        (CustomizationTierType.Rare, Rare),
        (CustomizationTierType.Epic, Epic),
        (CustomizationTierType.Legendary, Legendary));
}
