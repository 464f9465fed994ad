namespace Hairpin.Game;

// Keeps only the pieces round the car in the world, and dresses each as it comes.
public sealed partial class MountainManager
{
    public const int MaxSpawnRetriesPerPiece = 10;

    readonly List<SpawnedRoadSet> _spawnedRoadSets = [];

    int _nextSpawnIndex;
    int _consecutiveSpawnFailures;

    public MilestoneSpawner? MilestoneSpawner { get; private set; }

    /// <summary>A piece is spawned when its start is no more than this many metres ahead of the car.</summary>
    public float SpawnBuffer { get; init; } = 20;

    /// <summary>A piece goes when its end lies this many metres behind the car.</summary>
    public float DespawnBuffer { get; init; } = 20;

    /// <summary>The piece that is laid before the first, so that the road is never seen to end.</summary>
    public string? RunOutKey { get; init; }

    /// <summary>The same for races, whose road is wider. It also goes on behind the last piece.</summary>
    public string? RaceRunOutKey { get; init; }

    /// <summary>What takes the place of such a piece where it is a mountain's last: beside its end nothing stands higher.</summary>
    public IReadOnlyDictionary<string, string> SummitKeys { get; init; } = new Dictionary<string, string>();

    /// <summary>The piece after a mountain's last. It leads down, so that the summit stands above all around it.</summary>
    public string? FarSideKey { get; init; }

    public IReadOnlyList<SpawnedRoadSet> SpawnedRoadSets => _spawnedRoadSets;

    string? KeyOfRunOut => EventManager.RaceModeLoaded ? RaceRunOutKey : RunOutKey;

    /// <summary>The piece that holds the car.</summary>
    public int CurrentRoadSetIndex { get; private set; }

    /// <summary>Before the first piece the index stays what it was.</summary>
    public void UpdateCurrentIndex(float currentDist)
    {
        if (FindRoadSetInfoIndexForDistance(currentDist) is >= 0 and var index) CurrentRoadSetIndex = index;
    }

    /// <summary>While the modes change, the distance is already the next one's, and the car still stands on this road.</summary>
    protected override void Frame()
    {
        if (_parameterAssetsLoaded.Value && CurrentDistance >= 0 && !EventManager.SuppressHillDistanceDiskSave) Stream(CurrentDistance);
    }

    /// <summary>Begins with the first piece that the car hasn't left behind. A race keeps its whole road.</summary>
    void RewindStreaming()
    {
        CurrentRoadSetIndex = 0;
        _nextSpawnIndex = EventManager.RaceModeLoaded ? 0 : _roadSetInfos.Count(info => IsLeftBehind(info, CurrentDistance));
    }

    void Stream(float distance)
    {
        if (EventManager.RaceModeLoaded)
        {
            SpawnAllRemainingRoadSets();
        }
        else
        {
            SpawnAhead(distance);
            DespawnBehind(distance);
        }
        UpdateCurrentIndex(distance);
    }

    /// <summary>A piece that fails is tried again in the next frames, and skipped in the end.</summary>
    void SpawnAhead(float distance)
    {
        while (_nextSpawnIndex < RoadSetCount && _roadSetInfos[_nextSpawnIndex].CumulativeStart <= distance + SpawnBuffer)
        {
            if (!SpawnRoadSet(_nextSpawnIndex) && ++_consecutiveSpawnFailures < MaxSpawnRetriesPerPiece) return;
            _consecutiveSpawnFailures = 0;
            _nextSpawnIndex++;
        }
    }

    void SpawnAllRemainingRoadSets()
    {
        while (_nextSpawnIndex < RoadSetCount) SpawnRoadSet(_nextSpawnIndex++);
    }

    void DespawnBehind(float distance)
    {
        for (var i = _spawnedRoadSets.Count - 1; i >= 0; i--)
        {
            var info = _roadSetInfos[_spawnedRoadSets[i].InfoIndex];
            if (!IsLeftBehind(info, distance)) continue;
            MilestoneSpawner?.DespawnMilestonesInRange(info.CumulativeStart, info.CumulativeEnd);
            _cargoes?.DespawnEventsInRange(info.CumulativeStart, info.CumulativeEnd);
            _spawnedRoadSets[i].Instance.Destroy();
            _spawnedRoadSets.RemoveAt(i);
        }
    }

    void DespawnAll()
    {
        foreach (var spawned in _spawnedRoadSets) spawned.Instance.Destroy();
        _spawnedRoadSets.Clear();
        _consecutiveSpawnFailures = 0;
        MilestoneSpawner?.ClearAllMilestones();
        _cargoes?.Clear();
    }

    /// <summary>The last piece never is: whatever distance was saved, there is a road to stand on.</summary>
    bool IsLeftBehind(RoadSetInfo info, float distance) =>
        distance >= info.CumulativeEnd + DespawnBuffer && info.CumulativeEnd < GetTotalTrackLength();

    /// <summary>
    /// Prepares the pieces of the whole mountain beside the frames, the nearest first, long before they are needed. In virtual time no frame
    /// can come late, and each is prepared as it is laid.
    /// </summary>
    async Task PrepareAhead()
    {
        if (Application.IsVirtual) return;
        var scenery = _environments.Selected;
        var pieces = _roadSetInfos.Skip(_nextSpawnIndex).Select(info => info.PrefabRoadSet)
            .Append(RoadSetPrefabLoader.GetRoadSetFromPrefab(KeyOfRunOut))
            .Append(RoadSetPrefabLoader.GetRoadSetFromPrefab(FarSideKey))
            .Distinct()
            .ToList();
        await Wait.Background(() => pieces.ForEach(piece => piece?.Prepare(scenery)), Lifetime);
    }

    bool SpawnRoadSet(int index)
    {
        var info = _roadSetInfos[index];
        TraceLog.Write(Roads, $"SpawnRoadSet[{index}] key='{info.AddressableKey}' worldPos={info.WorldPosition}");
        SceneObject? instance = null;
        try
        {
            // A model that can't be read fails here. In a waking piece it would only be logged, and leave a piece without ground.
            info.PrefabRoadSet.Prepare(_environments.Selected);
            instance = RoadSetPrefabLoader.InstantiateRoadSet(info.AddressableKey, info.WorldPosition, Quaternion.Identity, SceneObject)!;
            var spawned = new SpawnedRoadSet(instance, RoadSetContext.GetFromInstance(instance)!, index);
            spawned.RoadSetComponent.SetFeatureType(info.FeatureType);
            AddRunOuts(spawned);
            ApplyRoadMaterial(spawned);
            PlacePrizes(spawned.RoadSetComponent, info);
            _spawnedRoadSets.Add(spawned);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"[MountainManager] SpawnRoadSet[{index}] failed to instantiate key='{info.AddressableKey}'.", error);
            instance?.Destroy();
            return false;
        }
    }

    void AddRunOuts(SpawnedRoadSet spawned)
    {
        var (instance, roadSet, index) = spawned;
        if (index == 0) Add(KeyOfRunOut, runOut => roadSet.StartPoint.Position - runOut.EndPoint.Position);
        if (index == RoadSetCount - 1)
            Add(EventManager.RaceModeLoaded ? RaceRunOutKey : FarSideKey, next => roadSet.EndPoint.Position - next.StartPoint.Position);

        void Add(string? key, Func<IRoadSet, Vector3> placeOf)
        {
            if (RoadSetPrefabLoader.GetRoadSetFromPrefab(key) is { } piece)
                RoadSetPrefabLoader.InstantiateRoadSet(key, placeOf(piece), Quaternion.Identity, instance);
        }
    }

    void PlacePrizes(IRoadSet roadSet, RoadSetInfo info)
    {
        var start = info.CumulativeStart;
        var hillStart = GetSegmentCumulativeStart(info.SegmentIndex);
        if (!EventManager.RaceModeLoaded && MountainDataSO!.GetHeightDifficulty(info.SegmentIndex) is { } difficulty)
            MilestoneSpawner?.SpawnMilestonesInRange(roadSet.PrimarySpline, difficulty, start, info.CumulativeEnd, hillStart);

        if (!EventManager.RaceModeLoaded)
            _cargoes?.SpawnEventsInRange(MountainSO!.MountainSegments[info.SegmentIndex], start, info.CumulativeEnd, hillStart);

        if (roadSet.RoadReward is not { } reward) return;
        var rewards = MountainSO!.MountainSegments[info.SegmentIndex].GetRewardAtPos(roadSet.RewardPos + start - hillStart);
        if (rewards.Count > 0) reward.ShowReward(rewards);
    }
}
