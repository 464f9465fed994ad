namespace Hairpin.Game;

/// <summary>The summed perks of what the driver wears. Nothing is bound under it until he can wear something.</summary>
public interface IPassiveStaticAttributeTotals
{
    float GetTotalPercent(StaticAttributeType attributeType);
}
