using System.Runtime.InteropServices;

namespace Hairpin.Game;

/// <summary>Gives perks their chance while the car is driven, and tells the drive when one begins, lasts longer or ends.</summary>
public sealed class AttributesTriggerManager : Component
{
    [ThreadStatic] public static Action<StaticAttributeTriggerResponse>? OnAttributeTriggered;
    [ThreadStatic] public static Action<StaticAttributeTriggerResponse>? OnAttributeUpdated;
    [ThreadStatic] public static Action<StaticAttributeType>? OnAttributeExpired;

    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject] IMetaAttributesValueDataProvider _perkValues = null!;

    /// <summary>The seconds of held throttle since the last roll.</summary>
    float _timer;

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

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.OnStaticAttributeExpired, OnExpired);
        wires.On(ref InventoryEventManager.OnActiveStaticAttributeUpdated, OnUpdated);
    }

    protected override void Frame()
    {
        if (!_carThrottleInput.Value || (_timer += Time.Delta) < _perkValues.GetAttributeTriggerInterval()) return;

        _timer = 0;
        foreach (var response in InventoryEventManager.TriggerStaticAttribute?.Invoke(StaticAttributeTriggerCondition.Duration) ?? [])
            OnAttributeTriggered?.Invoke(response);
    }

    static void OnExpired(StaticAttribute perk) => OnAttributeExpired?.Invoke(perk.Type);

    static void OnUpdated(StaticAttributeTriggerResponse response) => OnAttributeUpdated?.Invoke(response);
}
