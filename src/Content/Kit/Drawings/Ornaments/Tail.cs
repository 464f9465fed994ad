namespace Hairpin.Content;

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
