namespace Hairpin.Game;

/// <summary>
/// Sums the perks that always act: the driver's, and those of the co-pilot beside him, unless his time is over and more of it is on offer.
/// The drive asks in every frame, so a sum is kept until what is worn changes.
/// </summary>
public sealed class PassiveStaticAttributeTotals : IPassiveStaticAttributeTotals
{
    readonly Dictionary<StaticAttributeType, float> _totals = [];
    bool _extraTimeAvailable;

    public PassiveStaticAttributeTotals()
    {
        InventoryEventManager.OnAttributesUpdated += _totals.Clear;
        InventoryEventManager.OnExtraTimeAvailableStateChanged += isAvailable =>
        {
            _extraTimeAvailable = isAvailable;
            _totals.Clear();
        };
    }

    public float GetTotalPercent(StaticAttributeType attributeType)
    {
        if (!_totals.TryGetValue(attributeType, out var total)) _totals[attributeType] = total = Sum(attributeType);
        return total;
    }

    float Sum(StaticAttributeType attributeType)
    {
        if (!ItemTierUtils.IsPassiveStaticAttributeType(attributeType)) return 0;

        var own = InventoryEventManager.GetPlayerEquipedItemsStaticAttributes?.Invoke() ?? [];
        var others = _extraTimeAvailable ? [] : InventoryEventManager.GetInvitedCoPilotEquipedItemsStaticAttributes?.Invoke() ?? [];
        return own.Concat(others).Where(perk => perk.Type == attributeType).Sum(perk => perk.Percentage);
    }
}
