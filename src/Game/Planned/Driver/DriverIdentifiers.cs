namespace Hairpin.Game;

/// <summary>The player's own skills.</summary>
public enum PlayerUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration }

/// <summary>What a driver upgrade raises.</summary>
public enum DriverUpgradeType { None, ShiftSpeed, StaminaReload, BrakeDeceleration, Stamina, Income, TopSpeed, OverallIncome }

/// <summary>Where the driver wears an item.</summary>
public enum ItemType { HatTab, OutfitTab, AccessoriesTab, GlovesTab, ShoesTab, CharmsTab }

/// <summary>How rare an item of the driver's is.</summary>
public enum ItemTierType { COMMON, RARE, EPIC, LEGEND, MYTHIC }

/// <summary>The perks of the driver's items.</summary>
public enum StaticAttributeType
{
    None, AccelerationBoost, TopSpeedBoost, InstantStamina, FreezeStamina, DriveIncome = 8, BulkGold, InstantGrip = 11,
    StaminaReload, AwdBlockerDecrease, PowerBoost, IncomeInterval = 17, TopSpeedIncrease,
}
