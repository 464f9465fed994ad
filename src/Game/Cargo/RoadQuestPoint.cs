namespace Hairpin.Game;

/// <summary>What stands beside the road where a cargo is taken and where it is left.</summary>
public sealed record MountainEventVisuals(RoadQuestVisual pickup, RoadQuestVisual drop);

/// <summary>The places of a road piece for every kind of cargo. They stay hidden until a cargo is taken or left there.</summary>
public sealed class RoadQuestPoint : Component
{
    /// <summary>Metres from where the car takes its cargo to the middle of the place.</summary>
    const float Lead = 1.5f;

    /// <summary>A road piece stands, and its places with it.</summary>
    [ThreadStatic] public static Action? OnEventPointCreated;

    [Inject] RoadQuestHelper _road = null!;
    [Inject] RoadQuestAb _variant = null!;

    public required IReadOnlyDictionary<RoadQuestType, MountainEventVisuals> Visuals { get; init; }

    /// <summary>It belongs to the road of a weekend event.</summary>
    public bool IsWeekendQuest { get; private set; }

    /// <summary>The world x at which the car takes or leaves such a cargo; -1 where it can't.</summary>
    public float GetTriggerPoint(RoadQuestType type, bool isPickup) =>
        Visuals.TryGetValue(type, out var visuals) ? (isPickup ? visuals.pickup : visuals.drop).TriggerX - Lead : -1;

    /// <summary>The place as it looks before the cargo has changed hands.</summary>
    public void Show(RoadQuestType type, bool isPickup) => Find(type, isPickup)?.Show();

    /// <summary>The place as it looks when the cargo has changed hands.</summary>
    public void After(RoadQuestType type, bool isPickup) => Find(type, isPickup)?.After();

    /// <summary>The offer was turned down: nobody waits there for the car any more.</summary>
    public void Decline(RoadQuestType type, bool isPickup) => Find(type, isPickup)?.Decline();

    public void Hide(RoadQuestType type, bool isPickup) => Find(type, isPickup)?.Hide();

    protected override void Started()
    {
        if (_variant.IsA) return;
        IsWeekendQuest = EventManager.WeekendEventLoaded;
        _road.MountainEventPoints.Add(this);
        if (EventManager.Place.Road == Road.Main) ShowLastPlace();
        OnEventPointCreated?.Invoke();
    }

    protected override void Destroyed() => _road.MountainEventPoints.Remove(this);

    /// <summary>After a race or a restart the car still stands where its last cargo has stayed.</summary>
    void ShowLastPlace()
    {
        if (_road.LastPlace is not { } place || !place.IsAt(GetTriggerPoint(place.cargo, place.isPickup))) return;
        if (!place.isPickup)
        {
            After(place.cargo, isPickup: false);
            return;
        }
        Show(place.cargo, isPickup: true);
        Decline(place.cargo, isPickup: true);
    }

    RoadQuestVisual? Find(RoadQuestType type, bool isPickup)
    {
        if (Visuals.TryGetValue(type, out var visuals)) return isPickup ? visuals.pickup : visuals.drop;
        Log.Warning($"[RoadQuestPoint] No visuals found for event type {type}");
        return null;
    }
}
