namespace Hairpin.Game;

/// <summary>A point of a difficulty curve, in metres from the hill's start.</summary>
public readonly record struct DifficultyNode(float worldX, float difficulty);

/// <summary>A milestone, in metres from the hill's start, and the money that it pays.</summary>
public readonly record struct MilestoneIncomeData(int distanceMark, double income);

/// <summary>The power that the car had at one place of the hill, some seconds after the recording began.</summary>
public readonly record struct PowerDataPoint(float distanceFromStart, float power, float timestamp);

/// <summary>How the difficulty of a race comes about at one place.</summary>
public readonly record struct RaceDifficultyBreakdown(
    float SegmentDistance, float RaceBaseDifficulty, float CurveSample, float NodeOffset, float FinalDifficulty, bool HasNodes,
    bool IsGapBetweenNodes);

/// <summary>
/// How much power a hill takes from the car at each metre, and where its milestones stand. A developer can bend the curve while the
/// game runs, and lay the power of the last run beside it.
/// </summary>
public sealed class HeightDifficultySO(IEnumerable<DifficultyNode> curve)
{
    /// <summary>In a race the nodes are offsets: this value leaves the race's own difficulty as it is.</summary>
    public const float RaceNodeNeutralDifficulty = 10;

    const float Highest = 100;

    readonly List<DifficultyNode> _nodes = [.. curve.OrderBy(node => node.worldX)];
    readonly List<PowerDataPoint> _lastRun = [];
    double _runStart;

    public float baseDifficulty { get; set; }

    /// <summary>In driving order.</summary>
    public IReadOnlyList<DifficultyNode> nodes => _nodes;

    public IReadOnlyList<MilestoneIncomeData> milestoneIncomes { get; private set; } = [];
    public IReadOnlyList<PowerDataPoint> lastRunPowerData => _lastRun;

    /// <summary>How long the last run took; 0 until it has ended.</summary>
    public float lastRunSeconds { get; private set; }

    public void SetMilestoneData(IEnumerable<MilestoneIncomeData> milestones) =>
        milestoneIncomes = [.. milestones.OrderBy(milestone => milestone.distanceMark)];

    public float GetDifficultyAtX(float x) => TrySampleCurveDifficultyAtX(x, out var curve, out _) ? baseDifficulty + curve : baseDifficulty;

    public float GetDifficultyAtXForRace(float x, float raceBaseDifficulty) =>
        GetRaceDifficultyBreakdown(x, raceBaseDifficulty).FinalDifficulty;

    public RaceDifficultyBreakdown GetRaceDifficultyBreakdown(float x, float raceBaseDifficulty)
    {
        var offset = TrySampleCurveDifficultyAtX(x, out var curve, out var isGap) ? curve - RaceNodeNeutralDifficulty : 0;
        return new(x, raceBaseDifficulty, curve, offset, raceBaseDifficulty + offset, _nodes.Count > 0, isGap);
    }

    /// <summary>False without any node. The curve is level beyond its ends, and may overshoot between two nodes.</summary>
    /// <param name="isGapBetweenNodes">There are nodes, but no two of them hold the place: it is no number. The answer is false then too.</param>
    public bool TrySampleCurveDifficultyAtX(float x, out float curveDifficulty, out bool isGapBetweenNodes)
    {
        (curveDifficulty, isGapBetweenNodes) = (0, _nodes.Count > 1 && float.IsNaN(x));
        if (_nodes.Count == 0 || isGapBetweenNodes) return false;

        var next = 0;
        while (next < _nodes.Count && _nodes[next].worldX < x) next++;
        if (next == 0 || next == _nodes.Count)
        {
            curveDifficulty = _nodes[Math.Min(next, _nodes.Count - 1)].difficulty;
            return true;
        }
        var (from, to) = (_nodes[next - 1], _nodes[next]);
        var (before, after) = (_nodes[Math.Max(next - 2, 0)], _nodes[Math.Min(next + 1, _nodes.Count - 1)]);
        var t = (x - from.worldX) / (to.worldX - from.worldX);
        curveDifficulty = CatmullRomInterpolate(before.difficulty, from.difficulty, to.difficulty, after.difficulty, t);
        return true;
    }

    public static float CatmullRomInterpolate(float p0, float p1, float p2, float p3, float t) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);

    public void AddNode(float worldX, float difficulty)
    {
        _nodes.Add(new(worldX, Maths.Clamp(difficulty, 0, Highest)));
        SortNodes();
    }

    /// <summary>An index that doesn't exist changes nothing, here and in <see cref="UpdateNode"/>.</summary>
    public void RemoveNode(int index)
    {
        if (index >= 0 && index < _nodes.Count) _nodes.RemoveAt(index);
    }

    public void UpdateNode(int index, float worldX, float difficulty)
    {
        if (index < 0 || index >= _nodes.Count) return;
        _nodes.RemoveAt(index);
        AddNode(worldX, difficulty);
    }

    public void ClearNodes() => _nodes.Clear();

    public void StartPowerRecording()
    {
        ClearPowerData();
        _runStart = Time.Now;
    }

    public void RecordPowerData(float distanceFromStart, float power) =>
        _lastRun.Add(new(distanceFromStart, Maths.Clamp(power, 0, Highest), (float)(Time.Now - _runStart)));

    public void EndPowerRecording() => lastRunSeconds = (float)(Time.Now - _runStart);

    public void ClearPowerData()
    {
        _lastRun.Clear();
        lastRunSeconds = 0;
    }

    /// <summary>The power of the last run at a distance from the hill's start; 0 without one.</summary>
    public float GetPowerAtDistance(float distanceFromStart)
    {
        if (_lastRun.Count == 0) return 0;
        var next = _lastRun.FindIndex(point => point.distanceFromStart >= distanceFromStart);
        if (next < 0) return _lastRun[^1].power;
        if (next == 0) return _lastRun[0].power;
        var (from, to) = (_lastRun[next - 1], _lastRun[next]);
        return Maths.Lerp(from.power, to.power, Maths.InverseLerp(from.distanceFromStart, to.distanceFromStart, distanceFromStart));
    }

    void SortNodes() => _nodes.Sort((a, b) => a.worldX.CompareTo(b.worldX));
}
