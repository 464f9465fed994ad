namespace Hairpin.Game;

/// <summary>A point of a difficulty curve, in metres from the hill's start.</summary>
public readonly record struct DifficultyNode(float worldX, float difficulty);

/// <summary>A milestone, in metres from the hill's start, and the money that it pays.</summary>
public readonly record struct MilestoneIncomeData(int distanceMark, double income);

/// <summary>How the difficulty of a race comes about at one place.</summary>
public readonly record struct RaceDifficultyBreakdown(
    float SegmentDistance, float RaceBaseDifficulty, float CurveSample, float NodeOffset, float FinalDifficulty, bool HasNodes);

/// <summary>How much power a hill takes from the car at each metre, and where its milestones stand.</summary>
public sealed class HeightDifficultySO(IEnumerable<DifficultyNode> curve)
{
    /// <summary>In a race the nodes are offsets: this value leaves the race's own difficulty as it is.</summary>
    public const float RaceNodeNeutralDifficulty = 10;

    readonly DifficultyNode[] _nodes = [.. curve.OrderBy(node => node.worldX)];

    public float baseDifficulty { get; set; }
    public IReadOnlyList<DifficultyNode> nodes => _nodes;
    public IReadOnlyList<MilestoneIncomeData> milestoneIncomes { get; private set; } = [];

    public void SetMilestoneData(IEnumerable<MilestoneIncomeData> milestones) =>
        milestoneIncomes = [.. milestones.OrderBy(milestone => milestone.distanceMark)];

    public float GetDifficultyAtX(float x) => baseDifficulty + (SampleCurve(x) ?? 0);

    public float GetDifficultyAtXForRace(float x, float raceBaseDifficulty) =>
        GetRaceDifficultyBreakdown(x, raceBaseDifficulty).FinalDifficulty;

    public RaceDifficultyBreakdown GetRaceDifficultyBreakdown(float x, float raceBaseDifficulty)
    {
        float? sample = SampleCurve(x);
        float offset = (sample ?? RaceNodeNeutralDifficulty) - RaceNodeNeutralDifficulty;
        return new(x, raceBaseDifficulty, sample ?? 0, offset, raceBaseDifficulty + offset, HasNodes: sample.HasValue);
    }

    public static float CatmullRomInterpolate(float p0, float p1, float p2, float p3, float t) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);

    /// <summary>The curve is level beyond its ends, and may overshoot between two nodes.</summary>
    float? SampleCurve(float x)
    {
        if (_nodes.Length == 0)
            return null;
        if (x <= _nodes[0].worldX)
            return _nodes[0].difficulty;

        for (int i = 1; i < _nodes.Length; i++)
        {
            var (from, to) = (_nodes[i - 1], _nodes[i]);
            if (x > to.worldX)
                continue;

            var (before, after) = (_nodes[Math.Max(i - 2, 0)], _nodes[Math.Min(i + 1, _nodes.Length - 1)]);
            float t = (x - from.worldX) / (to.worldX - from.worldX);
            return CatmullRomInterpolate(before.difficulty, from.difficulty, to.difficulty, after.difficulty, t);
        }
        return _nodes[^1].difficulty;
    }
}
