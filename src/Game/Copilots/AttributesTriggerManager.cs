namespace Hairpin.Game;

/// <summary>A perk that has just begun to act, and for how many seconds it will.</summary>
public readonly record struct StaticAttributeTriggerResponse(StaticAttributeType AttributeType, float Duration);

/// <summary>Tells the drive when a perk of the driver's items begins and ends.</summary>
public static class AttributesTriggerManager
{
    [ThreadStatic] public static Action<StaticAttributeTriggerResponse>? OnAttributeTriggered;
    [ThreadStatic] public static Action<StaticAttributeType>? OnAttributeExpired;
}
