namespace Hairpin.Game;

/// <summary>
/// Explains the strip of the first cargo. It sits on an object that is there only while something is on the roof, and its button covers the
/// strip only while the lesson points at it.
/// </summary>
public sealed class RoadQuestTutorial : BaseTutorial
{
    public override void HighlightButton()
    {
        base.HighlightButton();
        TargetButton?.SceneObject.Active = true;
    }

    protected override void Enabled()
    {
        base.Enabled();
        EventManager.SetAvailableTutorials?.Invoke(this, true);
        _isTutorialTriggered = false;
    }

    // Not at once: the popup that brings the cargo is still closing, and the strip goes and comes again with the screen below it.
    protected override void Frame()
    {
        if (!EventManager.GameStarted || _isTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType)) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }

    protected override void Disabled()
    {
        base.Disabled();
        TargetButton?.SceneObject.Active = false;

        // Without a cargo there is nothing to explain. The next one asks again.
        EventManager.SetAvailableTutorials?.Invoke(this, false);
    }
}
