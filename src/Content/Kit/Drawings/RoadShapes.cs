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

/// <summary>A road seen from the side, through heights from 0 to 1 that lie equally far apart.</summary>
public sealed record ProfileShape(IReadOnlyList<float> Heights) : Drawing
{
    /// <summary>Where a share of the road lies, in shares of the rectangle from the top left.</summary>
    public Vector2 At(float share)
    {
        float index = share * (Heights.Count - 1);
        int before = Math.Min((int)index, Heights.Count - 2);
        return new(0.04f + 0.85f * share, 0.84f - 0.52f * float.Lerp(Heights[before], Heights[before + 1], index - before));
    }

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var road = Enumerable.Range(0, 101).Select(step => At(step / 100f) * size).ToList();
        Vector2[] line = [road[0] with { X = 0 }, .. road, road[^1] with { X = size.X }];
        sketch.Clip(0, 0, size.X, size.Y, 39);
        sketch.Fill([.. line, size, new(0, size.Y)], new Brush(Color.Hex(0x7B86E0), Color.Hex(0x3A3F96)));
        sketch.Stroke(line, 18, Theme.Ink);
        sketch.Stroke(line, 10, Color.Hex(0xF6E2BC));
    }
}
