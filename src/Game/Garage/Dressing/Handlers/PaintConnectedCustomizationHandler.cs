namespace Hairpin.Game;

/// <summary>A colour for one part alone: the bonnet. Without one the part follows the body.</summary>
public sealed class PaintConnectedCustomizationHandler : CustomizationHandlerBase
{
    public required PartCustomizationHandler Part { get; init; }

    IEnumerable<MeshRenderer> Meshes => Part.GetInstances().SelectMany(part => part.GetAllInChildren<MeshRenderer>(includeInactive: true));

    /// <summary>Whether this mesh has a colour of its own, which body paint must leave alone.</summary>
    public bool Covers(MeshRenderer renderer) => Item is { IsNothing: false } && Meshes.Contains(renderer);

    public override void Follow(CustomizationItemBase other)
    {
        if (other == Part.Item) Rebuild();
    }

    public override void Reveal() { }

    protected override bool Takes(CustomizationItemBase item) => item is PaintCustomizationBase;

    protected override void Refuse(CustomizationItemBase item) => CustomizationLogger.LogWarning("Item is not a PaintCustomizationBase.");

    protected override void Rebuild()
    {
        if (Item is not PaintCustomizationBase { IsNothing: false } paint) return;
        if (Part.GetInstances().Count == 0) CustomizationLogger.LogWarning("No instances found to apply paint customization.");

        foreach (var mesh in Meshes) paint.Cover(mesh, paint.GetCoat(weathered: false));
    }
}
