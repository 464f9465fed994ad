using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// The lessons.
public static partial class EventManager
{
    /// <summary>Asks for a tutorial.</summary>
    [ThreadStatic] public static Action<TutorialType>? TriggerTutorial;

    /// <summary>That tutorial has begun.</summary>
    [ThreadStatic] public static Action<TutorialDataSO>? OnTutorialTriggered;

    /// <summary>Completes the running tutorial of that kind.</summary>
    [ThreadStatic] public static Action<TutorialType>? CompleteTutorial;

    /// <summary>Moves the tutorial on by one message.</summary>
    [ThreadStatic] public static Action? ShowNextTutorialMessage;

    /// <summary>A tutorial offers itself (true) or withdraws.</summary>
    [ThreadStatic] public static Action<BaseTutorial, bool>? SetAvailableTutorials;

    /// <summary>The first component that waits for that tutorial.</summary>
    [ThreadStatic, AllowNull] public static Func<TutorialType, BaseTutorial?> GetTutorial;

    /// <summary>Points at the button of that tutorial's step.</summary>
    [ThreadStatic] public static Action<TutorialDataSO, int>? HighlightButton;

    /// <summary>Whether the player has been through that tutorial.</summary>
    [ThreadStatic, AllowNull] public static Func<TutorialType, bool> IsTutorialCompleted;

    /// <summary>A tutorial has the player's attention; popups wait.</summary>
    [ThreadStatic, Transient] public static bool IsTutorialRunning;

    /// <summary>The tuning tutorial has begun.</summary>
    [ThreadStatic] public static bool TuningTutorialTriggered;

    /// <summary>The component whose button was highlighted last.</summary>
    [ThreadStatic, AllowNull] public static Func<BaseTutorial?> GetActiveTutorial;

    /// <summary>Completes that tutorial, running or not.</summary>
    [ThreadStatic] public static Action<TutorialType>? CompleteSpesificTutorial;

    /// <summary>Developer: completes the tutorials that a jump has skipped.</summary>
    [ThreadStatic] public static Action? CompleteLeveledPendingTutorials;

    /// <summary>That tutorial was completed by request.</summary>
    [ThreadStatic] public static Action<TutorialType>? OnSpesificTutorialCompleted;

    /// <summary>Says why a button is locked.</summary>
    [ThreadStatic] public static Action<string>? ShowLockedButtonInfo;

    /// <summary>That tutorial is done.</summary>
    [ThreadStatic] public static Action<TutorialDataSO>? OnTutorialCompleted;

    /// <summary>The tutorial's screen has closed.</summary>
    [ThreadStatic] public static Action? TutorialScreenClosed;

    /// <summary>Shows (true) or hides the hand that teaches reversing.</summary>
    [ThreadStatic] public static Action<bool>? ReverseTutorialIdleScreenNeeded;

    /// <summary>Shows (true) or hides the hand that teaches steering.</summary>
    [ThreadStatic] public static Action<bool>? SteerTutorialIdleScreenNeeded;

    /// <summary>The teaching hand is on the driving screen.</summary>
    [ThreadStatic] public static bool IsCustomTutorialActive;

    /// <summary>The car is stuck (true) and the reverse button should stand out.</summary>
    [ThreadStatic] public static Action<bool>? ReverseHelperNeeded;
}
