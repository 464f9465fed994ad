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

    static readonly long LatestTimestamp = new DateTimeOffset(9000, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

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

    protected override void Created() => Synchronise().Forget();

    protected override void Listen(Wires wires) => wires.On(ref Application.PauseChanged, OnPauseChanged);

    // The service may be within reach by now, and a clock drifts over a long absence.
    void OnPauseChanged(bool isPaused)
    {
        if (!isPaused) Synchronise().Forget();
    }

    async Task Synchronise()
    {
        var answer = _configuration.GeneralService == ""
            ? null
            : await WebService.Ask<Answer>(_configuration.GeneralService, "general/time", body: null, FetchLimitSeconds, Lifetime);
        if (answer is { Timestamp: > 0 and var timestamp } && timestamp < LatestTimestamp)
        {
            Now = DateTime.UnixEpoch.AddMilliseconds(timestamp);
            IsTimeFetchedFromServer = true;
        }
        IsInitialized = true;
    }

    sealed record Answer([property: JsonRequired] long Timestamp);
}
