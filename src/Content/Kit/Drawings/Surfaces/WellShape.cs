/*
 * Draws a hollow plate with an ink edge of 5 over a blurred shadow that is larger in its corners
 * and lies 6 units lower.
 */
namespace Hairpin.Content;

/// <summary>What shows a number: dark and hollow.</summary>
public sealed record WellShape(float Corner = Theme.Round) : Drawing
{
    public override float Overhang => 18;

    public override float Ends(float height) => MathF.Min(Corner, height / 2) + 10;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var shade = Theme.Shade.WithAlpha(0.27f);
        sketch.Box(0, 6, size.X, size.Y, Corner + 8, Brushes.Soft(shade, blur: 12));
        new Plate(Corner, Theme.Hollow.Face, 5).Draw(sketch, size);
    }
}
