namespace Hairpin.Content;

/// <summary>Red stripes: the part of a bar that something takes away.</summary>
/// <param name="Phase">How far the stripes have moved to the right; at 1 each has taken the place of the next.</param>
public sealed record Hatching(float Phase) : Drawing
{
    const float Pitch = 34;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Clip(0, 0, size.X, size.Y, size.Y / 2);
        sketch.Box(0, 0, size.X, size.Y, 0, Theme.Red.Bottom);
        for (float x = -3 * Pitch + Pitch * Phase; x < size.X; x += Pitch)
            sketch.Stroke($"M{x} {size.Y + 10} L{x + size.Y + 20} -10", 15, Theme.Red.Lip);
    }
}
