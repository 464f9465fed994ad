namespace Hairpin.Game;

/// <summary>One part on the body: a bumper, a wing, a roof load.</summary>
public sealed class ObjectCustomizationHandler : PartCustomizationHandler
{
    public required SceneObject Parent { get; init; }

    protected override IEnumerable<SceneObject> Mounts => [Parent];

    protected override void Refuse(CustomizationItemBase item) { }
}

/// <summary>The same part in several places: a rim in each wheel.</summary>
public sealed class MultipleObjectCustomizationHandler : PartCustomizationHandler
{
    public required IReadOnlyList<SceneObject> Parents { get; init; }

    protected override IEnumerable<SceneObject> Mounts => Parents;

    /// <summary>A rim must stay in the middle of its tyre, and fill it.</summary>
    protected override void Place(Transform part, ObjectCustomizationItemBase item) => part.LocalRotation = item.Rotation;
}

/// <summary>Parts that hang on the marked points of another part, and move over when that is changed: the exhausts on a bumper.</summary>
public sealed class ConnectedMultipleObjectCustomizationHandler : PartCustomizationHandler
{
    public required PartCustomizationHandler Host { get; init; }

    protected override IEnumerable<SceneObject> Mounts =>
        from part in Host.GetInstances()
        from point in part.GetAllInChildren<ExhaustPoint>()
        select point.SceneObject;

    public override void Follow(CustomizationItemBase other)
    {
        if (Host.Item == other) Rebuild();
    }
}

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
