namespace Hairpin.Content;

/// <summary>A flat rounded box, with or without an ink line.</summary>
public sealed record Plate(float Corner, Brush Face, float Edge = 0) : Drawing
{
    public override float Ends(float height) => MathF.Min(Corner, height / 2) + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        if (Edge > 0) sketch.Box(0, 0, size.X, size.Y, Corner, Theme.Ink);
        sketch.Box(Edge, Edge, size.X - 2 * Edge, size.Y - 2 * Edge, Corner - Edge, Face);
    }
}

/// <summary>What shows a number: dark and hollow.</summary>
public sealed record WellShape(float Corner = Theme.Round) : Drawing
{
    public override float Overhang(Vector2 size) => 18;

    public override float Ends(float height) => MathF.Min(Corner, height / 2) + 10;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var shade = Theme.Shade.WithAlpha(0.27f);
        sketch.Box(0, 6, size.X, size.Y, Corner + 8, Brushes.Soft(shade, blur: 12));
        new Plate(Corner, Theme.Hollow.Face, 5).Draw(sketch, size);
    }
}

/// <summary>A flat card on a tray.</summary>
public sealed record RowShape(Paint Paint) : Drawing
{
    public const float Lip = 7;

    public override float Ends(float height) => Theme.RowCorner + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Box(0, Lip, size.X, size.Y - Lip, Theme.RowCorner, Paint.Lip);
        sketch.Box(0, 0, size.X, size.Y - Lip, Theme.RowCorner, Paint.Face);
    }
}

/// <summary>A light hollow in a popup, for lists.</summary>
public sealed record TrayShape : Drawing
{
    const float Corner = 38;

    public override float Ends(float height) => Corner + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        const float edge = Theme.Edge;
        new Plate(Corner, new(Color.Hex(0xCFE0FA), Color.Hex(0xE9F3FF)), edge).Draw(sketch, size);
        sketch.Clip(edge, edge, size.X - 2 * edge, size.Y - 2 * edge, Corner - edge);
        sketch.Box(0, edge, size.X, 14, 0, new Brush(Color.Hex(0x8FA8DA, 0.44f), Color.Hex(0x8FA8DA, 0)));
    }
}

/// <summary>Red stripes: the part of a bar that something takes away.</summary>
/// <param name="Phase">How far the stripes have moved to the right; at 1 each has taken the place of the next.</param>
public sealed record Hatching(float Phase) : Drawing
{
    const float Pitch = 34;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Clip(0, 0, size.X, size.Y, size.Y / 2);
        sketch.Box(0, 0, size.X, size.Y, 0, Theme.Red.Bottom);
        for (var x = -3 * Pitch + Pitch * Phase; x < size.X; x += Pitch)
            sketch.Stroke($"M{x} {size.Y + 10} L{x + size.Y + 20} -10", 15, Theme.Red.Lip);
    }
}

/// <summary>The band of a title.</summary>
public sealed record RibbonBand(Paint Paint) : Drawing
{
    public override float Overhang(Vector2 size) => 24;

    public override float Ends(float height) => 36;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Box(0, 8, size.X, size.Y, 30, Brushes.Soft(Theme.Shade, blur: 16));
        new Plate(22, Paint.Face, Theme.Edge).Draw(sketch, size);
        sketch.Frame(14, 14, size.X - 28, size.Y - 28, 10, 4, Brushes.Gloss(0.55f, 0.19f));
    }
}

/// <summary>The folded left end of a title: it keeps a title from looking like a button.</summary>
public sealed record RibbonEnd(Paint Paint) : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        FormattableString shape = $"M96 6 H8 L34 {size.Y / 2} L8 {size.Y - 6} H96 Z";
        sketch.Fill(shape, Theme.Ink, grow: 6);
        sketch.Fill(shape, Brush.Radial(new(-200, size.Y / 2), 280, Paint.Top, Paint.Lip));
    }
}
