namespace Hairpin.Game.InventorySystem;

/// <summary>The chests of items that the driver wears. The chests of car parts have the same name, hence the namespace.</summary>
public enum ChestType { COMMON, RARE, EPIC, LEGEND, AMERICAN, GERMAN, DUBAI, JAPAN, PREMIUM }
