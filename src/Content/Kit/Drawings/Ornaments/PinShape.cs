namespace Hairpin.Content;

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
