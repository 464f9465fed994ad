namespace Hairpin.Game;

/// <summary>A lesson about the driver that may begin when the car gets to a certain point of the road.</summary>
public abstract class DriverLesson : DistanceTutorial
{
    /// <summary>The lessons run, and this one is still to come.</summary>
    protected bool IsPending =>
        !_isTutorialTriggered && EventManager.GameStarted && !_gameSettingsProvider.IsTutorialSkipped()
        && !EventManager.IsTutorialCompleted(TutorialType);

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnScreenChanged, OnScreenChanged);
        wires.On(ref EventManager.OnUpgraded, Refresh);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnLessonOver);
    }

    protected override void Enabled()
    {
        base.Enabled();
        Refresh();
    }

    /// <summary>Something has changed that the lesson may have waited for.</summary>
    protected abstract void Refresh();

    /// <summary>Asks for the chat, once; it comes as soon as nothing else has the player's attention.</summary>
    protected void Begin()
    {
        _isTutorialTriggered = true;
        TriggerTutorial();
    }

    protected sealed override void OnMaxDistanceChanged() => Refresh();

    void OnScreenChanged(ScreenType screen) => Refresh();

    void OnLessonOver(TutorialType lesson) => Refresh();
}
