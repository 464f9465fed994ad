namespace Hairpin.Game;

/// <summary>Places the cargoes of each road piece that is streamed in, and removes them with it.</summary>
public sealed class RoadQuestSpawner : Component
{
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] RoadQuestMode _mode = null!;
    [Inject] RoadQuestHelper _road = null!;

    readonly List<Spawned> _spawned = [];

    readonly record struct Spawned(float StartPos, RoadQuestObject Instance);

    /// <summary>Places the cargoes whose pick-up lies on one piece. All distances count from the foot of the mountain.</summary>
    public void SpawnEventsInRange(MountainSegmentSO segment, float startDist, float endDist, float segmentStartDistance)
    {
        if (!_mode.HasCargo) return;
        foreach (var quest in _mode.CargoesOf(segment))
        {
            var pickup = segment.GetActualEventPos((float)quest.startDistance, quest.eventType, isPickup: true);
            var drop = segment.GetActualEventPos((float)quest.endDistance, quest.eventType, isPickup: false);
            var start = pickup + segmentStartDistance;
            if (pickup < 0 || drop <= pickup || start < startDist || start >= endDist || !IsAhead(start)) continue;
            Spawn(quest, start, drop + segmentStartDistance);
        }
    }

    public void DespawnEventsInRange(float startDist, float endDist) => _spawned.RemoveAll(spawned =>
    {
        if (spawned.StartPos < startDist || spawned.StartPos >= endDist || !spawned.Instance.CanDespawn(_hillDistance.Max.Value)) return false;
        spawned.Instance.SceneObject.Destroy();
        return true;
    });

    /// <summary>For a road that is laid anew. The cargo on the roof is saved, and comes back from there.</summary>
    public void Clear()
    {
        foreach (var spawned in _spawned) spawned.Instance.SceneObject.Destroy();
        _spawned.Clear();
    }

    /// <summary>Places a saved cargo, whose distances count from the foot of the mountain. Null where there is no cargo now.</summary>
    public RoadQuestObject? SpawnEvent(RoadQuestData data) =>
        _mode.HasCargo ? Spawn(data, (float)data.startDistance, (float)data.endDistance) : null;

    /// <summary>What the car has passed isn't offered again, unless a restart came before the answer.</summary>
    bool IsAhead(float start) => _road.IsOpenOffer(start) ?? start >= _hillDistance.Max.Value;

    RoadQuestObject Spawn(RoadQuestData quest, float start, float end)
    {
        var cargo = new RoadQuestObject
        {
            StartDistance = start,
            EndDistance = end,
            EventType = quest.eventType,
            Rewards = quest.rewards,
            QuestData = quest,
        };
        SceneObject.Add(new SceneObject($"Cargo {quest.eventType}") { Position = new(start, 0, 0), Components = { cargo } });
        _spawned.Add(new(start, cargo));
        Announce(cargo, start).Forget();
        return cargo;
    }

    static async Task Announce(RoadQuestObject cargo, float start)
    {
        await Wait.EndOfFrame(cargo.Lifetime);
        await Wait.Until(() => EventManager.TelemetryMapInstantiated, cargo.Lifetime);
        EventManager.OnRoadQuestSpawned?.Invoke(cargo, start);
    }
}
