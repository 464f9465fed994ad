namespace Hairpin.Game;

/// <summary>Puts a highlight out for good with the first click of its button.</summary>
public sealed class HighlightRemover : Component
{
    public required Button TargetButton { get; init; }
    public SceneObject? HighlightObject { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref TargetButton.Clicked, RemoveHighlight);

    void RemoveHighlight()
    {
        HighlightObject?.Active = false;
        Remove();
    }
}

/// <summary>Fades its own object out when the guide has ended a lesson.</summary>
public sealed class HighlightAutoRemover : Component
{
    const float FadeSeconds = 0.5f;

    public required TutorialType TutorialType { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnTutorialCompleted, OnTutorialCompleted);

    void OnTutorialCompleted(TutorialDataSO tutorial)
    {
        if (tutorial.TutorialType != TutorialType) return;

        var group = Get<CanvasGroup>() ?? SceneObject.Add(new CanvasGroup());
        group.Interactable = group.BlocksRaycasts = false;
        Tween.KillAll(group);
        _ = group.DOFade(0, FadeSeconds).OnComplete(() => SceneObject.Active = false);
    }
}
