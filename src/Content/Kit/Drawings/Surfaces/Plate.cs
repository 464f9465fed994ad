namespace Hairpin.Content;

/// <summary>A flat rounded box, with or without an ink line.</summary>
public sealed record Plate(float Corner, Brush Face, float Edge = 0) : Drawing
{
    public override float Ends(float height) => MathF.Min(Corner, height / 2) + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        if (Edge > 0)
            sketch.Box(0, 0, size.X, size.Y, Corner, Theme.Ink);
        sketch.Box(Edge, Edge, size.X - 2 * Edge, size.Y - 2 * Edge, Corner - Edge, Face);
    }
}
