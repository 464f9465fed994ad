namespace Hairpin.Engine;

/// <summary>
/// A change over time. It runs from the moment it is made, takes its starting value when its delay is over, and ends by completing,
/// by being killed, or with its target. Awaiting it resumes however it ended.
/// </summary>
public class Tween
{
    /// <summary>For <see cref="SetLoops"/>.</summary>
    public const int Forever = -1;

    readonly Action<float>? _apply;
    Action? _begin;
    Func<float, float>? _curve;
    Ease _ease = Ease.OutQuad;
    float _delay;
    int _loops = 1;
    bool _isYoyo;
    bool _isUnscaled;
    double _elapsed;
    long _loop;
    bool _hasBegun;
    bool _isAtEnd;
    Action? _onUpdate;
    Action? _onComplete;
    Action? _onKill;

    private protected Tween(float seconds, Action<float>? apply)
    {
        (Seconds, _apply) = (seconds, apply);
        Running.Add(this);
    }

    /// <summary>The length of one loop.</summary>
    public float Seconds { get; private protected set; }

    /// <summary>False once it has completed or was killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPaused { get; set; }

    internal object? Target { get; private set; }

    /// <summary>Part of a sequence, which moves it in place of the loop.</summary>
    internal bool IsNested { get; set; }

    internal float TotalSeconds => _loops == Forever ? float.PositiveInfinity : _delay + Seconds * _loops;

    [field: ThreadStatic]
    static List<Tween> Running => field ??= [];

    bool TargetLives => Target switch
    {
        Component component => component.Lives(),
        Transform transform => transform.Lives(),
        SceneObject sceneObject => sceneObject.Lives(),
        _ => true,
    };

    public static Tween Value(float from, float to, float seconds, Action<float> apply) =>
        new(seconds, share => apply(float.Lerp(from, to, share)));

    public static Tween To(Func<float> get, Action<float> set, float to, float seconds) => To(get, set, to, seconds, float.Lerp);

    public static Tween To(Func<double> get, Action<double> set, double to, float seconds) =>
        To(get, set, to, seconds, (from, end, share) => double.Lerp(from, end, share));

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds) => To(get, set, to, seconds, Vector2.Lerp);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds) => To(get, set, to, seconds, Vector3.Lerp);

    public static Tween To(Func<Color> get, Action<Color> set, Color to, float seconds) => To(get, set, to, seconds, Color.Lerp);

    /// <summary>Anything that can be blended. With some eases the share that <paramref name="blend"/> gets leaves 0 to 1.</summary>
    public static Tween To<T>(Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> blend)
    {
        var from = to;
        return new(seconds, share => set(share == 1 ? to : blend(from, to, share))) { _begin = () => from = get() };
    }

    /// <summary>Calls an action later.</summary>
    public static Tween Delay(float seconds, Action action) => new Tween(seconds, null).OnComplete(action);

    public static void KillAll(object target, bool complete = false)
    {
        foreach (var tween in Running.FindAll(tween => tween.Target == target && !tween.IsNested)) tween.Kill(complete);
    }

    /// <summary>Stops all tweens of a target where they are, or lets them go on.</summary>
    public static void PauseAll(object target, bool isPaused = true) =>
        Running.FindAll(tween => tween.Target == target && !tween.IsNested).ForEach(tween => tween.IsPaused = isPaused);

    public Tween SetEase(Ease ease) => Set(ref _ease, ease);

    /// <summary>An authored ease: from the share of the time to the share of the way.</summary>
    public Tween SetEase(Func<float, float> curve) => Set(ref _curve, curve);

    /// <summary>Waits once, before the first loop.</summary>
    public Tween SetDelay(float seconds) => Set(ref _delay, seconds);

    /// <summary>Plays several times or <see cref="Forever"/>; with <paramref name="yoyo"/> every second loop runs backwards.</summary>
    public Tween SetLoops(int loops, bool yoyo = false) => Set(ref _loops, loops).Set(ref _isYoyo, yoyo);

    /// <summary>Runs in real time, also while the game is paused.</summary>
    public Tween SetUnscaled(bool isUnscaled = true) => Set(ref _isUnscaled, isUnscaled);

    /// <summary>What <see cref="KillAll"/> finds it by. A destroyed component, transform or object kills its tweens.</summary>
    public Tween SetTarget(object? target)
    {
        Target = target;
        return this;
    }

    public Tween OnUpdate(Action action) => Set(ref _onUpdate, _onUpdate + action);

    public Tween OnComplete(Action action) => Set(ref _onComplete, _onComplete + action);

    /// <summary>Called however the tween ends, after <see cref="OnComplete"/>.</summary>
    public Tween OnKill(Action action) => Set(ref _onKill, _onKill + action);

    /// <summary>Stops where it is; with <paramref name="complete"/> it first jumps to its end, if it has one.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsActive) return;
        if (complete && _loops != Forever) Seek(TotalSeconds);
        End(hasCompleted: false);
    }

    public Wait Ended(CancellationToken token = default) => Wait.Until(() => !IsActive, token);

    public Wait GetAwaiter() => Ended();

    /// <summary>Moves all tweens by a frame. Those made meanwhile begin in the next one.</summary>
    internal static void RunAll()
    {
        var running = Running;
        for (int i = 0, count = running.Count; i < count; i++)
        {
            try
            {
                running[i].Advance();
            }
            catch (Exception error)
            {
                running[i].IsActive = false;
                Log.Error($"A tween of {running[i].Target ?? "no target"}", error);
            }
        }
        running.RemoveAll(static tween => !tween.IsActive || tween.IsNested);
    }

    /// <summary>Shows the tween as it is some time after its start. Sequences also go backwards.</summary>
    internal void Seek(double elapsed)
    {
        var reachesEnd = elapsed >= TotalSeconds;
        if (!IsActive || (reachesEnd && _isAtEnd) || !TargetLives) return;
        _isAtEnd = reachesEnd;
        var time = elapsed - _delay;
        if (time < 0)
        {
            if (_hasBegun) Rewind();
            return;
        }

        _begin?.Invoke();
        (_begin, _hasBegun) = (null, true);
        var loop = reachesEnd ? _loops - 1 : Seconds > 0 ? (long)(time / Seconds) : 0;
        if (loop > _loop) CloseLoop();
        _loop = loop;
        var share = reachesEnd || Seconds <= 0 ? 1 : (float)(time / Seconds - loop);
        Show(RunsBackwards ? 1 - share : share);
        _onUpdate?.Invoke();

        if (!reachesEnd) return;
        if (IsNested) _onComplete?.Invoke();
        else End(hasCompleted: true);
    }

    /// <summary>Shows a share of one loop's time.</summary>
    private protected virtual void Show(float share) => _apply?.Invoke(_curve?.Invoke(share) ?? _ease.At(share));

    private protected virtual void Rewind()
    {
        (_hasBegun, _loop) = (false, 0);
        Show(0);
    }

    private protected virtual void End(bool hasCompleted)
    {
        if (!IsActive) return;
        IsActive = false;
        if (hasCompleted) _onComplete?.Invoke();
        _onKill?.Invoke();
    }

    bool RunsBackwards => _isYoyo && _loop % 2 == 1;

    void Advance()
    {
        if (!IsActive || IsNested) return;
        if (!TargetLives) Kill();
        else if (!IsPaused) Seek(_elapsed += _isUnscaled ? Time.UnscaledDelta : Time.Delta);
    }

    // A frame rarely falls on the end of a loop, but what a sequence does there must not be skipped.
    void CloseLoop()
    {
        Show(RunsBackwards ? 0 : 1);
        if (_isYoyo) return;
        Rewind();
        _hasBegun = true;
    }

    Tween Set<T>(ref T setting, T value)
    {
        setting = value;
        return this;
    }
}
