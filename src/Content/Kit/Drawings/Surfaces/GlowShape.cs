namespace Hairpin.Content;

/// <summary>Yellow light around what is chosen or held.</summary>
public sealed record GlowShape(float Corner) : Drawing
{
    const float Ring = 7;

    public override float Overhang => 32;
    public override bool IsHollow => true;

    public override float Ends(float height) => Corner + 8;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        float corner = SolidShape.CornerAt(size.Y, Corner) + Ring;
        var outer = size + new Vector2(2 * Ring);
        sketch.Box(-Ring, -Ring, outer.X, outer.Y, corner, Brushes.Soft(Color.Hex(0xFFF6A0), blur: 22));
        sketch.Box(-Ring, -Ring, outer.X, outer.Y, corner, new Brush(Color.Hex(0xFFFBD0), Color.Hex(0xFFD93B)));
    }
}
