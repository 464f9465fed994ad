namespace Hairpin.Game;

/// <summary>Where the driver wears an item.</summary>
public enum ItemType { HatTab, OutfitTab, AccessoriesTab, GlovesTab, ShoesTab, CharmsTab }

/// <summary>How rare an item of the driver's is.</summary>
public enum ItemTierType { COMMON, RARE, EPIC, LEGEND, MYTHIC }
