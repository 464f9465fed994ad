using static System.FormattableString;

namespace Hairpin.Game;

// How hard the ground is, on the main road and in a race. Here x counts from the start of the current hill.
public sealed partial class MountainManager
{
    /// <summary>Of the trace log.</summary>
    const string RaceDifficulty = "RaceDifficulty";

    [Inject] ILevelSettingsProvider _levelSettings = null!;
    [Inject("raceId")] GenericParameter<int> _raceId = null!;
    [Inject("raceDifficulty")] GenericParameter<string> _raceDifficulty = null!;

    (int Level, int Race, float? Difficulty)? _raceBase;
    bool _raceContextLogged;
    int? _lastPlayerLogBucket;
    int? _lastOpponentLogBucket;

    public float RaceDifficultyLogIntervalMeters { get; init; } = 5;

    public HeightDifficultySO? GetCurrentHeightDifficulty() =>
        InfoAt(CurrentRoadSetIndex) is { } info ? MountainDataSO!.GetHeightDifficulty(info.SegmentIndex) : null;

    /// <summary>What the ground takes from the car's power; <see cref="GetSegmentRelativeDistance"/> gives the x.</summary>
    public float GetTerrainDifficultyAtX(float x) => DifficultyOn(GetCurrentHeightDifficulty(), x);

    /// <summary>The same for a distance from the foot of the mountain. It may lie on the next hill, whose ground is harder.</summary>
    public float GetTerrainDifficultyAhead(float distance)
    {
        var hill = GetMountainSegmentSoIndexAtDistance(distance);
        return DifficultyOn(MountainDataSO?.GetHeightDifficulty(hill), distance - GetSegmentCumulativeStart(hill));
    }

    /// <summary>The race that is on; without one, the first of the level that isn't won.</summary>
    public int ResolveActiveRaceId(int levelId) =>
        RaceOpponentCoordinator.Current?.GetResolvedRaceId() ?? _raceFunnel.GetActiveRaceId(levelId);

    public bool TryGetActiveRaceDifficulty(out float raceDifficulty)
    {
        // The player's car and the rival ask in every physics step, so the answer is kept.
        var (level, race) = (_currentLevelID.Value, ResolveActiveRaceId(_currentLevelID.Value));
        if (_raceBase is not { } known || (known.Level, known.Race) != (level, race))
            _raceBase = known = (level, race, _raceFunnel.TryGetRaceDifficulty(level, race, out var difficulty) ? difficulty : null);
        raceDifficulty = known.Difficulty ?? 0;
        return known.Difficulty is not null;
    }

    /// <summary>For tuning races: one line every few metres for "Player", and one for "Opponent".</summary>
    public void TryLogTerrainDifficulty(float x, string source, float playerPower = float.NaN)
    {
        if (!TraceLog.IsOn(RaceDifficulty) || !EventManager.RaceModeLoaded) return;
        ref var lastBucket = ref source == "Opponent" ? ref _lastOpponentLogBucket : ref _lastPlayerLogBucket;
        var bucket = (int)MathF.Floor(x / RaceDifficultyLogIntervalMeters);
        if (bucket == lastBucket) return;
        lastBucket = bucket;

        if (GetCurrentHeightDifficulty() is not { } hill)
            Log.Warning(Invariant($"[RaceDifficulty][{source}] HeightDifficultySO is null at dist={x:F1}m"));
        else if (!TryGetActiveRaceDifficulty(out var raceBase))
            Log.Warning(Invariant($"[RaceDifficulty][{source}] No RaceFunnel row at dist={x:F1}m (level={_currentLevelID.Value})"));
        else
            LogBreakdown(source, hill.GetRaceDifficultyBreakdown(x, raceBase), playerPower);
    }

    public void ResetRaceDifficultyLogging()
    {
        _raceContextLogged = false;
        _lastPlayerLogBucket = _lastOpponentLogBucket = null;
    }

    float DifficultyOn(HeightDifficultySO? hill, float x)
    {
        if (hill is null) return 0;
        if (!EventManager.RaceModeLoaded) return hill.GetDifficultyAtX(x);
        if (TryGetActiveRaceDifficulty(out var raceBase)) return hill.GetDifficultyAtXForRace(x, raceBase);
        if (TraceLog.IsOn(RaceDifficulty))
            Log.Warning("[RaceDifficulty] RaceModeLoaded but RaceFunnel difficulty missing; falling back to idle curve.");
        return hill.GetDifficultyAtX(x);
    }

    void LogBreakdown(string source, RaceDifficultyBreakdown at, float power)
    {
        LogRaceDifficultyContextOnce(at.RaceBaseDifficulty);
        Log.Info(Invariant($"[RaceDifficulty][{source}] dist={at.SegmentDistance:F1}m | ")
            + Invariant($"raceBase={at.RaceBaseDifficulty:F1} curve={at.CurveSample:F1} ")
            + Invariant($"offset={at.NodeOffset:F1} (neutral={HeightDifficultySO.RaceNodeNeutralDifficulty:F0}) | ")
            + Invariant($"final={at.FinalDifficulty:F1} gap={at.IsGapBetweenNodes} nodes={at.HasNodes}")
            + (float.IsNaN(power) ? "" : Invariant($", playerPower={power:F1}, delta={power - at.FinalDifficulty:F1}")));
    }

    void LogRaceDifficultyContextOnce(float raceBase)
    {
        if (_raceContextLogged) return;
        _raceContextLogged = true;
        var level = _currentLevelID.Value;
        Log.Info(Invariant($"[RaceDifficulty] Context: levelId={level}, raceId={ResolveActiveRaceId(level)}, ")
            + Invariant($"raceBase={raceBase:F1}, heightDifficulty={GetCurrentSegment()?.GetSegmentAssetPath()}"));
    }

    void TrackRaceStartAnalytics()
    {
        if (!TryGetActiveRaceDifficulty(out var difficulty)) return;
        _raceId.Value = ResolveActiveRaceId(_currentLevelID.Value);
        _raceDifficulty.Value = RaceDifficultyClassifier.Resolve(_levelSettings.GetFinalPower(), difficulty);
        VelloranAPI.TrackEvent("raceStart");
    }
}
