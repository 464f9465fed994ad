namespace Hairpin.Game;

/// <summary>How strong each perk is that fires.</summary>
public interface IMetaAttributesValueDataProvider
{
    /// <summary>The seconds between two rolls for the perks that fire by time.</summary>
    float GetAttributeTriggerInterval();

    float GetAttributeValue(StaticAttributeType attributeType);
}

/// <summary>The strengths of perks, as a table. A perk that it lacks is an error, and worth 0.</summary>
public sealed class MetaAttributesValueDataSO(IReadOnlyDictionary<StaticAttributeType, float> values, float triggerInterval = 6)
    : IMetaAttributesValueDataProvider
{
    public float GetAttributeTriggerInterval() => triggerInterval;

    public float GetAttributeValue(StaticAttributeType attributeType)
    {
        if (!values.TryGetValue(attributeType, out var value)) Log.Error($"Attribute value for {attributeType} not found.");
        return value;
    }
}
