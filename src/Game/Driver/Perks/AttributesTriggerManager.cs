using System.Runtime.InteropServices;

namespace Hairpin.Game;

/// <summary>A perk that has just begun to act, and for how many seconds it will.</summary>
public readonly record struct StaticAttributeTriggerResponse(StaticAttributeType AttributeType, float Duration);

/// <summary>Tells the drive when a perk of the driver's items begins and ends.</summary>
public static class AttributesTriggerManager
{
    [ThreadStatic] public static Action<StaticAttributeTriggerResponse>? OnAttributeTriggered;
    [ThreadStatic] public static Action<StaticAttributeType>? OnAttributeExpired;

    /// <summary>Rolls for the perks of a condition. One of the wanted type is announced and returned; else the type is None.</summary>
    public static StaticAttributeTriggerResponse TriggerAttribute(StaticAttributeType type, StaticAttributeTriggerCondition condition)
    {
        foreach (var response in CollectionsMarshal.AsSpan(InventoryEventManager.TriggerStaticAttribute?.Invoke(condition)))
        {
            if (response.AttributeType != type) continue;

            OnAttributeTriggered?.Invoke(response);
            return response;
        }
        return default;
    }
}
