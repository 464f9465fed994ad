namespace Hairpin.Content;

/// <summary>Red stripes: the part of a bar that something takes away.</summary>
public sealed record Hatching(float Phase) : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Clip(0, 0, size.X, size.Y, size.Y / 2);
        sketch.Box(0, 0, size.X, size.Y, 0, Theme.Red.Bottom);
        for (float x = -102 + 34 * Phase; x < size.X; x += 34)
            sketch.Stroke($"M{x} {size.Y + 10} L{x + size.Y + 20} -10", 15, Theme.Red.Lip);
    }
}
