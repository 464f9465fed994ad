/*
 * Draws a light plate with an ink edge, then a fading strip of shade along its top, clipped to the
 * inside of the edge so that the rounded line stays whole.
 */
namespace Hairpin.Content;

/// <summary>A light hollow in a popup, for lists.</summary>
public sealed record TrayShape : Drawing
{
    const float Corner = 38;

    public override float Ends(float height) => Corner + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        const float edge = Theme.Edge;
        new Plate(Corner, new(Color.Hex(0xCFE0FA), Color.Hex(0xE9F3FF)), edge).Draw(sketch, size);
        sketch.Clip(edge, edge, size.X - 2 * edge, size.Y - 2 * edge, Corner - edge);
        sketch.Box(0, edge, size.X, 14, 0, new Brush(Color.Hex(0x8FA8DA, 0.44f), Color.Hex(0x8FA8DA, 0)));
    }
}
