namespace Hairpin.Content;

/// <summary>The picture of an item: of a part, of a print, or a swatch in its own colours.</summary>
public sealed class CustomizationItemIcon(Image iconImage)
{
    static readonly Sprite NoneSprite = Sprite.Named("forbidden");

    public void Show(CustomizationItemBase item, bool isDefault)
    {
        iconImage.Sprite = item is ObjectCustomizationItemBase { Icon: { } icon } ? icon : NoneSprite;
    }
}
