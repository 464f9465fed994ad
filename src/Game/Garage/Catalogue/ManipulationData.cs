namespace Hairpin.Game;

/// <summary>An item that a car's first chests hold whatever the dice say.</summary>
/// <param name="TierType">For whoever reads the list; the item has its own.</param>
public sealed record ManipulationData(CustomizationType CustomizationType, CustomizationTierType TierType, int ObjectID);
