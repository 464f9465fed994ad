namespace Hairpin.Game;

/// <summary>What a paint looks like on the car.</summary>
public readonly record struct Coat(Color Color, Color SecondColor, float Metallic, float Smoothness)
{
    public static Coat Lerp(Coat from, Coat to, float t) => new(
        Color.Lerp(from.Color, to.Color, t),
        Color.Lerp(from.SecondColor, to.SecondColor, t),
        Maths.Lerp(from.Metallic, to.Metallic, t),
        Maths.Lerp(from.Smoothness, to.Smoothness, t));
}
