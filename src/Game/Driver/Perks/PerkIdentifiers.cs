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

/// <summary>What gives one perk its chance to fire.</summary>
public readonly record struct StaticAttributeTriggerConditionStruct(StaticAttributeType Type, StaticAttributeTriggerCondition Condition);

/// <summary>What gives each perk its chance to fire. One that isn't listed fires by time.</summary>
public sealed class StaticAttributeTriggerConditions(StaticAttributeTriggerConditionStruct[] conditions)
{
    public static StaticAttributeTriggerConditions Instance => Container.Current.Resolve<StaticAttributeTriggerConditions>();

    public StaticAttributeTriggerCondition GetCondition(StaticAttributeType type) => Array.FindLast(conditions, entry => entry.Type == type).Condition;
}

/// <summary>A perk that has just begun to act, and for how many seconds it will.</summary>
public readonly record struct StaticAttributeTriggerResponse(StaticAttributeType AttributeType, float Duration);

/// <summary>The summed perks of what the driver and his co-pilot wear.</summary>
public interface IPassiveStaticAttributeTotals
{
    float GetTotalPercent(StaticAttributeType attributeType);
}
