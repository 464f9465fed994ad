namespace Hairpin.Game;

/// <summary>The way to the events. On the road of a weekend event it is there in any case.</summary>
public sealed class EventsButtonTutorial() : SilentUnlockTutorial(UnlockType.Event)
{
    /// <summary>The events' whole place on the driving screen.</summary>
    public required CanvasGroup EventsCanvasGroup { get; init; }

    protected override bool IsWayOpen => ShouldShowEventsUi() || base.IsWayOpen;

    public static bool ShouldShowEventsUi() => EventManager.WeekendEventLoaded || IsMetaEventFeatureUnlocked();
    public static bool IsMetaEventFeatureUnlocked() => EventManager.IsFeatureUnlocked?.Invoke(UnlockType.Event) == true;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnScreenChanged, OnScreenChanged);
        wires.On(ref EventManager.TriggerTutorial, OnTutorialTriggered);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnTutorialTriggered);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (EventsCanvasGroup.Lives()) EventsCanvasGroup.Remove();
    }

    protected override void SetVisibility(bool isVisible)
    {
        base.SetVisibility(isVisible);
        EventsCanvasGroup.SetVisible(isVisible);
    }

    void OnScreenChanged(ScreenType screen) => CheckTutorial();

    void OnTutorialTriggered(TutorialType lesson)
    {
        if (lesson == _tutorialConditionProvider.GetDependencyForDisplay(TutorialType.EventsButton)) CheckVisibility();
    }
}
