/*
 * Paints a car as large as its rectangle allows, centred on the lower edge, after the shadow it
 * stands on. A sprite that is no Picture is left to the base class.
 */
namespace Hairpin.Content;

/// <summary>A picture of a car that stands on the lower edge of its rectangle, on its shadow.</summary>
public sealed class CarImage : Image
{
    static readonly CarShadow Straight = new(Leans: false);
    static readonly CarShadow Leaning = new(Leans: true);

    protected override void Paint(Painter painter, Rect rect)
    {
        if (Sprite is not Picture picture)
        {
            base.Paint(painter, rect);
            return;
        }
        // The width is capped so that the height fits too: in 300 by 100, a picture of aspect 2
        // becomes 200 by 100.
        var width = MathF.Min(rect.Width, rect.Height * picture.Aspect);
        var height = width / picture.Aspect;
        var floor = new Vector2(rect.Center.X, rect.Min.Y);
        var isSide = picture.Name.EndsWith("_side", StringComparison.Ordinal);
        var shadowLift = new Vector2(0, width * (isSide ? 0.04f : 0.135f));
        var shadowSize = width * new Vector2(0.84f, isSide ? 0.05f : 0.16f);
        painter.Draw(isSide ? Straight : Leaning, Rect.Around(floor + shadowLift, shadowSize), Color.White.WithAlpha(Alpha));
        painter.Draw(picture, Rect.Around(floor + new Vector2(0, height / 2), new(width, height)), Color);
    }
}
