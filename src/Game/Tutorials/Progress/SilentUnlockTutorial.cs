/*
 * Shows or hides a button by whether its point is passed, and completes the lesson without
 * starting it. Enabling, starting, an upgrade and a new furthest distance all lead to a check,
 * which sets the visibility first. The first check that finds the game started and the point
 * passed calls Reveal and completes the lesson; after that the visibility is left alone.
 */
namespace Hairpin.Game;

/// <summary>Shows the way to a feature, without a word, once the car has passed the point of the road that opens it.</summary>
public abstract class SilentUnlockTutorial(UnlockType point) : DistanceTutorial
{
    protected virtual bool IsWayOpen => IsPointPassed || EventManager.IsTutorialCompleted(TutorialType);

    /// <summary>
    /// Without a listener the call gives null, which counts as not passed.
    /// </summary>
    bool IsPointPassed => EventManager.IsFeatureUnlocked?.Invoke(point) == true;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnUpgraded, CheckTutorial);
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

    protected override void OnMaxDistanceChanged() => CheckTutorial();

    /// <summary>The way has just opened.</summary>
    protected virtual void Reveal() => ShowButton();

    protected virtual void SetVisibility(bool isVisible)
    {
        if (isVisible) Show(isInstant: true);
        else Hide();
    }

    protected void CheckVisibility()
    {
        if (!_isTutorialTriggered && !_gameSettingsProvider.IsTutorialSkipped()) SetVisibility(IsWayOpen);
    }

    protected void CheckTutorial()
    {
        CheckVisibility();
        if (_isTutorialTriggered || _gameSettingsProvider.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType)) return;
        if (!EventManager.GameStarted || !IsPointPassed) return;

        // Set before Reveal and the event, so a check that these set off can't complete the lesson
        // twice.
        _isTutorialTriggered = true;
        Reveal();
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType);
    }
}
