namespace Hairpin.Game;

/// <summary>A word that slides in and out and, if it is told to, beats and flashes while it stands.</summary>
public sealed class UITextEffects : Component
{
    const float FlashSeconds = 0.125f;
    const float FadeBackSeconds = 0.075f;

    float _scaleTime = 0.12f;

    public required Text UiText { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }

    public bool ScaleAnimation { get; set; }
    public bool ColorAnimation { get; set; }
    public float InitialScale { get; init; } = 1;
    public float EndScale { get; init; } = 0.9f;
    public Color DefaultColor { get; init; } = Color.White;
    public Color AnimationColor { get; init; } = Color.White;

    /// <summary>Begins anew, out of sight.</summary>
    public void Initialize()
    {
        KillTweens();
        CanvasGroup.Alpha = 0;
        Transform.LocalScale = new(InitialScale);
        UiText.Color = DefaultColor;
        if (ScaleAnimation)
        {
            new Sequence()
                .Append(Transform.TweenScale(EndScale, _scaleTime).SetEase(Ease.Linear))
                .Append(Transform.TweenScale(InitialScale, _scaleTime * 0.66f).SetEase(Ease.Linear))
                .SetLoops(Tween.Forever);
        }
        if (ColorAnimation)
        {
            new Sequence()
                .Append(UiText.TweenColor(AnimationColor, FlashSeconds).SetEase(Ease.Linear))
                .Append(UiText.TweenColor(DefaultColor, FadeBackSeconds).SetEase(Ease.Linear))
                .SetLoops(Tween.Forever);
        }
    }

    public void SetText(string text) => UiText.Value = text;

    /// <summary>The seconds of the shrinking half of a beat, from the next <see cref="Initialize"/> on.</summary>
    public void SetScaleTime(float seconds) => _scaleTime = seconds;

    public void PlaceText(Vector2 anchoredPosition) => this.RectTransform.AnchoredPosition = anchoredPosition;

    /// <summary>Slides there and fades to an alpha, both in the same time.</summary>
    public void AnimatePos(Vector2 anchoredPosition, float seconds, Ease ease, float fade)
    {
        // A word that comes in is half there already, one that leaves is whole.
        if (fade > 0.9f) CanvasGroup.Alpha = 0.4f;
        if (fade < 0.4f) CanvasGroup.Alpha = 1;
        this.RectTransform.TweenAnchoredPosition(anchoredPosition, seconds).SetEase(ease);
        CanvasGroup.DOFade(fade, seconds).SetEase(ease);
    }

    public void ResetToHidden()
    {
        KillTweens();
        ScaleAnimation = ColorAnimation = false;
        CanvasGroup.Alpha = 0;
    }

    public void Pause(bool isPaused)
    {
        foreach (var target in TweenTargets) Tween.PauseAll(target, isPaused);
    }

    object[] TweenTargets => [Transform, UiText, CanvasGroup, this.RectTransform];

    void KillTweens()
    {
        foreach (var target in TweenTargets) Tween.KillAll(target);
    }
}
