namespace Hairpin.Game;

/// <summary>
/// The perks and the profit of what the driver and his co-pilot wear. Rolls for the perks that fire, and ends those that last; all end when
/// the drive does.
/// </summary>
public sealed class AttributesManager : Component
{
    const float Certain = 100;

    [Inject] CoPilotTimerManager _coPilotTimer = null!;

    /// <summary>The perks that act now, one of each type, and the game time at which each ends.</summary>
    readonly Dictionary<StaticAttributeType, (StaticAttribute Perk, double EndsAt)> _activeAttributes = [];

    /// <summary>The answer for a driver without perks, who is asked at every payment.</summary>
    readonly List<StaticAttributeTriggerResponse> _nothing = [];

    readonly Queue<StaticAttribute> _pendingWrongWayAttributes = [];

    public List<StaticAttribute> StaticAttributes { get; private set; } = [];
    public float DynamicAttribute { get; private set; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.TriggerStaticAttribute, TriggerAttribute);
        wires.On(ref InventoryEventManager.ActivatePendingWrongWayAttribute, ActivatePendingWrongWayAttribute);
        wires.On(ref InventoryEventManager.GetOverallStaticAttributes, GetOverallStaticAttributes);
        wires.On(ref InventoryEventManager.GetOverallDynamicAttribute, GetOverallDynamicAttribute);
        wires.On(ref InventoryEventManager.OnAttributesUpdated, OnAttributesUpdated);
        wires.On(ref InventoryEventManager.ExpireAllAttributes, ExpireAllAttributes);
        wires.On(ref EventManager.OnGarageOpened, ExpireAllAttributes);
        wires.On(ref InventoryEventManager.OnExtraTimeAvailableStateChanged, OnExtraTimeAvailableStateChanged);
    }

    protected override void Enabled() => OnAttributesUpdated();

    protected override void Disabled() => ExpireAllAttributes();

    protected override void Frame()
    {
        foreach (var (perk, endsAt) in _activeAttributes.Values)
        {
            if (Time.Now < endsAt) continue;
            ExpireAttribute(perk.Type);
            return;
        }
    }

    List<StaticAttribute> GetOverallStaticAttributes() =>
    [
        .. InventoryEventManager.GetPlayerEquipedItemsStaticAttributes?.Invoke() ?? [],
        .. _coPilotTimer.IsExtraTimeAvailable ? [] : InventoryEventManager.GetInvitedCoPilotEquipedItemsStaticAttributes?.Invoke() ?? [],
    ];

    float GetOverallDynamicAttribute() =>
        (InventoryEventManager.GetPlayerEquipedItemsDynamicAttribute?.Invoke() ?? 0)
        + (_coPilotTimer.IsExtraTimeAvailable ? 0 : InventoryEventManager.GetInvitedCoPilotEquipedItemsDynamicAttribute?.Invoke() ?? 0);

    void OnAttributesUpdated()
    {
        (StaticAttributes, DynamicAttribute) = (GetOverallStaticAttributes(), GetOverallDynamicAttribute());
        if (InventoryEventManager.GetInvitedCoPilot?.Invoke() is null) _pendingWrongWayAttributes.Clear();
    }

    void OnExtraTimeAvailableStateChanged(bool state) => InventoryEventManager.OnAttributesUpdated?.Invoke();

    /// <summary>One roll for each type of perk, against the sum of its chances. One that acts already can only be lengthened.</summary>
    List<StaticAttributeTriggerResponse> TriggerAttribute(StaticAttributeTriggerCondition triggerCondition)
    {
        if (triggerCondition == StaticAttributeTriggerCondition.Passive || StaticAttributes.Count == 0) return _nothing;

        List<StaticAttributeTriggerResponse> responses = [];
        foreach (var perks in StaticAttributes
            .Where(perk => ItemTierUtils.GetStaticAttributeTriggerCondition(perk.Type) == triggerCondition)
            .GroupBy(perk => perk.Type))
        {
            float chance = perks.Sum(perk => perk.Percentage), rolled = Chance.Range(0, Certain);
            InventoryLogger.Log($"{perks.Key}: rolled {rolled} against {chance}");
            if (rolled > chance) continue;

            var longest = perks.MaxBy(perk => perk.BaseDuration)!;
            if (_activeAttributes.TryGetValue(perks.Key, out var active))
            {
                if (Time.Now + longest.BaseDuration > active.EndsAt) Lengthen(longest);
                continue;
            }
            responses.Add(new(perks.Key, longest.BaseDuration));
            Start(longest);
        }
        return responses;
    }

    StaticAttributeTriggerResponse? ActivatePendingWrongWayAttribute()
    {
        if (!_pendingWrongWayAttributes.TryDequeue(out var perk))
        {
            InventoryLogger.LogWarning($"No pending WrongWay attributes to activate.");
            return null;
        }
        Start(perk);
        return new(perk.Type, perk.BaseDuration);
    }

    void Start(StaticAttribute perk)
    {
        if (perk.BaseDuration > 0) _activeAttributes[perk.Type] = (perk, Time.Now + perk.BaseDuration);
        InventoryEventManager.OnStaticAttributeStarted?.Invoke(perk);
    }

    void Lengthen(StaticAttribute perk)
    {
        _activeAttributes[perk.Type] = (perk, Time.Now + perk.BaseDuration);
        InventoryEventManager.OnActiveStaticAttributeUpdated?.Invoke(new(perk.Type, perk.BaseDuration));
    }

    void ExpireAttribute(StaticAttributeType type)
    {
        if (_activeAttributes.Remove(type, out var active)) InventoryEventManager.OnStaticAttributeExpired?.Invoke(active.Perk);
    }

    void ExpireAllAttributes()
    {
        foreach (var type in _activeAttributes.Keys.ToArray()) ExpireAttribute(type);
        _pendingWrongWayAttributes.Clear();
    }
}
