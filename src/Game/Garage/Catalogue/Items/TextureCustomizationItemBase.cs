namespace Hairpin.Game;

/// <summary>Something printed on the car: a wrap, a flag, a number plate.</summary>
public sealed class TextureCustomizationItemBase : CustomizationItemBase
{
    /// <summary>The picture, out of the prints of a slot.</summary>
    public Texture? GetTexture(string assetGroupKey) => IsNothing
        ? null
        : ProjectBuilder.GetTextureIfLoaded(assetGroupKey, Key) ?? ProjectBuilder.GetTexture(assetGroupKey, Key);
}
