namespace Hairpin.Game;

/// <summary>The bar of an <see cref="UpgradeCycle"/> on an upgrade card: three segments, and the keys that wait between them.</summary>
public sealed class KeyMultiplierProgressDisplay : Component
{
    const float SegmentSeconds = 0.2f, PauseSeconds = 0.05f;

    int _previousPosInCycle;

    public required Image[] Segments { get; init; }

    /// <summary>At the ends of the first two segments.</summary>
    public required Image[] Keys { get; init; }

    /// <summary>A new cycle empties the segments one after the other, unless a hold leaves no time for that.</summary>
    public void UpdateVisuals(UpgradeCycle cycle, int level, bool isHolding)
    {
        var place = level % UpgradeCycle.Length;
        var beginsAnew = place < _previousPosInCycle && !cycle.IsOverAt(level) && !isHolding;
        _previousPosInCycle = place;
        Tween.KillAll(this);
        if (beginsAnew)
        {
            var emptying = new Sequence();
            emptying.SetTarget(this);
            foreach (var (segment, fill) in Segments.Index().Reverse())
                emptying.Append(fill.TweenFill(cycle.FillOf(segment, level), SegmentSeconds)).AppendInterval(PauseSeconds);
        }
        else
        {
            foreach (var (segment, fill) in Segments.Index()) fill.FillAmount = cycle.FillOf(segment, level);
        }
        foreach (var (segment, key) in Keys.Index()) key.SceneObject.Active = cycle.HasKeyAhead(segment, level);
    }

    /// <summary>Another car's level is no new cycle.</summary>
    public void ResetState() => _previousPosInCycle = 0;

    /// <summary>The key that this level has earned.</summary>
    public Image KeyOf(int level) => Keys[level % UpgradeCycle.Length / UpgradeCycle.SegmentSize - 1];
}
