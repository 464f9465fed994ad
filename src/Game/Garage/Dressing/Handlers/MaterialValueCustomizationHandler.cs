namespace Hairpin.Game;

/// <summary>Lets a surface rust by itself: the rims, which may be newer than the car.</summary>
public sealed class MaterialValueCustomizationHandler : SurfaceCustomizationHandler
{
    public required string Surface { get; init; }

    protected override bool IsForMarkedParts => true;

    public override void Reveal() { }

    protected override bool Takes(CustomizationItemBase item) => item is MaterialValueCustomizationItem;

    protected override void Refuse(CustomizationItemBase item) => Log.Warning("Item is not a MaterialValueCustomization.");

    protected override void Cover(MeshRenderer renderer, float progress) => (Item as MaterialValueCustomizationItem)?.Apply(renderer, Surface);
}
