namespace Hairpin.Game;

/// <summary>A row of the sheet UnlockPoints: where on a mountain, counted from 1, a feature opens. In metres from its foot.</summary>
public sealed class UnlockData
{
    public int Mountain { get; init; }
    public float UnlockPoint { get; init; }
    public UnlockType UnlockType { get; init; }
}

public static class UnlockTypeExtensions
{
    /// <summary>The feature's name in the current language.</summary>
    public static string GetFeatureName(this UnlockType type) => Localization.Translate($"Generic/{type}");

    /// <summary>What the car opens when it gets there.</summary>
    public static FeatureType GetFeatureType(this UnlockType type) => type switch
    {
        UnlockType.Shop => FeatureType.Shop,
        UnlockType.SevenDays => FeatureType.SevenDayChallenge,
        UnlockType.Driver => FeatureType.DriverButton,
        UnlockType.BoostStation => FeatureType.CardUpgrade,
        UnlockType.DriverSlot => FeatureType.HatTab,
        UnlockType.Event => FeatureType.Events,
        _ => FeatureType.None,
    };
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

    /// <summary>Lessons ask while the car drives.</summary>
    public bool IsFeatureUnlocked(UnlockType type, float maxDistance)
    {
        for (var i = 0; i < Unlocks.Count; i++)
        {
            if (Unlocks[i].UnlockType == type && maxDistance >= Unlocks[i].UnlockPoint) return true;
        }
        return false;
    }

    /// <summary>Where in a hill a feature opens first.</summary>
    public bool TryGetUnlockPointInSegment(UnlockType type, float segmentStart, float segmentEnd, out float unlockPoint)
    {
        var first = UnlocksIn(segmentStart, segmentEnd).FirstOrDefault(unlock => unlock.UnlockType == type);
        unlockPoint = first?.UnlockPoint ?? 0;
        return first is not null;
    }

    public IEnumerable<UnlockData> UnlocksBetween(float from, float to) =>
        Unlocks.Where(unlock => unlock.UnlockPoint >= from && unlock.UnlockPoint <= to);

    /// <summary>Fills the buffer with the points of a hill, in driving order.</summary>
    public void CollectUnlocksInSegment(float segmentStart, float segmentEnd, List<SegmentProgressMilestone> buffer)
    {
        buffer.Clear();
        foreach (var unlock in UnlocksIn(segmentStart, segmentEnd)) buffer.Add(new(unlock.UnlockType, unlock.UnlockPoint));
    }

    IEnumerable<UnlockData> UnlocksIn(float segmentStart, float segmentEnd) =>
        UnlocksBetween(segmentStart - JointTolerance, segmentEnd + JointTolerance);
}
