namespace Hairpin.Content;

/// <summary>The soft shadow under a car. Seen from the front, the far wheels stand higher and it leans with them.</summary>
public sealed record CarShadow(bool Leans) : Drawing
{
    public override float Overhang => 60;
    public override float Detail => 0.5f;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var shade = Theme.Shade.WithAlpha(0.55f);
        float lean = Leans ? size.X * 0.06f : 0;
        float half = size.Y / 2;
        sketch.Stroke($"M{half} {half - lean} L{size.X - half} {half + lean}", size.Y, Brushes.Soft(shade, blur: size.X * 0.06f));
    }
}
