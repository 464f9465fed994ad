namespace Hairpin.Game;

/// <summary>
/// Shows the upgrades, and on them their keys, while the lesson speaks of these. They are only to be looked at: whoever presses there has
/// aimed at what lay in their place before. The chat has a button of its own.
/// </summary>
public sealed class KeysTutorial : BaseTutorial
{
    CanvasGroup? _untouchable;

    public override void Prepare()
    {
        _untouchable ??= SceneObject.Add(new CanvasGroup { BlocksRaycasts = false });
        EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
    }

    public override void HighlightButton() => HighlightAutoProceed();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnTutorialCompleted, OnTutorialCompleted);
    }

    protected override void Destroyed()
    {
        _untouchable?.Remove();
        base.Destroyed();
    }

    void OnTutorialCompleted(TutorialDataSO lesson)
    {
        if (lesson.TutorialType == TutorialType) RemoveHighlight();
    }
}
