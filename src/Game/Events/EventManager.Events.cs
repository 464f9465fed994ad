namespace Hairpin.Game;

// The hub's members for timed events.
public static partial class EventManager
{
    /// <summary>A new event's challenges start from nothing.</summary>
    [ThreadStatic] public static Action? ResetChallengeEventData;

    /// <summary>The event popup is ready for its content.</summary>
    [ThreadStatic] public static Action? EventPopupInitialized;

    /// <summary>The player has finished the event.</summary>
    [ThreadStatic] public static Action? EventCompleted;

    /// <summary>A run is over, and its records are about to go: whoever still owes the player something for it pays now.</summary>
    [ThreadStatic] public static Action<ActiveEventInstance>? EventRunEnds;

    /// <summary>An event has paid so much of a kind.</summary>
    [ThreadStatic] public static Action<RewardType, double>? EventRewardPaid;

    /// <summary>This week's event is set up.</summary>
    [ThreadStatic] public static Action? EventInitialized;

    /// <summary>The event popup is in front again.</summary>
    [ThreadStatic] public static Action? EventPopupCanvasActivated;

    /// <summary>The weekend event is the American one.</summary>
    [ThreadStatic] public static bool WeekendEventAmerica;

    /// <summary>The event popup offers nothing but the way out.</summary>
    [ThreadStatic] public static bool ForceWeekendEventPopupExitOnly;

    /// <summary>Asks for the weekend event.</summary>
    [ThreadStatic] public static Action? BuildWeekendEvent;

    /// <summary>Asks for the way back from the weekend event.</summary>
    [ThreadStatic] public static Action? ExitWeekendEvent;

    /// <summary>The distances have switched between road and weekend event.</summary>
    [ThreadStatic] public static Action? WeekendDistanceSlotCommitted;

    /// <summary>The purse has switched between road and weekend event.</summary>
    [ThreadStatic] public static Action? WeekendEconomySlotCommitted;

    /// <summary>The preference that counts how many weekend events have been set up.</summary>
    public const string WeekendEventGenerationPrefKey = "WeekendEventGeneration";

    /// <summary>A new calendar day has begun.</summary>
    [ThreadStatic] public static Action? UtcMidnightReached;

    /// <summary>Sets the number of dungeon keys.</summary>
    [ThreadStatic] public static Action<double>? SetDungeonKey;
}
