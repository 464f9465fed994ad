namespace Hairpin.Game;

/// <summary>Shows the upgrades, and on them their keys, while the lesson speaks of these. There is no button to press: the chat has its own.</summary>
public sealed class KeysTutorial : BaseTutorial
{
    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnTutorialCompleted, OnTutorialCompleted);
    }

    public override void HighlightButton()
    {
        EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
        HighlightAutoProceed();
    }

    void OnTutorialCompleted(TutorialDataSO lesson)
    {
        if (lesson.TutorialType == TutorialType) RemoveHighlight();
    }
}
