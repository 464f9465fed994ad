namespace Hairpin.Game;

/// <summary>What gives each perk its chance to fire. One that isn't listed fires by time.</summary>
public sealed class StaticAttributeTriggerConditions(IReadOnlyDictionary<StaticAttributeType, StaticAttributeTriggerCondition> conditions)
{
    public static StaticAttributeTriggerConditions Instance => Container.Current.Resolve<StaticAttributeTriggerConditions>();

    public StaticAttributeTriggerCondition GetCondition(StaticAttributeType type) => conditions.GetValueOrDefault(type);
}
