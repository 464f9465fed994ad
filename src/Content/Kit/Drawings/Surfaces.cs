/*
 * Draws the layered surfaces that buttons, lists, titles and bars are built from. A shape's Draw
 * paints from back to front, so the order of the calls decides what covers what: shadows and ink
 * come first, faces and light later. Several shapes hand their ink line and face to a Plate and
 * add only what lies under or over it. Gloss supplies the white gradients for rims and sheens.
 */
namespace Hairpin.Content;

/// <summary>A flat rounded box, with or without an ink line.</summary>
public sealed record Plate(float Corner, Brush Face, float Edge = 0) : Drawing
{
    /// <summary>
    /// The corner counts only up to half the height: corner 44 at height 60 gives 30 + 1.
    /// </summary>
    public override float Ends(float height) => MathF.Min(Corner, height / 2) + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        if (Edge > 0)
            sketch.Box(0, 0, size.X, size.Y, Corner, Theme.Ink);
        // The corner shrinks by as much as the box is inset, so the ink line keeps its width
        // around the bends. Without an edge the face fills the whole size.
        sketch.Box(Edge, Edge, size.X - 2 * Edge, size.Y - 2 * Edge, Corner - Edge, Face);
    }
}

/// <summary>What can be pressed: ink line, lip, face, light from the top.</summary>
/// <param name="Sink">How far the face has gone down onto the lip.</param>
public sealed record SolidShape(Paint Paint, float Corner, float Lip, float Sink = 0) : Drawing
{
    public override float Overhang => 28;

    public override float Ends(float height) => Corner + 14;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        const float edge = Theme.Edge;
        // A low body gets a smaller corner: the limit is 40 at height 100, but 22 at height 50.
        float corner = MathF.Min(Corner, size.Y * 0.36f + 4);
        var (width, face) = (size.X - 2 * edge, size.Y - 2 * edge - Lip);
        sketch.Box(0, 10, size.X, size.Y, corner + 12, new Brush(Theme.Shade, Theme.Shade) { Blur = 16 });
        // The shadow is drawn before this move, so it stays in place while all that follows goes
        // down by Sink.
        sketch.Move(0, Sink);
        sketch.Box(0, 0, size.X, size.Y - Sink, corner, Theme.Ink);
        // Ink and lip lose Sink in height, so their lower edges stay put while the face slides
        // over the lip: with Lip 12 and Sink 4, a band of 8 still shows.
        sketch.Box(edge, edge, width, face + Lip - Sink, corner - edge, Paint.Lip);
        sketch.Box(edge, edge, width, face, corner - edge, Paint.Face);
        // The rim fades to nothing at its lower end, and on a tall face it stops after 2 * corner
        // + 20.
        sketch.Frame(edge, edge, width, MathF.Min(face, 2 * corner + 20), corner - edge, 5, Gloss.Between(0.69f, 0));
        sketch.Box(edge + 8, edge + 8, width - 16, MathF.Min(face * 0.4f, 90), corner - edge - 8, Gloss.Between(0.235f, 0.06f));
    }
}

/// <summary>What shows a number: dark and hollow.</summary>
public sealed record WellShape(float Corner = Theme.Round) : Drawing
{
    public override float Overhang => 18;

    public override float Ends(float height) => MathF.Min(Corner, height / 2) + 10;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var shade = Theme.Shade.WithAlpha(0.27f);
        sketch.Box(0, 6, size.X, size.Y, Corner + 8, new Brush(shade, shade) { Blur = 12 });
        new Plate(Corner, Theme.Hollow.Face, 5).Draw(sketch, size);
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
        // The strip below has square corners; without this clip it would run over the rounded ink
        // line.
        sketch.Clip(edge, edge, size.X - 2 * edge, size.Y - 2 * edge, Corner - edge);
        sketch.Box(0, edge, size.X, 14, 0, new Brush(Color.Hex(0x8FA8DA, 0.44f), Color.Hex(0x8FA8DA, 0)));
    }
}

/// <summary>A flat card on a tray.</summary>
public sealed record RowShape(Paint Paint) : Drawing
{
    public const float Lip = 7;

    public override float Ends(float height) => Theme.RowCorner + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        // Both boxes are 7 lower than the size and lie 7 apart, so together they fill it, and the
        // lip shows only below the face.
        sketch.Box(0, Lip, size.X, size.Y - Lip, Theme.RowCorner, Paint.Lip);
        sketch.Box(0, 0, size.X, size.Y - Lip, Theme.RowCorner, Paint.Face);
    }
}

/// <summary>Yellow light around what is chosen or held.</summary>
public sealed record GlowShape(float Corner) : Drawing
{
    const float Ring = 7;

    public override float Overhang => 32;
    public override bool IsHollow => true;

    public override float Ends(float height) => Corner + 8;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        // The limit is the same as in SolidShape, so that the ring follows the body's corner;
        // change both together.
        float corner = MathF.Min(Corner, size.Y * 0.36f + 4) + Ring;
        var outer = size + new Vector2(2 * Ring);
        sketch.Box(-Ring, -Ring, outer.X, outer.Y, corner, new Brush(Color.Hex(0xFFF6A0), Color.Hex(0xFFF6A0)) { Blur = 22 });
        sketch.Box(-Ring, -Ring, outer.X, outer.Y, corner, new Brush(Color.Hex(0xFFFBD0), Color.Hex(0xFFD93B)));
    }
}

/// <summary>The band of a title.</summary>
public sealed record RibbonBand(Paint Paint) : Drawing
{
    public override float Overhang => 24;

    public override float Ends(float height) => 36;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Box(0, 8, size.X, size.Y, 30, new Brush(Theme.Shade, Theme.Shade) { Blur = 16 });
        new Plate(22, Paint.Face, Theme.Edge).Draw(sketch, size);
        sketch.Frame(14, 14, size.X - 28, size.Y - 28, 10, 4, Gloss.Between(0.55f, 0.19f));
    }
}

/// <summary>The folded left end of a title: it keeps a title from looking like a button.</summary>
public sealed record RibbonEnd(Paint Paint) : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        // The same path is filled twice, first grown by 6 in ink, which leaves an outline around
        // the second fill.
        FormattableString shape = $"M96 6 H8 L34 {size.Y / 2} L8 {size.Y - 6} H96 Z";
        sketch.Fill(shape, Theme.Ink, grow: 6);
        // The centre lies 200 to the left and the radius is 280, so at mid height Paint.Lip is
        // reached at x = 80.
        sketch.Fill(shape, Brush.Radial(new(-200, size.Y / 2), 280, Paint.Top, Paint.Lip));
    }
}

/// <summary>Red stripes: the part of a bar that something takes away.</summary>
public sealed record Hatching(float Phase) : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Clip(0, 0, size.X, size.Y, size.Y / 2);
        sketch.Box(0, 0, size.X, size.Y, 0, Theme.Red.Bottom);
        // Stripes lean to the right on their way up, so they start three pitches of 34 before the
        // left end to cover it too. At Phase 1 each stands where the next one stood at 0.
        for (float x = -102 + 34 * Phase; x < size.X; x += 34)
            sketch.Stroke($"M{x} {size.Y + 10} L{x + size.Y + 20} -10", 15, Theme.Red.Lip);
    }
}

static class Gloss
{
    public static Brush Between(float top, float bottom) => new(Color.White.WithAlpha(top), Color.White.WithAlpha(bottom));
}
