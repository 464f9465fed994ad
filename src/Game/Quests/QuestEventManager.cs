namespace Hairpin.Game;

/// <summary>
/// The hub of whatever counts what the player does: quests, the tasks of timed events, and the seven-day challenge. It has the form of
/// <see cref="EventManager"/>. A value is addressed by whom it is for, what it counts and, where it isn't one for the whole game, a key:
/// the level of the car for quests, the event's car (-1 outside weekends) for events, the day for the challenge.
/// </summary>
public static class QuestEventManager
{
    /// <summary>Adds to a value, or with true sets it. The last number is the key.</summary>
    [ThreadStatic] public static Action<ProgressUseType, ProgressType, double, bool, int?>? UpdateProgress;

    /// <inheritdoc cref="UpdateProgress"/>
    [ThreadStatic] public static Action<ProgressUseType, ProgressType, double, bool, int?>? ResetProgress;

    /// <summary>What quests count has changed, and is saved.</summary>
    [ThreadStatic] public static Action<ProgressType>? ProgressUpdated;

    /// <summary>What events count has changed, and is saved.</summary>
    [ThreadStatic] public static Action<ProgressType>? EventProgressUpdated;

    /// <summary>What the seven-day challenge counts has changed, and is saved.</summary>
    [ThreadStatic] public static Action<ProgressType>? SevenDayChallengeProgressUpdated;

    /// <summary>A value by its key; 0 if it was never written.</summary>
    [ThreadStatic] public static Func<ProgressUseType, ProgressType, int, double>? GetProgress;

    /// <summary>A quest's reward was claimed, or its way gone.</summary>
    [ThreadStatic] public static Action<QuestData>? CompleteQuest;

    /// <summary>The quest that is on.</summary>
    [ThreadStatic] public static Func<QuestData?>? GetCurrentQuest;

    /// <summary>A car is counted for the first time: what it has done already counts too.</summary>
    [ThreadStatic] public static Action? FirstInitialization;

    /// <summary>An event begins to count.</summary>
    [ThreadStatic] public static Action? EventInitialization;

    /// <summary>How many quests of the group are done; with true, those whose way has been gone.</summary>
    [ThreadStatic] public static Func<bool, int>? CompletedQuestCount;

    /// <summary>How many quests the group has.</summary>
    [ThreadStatic] public static Func<int>? TotalQuestCount;

    /// <summary>Whether a quest is on.</summary>
    [ThreadStatic] public static Func<bool>? IsAnyQuestAvailable;

    /// <summary>Whether a quest is the last of its group.</summary>
    [ThreadStatic] public static Func<QuestData, bool>? IsLastQuest;

    /// <summary>The group with that number is done.</summary>
    [ThreadStatic] public static Action<int>? QuestGroupCompleted;

    /// <summary>Grants what a group opens.</summary>
    [ThreadStatic] public static Action<QuestGroupRewardType>? GiveQuestGroupReward;

    /// <summary>What a group opens.</summary>
    [ThreadStatic] public static Func<TargetQuestOrder, QuestGroupRewardType>? GetGroupReward;

    /// <summary>Shows the quest tracker (true) or hides it.</summary>
    [ThreadStatic] public static Action<bool>? ChangeQuestTrackerState;

    /// <summary>Points at where the current quest is done.</summary>
    [ThreadStatic] public static Action<ProgressType, bool>? HighlightCurrentQuest;

    /// <summary>Developer: does whatever the quests ask for.</summary>
    [ThreadStatic] public static Action? CompleteQuests;

    /// <summary>The car that the group belongs to.</summary>
    [ThreadStatic] public static Func<int>? GetCurrentGroupCarID;

    /// <summary>Whether the current car has a quest.</summary>
    [ThreadStatic] public static Func<bool>? IsAnyQuestAvailableForCar;
}
