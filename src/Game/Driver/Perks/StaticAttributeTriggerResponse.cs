namespace Hairpin.Game;

/// <summary>A perk that has just begun to act, and for how many seconds it will.</summary>
public readonly record struct StaticAttributeTriggerResponse(StaticAttributeType AttributeType, float Duration);
