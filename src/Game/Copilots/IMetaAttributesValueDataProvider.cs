namespace Hairpin.Game;

/// <summary>How strong each perk is. Nothing is bound to it while the game has no perks.</summary>
public interface IMetaAttributesValueDataProvider
{
    float GetAttributeValue(StaticAttributeType attributeType);
}
