namespace Hairpin.Game;

// The members for the perks that act in the drive.
public static partial class InventoryEventManager
{
    /// <summary>All perks: the driver's and his co-pilot's.</summary>
    [ThreadStatic] public static Func<List<StaticAttribute>>? GetOverallStaticAttributes;

    /// <summary>The percentage that both add to all profit.</summary>
    [ThreadStatic] public static Func<float>? GetOverallDynamicAttribute;

    /// <summary>Rolls for the perks of one condition, and tells which of them have fired.</summary>
    [ThreadStatic] public static Func<StaticAttributeTriggerCondition, List<StaticAttributeTriggerResponse>>? TriggerStaticAttribute;

    /// <summary>Lets a perk act that waited for the car to turn round.</summary>
    [ThreadStatic] public static Func<StaticAttributeTriggerResponse?>? ActivatePendingWrongWayAttribute;

    /// <summary>A perk has begun to act.</summary>
    [ThreadStatic] public static Action<StaticAttribute>? OnStaticAttributeStarted;

    /// <summary>Ends all perks that act.</summary>
    [ThreadStatic] public static Action? ExpireAllAttributes;

    /// <summary>A perk that acts has fired again.</summary>
    [ThreadStatic] public static Action<StaticAttributeTriggerResponse>? OnActiveStaticAttributeUpdated;

    /// <summary>A perk has ceased to act.</summary>
    [ThreadStatic] public static Action<StaticAttribute>? OnStaticAttributeExpired;

    /// <summary>The perks may have changed: ask again.</summary>
    [ThreadStatic] public static Action? OnAttributesUpdated;
}
