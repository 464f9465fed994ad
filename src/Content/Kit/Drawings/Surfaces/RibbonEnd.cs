namespace Hairpin.Content;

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
