namespace Hairpin.Game;

/// <summary>What gives one perk its chance to fire.</summary>
public readonly record struct StaticAttributeTriggerConditionStruct(StaticAttributeType Type, StaticAttributeTriggerCondition Condition);

/// <summary>What gives each perk its chance to fire. One that isn't listed fires by time.</summary>
public sealed class StaticAttributeTriggerConditions(StaticAttributeTriggerConditionStruct[] conditions)
{
    public static StaticAttributeTriggerConditions Instance => Container.Current.Resolve<StaticAttributeTriggerConditions>();

    public StaticAttributeTriggerCondition GetCondition(StaticAttributeType type) => Array.FindLast(conditions, entry => entry.Type == type).Condition;
}
