namespace Hairpin.Content;

/// <summary>Light rays behind a prize. With a corner they fill a rounded window, else they fade out in a circle.</summary>
public sealed record RaysShape(float Strength, float Corner = 0) : Drawing
{
    const int Count = 14;

    public override float Detail => Corner > 0 ? 0.6f : 0.35f;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var center = size / 2;
        float radius = Corner > 0 ? center.Length() : center.X;
        var light = Brush.Radial(center, radius, Color.Hex(0xFFF6BE, Strength), Color.Hex(0xFFF6BE, 0));
        Vector2 Tip(float ray) => center + 2 * radius * new Vector2(MathF.Cos(ray * MathF.Tau / Count), MathF.Sin(ray * MathF.Tau / Count));

        sketch.Clip(0, 0, size.X, size.Y, Corner);
        sketch.Circle(center, radius, light);
        for (int ray = 0; ray < Count; ray++)
            sketch.Fill([center, Tip(ray), Tip(ray + 0.5f)], light);
    }
}

/// <summary>Sky, floor and light behind a car that is shown off.</summary>
public sealed record ShowroomShape : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        const float edge = Theme.Edge;
        new Plate(44, new(Color.Hex(0x8FE0FF), Color.Hex(0xE2F8FF)), edge).Draw(sketch, size);
        var inside = size - new Vector2(2 * edge);
        sketch.Move(edge, edge);
        sketch.Clip(0, 0, inside.X, inside.Y, 38);
        sketch.Box(0, inside.Y * 0.64f, inside.X, inside.Y * 0.36f, 0, new Brush(Color.Hex(0xB9C6E6), Color.Hex(0x8E9FCC)));
        new RaysShape(0.55f, 38).Draw(sketch, inside);
    }
}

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

/// <summary>The soft shadow under a car. Seen from the front, the far wheels stand higher and it leans with them.</summary>
public sealed record CarShadow(bool Leans) : Drawing
{
    public override float Overhang => 60;
    public override float Detail => 0.5f;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var shade = Theme.Shade.WithAlpha(0.55f);
        float lean = Leans ? size.X * 0.06f : 0;
        float half = size.Y / 2;
        sketch.Stroke($"M{half} {half - lean} L{size.X - half} {half + lean}", size.Y, new Brush(shade, shade) { Blur = size.X * 0.06f });
    }
}

/// <summary>A triangle that points to the left: the tail of a sign or of a speech bubble.</summary>
public sealed record Tail(Color Color) : Drawing
{
    public override float Overhang => Theme.Edge + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Fill($"M{size.X - Theme.Edge - 2} 2 L0 {size.Y / 2} L{size.X - Theme.Edge - 2} {size.Y - 2} Z", Theme.Ink, grow: Theme.Edge);
        sketch.Fill($"M{size.X + 6} -2 L0 {size.Y / 2} L{size.X + 6} {size.Y + 2} Z", Color);
    }
}

/// <summary>The road that turns back on itself behind the game's name, in 1040 by 680.</summary>
public sealed record LogoRoad : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        FormattableString road = $"M96 500 L830 430 C1010 410 1010 190 830 190 L300 200 C190 200 180 90 300 84 L560 76";
        sketch.Move(0, 20);
        sketch.Stroke(road, 150, Theme.Shade);
        sketch.Move(0, -20);
        sketch.Stroke(road, 148, Theme.Ink);
        sketch.Stroke(road, 128, Color.White);
        sketch.Stroke(road, 128, Theme.Red.Bottom, dash: 44);
        sketch.Stroke(road, 102, Color.Hex(0x6E7590));
        sketch.Stroke(road, 9, Theme.Yellow.Top, dash: 37);
    }
}

/// <summary>A map pin with a round window, in 200 by 224.</summary>
public sealed record PinShape : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        var center = new Vector2(100, 92);
        sketch.Fill($"M100 214 L52 152 H148 Z", Theme.Ink);
        sketch.Circle(center, 88, Theme.Ink);
        sketch.Circle(center, 80, Theme.Yellow.Face);
        sketch.Circle(center, 64, Color.Hex(0xDDF4FF));
    }
}

/// <summary>Four fields like a rev counter, around the middle of a square. The chosen one stands out.</summary>
public sealed record DialFace(int Chosen) : Drawing
{
    /// <summary>The needle's angle at which it points straight up; smaller angles lie to the right.</summary>
    public const float Up = 232;

    public static readonly IReadOnlyList<(float From, float To, int Factor, Paint Paint)> Fields =
    [
        (135, 172.21f, 5, Theme.Red),
        (172.21f, 239.28f, 4, Theme.Yellow),
        (239.28f, 307.28f, 3, Theme.Green),
        (307.28f, 329, 2, Theme.Blue),
    ];

    public override float Overhang => 20;

    /// <summary>Where the needle points at an angle, y down.</summary>
    public static Vector2 Direction(float angle) =>
        -new Vector2(MathF.Sin((angle - Up) * Maths.Deg2Rad), MathF.Cos((angle - Up) * Maths.Deg2Rad));

    public override void Draw(Sketch sketch, Vector2 size)
    {
        float radius = size.X / 2;
        static FormattableString Pie(float radius, float from, float to)
        {
            var (start, end) = (Direction(from) * radius, Direction(to) * radius);
            return $"M0 0 L{start.X} {start.Y} A{radius} {radius} 0 {(to - from > 180 ? 1 : 0)} 0 {end.X} {end.Y} Z";
        }

        sketch.Move(radius, radius + 4);
        sketch.Fill(Pie(radius, 135, 329), Theme.Ink, grow: 11);
        sketch.Move(0, -4);
        for (int i = 0; i < Fields.Count; i++)
        {
            var (from, to, _, paint) = Fields[i];
            var brush = Brush.Radial(Vector2.Zero, radius, paint.Lip, i == Chosen ? paint.Top : paint.Bottom);
            sketch.Fill(Pie(i == Chosen ? radius + 2 : radius - 8, from + 0.9f, to - 0.9f), brush);
        }
        sketch.Circle(Vector2.Zero, radius * 0.42f, Theme.Ink);
        sketch.Circle(Vector2.Zero, radius * 0.42f - 8, Theme.Navy.Face);
    }
}

/// <summary>A needle that points up from the middle of a square.</summary>
public sealed record DialNeedle : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        FormattableString shape = $"M0 {-size.Y * 0.31f} L26 0 A26 26 0 0 1 -26 0 Z";
        sketch.Move(size.X / 2, size.Y / 2);
        sketch.Fill(shape, Theme.Ink, grow: 7);
        sketch.Fill(shape, new Brush(Theme.Red.Bottom, Color.White));
        sketch.Circle(Vector2.Zero, 42, Theme.Ink);
        sketch.Circle(Vector2.Zero, 35, Theme.Yellow.Face);
    }
}
