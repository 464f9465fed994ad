namespace Hairpin.Content;

/// <summary>What can be pressed: ink line, lip, face, light from the top.</summary>
/// <param name="Sink">How far the face has gone down onto the lip.</param>
public sealed record SolidShape(Paint Paint, float Corner, float Lip, float Sink = 0) : Drawing
{
    public override float Overhang(Vector2 size) => 28;

    public override float Ends(float height) => Corner + 14;

    /// <summary>A low body gets a smaller corner, so that it never becomes a pill.</summary>
    public static float CornerAt(float height, float wanted) => MathF.Min(wanted, height * 0.36f + 4);

    public override void Draw(Sketch sketch, Vector2 size)
    {
        const float edge = Theme.Edge;
        var corner = CornerAt(size.Y, Corner);
        var width = size.X - 2 * edge;
        var face = size.Y - 2 * edge - Lip;
        sketch.Box(0, 10, size.X, size.Y, corner + 12, Brushes.Soft(Theme.Shade, blur: 16));
        sketch.Move(0, Sink);
        sketch.Box(0, 0, size.X, size.Y - Sink, corner, Theme.Ink);
        sketch.Box(edge, edge, width, face + Lip - Sink, corner - edge, Paint.Lip);
        sketch.Box(edge, edge, width, face, corner - edge, Paint.Face);

        // The light: a bright rim, and a sheen on the upper part.
        sketch.Frame(edge, edge, width, MathF.Min(face, 2 * corner + 20), corner - edge, 5, Brushes.Gloss(0.69f, 0));
        sketch.Box(edge + 8, edge + 8, width - 16, MathF.Min(face * 0.4f, 90), corner - edge - 8, Brushes.Gloss(0.235f, 0.06f));
    }
}
