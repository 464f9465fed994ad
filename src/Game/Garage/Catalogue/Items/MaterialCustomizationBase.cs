namespace Hairpin.Game;

/// <summary>Another material for a surface, such as mirror glass.</summary>
public sealed class MaterialCustomizationBase : CustomizationItemBase
{
    /// <summary>It takes the main colour of the car.</summary>
    public bool UseBodyPaint { get; init; }

    public Material? GetMaterial(string assetGroupKey) =>
        ProjectBuilder.GetMaterialIfLoaded(assetGroupKey, Key) ?? ProjectBuilder.GetMaterial(assetGroupKey, Key);
}
