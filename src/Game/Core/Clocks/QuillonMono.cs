using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>
/// The clock behind <see cref="Quillon"/> and the stopwatches: the time service's date, or else the device's at the start, plus the time
/// that has passed since. Setting the device's clock while the game runs changes nothing.
///
/// A device's date that can't be true isn't believed: one before the latest that the game has seen, or so long after it that nobody stays
/// away. The game then goes on from the latest one, so nothing ends, closes or comes again, and with the right date it is back at once.
/// Only a clock that has gone on like that for a day is taken at its word.
/// </summary>
[Order(-800)]
public sealed class QuillonMono : Component
{
    const double FetchLimitSeconds = 3;
    const string TestDifferenceSaveKey = "Quillon_TestDifference", SeenKey = "Quillon_Seen";
    const double SecondsBetweenNotes = 30;

    static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(1000), Probation = TimeSpan.FromDays(1);

    static readonly DateTime LatestDate = new(9000, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    [Inject] SDKConfiguration _configuration = null!;
    DateTime _start;
    SeenDates? _seen;
    double _nextNote;

    public QuillonMono()
    {
        Instance = this;
        _seen = SaveSystem.Load<SeenDates>(SeenKey) is { Latest.Year: > 2000 and < 9000 } seen ? seen : null;
        Now = Believed(Time.DeviceUtcNow);
    }

    [field: ThreadStatic]
    public static QuillonMono Instance { get => field ?? throw new InvalidOperationException("No game is running."); private set; }

    public bool IsInitialized { get; private set; }
    public bool IsTimeFetchedFromServer { get; private set; }

    /// <summary>The date without the developer's shift.</summary>
    public DateTime Now
    {
        get => _start.AddSeconds(Time.SinceStart);
        private set => _start = value.AddSeconds(-Time.SinceStart);
    }

    /// <summary>The developer's shift of the date. One that leads out of the calendar counts as none.</summary>
    TimeSpan TestDifference
    {
        get
        {
            var ticks = Preferences.GetDouble(TestDifferenceSaveKey) * TimeSpan.TicksPerSecond;
            return ticks > (DateTime.MinValue - Now).Ticks && ticks < (LatestDate - Now).Ticks ? new((long)ticks) : TimeSpan.Zero;
        }
    }

    public DateTime GetTime() => Now + TestDifference;

    public void Shift(TimeSpan span) =>
        Preferences.SetString(TestDifferenceSaveKey, FormattableString.Invariant($"{(TestDifference + span).TotalSeconds:F2}"));

    protected override void Created() => Synchronise().Forget();

    protected override void Frame()
    {
        if (Time.Unscaled < _nextNote || !IsInitialized) return;
        _nextNote = Time.Unscaled + SecondsBetweenNotes;
        Note();
    }

    DateTime Believed(DateTime date)
    {
        // Each clock is corrected by some seconds now and then.
        if (_seen is null || IsWithin(_seen.Latest, TimeSpan.FromMinutes(-1)) || IsWithin(_seen.Odd, Probation))
        {
            _seen = null;
            return date;
        }
        if (!IsWithin(_seen.Odd, TimeSpan.Zero)) _seen = _seen with { Odd = date };
        Log.Warning($"[Stopwatch] {date:u} can't be true. The game goes on from {_seen.Latest:u}.");
        return _seen.Latest;

        bool IsWithin(DateTime? from, TimeSpan atLeast) => date - from is { } passed && passed >= atLeast && passed <= LongestAbsence;
    }

    void Note()
    {
        _seen = new(Now, _seen?.Odd);
        SaveSystem.Save(SeenKey, _seen);
    }

    protected override void Listen(Wires wires) => wires.On(ref Application.PauseChanged, OnPauseChanged);

    // The service may be within reach by now, and a clock drifts over a long absence.
    void OnPauseChanged(bool isPaused)
    {
        if (!isPaused) Synchronise().Forget();
    }

    async Task Synchronise()
    {
        if (_configuration.GeneralService != "") await Fetchtime();
        IsInitialized = true;
    }

    async Task Fetchtime()
    {
        var url = WebService.AddressOf(_configuration.GeneralService, "general/time");
        var answer = await WebService.Send(url, body: null, FetchLimitSeconds, Lifetime);
        var failure = answer.Error;
        var time = WebService.Read<Answer>(ref answer)?.Timestamp ?? 0;
        if (time > 0 && time < (LatestDate - DateTime.UnixEpoch).TotalMilliseconds)
        {
            Now = DateTime.UnixEpoch.AddMilliseconds(time);
            (IsTimeFetchedFromServer, _seen, _nextNote) = (true, null, 0);
            Log.Info($"[Stopwatch] Synced server time: {Stopwatch.Now}");
            return;
        }
        Log.Warning(failure is null
            ? $"[Stopwatch] Error parsing server time: {answer.Error ?? $"{time} is no date."}"
            : $"[Stopwatch] Failed to fetch server time: {failure} using system time.");
    }

    /// <param name="Latest">Until then the game has been played.</param>
    /// <param name="Odd">The first date that wasn't believed, if the last one wasn't.</param>
    [SavedRecord]
    sealed record SeenDates(DateTime Latest, DateTime? Odd);

    sealed record Answer([property: JsonRequired] long Timestamp);
}
