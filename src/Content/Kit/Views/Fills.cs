namespace Hairpin.Content;

/// <summary>The coloured part of a bar. It keeps its round ends at every length.</summary>
public sealed class BarFill : Image
{
    static readonly Plate Pill = new(Theme.Round, Color.White);
    static readonly Plate Shine = new(Theme.Round, Gloss.Between(0.57f, 0.38f));

    float _shown = -1;

    /// <summary>Without colours, it runs from yellow on the left to its <see cref="Graphic.Color"/> on the right.</summary>
    public Paint? Colors { get; set; }

    /// <summary>It glides to a new value. For bars that jump; one that is moved in every frame doesn't need it.</summary>
    public bool Glides { get; set; } = true;

    /// <summary>This much of it is always filled, and the share is one of the rest.</summary>
    public float Lead { get; set; }

    protected override void Disabled() => _shown = -1;

    protected override void Paint(Painter painter, Rect rect)
    {
        float share = Maths.Clamp01(FillAmount);
        _shown = Glides && _shown >= 0 ? Maths.Lerp(_shown, share, Maths.Approach(4 / Motion.BarFill, Time.UnscaledDelta)) : share;
        if (_shown < 0.001f && Lead == 0)
            return;
        float height = rect.Height;
        var fill = rect with { Max = new(rect.Min.X + float.Lerp(MathF.Max(height, Lead), rect.Width, _shown), rect.Max.Y) };
        var shine = new Rect(fill.Min + new Vector2(0.3f, 0.6f) * height, fill.Max - new Vector2(0.3f, 0.14f) * height);
        painter.Draw(Pill, fill, Colors is null ? new Tint(Theme.Stamina.Top, Color, Across: true) : new Tint(Colors.Top, Colors.Bottom));
        painter.Draw(Shine, shine, Color.White);
    }
}

/// <summary>A few steps towards a reward; <see cref="Image.FillAmount"/> is the share of them that is done.</summary>
public sealed class StepsFill : Image
{
    const float Gap = 4;

    static readonly Plate Groove = new(Theme.Round, Theme.Ink);
    static readonly Plate Step = new(7, Color.White);

    public required int Count { get; set; }
    public required Paint Colors { get; init; }

    protected override void Paint(Painter painter, Rect rect)
    {
        painter.Draw(Groove, rect, Color.White);
        var inside = rect.Grow(-Gap);
        float pitch = (inside.Width + Gap) / Count;
        for (int i = 0; i < Count; i++)
        {
            var corner = inside.Min + new Vector2(i * pitch, 0);
            var tint = i < MathF.Round(FillAmount * Count)
                ? new Tint(Colors.Top, Colors.Bottom)
                : new Tint(Theme.Hollow.Bottom, Theme.Hollow.Top);
            painter.Draw(Step, new Rect(corner, corner + new Vector2(pitch - Gap, inside.Height)), tint);
        }
    }
}

/// <summary>A picture of a car that stands on the lower edge of its rectangle, on its shadow.</summary>
public sealed class CarImage : Image
{
    static readonly CarShadow Straight = new(Leans: false);
    static readonly CarShadow Leaning = new(Leans: true);

    protected override void Paint(Painter painter, Rect rect)
    {
        if (Sprite is not Picture picture)
            return;
        float width = MathF.Min(rect.Width, rect.Height * picture.Aspect);
        var floor = new Vector2(rect.Center.X, rect.Min.Y);
        bool isSide = picture.Name.EndsWith("_side", StringComparison.Ordinal);
        var shadow = Rect.Around(
            floor + new Vector2(0, width * (isSide ? 0.04f : 0.135f)), width * new Vector2(0.84f, isSide ? 0.05f : 0.16f));
        painter.Draw(isSide ? Straight : Leaning, shadow, Color.White.WithAlpha(Alpha));
        painter.Draw(picture, Rect.Around(floor + new Vector2(0, width / picture.Aspect / 2), new(width, width / picture.Aspect)), Color);
    }
}
