/*
 * Copies hudColor to the sliders at the start, then reads it back from them in each frame and
 * paints the graphics. If a slider is missing, hudColor is used as it was set.
 */
namespace Hairpin.Game;

/// <summary>Tints the instruments on the screen with the colour that three sliders mix. Each keeps its own transparency.</summary>
public sealed class DVK_DashboardColors : DVK_Core
{
    public IReadOnlyList<Graphic> huds { get; init; } = [];
    public Color hudColor { get; set; } = Color.White;
    public Slider? hudColor_R { get; init; }
    public Slider? hudColor_G { get; init; }
    public Slider? hudColor_B { get; init; }

    protected override void Started()
    {
        IsEnabled = huds.Count > 0;
        // The sliders take the colour first, or the first frame would replace it with theirs.
        if (hudColor_R is null || hudColor_G is null || hudColor_B is null) return;
        (hudColor_R.Value, hudColor_G.Value, hudColor_B.Value) = (hudColor.R, hudColor.G, hudColor.B);
    }

    protected override void Frame()
    {
        if (hudColor_R is not null && hudColor_G is not null && hudColor_B is not null)
            hudColor = new(hudColor_R.Value, hudColor_G.Value, hudColor_B.Value, 1);
        foreach (var hud in huds) hud.Color = hudColor.WithAlpha(hud.Color.A);
    }
}
