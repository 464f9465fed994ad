namespace Hairpin.Game;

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
