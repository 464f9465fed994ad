namespace Hairpin.Game;

/// <summary>One colour, for rims and windows.</summary>
public sealed class SingleColorPaintItem : PaintCustomizationBase
{
    public override Coat GetCoat(bool weathered) => new(Color, Color, Metallic: weathered ? 0 : 0.58f, Smoothness: 0.9f);
}
