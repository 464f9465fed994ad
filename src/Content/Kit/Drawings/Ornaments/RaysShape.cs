namespace Hairpin.Content;

/// <summary>Light rays behind a prize. With a corner they fill a rounded window, else they fade out in a circle.</summary>
public sealed record RaysShape(float Strength, float Corner = 0) : Drawing
{
    const int Count = 14;

    public override float Detail => Corner > 0 ? 0.6f : 0.35f;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var center = size / 2;
        var radius = Corner > 0 ? center.Length() : center.X;
        var light = Brush.Radial(center, radius, Color.Hex(0xFFF6BE, Strength), Color.Hex(0xFFF6BE, 0));
        Vector2 Tip(float ray) => center + 2 * radius * new Vector2(MathF.Cos(ray * MathF.Tau / Count), MathF.Sin(ray * MathF.Tau / Count));

        sketch.Clip(0, 0, size.X, size.Y, Corner);
        sketch.Circle(center, radius, light);
        for (var ray = 0; ray < Count; ray++) sketch.Fill([center, Tip(ray), Tip(ray + 0.5f)], light);
    }
}
