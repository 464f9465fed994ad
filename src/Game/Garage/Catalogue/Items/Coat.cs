namespace Hairpin.Game;

/// <summary>What a paint looks like on the car.</summary>
/// <param name="Reflectance">How much it mirrors; 0 leaves that to the material.</param>
/// <param name="EdgeColor">What the paint turns to where it faces away from the eye.</param>
public readonly record struct Coat(Color Color, Color SecondColor, float Metallic, float Smoothness, float Reflectance, Color EdgeColor)
{
    public static Coat Lerp(Coat from, Coat to, float t) => new(
        Color.Lerp(from.Color, to.Color, t),
        Color.Lerp(from.SecondColor, to.SecondColor, t),
        Maths.Lerp(from.Metallic, to.Metallic, t),
        Maths.Lerp(from.Smoothness, to.Smoothness, t),
        Maths.Lerp(from.Reflectance, to.Reflectance, t),
        Color.Lerp(from.EdgeColor, to.EdgeColor, t));

    public void Cover(MaterialValues surface, Color color)
    {
        surface.SetColor(Material.BaseColor, color);
        surface.SetFloat(Material.Metallic, Metallic);
        surface.SetFloat(Material.Smoothness, Smoothness);
        if (Reflectance > 0) surface.SetFloat(Material.Reflectance, Reflectance);
        surface.SetColor(Material.EdgeColor, EdgeColor);
    }
}
