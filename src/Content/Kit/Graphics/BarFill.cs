namespace Hairpin.Content;

/// <summary>The coloured part of a bar. It keeps its round ends at every length.</summary>
public sealed class BarFill : Image
{
    static readonly Plate Pill = new(Theme.Round, Color.White);
    static readonly Plate Shine = new(Theme.Round, Brushes.Gloss(0.57f, 0.38f));

    float? _shown;

    /// <summary>Without colours, it runs from yellow on the left to its <see cref="Graphic.Color"/> on the right.</summary>
    public Paint? Colors { get; set; }

    /// <summary>It glides up to a new value. For bars that jump; one that is moved in every frame doesn't need it.</summary>
    public bool Glides { get; set; } = true;

    /// <summary>So many units at its left are always filled; the fill amount is a share of what remains.</summary>
    public float Lead { get; set; }

    /// <summary>Marks stand along it: it ends at its share to the unit, where others grow from a round drop.</summary>
    public bool IsMeasured { get; set; }

    protected override void Disabled() => _shown = null;

    protected override void Paint(Painter painter, Rect rect)
    {
        var share = Maths.Clamp01(FillAmount);
        if (Glides && _shown is { } before && before < share)
            share = Maths.Lerp(before, share, Maths.Approach(4 / Motion.BarFillSeconds, Time.UnscaledDelta));
        _shown = share;
        if (share < 0.001f && Lead == 0) return;
        var height = rect.Height;
        var length = IsMeasured ? MathF.Max(height, rect.Width * share) : float.Lerp(MathF.Max(height, Lead), rect.Width, share);
        var fill = rect with { Max = new(rect.Min.X + length, rect.Max.Y) };
        var shine = new Rect(fill.Min + new Vector2(0.3f, 0.6f) * height, fill.Max - new Vector2(0.3f, 0.14f) * height);
        painter.Draw(Pill, fill, Colors is null ? new Tint(Theme.Stamina.Top, Color, Across: true) : new Tint(Colors.Top, Colors.Bottom));
        painter.Draw(Shine, shine, Color.White);
    }
}
