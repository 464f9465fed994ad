namespace Hairpin.Game;

/// <summary>How rare an item is. Stock parts are of no tier, and are never marked as new.</summary>
public enum CustomizationTierType { None, Common, Rare, Epic, Legendary }

/// <summary>Something a car can wear. Never changes: who owns and wears it stands in a <see cref="CarCustomizationState"/>.</summary>
public abstract class CustomizationItemBase
{
    /// <summary>Its place among the items of its type, from 1. Saved games hold it, so new items go to the end.</summary>
    public required int ID { get; init; }

    public required CustomizationType CustomizationType { get; init; }
    public CustomizationTierType CustomizationTierType { get; init; }

    /// <summary>What the sheets call it: "big_wing", "poppy".</summary>
    public required string Key { get; init; }

    public override string ToString() => $"{CustomizationType}={Key}";
}

/// <summary>A part that is bolted on.</summary>
public sealed class ObjectCustomizationItemBase : CustomizationItemBase
{
    /// <summary>Builds the part. The item that leaves its slot empty has none.</summary>
    public Func<SceneObject>? Build { get; init; }
}

/// <summary>Rust, or its absence.</summary>
public sealed class BodyRustCustomizationItemBase : CustomizationItemBase
{
    public required bool IsRusted { get; init; }
}

/// <summary>A setting, such as the degrees of camber.</summary>
public sealed class SingleValueCustomizationItem : CustomizationItemBase
{
    public required float Value { get; init; }
}

/// <summary>A colour for the body, the rims or the windows.</summary>
public abstract class PaintCustomizationBase : CustomizationItemBase
{
    public required Color Color { get; init; }

    /// <param name="weathered">The paint a car comes with has seen many summers.</param>
    public abstract Coat GetCoat(bool weathered);
}

/// <summary>One colour, for rims and windows.</summary>
public sealed class SingleColorPaintItem : PaintCustomizationBase
{
    public override Coat GetCoat(bool weathered) => new(Color, Color, Metallic: weathered ? 0 : 0.58f, Smoothness: 0.9f);
}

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

/// <summary>What a paint looks like on the car.</summary>
public readonly record struct Coat(Color Color, Color SecondColor, float Metallic, float Smoothness)
{
    public static Coat Lerp(Coat from, Coat to, float t) => new(
        Color.Lerp(from.Color, to.Color, t),
        Color.Lerp(from.SecondColor, to.SecondColor, t),
        Maths.Lerp(from.Metallic, to.Metallic, t),
        Maths.Lerp(from.Smoothness, to.Smoothness, t));
}
