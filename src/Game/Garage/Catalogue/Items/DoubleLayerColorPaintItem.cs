namespace Hairpin.Game;

/// <summary>Body paint: a main colour, and a second one for roof, stripes and wings. A clear coat lies over both.</summary>
public sealed class DoubleLayerColorPaintItem : PaintCustomizationBase
{
    const float WeatheredSmoothness = 0.5f;

    // Metal flake from here on lets the second colour through at the edges, and from there on the paint is plate that mirrors.
    const float Flake = 0.4f, Plate = 0.8f, PlateReflectance = 0.55f;

    public required Color AdditiveColor { get; init; }
    public float Metallic { get; init; } = 0.2f;
    public float Smoothness { get; init; } = 0.9f;

    /// <summary>How much clear coat there is: none on matt paint.</summary>
    public float CoatMask { get; init; } = 0.9f;
    public float CoatSmooth { get; init; } = 0.9f;

    public override Coat GetCoat(bool weathered) => new(
        Color,
        AdditiveColor,
        weathered ? 0 : Metallic,
        weathered ? WeatheredSmoothness : Maths.Lerp(Smoothness, CoatSmooth, CoatMask),
        Maths.Lerp(CoatMask / 12, PlateReflectance, Share(Plate, Metallic)),
        AdditiveColor.WithAlpha(weathered ? 0 : Share(Flake, Metallic)));

    static float Share(float from, float value) => MathF.Max(0, value - from) / (1 - from);
}
