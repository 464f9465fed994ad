namespace Hairpin.Game;

/// <summary>A colour for the body, the rims or the windows.</summary>
public abstract class PaintCustomizationBase : CustomizationItemBase
{
    public required Color Color { get; init; }

    /// <param name="weathered">The paint a car comes with has seen many summers.</param>
    public abstract Coat GetCoat(bool weathered);
}
