namespace Hairpin.Engine;

/// <summary>
/// Tweens, pauses and calls on one time line. Set a tween up before adding it. Unless it is given another, the sequence has the
/// target of its first tween.
/// </summary>
public sealed class Sequence() : Tween(0, null)
{
    readonly List<(float Start, Tween Tween)> _parts = [];
    float _lastStart;
    float _shown;

    public Sequence Append(Tween tween) => Insert(_lastStart = Seconds, tween);

    /// <summary>Starts together with what was appended last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float atSeconds, Tween tween)
    {
        if (float.IsInfinity(tween.TotalSeconds)) throw new ArgumentException("An endless tween can't be part of a sequence.");
        tween.IsNested = true;
        _parts.Insert(_parts.FindLastIndex(part => part.Start <= atSeconds) + 1, (atSeconds, tween));
        Seconds = MathF.Max(Seconds, atSeconds + tween.TotalSeconds);
        SetTarget(Target ?? tween.Target);
        return this;
    }

    public Sequence AppendInterval(float seconds)
    {
        _lastStart = Seconds;
        Seconds += seconds;
        return this;
    }

    public Sequence AppendCallback(Action action) => Append(Delay(0, action));

    // Rounding must not leave the last part a hair before its end.
    private protected override void Show(float share) => MoveTo(share >= 1 ? float.MaxValue : share * Seconds);

    private protected override void Rewind()
    {
        base.Rewind();
        MoveTo(-1);
    }

    private protected override void End(bool hasCompleted)
    {
        foreach (var (_, tween) in _parts) tween.Kill();
        base.End(hasCompleted);
    }

    // Where two parts write the same value, the one nearer to the new time must write last.
    void MoveTo(float time)
    {
        var goesBack = time < _shown;
        _shown = time;
        for (var i = 0; i < _parts.Count; i++)
        {
            var (start, tween) = _parts[goesBack ? _parts.Count - 1 - i : i];
            tween.Seek(time - start);
        }
    }
}
