namespace Hairpin.Game.InventorySystem;

/// <summary>The chests of items that the driver wears.</summary>
public enum ChestType { COMMON, RARE, EPIC, LEGEND, AMERICAN, GERMAN, DUBAI, JAPAN, PREMIUM }
