namespace Hairpin.Content;

/// <summary>The contour lines of a map, behind menus that fill the screen.</summary>
public sealed record ContourLines(Paint Paint) : Drawing
{
    public override float Detail => 0.5f;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Box(0, 0, size.X, size.Y, 0, new Brush(Paint.Top, Paint.Lip));
        var line = new Vector2[121];
        foreach (var (summit, seed) in new (Vector2, float)[] { (new(170, 420), 1), (new(900, 1010), 2.6f), (new(260, 1640), 4.1f) })
        {
            for (int ring = 1; ring <= 10; ring++)
            {
                for (int i = 0; i < line.Length; i++)
                {
                    float angle = i * MathF.Tau / (line.Length - 1);
                    float bumps = 0.20f * MathF.Sin(2 * angle + seed) + 0.12f * MathF.Sin(3 * angle - 2 * seed)
                        + 0.05f * MathF.Sin(5 * angle + 3 * seed);
                    line[i] = summit + ring * 58 * (1 + bumps) * new Vector2(MathF.Cos(angle), 0.9f * MathF.Sin(angle));
                }
                sketch.Stroke(line, 7, Color.White.WithAlpha(0.08f));
            }
        }
    }
}
