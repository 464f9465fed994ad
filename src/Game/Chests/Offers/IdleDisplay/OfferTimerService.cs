namespace Hairpin.Game;

/// <summary>Named countdowns for offers that come and go. They live as long as the game runs, and no longer.</summary>
public interface IOfferTimerService
{
    /// <summary>Leaves one alone that runs already.</summary>
    void StartIfMissing(string key, float duration, bool fillCountsDown);

    /// <summary>Starts one afresh. Its listeners stay.</summary>
    void Restart(string key, float duration, bool fillCountsDown);
    void Pause(string key);
    void Resume(string key);

    /// <summary>Forgets it with all that was noted for it, and tells nobody.</summary>
    void Cancel(string key);

    bool IsRunning(string key);
    float GetRemaining(string key);
    float GetDuration(string key);

    /// <summary>How full its bar is, 0 to 1; 1 without such a timer.</summary>
    float GetProgress(string key);

    /// <summary>For a timer that has been started.</summary>
    /// <param name="onTick">Hears the progress and the seconds that remain.</param>
    void AddListeners(string key, Action<float, float>? onTick, Action? onExpired);
    void RemoveListeners(string key, Action<float, float>? onTick, Action? onExpired);

    /// <summary>True once after it has run out.</summary>
    bool ConsumeExpired(string key);

    /// <summary>Notes a record for a timer, one of each type. It goes with the timer.</summary>
    void SetMetadata<T>(string key, T data) where T : struct;
    bool TryGetMetadata<T>(string key, out T data) where T : struct;
}

/// <inheritdoc cref="IOfferTimerService"/>
public sealed class OfferTimerService : IOfferTimerService, ITickable, IDisposable
{
    readonly Dictionary<string, OfferTimer> _timers = [];
    readonly HashSet<string> _expired = [];
    readonly Dictionary<(string Key, Type Type), object> _metadata = [];

    public void StartIfMissing(string key, float duration, bool fillCountsDown)
    {
        _expired.Remove(key);
        if (!_timers.TryGetValue(key, out var timer))
        {
            _timers[key] = timer = new();
            timer.Reset(duration, fillCountsDown);
        }
        timer.InvokeTick();
    }

    public void Restart(string key, float duration, bool fillCountsDown)
    {
        _expired.Remove(key);
        if (!_timers.TryGetValue(key, out var timer)) _timers[key] = timer = new();
        timer.Reset(duration, fillCountsDown);
        timer.InvokeTick();
    }

    public void Pause(string key) => _timers.GetValueOrDefault(key)?.Paused = true;
    public void Resume(string key) => _timers.GetValueOrDefault(key)?.Paused = false;

    public void Cancel(string key)
    {
        _timers.Remove(key);
        _expired.Remove(key);
        RemoveMetadata(key);
    }

    public bool IsRunning(string key) => _timers.ContainsKey(key);
    public float GetRemaining(string key) => _timers.GetValueOrDefault(key)?.Remaining ?? 0;
    public float GetDuration(string key) => _timers.GetValueOrDefault(key)?.Duration ?? 0;
    public float GetProgress(string key) => _timers.GetValueOrDefault(key)?.Progress ?? 1;

    public void AddListeners(string key, Action<float, float>? onTick, Action? onExpired)
    {
        if (!_timers.TryGetValue(key, out var timer)) return;
        timer.OnTick += onTick;
        timer.OnExpired += onExpired;
    }

    public void RemoveListeners(string key, Action<float, float>? onTick, Action? onExpired)
    {
        if (!_timers.TryGetValue(key, out var timer)) return;
        timer.OnTick -= onTick;
        timer.OnExpired -= onExpired;
    }

    public bool ConsumeExpired(string key) => _expired.Remove(key);

    public void SetMetadata<T>(string key, T data) where T : struct => _metadata[(key, typeof(T))] = data;

    public bool TryGetMetadata<T>(string key, out T data) where T : struct
    {
        var isThere = _metadata.TryGetValue((key, typeof(T)), out var found);
        data = isThere ? (T)found! : default;
        return isThere;
    }

    public void Tick()
    {
        if (_timers.Count == 0 || Time.UnscaledDelta <= 0) return;

        // A listener may start or cancel timers.
        foreach (var (key, timer) in _timers.ToList())
        {
            if (timer.Paused || _timers.GetValueOrDefault(key) != timer) continue;
            var wasOver = timer.Remaining <= 0;
            if (!wasOver && !timer.Advance(Time.UnscaledDelta)) continue;

            // A timer that its own listener has started again at the end is removed as well.
            _timers.Remove(key);
            if (wasOver) continue;
            _expired.Add(key);
            RemoveMetadata(key);
        }
    }

    public void Dispose()
    {
        _timers.Clear();
        _expired.Clear();
        _metadata.Clear();
    }

    void RemoveMetadata(string key)
    {
        foreach (var record in _metadata.Keys.Where(record => record.Key == key).ToList()) _metadata.Remove(record);
    }

    sealed class OfferTimer
    {
        public Action<float, float>? OnTick;
        public Action? OnExpired;
        bool _fillCountsDown;

        public float Duration { get; private set; }
        public float Remaining { get; private set; }
        public bool Paused { get; set; }

        public float Progress
        {
            get
            {
                if (Duration <= 0) return 1;
                var passed = Math.Clamp(1 - Remaining / Duration, 0, 1);
                return _fillCountsDown ? 1 - passed : passed;
            }
        }

        public void Reset(float duration, bool fillCountsDown) =>
            (Duration, Remaining, _fillCountsDown, Paused) = (Math.Max(0, duration), Math.Max(0, duration), fillCountsDown, false);

        public void InvokeTick() => OnTick?.Invoke(Progress, Remaining);

        /// <summary>True if it has run out.</summary>
        public bool Advance(float seconds)
        {
            Remaining = Math.Max(0, Remaining - seconds);
            var isOver = Remaining == 0;
            InvokeTick();
            if (isOver) OnExpired?.Invoke();
            return isOver;
        }
    }
}
