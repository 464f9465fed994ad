namespace Hairpin.Game;

/// <summary>Body paint: a main colour, and a second one for roof, stripes and wings.</summary>
public sealed class DoubleLayerColorPaintItem : PaintCustomizationBase
{
    const float WeatheredSmoothness = 0.5f;

    public required Color AdditiveColor { get; init; }
    public float Metallic { get; init; } = 0.2f;
    public float Smoothness { get; init; } = 0.95f;

    public override Coat GetCoat(bool weathered) =>
        weathered ? new(Color, AdditiveColor, Metallic: 0, WeatheredSmoothness) : new(Color, AdditiveColor, Metallic, Smoothness);
}
