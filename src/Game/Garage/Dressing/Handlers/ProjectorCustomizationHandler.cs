/*
 * Shows a coloured decal under the car: Rebuild switches it on or off and colours it, and Reveal
 * only toggles its visibility.
 */
namespace Hairpin.Game;

/// <summary>Light of any colour on the ground under the car.</summary>
public sealed class ProjectorCustomizationHandler : CustomizationHandlerBase
{
    const float RevealSeconds = 1.2f;

    Material? _decalMaterial;

    public required MeshRenderer DecalProjector { get; init; }

    /// <summary>It flickers on, as gas lamps do.</summary>
    public override void Reveal() => Tween.Value(0, 1, RevealSeconds, progress =>
        DecalProjector.SceneObject.Active = progress is > 0.92f or > 0.5f and < 0.7f or > 0.2f and < 0.3f).SetTarget(this);

    protected override bool Takes(CustomizationItemBase item) => item is SingleColorPaintItem;

    protected override void Rebuild()
    {
        // Both a missing item and one that is nothing turn the light off.
        DecalProjector.SceneObject.Active = Item is { IsNothing: false };
        // Only the first call copies the material and hands the copy to the projector; later ones
        // recolour that copy, leaving the source material alone.
        _decalMaterial ??= DecalProjector.Material = DecalProjector.MaterialOf(0)!.Copy();
        (Item as SingleColorPaintItem)?.ApplyToDecalProjector(_decalMaterial);
    }
}
