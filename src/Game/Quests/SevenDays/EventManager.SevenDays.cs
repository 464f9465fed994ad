namespace Hairpin.Game.SevenDayChallenge;

/// <summary>
/// The hub of the seven-day challenge, in the form of the game's own, which has the same name: always write the namespace with it. A day
/// is a number from 1 to 7.
/// </summary>
public static class EventManager
{
    /// <summary>That day's quests are shown.</summary>
    [ThreadStatic] public static Action<int>? ChangeDayTab;

    /// <summary>One of the days' tabs has followed <see cref="ChangeDayTab"/>.</summary>
    [ThreadStatic] public static Action? DayTabStateReady;

    /// <summary>The prizes on the bar, by the points that they need.</summary>
    [ThreadStatic] public static Func<SerializedDictionary<int, PinPointConfig>>? GetPinPoints;

    [ThreadStatic] public static Func<int, List<QuestConfig>?>? GetQuestsByDay;

    /// <summary>A day's quest with that number was claimed.</summary>
    [ThreadStatic] public static Action<int, int>? QuestCompleted;

    /// <summary>The prize with that number was claimed.</summary>
    [ThreadStatic] public static Action<int>? PinPointCompleted;

    /// <summary>The prize with that number has been shown as claimable.</summary>
    [ThreadStatic] public static Action<int>? PinPointNotifStateChanged;

    /// <summary>The points of all quests that were claimed.</summary>
    [ThreadStatic] public static Func<int>? GetCollectedXp;

    /// <summary>The challenge's current day; 0 if the clock stands before its start.</summary>
    [ThreadStatic] public static Func<int>? GetElapsedDays;

    /// <summary>The challenge's screen is shown.</summary>
    [ThreadStatic] public static Action? ChallengeScreenOpened;

    [ThreadStatic] public static Func<int, bool>? IsDayTabOpen;

    /// <summary>Whether all quests of a day were claimed.</summary>
    [ThreadStatic] public static Func<int, bool>? IsDayCompleted;

    /// <summary>What is left of the seven days.</summary>
    [ThreadStatic] public static Action<TimeSpan>? RemainingTimePublished;

    /// <inheritdoc cref="RemainingTimePublished"/>
    [ThreadStatic] public static Func<TimeSpan>? GetRemainingTime;

    /// <summary>How long that day is still to come. The first one only is after a clock that once was ahead.</summary>
    [ThreadStatic] public static Func<int, TimeSpan>? GetTimeUntilDay;

    /// <summary>The player has opened the screen in this run.</summary>
    [ThreadStatic] public static Func<bool>? IsChallengeStarted;

    /// <summary>The eighth day is over too.</summary>
    [ThreadStatic] public static Action? ChallengeExpired;

    /// <summary>Grants what a slot shows.</summary>
    [ThreadStatic] public static Action<ChallengeReward>? GiveReward;

    /// <summary>Points have reached the bar.</summary>
    [ThreadStatic] public static Action? XpFlyCompleted;

    /// <summary>The bar shows all points.</summary>
    [ThreadStatic] public static Action? ProgressBarAnimationCompleted;

    /// <summary>What the player really gets for a kind of reward: he may not know the driver's chests yet.</summary>
    [ThreadStatic] public static Func<RewardType, RewardType>? GetRewardType;

    /// <summary>Whether a quest of that day can be claimed.</summary>
    [ThreadStatic] public static Func<int, bool>? HasDayNotification;

    /// <summary>Whether anything can be claimed.</summary>
    [ThreadStatic] public static Func<bool>? HasButtonNotification;

    /// <summary>What can be claimed has changed.</summary>
    [ThreadStatic] public static Action? NotificationStateChanged;

    /// <summary>The player's place in the challenge is known.</summary>
    [ThreadStatic] public static Action? DataLoaded;

    /// <summary>A run is over, and everything about it is forgotten.</summary>
    [ThreadStatic] public static Action? ResetChallenge;

    /// <summary>How many runs there have been.</summary>
    [ThreadStatic] public static Func<int>? GetChallengeID;

    /// <summary>True while the seven days last, and before they have begun.</summary>
    [ThreadStatic] public static Func<bool>? CanCountProgress;

    /// <summary>Developer: adds points.</summary>
    [ThreadStatic] public static Action<int>? DebugAddXp;
}
