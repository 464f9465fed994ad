namespace Hairpin.Game;

/// <summary>What many screens do to their panels.</summary>
public static partial class CanvasUtilities
{
    /// <summary>Lays a tree out at once, for whoever needs its rectangles before the next picture.</summary>
    public static void LayoutArranger(SceneObject root) => Layouts.Rebuild(root);

    /// <summary>Fades a panel in or out from where it is, while it grows or shrinks. It takes or refuses taps from this moment.</summary>
    public static Tween SetPanelVisibility(CanvasGroup panel, bool visible, float duration = 0.1f, float startScaleFactor = 0.9f)
    {
        Tween.KillAll(panel);
        panel.Interactable = panel.BlocksRaycasts = visible;
        panel.Transform.LocalScale = new(visible ? startScaleFactor : 1);
        return new Sequence()
            .Append(panel.TweenAlpha(visible ? 1 : 0, duration))
            .Join(panel.Transform.TweenScale(visible ? 1 : startScaleFactor, duration))
            .SetTarget(panel);
    }
}
