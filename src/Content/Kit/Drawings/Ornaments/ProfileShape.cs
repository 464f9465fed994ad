namespace Hairpin.Content;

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
