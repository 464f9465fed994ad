namespace Hairpin.Game;

/// <summary>A colour for the body, the rims, the windows …</summary>
public abstract class PaintCustomizationBase : CustomizationItemBase
{
    public required Color Color { get; init; }

    /// <summary>The material slot that it covers.</summary>
    public required string Surface { get; init; }

    /// <summary>The slot that takes the second colour, if there is one.</summary>
    public string? SecondSurface { get; init; }

    /// <param name="weathered">The paint a car comes with has seen many summers.</param>
    public abstract Coat GetCoat(bool weathered);

    /// <summary>Paints the surfaces that it is for, on any meshes.</summary>
    public void Apply(IEnumerable<MeshRenderer> paintableMeshes) => Cover(paintableMeshes, GetCoat(weathered: false), rust: 0);

    /// <summary>The same paint on a car that nobody has cared for.</summary>
    public void ApplyRust(IEnumerable<MeshRenderer> paintableMeshes) => Cover(paintableMeshes, GetCoat(weathered: true), rust: 1);

    public void Cover(MeshRenderer renderer, Coat coat)
    {
        coat.Cover(renderer.OverridesOf(Surface), coat.Color);
        if (SecondSurface is not null) coat.Cover(renderer.OverridesOf(SecondSurface), coat.SecondColor);
    }

    void Cover(IEnumerable<MeshRenderer> renderers, Coat coat, float rust)
    {
        foreach (var renderer in renderers.Where(renderer => renderer.Lives()))
        {
            Cover(renderer, coat);
            renderer.OverridesOf(Surface).SetFloat(Material.Rust, rust);
            if (SecondSurface is not null) renderer.OverridesOf(SecondSurface).SetFloat(Material.Rust, rust);
        }
    }
}
