using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>
/// The clock behind <see cref="Quillon"/> and the stopwatches: the time service's date, or else the device's at the start, plus the time
/// that has passed since. Setting the device's clock while the game runs changes nothing.
/// </summary>
[Order(-800)]
public sealed class QuillonMono : Component
{
    const double FetchLimitSeconds = 3;
    const string TestDifferenceSaveKey = "Quillon_TestDifference";

    static readonly DateTime LatestDate = new(9000, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    [Inject] SDKConfiguration _configuration = null!;
    DateTime _start;

    public QuillonMono()
    {
        Instance = this;
        Now = Time.DeviceUtcNow;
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
            IsTimeFetchedFromServer = true;
            Log.Info($"[Stopwatch] Synced server time: {Stopwatch.Now}");
            return;
        }
        Log.Warning(failure is null
            ? $"[Stopwatch] Error parsing server time: {answer.Error ?? $"{time} is no date."}"
            : $"[Stopwatch] Failed to fetch server time: {failure} using system time.");
    }

    sealed record Answer([property: JsonRequired] long Timestamp);
}
