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

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.StartGame, CheckUpdate);
    }

    protected override void Enabled()
    {
        base.Enabled();
        EventManager.SetAvailableTutorials?.Invoke(this, true);
        _isTutorialTriggered = false;
        CheckUpdate();
    }

    protected override void Disabled()
    {
        base.Disabled();
        TargetButton?.SceneObject.Active = false;

        // Without a cargo there is nothing to explain. The next one asks again.
        EventManager.SetAvailableTutorials?.Invoke(this, false);
    }

    void CheckUpdate()
    {
        if (!EventManager.GameStarted || _isTutorialTriggered || EventManager.IsTutorialCompleted(TutorialType)) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }
}
