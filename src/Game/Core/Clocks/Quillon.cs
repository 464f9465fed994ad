namespace Hairpin.Game;

/// <summary>The date for every calendar decision, in UTC. Developers can shift it; the shift is saved.</summary>
public static class Quillon
{
    const string ShiftKey = "Quillon_TestDifference";

    /// <summary>False only while the time service is being asked; until then the date is the device's.</summary>
    public static bool IsInitialized => QuillonMono.Instance.IsInitialized;

    public static bool TimeFetchedFromServer => QuillonMono.Instance.IsTimeFetchedFromServer;

    static double ShiftSeconds => Preferences.GetDouble(ShiftKey);

    public static DateTime GetTime() => QuillonMono.Instance.Now.AddSeconds(ShiftSeconds);

    public static void AddWeek(int amount) => Shift(TimeSpan.FromDays(7 * amount));

    public static void AddDay(int amount) => Shift(TimeSpan.FromDays(amount));

    public static void AddHour(int hours) => Shift(TimeSpan.FromHours(hours));

    public static void AddMinutes(int minutes) => Shift(TimeSpan.FromMinutes(minutes));

    public static void AddSeconds(int seconds) => Shift(TimeSpan.FromSeconds(seconds));

    static void Shift(TimeSpan span) =>
        Preferences.SetString(ShiftKey, FormattableString.Invariant($"{ShiftSeconds + span.TotalSeconds:F2}"));
}
