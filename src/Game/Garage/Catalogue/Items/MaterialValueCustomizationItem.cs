namespace Hairpin.Game;

/// <summary>How far rust has got, from 0 to 1.</summary>
public sealed class MaterialValueCustomizationItem : ValueCustomizationItemBase
{
    public void Apply(MeshRenderer paintableMesh, string surface) => paintableMesh.OverridesOf(surface).SetFloat(Material.Rust, Value);
}
