namespace Hairpin.Game.SevenDayChallenge;

/// <summary>
/// The hub of the seven-day challenge, in the form of the game's own, which has the same name: always write the namespace with it.
/// </summary>
public static class EventManager
{
    /// <summary>The challenge's current day, 1 to 7; 0 if the clock stands before its start.</summary>
    [ThreadStatic] public static Func<int>? GetElapsedDays;

    /// <summary>True while the seven days last, and before they have begun.</summary>
    [ThreadStatic] public static Func<bool>? CanCountProgress;

    /// <summary>A run is over, and everything about it is forgotten.</summary>
    [ThreadStatic] public static Action? ResetChallenge;
}
