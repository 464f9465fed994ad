namespace Hairpin.Game;

/// <summary>Rust, or its absence. How far it has got is the car's affair; this is what it looks like.</summary>
public sealed class BodyRustCustomizationItemBase : CustomizationItemBase
{
    public required bool IsRusted { get; init; }

    /// <summary>Multiplied with the diffuse texture.</summary>
    public Color Color { get; init; } = Color.White;

    /// <summary>How often the textures fit into a metre.</summary>
    public Vector2 TilingAndOffset { get; init; } = Vector2.One;

    public float Metallic { get; init; }

    // An empty name is no texture.
    public string DiffuseTextureName { get; init; } = "";
    public string RoughnessTextureName { get; init; } = "";
    public string BumpTextureName { get; init; } = "";
    public string AmbientOcclusionTextureName { get; init; } = "";
    public string MetallicTextureName { get; init; } = "";

    public IEnumerable<string> TextureNames => Textures.Select(texture => texture.Name).Where(name => name != "");

    (string Value, string Name)[] Textures =>
    [
        (Material.RustMap, DiffuseTextureName),
        (Material.RustRoughness, RoughnessTextureName),
        (Material.RustBump, BumpTextureName),
        (Material.RustOcclusion, AmbientOcclusionTextureName),
        (Material.RustMetal, MetallicTextureName),
    ];

    /// <summary>Gives meshes this kind of rust. Taking rust away leaves its look, so that it can fade.</summary>
    public void Apply(IEnumerable<MeshRenderer> paintableMeshes, string assetGroupKey)
    {
        if (!IsRusted) return;

        var look = new MaterialValues();
        look.SetColor(Material.RustColor, Color);
        look.SetFloat(Material.RustMetallic, Metallic);
        look.SetTiling(Material.RustMap, TilingAndOffset, Vector2.Zero);
        foreach (var (value, name) in Textures)
        {
            if (name != "" && ProjectBuilder.GetTextureIfLoaded(assetGroupKey, name) is var loaded
                && (loaded ?? ProjectBuilder.GetTexture(assetGroupKey, name)) is { } texture) look.SetTexture(value, texture);
        }
        foreach (var mesh in paintableMeshes.Where(mesh => mesh.Lives())) mesh.Overrides.CopyFrom(look);
    }
}
