/*
 * Layers a title's band: a soft shadow 8 units lower, then a plate with an ink edge, then a thin
 * glossy frame inset by 14.
 */
namespace Hairpin.Content;

/// <summary>The band of a title.</summary>
public sealed record RibbonBand(Paint Paint) : Drawing
{
    public override float Overhang => 24;

    public override float Ends(float height) => 36;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Box(0, 8, size.X, size.Y, 30, Brushes.Soft(Theme.Shade, blur: 16));
        new Plate(22, Paint.Face, Theme.Edge).Draw(sketch, size);
        sketch.Frame(14, 14, size.X - 28, size.Y - 28, 10, 4, Brushes.Gloss(0.55f, 0.19f));
    }
}
