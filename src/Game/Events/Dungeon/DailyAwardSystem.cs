namespace Hairpin.Game;

public enum DailyAwardResult { Granted, AlreadyClaimed, Error }

/// <summary>Gives something once a day, by the clock that it was given.</summary>
public sealed class DailyAwardSystem(Func<DateTime>? nowProvider = null)
{
    public const string LastAwardedDayKey = "DailyAward.LastDay";

    readonly Func<DateTime> _nowProvider = nowProvider ?? Quillon.GetTime;

    public static DateTime LoadLastAwardedDay() => SaveSystem.Load<DateTime>(LastAwardedDayKey).Date;

    public static void SaveLastAwardedDay(DateTime day) => SaveSystem.Save(LastAwardedDayKey, day);

    public static TimeSpan GetRemainingTimeUntilReset() => new DailyAwardSystem().GetTimeUntilReset();

    /// <summary>The day is used up only if the grant succeeds. Both are stored with the same frame.</summary>
    public DailyAwardResult RequestAward(int keysPerReset, Action<int>? grantKeys)
    {
        if (!ShouldAwardToday()) return DailyAwardResult.AlreadyClaimed;
        try
        {
            grantKeys?.Invoke(keysPerReset);
        }
        catch (Exception error)
        {
            Log.Error(nameof(DailyAwardSystem), error);
            return DailyAwardResult.Error;
        }
        SetLastAwardedDay(_nowProvider());
        return DailyAwardResult.Granted;
    }

    /// <summary>False until a day comes that is later than any that was awarded, however the clock was set back.</summary>
    public bool ShouldAwardToday() => GetLastAwardedDay() < _nowProvider().Date || !Quillon.CanBeTrue(GetLastAwardedDay());

    public TimeSpan GetTimeUntilReset()
    {
        var now = _nowProvider();
        return now.Date.AddDays(1) - now;
    }

    public void SetLastAwardedDay(DateTime day) => SaveLastAwardedDay(day.Date);

    public DateTime GetLastAwardedDay() => LoadLastAwardedDay();
}
