namespace Hairpin.Game;

/// <summary>What many screens do to their panels.</summary>
public static partial class CanvasUtilities
{
    /// <summary>Lays trees out at once, in this order, for whoever needs their rectangles before the next picture.</summary>
    public static void LayoutArranger(params ReadOnlySpan<SceneObject?> roots)
    {
        foreach (var root in roots)
        {
            if (root.Lives()) Layouts.Rebuild(root);
        }
    }

    public static Tween DOFade(this CanvasGroup target, float endValue, float duration) =>
        Tween.To(() => target.Alpha, value => target.Alpha = value, endValue, duration).SetTarget(target);

    /// <summary>Fades a panel in or out from where it is, while it grows or shrinks. It takes or refuses taps from this moment.</summary>
    public static Tween SetPanelVisibility(
        CanvasGroup panel, bool visible, Action? completeAction = null, float duration = 0.1f, float startScaleFactor = 0.9f)
    {
        Tween.KillAll(panel);
        panel.Interactable = panel.BlocksRaycasts = visible;
        panel.Transform.LocalScale = new(visible ? startScaleFactor : 1);
        return new Sequence()
            .Append(panel.DOFade(visible ? 1 : 0, duration))
            .Join(panel.Transform.TweenScale(visible ? 1 : startScaleFactor, duration))
            .SetTarget(panel)
            .OnComplete(() => completeAction?.Invoke());
    }
}
