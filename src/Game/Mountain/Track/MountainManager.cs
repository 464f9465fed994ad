namespace Hairpin.Game;

/// <summary>
/// Owns the mountain that is being climbed, and stands at the world's origin. This file chooses the mountain and lays its pieces end
/// to end; the others stream them in and out, dress them, and answer where things are and how hard the ground is. A segment is a hill.
/// </summary>
[Order(20)]
public sealed partial class MountainManager : Component
{
    public const int IntroMountainSegmentSoIndex = 0;

    /// <summary>The topic of the trace log.</summary>
    internal const string Roads = "Roads";

    readonly List<RoadSetInfo> _roadSetInfos = [];

    [Inject] AllMountainsSO _allMountains = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] ICurrentEventProvider _currentEvent = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] IRaceFunnelProvider _raceFunnel = null!;
    [Inject] PaidMarks _paidMarks = null!;
    [Inject] SavedPlaces _savedPlaces = null!;
    [Inject] ClimbedMountain _climbed = null!;
    [Inject("ParameterAssetsLoaded")] GenericParameter<bool> _parameterAssetsLoaded = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("Mph")] GenericParameter<bool> _isMph = null!;

    MountainData? _mountain;

    /// <summary>The road over which another scene has opened one of its own. It counts again when that scene goes.</summary>
    MountainManager? _below;

    public MountainSO? MountainSO => Mountain?.mountainSO;
    public MountainDataSO? MountainDataSO => Mountain?.mountainDataSO;

    /// <summary>The layout: every piece of the mountain, in driving order.</summary>
    public IReadOnlyList<RoadSetInfo> RoadSetInfos => _roadSetInfos;

    MountainData? Mountain => _mountain ??= ResolveMountain();

    /// <summary>After the last mountain the road goes round again, but never back to the first.</summary>
    public static int GetLoopedMountainIndex(int counter, int count)
    {
        if (count < 2 || counter < 0) return 0;
        return counter < count ? counter : 1 + (counter - count) % (count - 1);
    }

    /// <summary>Throws the road away, lays the current mountain out anew and spawns what lies round the car.</summary>
    public void CreateNewMountain()
    {
        TraceLog.Write(Roads, $"CreateNewMountain distance={CurrentDistance:F1}");
        _mountain = null;
        _border = null;
        DespawnAll();
        BuildRoadSetInfos();
        _savedPlaces.Follow(_roadSetInfos);
        UpdateProgressMap();
        RewindStreaming();
        TraceLog.Write(Roads, $"BuildRoadSetInfos done: infos={RoadSetCount}, nextSpawnIndex={_nextSpawnIndex}, "
            + $"startDist={CurrentDistance:F1}, totalLength={GetTotalTrackLength():F1}");
        Stream(MathF.Max(CurrentDistance, 0));
        RestoreCargo();
        PrepareAhead().Forget();
    }

    /// <summary>Puts the current mountain on the map. A race leaves the one there from which it was started.</summary>
    public void UpdateProgressMap()
    {
        if (!EventManager.RaceModeLoaded) _climbed.MountainSO = MountainSO;
    }

    /// <summary>Lays out the running event's mountain. The main road's <c>CurrentMountain</c> is never touched.</summary>
    public bool SyncCurrentMountainForActiveWeekendEvent()
    {
        if (!EventManager.WeekendEventLoaded || _currentEvent.GetCurrentEventInstance() is not { } running) return false;
        if (WeekendMountainIndex() is null)
        {
            Log.Warning($"[MountainManager] No weekendMountainDatas entry with weekendEventRegion == {running.EventType}. "
                + "CurrentMountain not updated.");
            return false;
        }
        CreateNewMountain();
        return true;
    }

    public bool SyncCurrentMountainForRaceMode()
    {
        if (!EventManager.RaceModeLoaded) return false;
        var mountainId = RaceMountainId();
        var index = _allMountains.ResolveRaceMountainIndexByMountainId(mountainId);
        if (index < 0)
        {
            Log.Warning("[MountainManager] raceMountainDatas is empty or missing on AllMountainsSO. CurrentMountain not updated.");
            return false;
        }
        Log.Info($"[MountainManager] Race mode mountain sync -> MountainId {mountainId}, index {index}.");
        _paidMarks.BeginRace();
        CreateNewMountain();
        return true;
    }

    /// <summary>Whether the car has passed the point that unlocks a feature, on this mountain of the main road or an earlier one.</summary>
    public bool IsFeatureUnlocked(UnlockType type)
    {
        var mountains = _allMountains.NormalMountainDatas;
        for (var i = 0; i <= _currentMountain.Value && i < mountains.Count; i++)
        {
            var reached = i < _currentMountain.Value ? float.MaxValue : _hillDistance.MainMax.Value;
            if (mountains[i].mountainSO.ProgressMapPointsData.IsFeatureUnlocked(type, reached)) return true;
        }
        return false;
    }

    /// <summary>Tells the player how far it still is to the point of the main road that unlocks a feature.</summary>
    public string TellWayTo(UnlockType type)
    {
        foreach (var (index, mountain) in _allMountains.NormalMountainDatas.Index().Skip(_currentMountain.Value))
        {
            if (mountain.mountainSO.ProgressMapPointsData.Unlocks.FirstOrDefault(unlock => unlock.UnlockType == type) is not { } point) continue;
            if (index > _currentMountain.Value)
            {
                var term = index == _currentMountain.Value + 1 ? "Map/OnNextMountain" : "Map/OnMountain";
                return Localization.Format(term, type.GetFeatureName(), index + 1, _climbed.HillsPerMountain);
            }

            var left = MathF.Max(0, point.UnlockPoint - _hillDistance.MainMax.Value - DistanceReadout.NoseMetres);
            return Localization.Format("Map/Next", type.GetFeatureName(), Units.Way(left, _isMph.Value));
        }
        return type.GetFeatureName();
    }

    protected override void Created()
    {
        (_below, EventManager.MountainManager) = (EventManager.MountainManager, this);
        MilestoneSpawner = Scene.Find<MilestoneSpawner>();
        _cargoes = Scene.Find<RoadQuestSpawner>();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.CreateNewMountain, CreateNewMountain);
        wires.On(ref EventManager.IsFeatureUnlocked, IsFeatureUnlocked);
        wires.On(ref EventManager.OnMountainSwitchNeeded, SwitchToNewMountain);
        wires.On(ref EventManager.CompleteCurrentHill, OnCompleteCurrentHill);
        wires.On(ref EventManager.TeleportNextProgressMilestone, OnTeleportNextProgressMilestone);
        wires.On(ref EventManager.StartGame, OnStartGameReapplyRollScreenEnvironment);
        wires.On(ref EventManager.RaceLaunched, TrackRaceStartAnalytics);
    }

    protected override void Started() => BuildOnceLoaded().Forget();

    protected override void Destroyed()
    {
        if (EventManager.MountainManager == this) EventManager.MountainManager = _below.OrNull();
    }

    async Task BuildOnceLoaded()
    {
        await Wait.Until(() => _parameterAssetsLoaded.Value, Lifetime);
        InitializeRollScreenEnvironmentFromCurrentLevel();
        ReapplyRollScreenEnvironmentAfterBoot().Forget();
        if (_roadSetInfos.Count > 0) return;
        if (!SyncCurrentMountainForRaceMode() && !SyncCurrentMountainForActiveWeekendEvent()) CreateNewMountain();
    }

    /// <summary>On a mountain that comes again, no feature is left to open.</summary>
    MountainData? ResolveMountain()
    {
        var mountain = _allMountains.MountainDatas.ElementAtOrDefault(ResolveMountainIndex());
        var comesAgain = !EventManager.RaceModeLoaded && !EventManager.WeekendEventLoaded && _currentMountain.Value >= _allMountains.MountainDatas.Count;
        return comesAgain && mountain is { mountainSO: var road }
            ? mountain with { mountainSO = new(road.Name, road.MountainSegments) }
            : mountain;
    }

    int ResolveMountainIndex()
    {
        var count = _allMountains.MountainDatas.Count;
        if (!EventManager.RaceModeLoaded) return WeekendMountainIndex() ?? GetLoopedMountainIndex(_currentMountain.Value, count);
        return RaceMountainId() is >= 0 and var id && id < count ? id : 0;
    }

    int? WeekendMountainIndex() =>
        EventManager.WeekendEventLoaded
        && _currentEvent.GetCurrentEventInstance() is { } running
        && _allMountains.ResolveWeekendMountainIndex(running.EventType) is >= 0 and var index
            ? index
            : null;

    int RaceMountainId() =>
        _raceFunnel.TryGetRaceMountainId(_currentLevelID.Value, ResolveActiveRaceId(_currentLevelID.Value), out var id) ? id : 0;

    /// <summary>The feature that opens where a piece begins: the piece shows its sign.</summary>
    FeatureType? FeatureOpeningAt(float pieceStart) => MountainSO?.ProgressMapPointsData.Unlocks
        .FirstOrDefault(unlock => MathF.Abs(unlock.UnlockPoint - pieceStart) < 1)?.UnlockType.GetFeatureType();

    /// <summary>A piece that doesn't load is left out, and the road closes up behind it.</summary>
    void BuildRoadSetInfos()
    {
        _roadSetInfos.Clear();
        TraceLog.Write(Roads, $"BuildRoadSetInfos start mountain={MountainSO?.Name} "
            + $"segmentCount={MountainSO?.MountainSegments.Count ?? 0} currentMountainIndex={_currentMountain.Value}");
        var joint = Vector3.Zero;
        var hills = MountainSO?.MountainSegments ?? [];
        foreach (var (hillIndex, hill) in hills.Index())
        {
            for (var road = 0; road < hill.RoadSetCount; road++)
            {
                if (hill.GetRoadSetAt(road) is not { } piece) continue;
                var key = hill.GetRoadSetKeyAt(road)!;
                if (hill == hills[^1] && road == hill.RoadSetCount - 1 && SummitKeys.TryGetValue(key, out var summit))
                    (key, piece) = (summit, RoadSetPrefabLoader.GetRoadSetFromPrefab(summit)!);
                var position = joint - RoadSetContext.GetPointInRoadRootSpace(piece.StartPoint);
                joint = position + RoadSetContext.GetPointInRoadRootSpace(piece.EndPoint);
                _roadSetInfos.Add(new()
                {
                    AddressableKey = key,
                    FeatureType = FeatureOpeningAt(GetTotalTrackLength()) ?? hill.GetFeatureKeyAt(road),
                    PrefabRoadSet = piece,
                    RoadSetProperties = hill.RoadSetTypes.ElementAtOrDefault(road) ?? new(),
                    CumulativeStart = GetTotalTrackLength(),
                    SegmentIndex = hillIndex,
                    WorldPosition = position,
                });
                var info = _roadSetInfos[^1];
                TraceLog.Write(Roads, $"Road info[{RoadSetCount - 1}] key='{info.AddressableKey}' segment={hillIndex} "
                    + $"length={piece.Length:F1} cumulative={info.CumulativeStart:F1}->{info.CumulativeEnd:F1}");
            }
        }

        if (_roadSetInfos.Count == 0)
            Log.Error($"[MountainManager] Mountain '{MountainSO?.Name}' has no road. Check its keys in content/sheets/HillRoadSets.csv.");
    }
}
