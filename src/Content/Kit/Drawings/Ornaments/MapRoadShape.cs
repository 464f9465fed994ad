namespace Hairpin.Content;

/// <summary>The way up a mountain, wide at the foot and narrow at the top. The driven share of its points is yellow.</summary>
public sealed record MapRoadShape(IReadOnlyList<Vector2> Road, float Driven) : Drawing
{
    const float WidthBelow = 50;
    const float WidthAbove = 24;

    static readonly Color Sand = Color.Hex(0xF6E2BC);
    static readonly Color DrivenEdge = Color.Hex(0xFFB31F);
    static readonly Color Dash = Color.Hex(0xC9A878);

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Move(0, 4);
        Stroke(sketch, Theme.Ink, wider: 22, from: 0, to: 1);
        sketch.Move(0, -4);
        Stroke(sketch, Sand, wider: 0, from: 0, to: 1);
        Stroke(sketch, DrivenEdge, wider: 0, from: 0, to: Driven);
        Stroke(sketch, Theme.Yellow.Top, wider: -16, from: 0, to: Driven);
        for (var at = Driven + 0.012f; at < 0.99f; at += 0.02f) Stroke(sketch, Dash, wider: -38 + 20 * at, from: at, to: at + 0.008f);
    }

    /// <summary>A stretch between two shares of the road, by some units wider than the road is there.</summary>
    void Stroke(Sketch sketch, Color color, float wider, float from, float to)
    {
        for (var i = (int)(from * (Road.Count - 1)); i < (int)(to * (Road.Count - 1)); i++)
            sketch.Stroke([Road[i], Road[i + 1]], float.Lerp(WidthBelow, WidthAbove, (float)i / Road.Count) + wider, color);
    }
}
