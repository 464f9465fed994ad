namespace Hairpin.Game;

/// <summary>
/// Countdowns of what was taken or bought for the drive. They begin with the first metre and go on only while the drive is on the screen,
/// and what is left of them outlives the session: a stopwatch alone would run on while the game is closed.
/// </summary>
[Order(-460)]
public sealed class DrivingClocks : Component
{
    const double LongestSeconds = 30 * 24 * 60 * 60;
    const float LongestFrame = 2;

    [Inject] IRewardedOfferMappingProvider _offers = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;

    Clock[] _clocks = [];

    bool _isRestored, _hasDriven;
    double _slept;

    public static TimeSpan RemainingTime(string name) => Stopwatch.TryGet(name, out var watch) ? watch.RemainingTime() : TimeSpan.Zero;

    /// <summary>Starts a countdown, or lets the one that runs last longer.</summary>
    public void Extend(string name, double seconds)
    {
        var clock = Array.Find(_clocks, each => each.Name == name) ?? throw new ArgumentException($"{name} has no clock.", nameof(name));
        _hasDriven = false;
        Start(clock, RemainingTime(name).TotalSeconds + seconds);
    }

    /// <summary>Ends a countdown before its time.</summary>
    public void End(string name)
    {
        if (!Stopwatch.TryDelete(name)) return;
        Keep(Array.Find(_clocks, each => each.Name == name)!);
    }

    protected override void Created()
    {
        _clocks =
        [
            .. from kind in _offers.Kinds where kind.Pay is null select new Clock(kind.ClockName),
            new(nameof(BoostType.ProfitX2)), new(nameof(BoostType.ProfitX5)),
        ];
    }

    protected override void Frame()
    {
        _hasDriven |= _throttle.Value && IdleSessionPopupOrchestrator.IsDriveOpen;
        if (!EventManager.GameStarted || !Stopwatch.IsInitialized) return;

        // A machine that has slept is like a game that was closed. Some systems only show it by one long frame.
        if (!_isRestored || _slept != Time.Slept || Time.UnscaledDelta > LongestFrame) Restore();
        foreach (var clock in _clocks) Keep(clock);
    }

    void Start(Clock clock, double seconds)
    {
        var isDriving = new Precondition(() => _hasDriven && IdleSessionPopupOrchestrator.IsDriveOpen);
        Stopwatch.Create(clock.Name, TimeSpan.FromSeconds(seconds), new(isDriving));
        Preferences.SetFloat(clock.SaveKey, (float)seconds);
        clock.SavedSeconds = (int)Math.Ceiling(seconds);
    }

    /// <summary>Older games kept a bought boost in its stopwatch alone.</summary>
    void Restore()
    {
        (_isRestored, _slept) = (true, Time.Slept);
        foreach (var clock in _clocks)
        {
            var seconds = Preferences.GetFloat(clock.SaveKey, (float)RemainingTime(clock.Name).TotalSeconds);
            if (seconds > 0) Start(clock, Math.Min(seconds, LongestSeconds));
        }
    }

    static void Keep(Clock clock)
    {
        var left = RemainingTime(clock.Name).TotalSeconds;
        var seconds = (int)Math.Ceiling(left);
        if (seconds == clock.SavedSeconds) return;

        clock.SavedSeconds = seconds;
        if (seconds > 0)
        {
            Preferences.SetFloat(clock.SaveKey, (float)left);
            return;
        }
        Preferences.DeleteKey(clock.SaveKey);
        Stopwatch.TryDelete(clock.Name);
    }

    sealed record Clock(string Name)
    {
        public string SaveKey { get; } = $"SecondsOf{Name}";

        /// <summary>What is saved, rounded up.</summary>
        public int SavedSeconds { get; set; }
    }
}
