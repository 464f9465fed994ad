namespace Hairpin.Content;

/// <summary>The way up a mountain, wide at the foot and narrow at the top. The driven share of its points is yellow.</summary>
public sealed record MapRoadShape(IReadOnlyList<Vector2> Road, float Driven) : Drawing
{
    const float WidthBelow = 50;
    const float WidthAbove = 24;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        void Stroke(Color color, float extra, float from, float to)
        {
            for (int i = (int)(from * (Road.Count - 1)); i < (int)(to * (Road.Count - 1)); i++)
                sketch.Stroke([Road[i], Road[i + 1]], float.Lerp(WidthBelow, WidthAbove, (float)i / Road.Count) + extra, color);
        }

        sketch.Move(0, 4);
        Stroke(Theme.Ink, 22, 0, 1);
        sketch.Move(0, -4);
        Stroke(Color.Hex(0xF6E2BC), 0, 0, 1);
        Stroke(Color.Hex(0xFFB31F), 0, 0, Driven);
        Stroke(Theme.Yellow.Top, -16, 0, Driven);
        for (float at = Driven + 0.012f; at < 0.99f; at += 0.02f)
            Stroke(Color.Hex(0xC9A878), -38 + 20 * at, at, at + 0.008f);
    }
}
