/*
 * Builds the counter as rays and a masked panel with two figures of the same make. Both begin
 * empty and are handed to UIDragCounter, which is given all it needs here: the panel's rectangle,
 * the rays and the pair of text effects.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The figures before a race, large and above the cars.</summary>
static class CountdownView
{
    public static SceneObject Build()
    {
        var area = Rays(Box.Fill.Middle(900, 900), 0.5f);
        var (first, second) = (Figure(), Figure());
        var panel = Group("Countdown", Box.Fill, first, second);
        var place = Box.Fill.Strip(330, 460, width: 660).OnWide(Box.Fill.Strip(20, 460, width: 660));
        return Group("Counter", place, area, panel.With(new Mask())).With(new UIDragCounter
        {
            TimeCounterRect = panel.RectTransform,
            TimerArea = area.SceneObject,
            TextEffectA = first,
            TextEffectB = second,
        });
    }

    static UITextEffects Figure()
    {
        var style = Theme.Huge.Sized(320).In(Theme.Yellow.Top, Theme.Yellow.Bottom) with { Outline = 22, Drop = 14 };
        var words = Label(Box.Fill.Inset(14, 0), "", style);
        // The canvas group must be added before the effects, because their initialiser looks it up
        // on the same object and takes for granted that it is there.
        return words.SceneObject.Add(new CanvasGroup()).SceneObject.Add(new UITextEffects
        {
            UiText = words,
            CanvasGroup = words.Get<CanvasGroup>()!,
            ScaleAnimation = true,
            ColorAnimation = true,
            AnimationColor = Color.Hex(0xFFF3B0),
        });
    }
}
