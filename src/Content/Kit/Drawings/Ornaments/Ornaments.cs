namespace Hairpin.Content;

/// <summary>A triangle that points to the left: the tail of a sign or of a speech bubble.</summary>
public sealed record Tail(Color Color) : Drawing
{
    public override float Overhang(Vector2 size) => Theme.Edge + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Fill($"M{size.X - Theme.Edge - 2} 2 L0 {size.Y / 2} L{size.X - Theme.Edge - 2} {size.Y - 2} Z", Theme.Ink, grow: Theme.Edge);
        sketch.Fill($"M{size.X + 6} -2 L0 {size.Y / 2} L{size.X + 6} {size.Y + 2} Z", Color);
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

/// <summary>The soft shadow under a car. Seen from the front, the far wheels stand higher and it leans with them.</summary>
public sealed record CarShadow(bool Leans) : Drawing
{
    /// <summary>Of its width.</summary>
    const float Lean = 0.06f, Blur = 0.06f;

    public override float Detail => 0.5f;

    /// <summary>A blur is still faintly seen half as far again.</summary>
    public override float Overhang(Vector2 size) => size.X * (Lean + 1.5f * Blur);

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var shade = Theme.Shade.WithAlpha(0.55f);
        var lean = Leans ? size.X * Lean : 0;
        var half = size.Y / 2;
        sketch.Stroke($"M{half} {half - lean} L{size.X - half} {half + lean}", size.Y, Brushes.Soft(shade, size.X * Blur));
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
