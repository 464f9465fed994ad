/*
 * Follows the RaceInsideInfo lesson through two events and ignores other lessons. Its trigger
 * shows the frame at full alpha and starts an endless swell back and forth; its completion fades
 * the frame out and only then deactivates it. The fade doesn't touch the swell, which runs on
 * until the component is disabled.
 */
namespace Hairpin.Game;

/// <summary>Frames a part of the race screen while it is explained, and lets something in it swell.</summary>
public sealed class RaceInsideTutorialVisualHandler : Component
{
    const float Swollen = 1.08f;
    const float Seconds = 0.5f;

    public required CanvasGroup HighlightCanvasGroup { get; init; }
    public required Transform AnimationTarget { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.TriggerTutorial, TriggerTutorial);
        wires.On(ref EventManager.OnTutorialCompleted, OnTutorialCompleted);
    }

    protected override void Disabled()
    {
        Tween.KillAll(HighlightCanvasGroup);
        Tween.KillAll(AnimationTarget);
        // A killed swell can stop anywhere on its way to 1.08, so the scale is set back here.
        AnimationTarget.LocalScale = Vector3.One;
    }

    void TriggerTutorial(TutorialType type)
    {
        if (type != TutorialType.RaceInsideInfo) return;
        HighlightCanvasGroup.SceneObject.Active = true;
        HighlightCanvasGroup.Alpha = 1;
        Tween.KillAll(AnimationTarget);
        AnimationTarget.TweenScale(Swollen, Seconds).SetEase(Ease.InOutSine).SetLoops(Tween.Forever, yoyo: true);
    }

    void OnTutorialCompleted(TutorialDataSO lesson)
    {
        if (lesson.TutorialType != TutorialType.RaceInsideInfo) return;
        HighlightCanvasGroup.DOFade(0, Seconds).OnComplete(() => HighlightCanvasGroup.SceneObject.Active = false);
    }
}
