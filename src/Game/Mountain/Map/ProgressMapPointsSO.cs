namespace Hairpin.Game;

/// <summary>A row of the sheet UnlockPoints: where on a mountain, counted from 1, a feature opens. In metres from its foot.</summary>
public sealed class UnlockData
{
    public int Mountain { get; init; }
    public float UnlockPoint { get; init; }
    public UnlockType UnlockType { get; init; }

    public string NameTerm => $"Generic/{UnlockType}";
}

/// <summary>A point at which a feature opens, as the developer's teleport looks for it.</summary>
public readonly record struct SegmentProgressMilestone(UnlockType UnlockType, float UnlockPoint);

/// <summary>The points of one mountain at which features open.</summary>
public sealed class ProgressMapPointsSO(IEnumerable<UnlockData> unlocks)
{
    /// <summary>A point on the joint of two hills belongs to both.</summary>
    const float JointTolerance = 0.02f;

    /// <summary>In driving order.</summary>
    public IReadOnlyList<UnlockData> Unlocks { get; } = [.. unlocks.OrderBy(unlock => (unlock.UnlockPoint, unlock.UnlockType))];

    public bool IsFeatureUnlocked(UnlockType type, float maxDistance) =>
        Unlocks.Any(unlock => unlock.UnlockType == type && maxDistance >= unlock.UnlockPoint);

    public IEnumerable<UnlockData> UnlocksBetween(float from, float to) =>
        Unlocks.Where(unlock => unlock.UnlockPoint >= from && unlock.UnlockPoint <= to);

    /// <summary>Fills the buffer with the points of a hill, in driving order.</summary>
    public void CollectUnlocksInSegment(float segmentStart, float segmentEnd, List<SegmentProgressMilestone> buffer)
    {
        buffer.Clear();
        foreach (var unlock in UnlocksBetween(segmentStart - JointTolerance, segmentEnd + JointTolerance))
            buffer.Add(new(unlock.UnlockType, unlock.UnlockPoint));
    }
}
