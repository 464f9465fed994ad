namespace Hairpin.Game;

/// <summary>The summed perks of what the driver and his co-pilot wear.</summary>
public interface IPassiveStaticAttributeTotals
{
    float GetTotalPercent(StaticAttributeType attributeType);
}
