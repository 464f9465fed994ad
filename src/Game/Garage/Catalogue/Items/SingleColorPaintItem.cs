namespace Hairpin.Game;

/// <summary>One colour, for rims, windows, calipers, a bonnet or the light under the car.</summary>
public sealed class SingleColorPaintItem : PaintCustomizationBase
{
    public override Coat GetCoat(bool weathered) =>
        new(Color, Color, Metallic: weathered ? 0 : 0.58f, Smoothness: 0.9f, Reflectance: 0, EdgeColor: default);

    public void ApplyToDecalProjector(Material decalProjector) => decalProjector.SetColor(Material.BaseColor, Color);
}
