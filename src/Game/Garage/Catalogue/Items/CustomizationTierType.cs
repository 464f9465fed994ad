namespace Hairpin.Game;

/// <summary>How rare an item is. Stock parts are of no tier, and are never marked as new.</summary>
public enum CustomizationTierType { None, Common, Rare, Epic, Legendary }
