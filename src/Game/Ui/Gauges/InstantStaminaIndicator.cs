namespace Hairpin.Game;

/// <summary>Flashes over the rev gauge at a shift that takes no time: where the revs were, and what lies above the new gear's.</summary>
public sealed class InstantStaminaIndicator : Component
{
    const float Seconds = 0.35f;

    public required Image MainFiller { get; init; }
    public required Image BackgroundFiller { get; init; }
    public required CanvasGroup Flash { get; init; }

    public void Initialize(float current, float target)
    {
        MainFiller.FillAmount = current;
        BackgroundFiller.FillAmount = 1 - target;
    }

    public void OnAnimationEnd() => SceneObject.Active = false;

    protected override void Enabled()
    {
        Flash.Alpha = 1;
        Flash.DOFade(0, Seconds).OnComplete(OnAnimationEnd);
    }

    protected override void Disabled() => Tween.KillAll(Flash);
}
