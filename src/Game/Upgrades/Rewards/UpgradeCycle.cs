namespace Hairpin.Game;

/// <summary>
/// How levels are rewarded in key-tuning variant B: in cycles of three segments, of which the first two end in a tuning key and the
/// third doubles the income.
/// </summary>
/// <param name="MaxLevel">The level at which the cycles stop.</param>
/// <param name="MaxKeys">The most keys that one stat gives.</param>
public readonly record struct UpgradeCycle(int MaxLevel, int MaxKeys)
{
    public const int SegmentSize = 5;
    public const int Length = 3 * SegmentSize;

    public bool IsOverAt(int level) => level >= MaxLevel;

    public double MultiplierAt(int level) => Math.Pow(2, Math.Min(level, MaxLevel) / Length);

    public bool GivesKeyAt(int level) => !IsOverAt(level) && KeysEarnedAtLevel(level) > KeysEarnedAtLevel(level - 1) && KeysEarnedAtLevel(level) <= MaxKeys;

    /// <summary>How full a segment of the running cycle is, 0 to 1.</summary>
    public float FillOf(int segment, int level) => IsOverAt(level) ? 1 : Maths.Clamp01((float)(level % Length) / SegmentSize - segment);

    /// <summary>Whether a key is still to be had at the end of a segment of the running cycle.</summary>
    public bool HasKeyAhead(int segment, int level)
    {
        var end = level / Length * Length + (segment + 1) * SegmentSize;
        return level < end && GivesKeyAt(end);
    }

    /// <summary>Counted without the limit of <see cref="MaxKeys"/>.</summary>
    public static int KeysEarnedAtLevel(int level) => 2 * (level / Length) + level % Length / SegmentSize;
}
