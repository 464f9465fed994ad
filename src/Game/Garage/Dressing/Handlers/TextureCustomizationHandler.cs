namespace Hairpin.Game;

/// <summary>Prints a picture on some surfaces: a wrap on the paint, a flag on its cloth, words on a number plate.</summary>
public sealed class TextureCustomizationHandler : SurfaceCustomizationHandler
{
    Texture? _texture;

    /// <summary>The material slots that take the print.</summary>
    public required IReadOnlyList<string> Surfaces { get; init; }

    /// <summary>The prints of this slot.</summary>
    public required string AssetGroupKey { get; init; }

    /// <summary>How often the picture fits into a metre of the mesh, and by which share of itself it is moved.</summary>
    public required Func<MeshRenderer, (Vector2 Tiling, Vector2 Offset)> PlaceOn { get; init; }

    /// <summary>What is there only to be printed on goes with its print: a flag, a strip of foil.</summary>
    public bool HidesWhenEmpty { get; set; }

    public override void Reveal() { }

    protected override bool Takes(CustomizationItemBase item) => item is TextureCustomizationItemBase;

    protected override void Rebuild()
    {
        _texture = (Item as TextureCustomizationItemBase)?.GetTexture(AssetGroupKey);
        if (HidesWhenEmpty)
        {
            foreach (var carrier in Bodywork) carrier.Active = _texture is not null;
        }
        base.Rebuild();
    }

    protected override void Cover(MeshRenderer renderer, float progress)
    {
        foreach (var surface in Surfaces.Select(renderer.OverridesOf))
        {
            surface.Remove(Material.BaseMap);
            if (_texture is null) continue;

            var (tiling, offset) = PlaceOn(renderer);
            surface.SetTexture(Material.BaseMap, _texture);
            surface.SetTiling(Material.BaseMap, tiling, offset);
        }
    }
}
