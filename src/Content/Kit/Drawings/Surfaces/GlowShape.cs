namespace Hairpin.Content;

/// <summary>Yellow light around what is chosen or held.</summary>
public sealed record GlowShape(float Corner) : Drawing
{
    /// <summary>How far the ring reaches out, and how far in under the edge of what it surrounds.</summary>
    const float Ring = 7, Under = 5;

    public override float Overhang(Vector2 size) => 32;
    public override bool IsHollow => true;

    public override float Ends(float height) => Corner + 8;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var corner = SolidShape.CornerAt(size.Y, Corner) + Ring;
        var outer = size + new Vector2(2 * Ring);
        sketch.Clip(Under, Under, size.X - 2 * Under, size.Y - 2 * Under, corner - Ring - Under, outside: true);
        sketch.Box(-Ring, -Ring, outer.X, outer.Y, corner, Brushes.Soft(Color.Hex(0xFFF6A0), blur: 22));
        sketch.Box(-Ring, -Ring, outer.X, outer.Y, corner, new Brush(Color.Hex(0xFFFBD0), Color.Hex(0xFFD93B)));
    }
}
