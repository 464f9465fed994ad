namespace Hairpin.Game;

/// <summary>The perks of the driver's items.</summary>
public enum StaticAttributeType
{
    None, AccelerationBoost, TopSpeedBoost, InstantStamina, FreezeStamina, DriveIncome = 8, BulkGold, InstantGrip = 11,
    StaminaReload, AwdBlockerDecrease, PowerBoost, IncomeInterval = 17, TopSpeedIncrease,
}

/// <summary>What gives a perk its chance to fire. A passive one always acts.</summary>
public enum StaticAttributeTriggerCondition { Duration, Shift, TopSpeed, MoneySpawn, Passive }

/// <summary>How a perk's number is written.</summary>
public enum StaticAttributeValueDisplayFormat { PlusPercent, MinusPercent, Plus, Minus }
