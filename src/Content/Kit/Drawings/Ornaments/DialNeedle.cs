namespace Hairpin.Content;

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
