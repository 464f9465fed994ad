namespace Hairpin.Game;

/// <summary>The bar of an <see cref="UpgradeCycle"/> on an upgrade card: three segments, and the keys that wait between them.</summary>
public sealed class KeyMultiplierProgressDisplay : Component
{
    public required Image[] Segments { get; init; }

    /// <summary>At the ends of the first two segments.</summary>
    public required Image[] Keys { get; init; }

    public void UpdateVisuals(UpgradeCycle cycle, int level)
    {
        foreach (var (segment, fill) in Segments.Index()) fill.FillAmount = cycle.FillOf(segment, level);
        foreach (var (segment, key) in Keys.Index()) key.SceneObject.Active = cycle.HasKeyAhead(segment, level);
    }

    /// <summary>The key that this level has earned.</summary>
    public Image KeyOf(int level) => Keys[level % UpgradeCycle.Length / UpgradeCycle.SegmentSize - 1];
}
