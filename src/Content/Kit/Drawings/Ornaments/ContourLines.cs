namespace Hairpin.Content;

/// <summary>The contour lines of a map, behind menus that fill the screen.</summary>
public sealed record ContourLines(Paint Paint) : Drawing
{
    const int Rings = 10;
    const float RingGap = 58;
    const int StepsOfARing = 120;

    /// <summary>Those that a tall page shows, and those that a wide one has room for beside them. The seed gives each bumps of its own.</summary>
    static readonly (Vector2 Place, float Seed)[] Summits =
        [(new(170, 420), 1), (new(900, 1010), 2.6f), (new(260, 1640), 4.1f), (new(1790, 330), 5.3f), (new(2330, 1130), 0.4f)];

    public override float Detail => 0.5f;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Box(0, 0, size.X, size.Y, 0, new Brush(Paint.Top, Paint.Lip));
        foreach (var (summit, seed) in Summits)
        {
            for (var ring = 1; ring <= Rings; ring++) sketch.Stroke(Ring(summit, ring * RingGap, seed), 7, Color.White.WithAlpha(0.08f));
        }
    }

    static Vector2[] Ring(Vector2 summit, float radius, float seed)
    {
        var line = new Vector2[StepsOfARing + 1];
        for (var step = 0; step <= StepsOfARing; step++)
        {
            var angle = step * MathF.Tau / StepsOfARing;
            var bumps = 0.20f * MathF.Sin(2 * angle + seed) + 0.12f * MathF.Sin(3 * angle - 2 * seed)
                + 0.05f * MathF.Sin(5 * angle + 3 * seed);
            line[step] = summit + radius * (1 + bumps) * new Vector2(MathF.Cos(angle), 0.9f * MathF.Sin(angle));
        }
        return line;
    }
}
