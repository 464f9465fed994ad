namespace Hairpin.Game;

/// <summary>
/// Shows the way to the events once the car has passed the point of the road that opens them. Nothing needs to be said. On the road of a
/// weekend event the way is there in any case.
/// </summary>
public sealed class EventsButtonTutorial : DistanceTutorial
{
    /// <summary>The events' whole place on the driving screen.</summary>
    public required CanvasGroup EventsCanvasGroup { get; init; }

    public static bool ShouldShowEventsUi() => EventManager.WeekendEventLoaded || IsMetaEventFeatureUnlocked();

    public static bool IsMetaEventFeatureUnlocked() => EventManager.IsFeatureUnlocked?.Invoke(UnlockType.Event) == true;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnScreenChanged, OnScreenChanged);
        wires.On(ref EventManager.TriggerTutorial, OnTutorialTriggered);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnTutorialTriggered);
        wires.On(ref EventManager.OnUpgraded, CheckVisibility);
    }

    protected override void Enabled()
    {
        base.Enabled();
        CheckVisibility();
    }

    protected override void Started()
    {
        base.Started();
        CheckTutorial();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (EventsCanvasGroup.Lives()) EventsCanvasGroup.Remove();
    }

    protected override void OnMaxDistanceChanged() => CheckTutorial();

    void OnScreenChanged(ScreenType screen) => CheckTutorial();

    void OnTutorialTriggered(TutorialType lesson)
    {
        if (lesson == _tutorialConditionProvider.GetDependencyForDisplay(TutorialType.EventsButton)) CheckVisibility();
    }

    void SetVisibilityEventCanvas(bool isVisible)
    {
        EventsCanvasGroup.Alpha = isVisible ? 1 : 0;
        EventsCanvasGroup.Interactable = EventsCanvasGroup.BlocksRaycasts = isVisible;
    }

    void CheckVisibility()
    {
        if (_isTutorialTriggered || _gameSettingsProvider.IsTutorialSkipped()) return;
        var isVisible = ShouldShowEventsUi() || EventManager.IsTutorialCompleted(TutorialType);
        SetVisibilityEventCanvas(isVisible);
        if (isVisible) Show(isInstant: true);
        else Hide();
    }

    void CheckTutorial()
    {
        CheckVisibility();
        if (_isTutorialTriggered || _gameSettingsProvider.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType)) return;
        if (!EventManager.GameStarted || !IsMetaEventFeatureUnlocked()) return;

        _isTutorialTriggered = true;
        ShowButton();
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.EventsButton);
    }
}
