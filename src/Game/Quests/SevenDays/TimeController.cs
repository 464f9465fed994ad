using System.Globalization;
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Game;

/// <summary>
/// The calendar of the seven-day challenge. A run starts when the player first opens its screen. It opens a day every 24 hours, counts for
/// seven of them, and leaves one more to claim what is left.
/// </summary>
public sealed class TimeController : Component
{
    const string TimeKey = "SevenDayChallengeTimeKey";

    /// <summary>Until when the last run lasted: a clock that was set forward and back again brings the next one no sooner.</summary>
    const string LastEndKey = "SevenDayChallengeLastEnd";

    const double SecondsOnScreen = 1;
    const double SecondsElsewhere = 60;

    bool _isTiming;
    bool _wasScreenOpen;
    double _nextTick;

    public int ActiveChallengeDurationDays { get; init; } = 7;
    public int FullChallengeDurationDays { get; init; } = 8;

    protected override void Listen(Wires wires)
    {
        wires.On(ref Hub.GetElapsedDays, GetElapsedDays);
        wires.On(ref Hub.IsDayTabOpen, IsDayTabOpen);
        wires.On(ref Hub.GetRemainingTime, GetActiveTime);
        wires.On(ref Hub.GetTimeUntilDay, GetTimeUntilDay);
        wires.On(ref Hub.CanCountProgress, CanCountProgress);
    }

    protected override void Frame()
    {
        // Also while a chest that was claimed there lies over it.
        var isScreenOpen = EventManager.RecentMainScreen == ScreenType.SevenDayChallenge;
        if (isScreenOpen != _wasScreenOpen) (_wasScreenOpen, _nextTick) = (isScreenOpen, 0);
        if (!_isTiming || !EventManager.GameStarted || Time.Now < _nextTick) return;
        if (Hub.IsChallengeStarted?.Invoke() != true)
        {
            _isTiming = false;
            return;
        }
        Hub.RemainingTimePublished?.Invoke(GetActiveTime());
        _nextTick = Time.Now + (isScreenOpen ? SecondsOnScreen : SecondsElsewhere);

        // The player isn't thrown out of the screen: the run ends when he has left it, and is on the road whose money it pays.
        if (!isScreenOpen && !EventManager.WeekendEventLoaded && IsChallengeExpired()) ChallengeFinished();
    }

    public void ChallengeFinished()
    {
        _isTiming = false;
        Hub.ChallengeExpired?.Invoke();
    }

    /// <summary>Starts a run, unless one is on.</summary>
    public void StartChallenge(bool forceRestart)
    {
        if (HasChallengeStarted() && !forceRestart) return;
        Preferences.SetString(TimeKey, DateTimeToString(EarliestStart()));
        StartTimer();
    }

    public void StartTimer()
    {
        if (HasChallengeStarted() && !Quillon.CanBeTrue(GetChallengeStartUtc()))
            Preferences.SetString(TimeKey, DateTimeToString(Quillon.GetTime()));
        (_isTiming, _nextTick) = (true, 0);
    }

    public void ResetChallenge()
    {
        var end = GetChallengeEndUtc(includeExtraPeriod: true);
        if (end != DateTime.MinValue) Preferences.SetString(LastEndKey, DateTimeToString(end));
        Preferences.SetString(TimeKey, "");
        _isTiming = false;
    }

    public bool HasChallengeStarted() => Preferences.GetString(TimeKey) != "";

    /// <summary>A run whose start can't be read is over too.</summary>
    public bool IsChallengeExpired() => GetRemainingTime(includeExtraPeriod: true) == TimeSpan.Zero;

    /// <summary>The earliest date there is if what was saved can't be read.</summary>
    public DateTime GetChallengeStartUtc() => HasChallengeStarted() ? StringToDateTime(Preferences.GetString(TimeKey)) : EarliestStart();

    /// <param name="includeExtraPeriod">With the time in which nothing counts any more, but can be claimed.</param>
    public DateTime GetChallengeEndUtc(bool includeExtraPeriod)
    {
        var start = GetChallengeStartUtc();
        return start == DateTime.MinValue ? start : start.AddDays(includeExtraPeriod ? FullChallengeDurationDays : ActiveChallengeDurationDays);
    }

    public TimeSpan GetRemainingTime(bool includeExtraPeriod)
    {
        var left = GetChallengeEndUtc(includeExtraPeriod) - Quillon.GetTime();
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public static string DateTimeToString(DateTime instant) => instant.ToUniversalTime().ToString("o", CultureInfo.InvariantCulture);

    public static DateTime StringToDateTime(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var instant)
            ? instant
            : DateTime.MinValue;

    DateTime EarliestStart()
    {
        var (now, lastEnd) = (Quillon.GetTime(), StringToDateTime(Preferences.GetString(LastEndKey)));
        return now > lastEnd || !Quillon.CanBeTrue(lastEnd) ? now : lastEnd;
    }

    int GetElapsedDays()
    {
        var start = GetChallengeStartUtc();
        if (start == DateTime.MinValue) return 0;
        return Math.Clamp((int)Math.Floor((Quillon.GetTime() - start).TotalDays) + 1, 0, ActiveChallengeDurationDays);
    }

    TimeSpan GetTimeUntilDay(int day)
    {
        var wait = GetChallengeStartUtc().AddDays(day - 1) - Quillon.GetTime();
        return wait > TimeSpan.Zero ? wait : TimeSpan.Zero;
    }

    bool IsDayTabOpen(int day) => GetElapsedDays() >= day;

    bool CanCountProgress() => Quillon.GetTime() <= GetChallengeEndUtc(includeExtraPeriod: false);

    TimeSpan GetActiveTime() => GetRemainingTime(includeExtraPeriod: false);
}
