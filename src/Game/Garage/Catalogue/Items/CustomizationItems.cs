namespace Hairpin.Game;

/// <summary>How rare an item is. Stock parts are of no tier, and are never marked as new.</summary>
public enum CustomizationTierType { None, Common, Rare, Epic, Legendary }

/// <summary>Another material for a surface, such as mirror glass.</summary>
public sealed class MaterialCustomizationBase : CustomizationItemBase
{
    /// <summary>It takes the main colour of the car.</summary>
    public bool UseBodyPaint { get; init; }

    public Material? GetMaterial(string assetGroupKey) =>
        ProjectBuilder.GetMaterialIfLoaded(assetGroupKey, Key) ?? ProjectBuilder.GetMaterial(assetGroupKey, Key);
}

/// <summary>Something printed on the car: a wrap, a flag, a number plate.</summary>
public sealed class TextureCustomizationItemBase : CustomizationItemBase
{
    /// <summary>The picture, out of the prints of a slot.</summary>
    public Texture? GetTexture(string assetGroupKey) => IsNothing
        ? null
        : ProjectBuilder.GetTextureIfLoaded(assetGroupKey, Key) ?? ProjectBuilder.GetTexture(assetGroupKey, Key);
}

/// <summary>A part that is bolted on.</summary>
public sealed class ObjectCustomizationItemBase : CustomizationItemBase
{
    /// <summary>Builds the part, in its place. The item that leaves its slot empty has none.</summary>
    public Func<SceneObject>? Build { get; init; }

    // How it stands beside the place that its model gives it.
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
    public Vector3 Scale { get; init; } = Vector3.One;
}

/// <summary>A number that changes the car's look.</summary>
public abstract class ValueCustomizationItemBase : CustomizationItemBase
{
    public required float Value { get; init; }
}

/// <summary>A setting, such as the degrees of camber.</summary>
public sealed class SingleValueCustomizationItem : ValueCustomizationItemBase;

/// <summary>How far rust has got, from 0 to 1.</summary>
public sealed class MaterialValueCustomizationItem : ValueCustomizationItemBase
{
    public void Apply(MeshRenderer paintableMesh, string surface) => paintableMesh.OverridesOf(surface).SetFloat(Material.Rust, Value);
}

/// <summary>One colour, for rims, windows, calipers, a bonnet or the light under the car.</summary>
public sealed class SingleColorPaintItem : PaintCustomizationBase
{
    public override Coat GetCoat(bool weathered) =>
        new(Color, Color, Metallic: weathered ? 0 : 0.58f, Smoothness: 0.9f, Reflectance: 0, EdgeColor: default);

    public void ApplyToDecalProjector(Material decalProjector) => decalProjector.SetColor(Material.BaseColor, Color);
}
