namespace Hairpin.Game;

/// <summary>The date for every calendar decision, in UTC. Developers can shift it; the shift is saved.</summary>
public static class Quillon
{
    /// <summary>False only while the time service is being asked; until then the date is the device's.</summary>
    public static bool IsInitialized => QuillonMono.Instance.IsInitialized;

    public static bool TimeFetchedFromServer => QuillonMono.Instance.IsTimeFetchedFromServer;

    public static DateTime GetTime() => QuillonMono.Instance.GetTime();

    /// <summary>
    /// Whether a date that was saved can have been one. What lies more than a week ahead was noted by a wrong clock, and mustn't keep
    /// anything closed until then.
    /// </summary>
    public static bool CanBeTrue(DateTime saved) => saved <= GetTime().AddDays(7);

    public static void AddWeek(int amount) => QuillonMono.Instance.Shift(TimeSpan.FromDays(7L * amount));

    public static void AddDay(int amount) => QuillonMono.Instance.Shift(TimeSpan.FromDays(amount));

    public static void AddHour(int hours) => QuillonMono.Instance.Shift(TimeSpan.FromHours(hours));

    public static void AddMinutes(int minutes) => QuillonMono.Instance.Shift(TimeSpan.FromMinutes(minutes));

    public static void AddSeconds(int seconds) => QuillonMono.Instance.Shift(TimeSpan.FromSeconds(seconds));
}
