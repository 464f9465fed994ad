namespace Hairpin.Game.ChestSystem;

/// <summary>A part of the chest's screen that fades in and out. It stays active while it can't be seen.</summary>
public abstract class ChestPanelBase : Component
{
    const float FadeSeconds = 0.3f;

    Tween? _fade;

    public required CanvasGroup canvasGroup { get; init; }

    public virtual void Show(bool instant) => Fade(visible: true, instant);

    public virtual void Hide(bool instant) => Fade(visible: false, instant);

    protected override void Created() => Hide(instant: true);

    protected override void Disabled() => _fade?.Kill();

    void Fade(bool visible, bool instant)
    {
        _fade?.Kill();
        if (instant) canvasGroup.SetVisible(visible);
        else _fade = canvasGroup.DOFade(visible ? 1 : 0, FadeSeconds).SetEase(Ease.Linear).SetUnscaled().OnComplete(() => canvasGroup.SetVisible(visible));
    }
}
