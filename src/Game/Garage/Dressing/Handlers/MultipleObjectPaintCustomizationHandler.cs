namespace Hairpin.Game;

/// <summary>Paints a part that is there several times, and nothing else of what it hangs on: the rims of the wheels.</summary>
public sealed class MultipleObjectPaintCustomizationHandler : PaintCustomizationHandler
{
    protected override bool IsForMarkedParts => true;

    protected override void Refuse(CustomizationItemBase item) => CustomizationLogger.LogWarning("Item is not a PaintCustomizationBase.");

    protected override void Rebuild()
    {
        if (!Meshes.Any()) CustomizationLogger.LogWarning("No instances found to apply paint customization.");
        base.Rebuild();
    }
}
