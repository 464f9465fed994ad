/*
 * Initialize sets the texts and picture, and Reveal then runs two tweens back to back, both owned
 * by this component so that one kill ends them together.
 */
namespace Hairpin.Game;

/// <summary>Reveals a car in one step: what hides it fades out while what shows it fades in.</summary>
public sealed class CarSpecLoopScreen : Component
{
    const float CrossFadeSeconds = 0.75f, AppearSeconds = 1.5f;

    public event Action? OnRollComplete;

    public required CanvasGroup CanvasGroup { get; init; }
    public required Text TypeText { get; init; }
    public required Image CarImage { get; init; }
    public required Text SpinText { get; init; }
    public IReadOnlyList<CanvasGroup> hideCanvasGroups { get; init; } = [];
    public IReadOnlyList<CanvasGroup> activateCanvasGroups { get; init; } = [];

    public void Initialize(string typeText, Sprite carSprite)
    {
        TypeText.Value = typeText;
        CarImage.Sprite = carSprite;
        SpinText.Value = "REVEAL";
    }

    public void Reveal()
    {
        // Drops a reveal that is still running, so that two don't write the same alphas.
        Tween.KillAll(this);
        Tween.Value(1, 0, CrossFadeSeconds, hidden =>
        {
            // One falling value drives both sets: at 0.25 these groups have alpha 0.25 and the
            // others 0.75.
            foreach (var group in hideCanvasGroups) group.Alpha = hidden;
            foreach (var group in activateCanvasGroups) group.Alpha = 1 - hidden;
        }).SetEase(Ease.Linear).SetTarget(this);
        // Waits for the cross-fade, so OnRollComplete comes 0.75 + 1.5 = 2.25 seconds after
        // Reveal.
        Tween.To(() => CanvasGroup.Alpha, value => CanvasGroup.Alpha = value, 1, AppearSeconds)
            .SetDelay(CrossFadeSeconds).SetEase(Ease.Linear).SetTarget(this).OnComplete(() => OnRollComplete?.Invoke());
    }

    protected override void Created() => CanvasGroup.Alpha = 0;

    protected override void Destroyed() => Tween.KillAll(this);
}
