namespace Hairpin.Content;

/// <summary>A row of CarPaints.csv. Saved games count the rows of a type, so new colours go below the old ones.</summary>
public sealed class CarPaint
{
    public CustomizationType Type { get; init; }
    public string Key { get; init; } = "";
    public Color Color { get; init; }

    /// <summary>For body paint: roof, stripes and wings.</summary>
    public Color? AdditiveColor { get; init; }

    // For body paint. An empty cell means an ordinary gloss.
    public float? Metallic { get; init; }
    public float? Smoothness { get; init; }
    public float? CoatMask { get; init; }
    public float? CoatSmooth { get; init; }
}
