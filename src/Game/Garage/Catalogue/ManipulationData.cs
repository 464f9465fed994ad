namespace Hairpin.Game;

/// <summary>An item that a car's first chests hold whatever the dice say.</summary>
/// <param name="Variant">The car that they are for.</param>
/// <param name="TierType">For whoever reads the list; the item has its own.</param>
public sealed record ManipulationData(CarVariantType Variant, CustomizationType CustomizationType, CustomizationTierType TierType, int ObjectID);
