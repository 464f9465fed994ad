namespace Hairpin.Game;

/// <summary>Parts that hang on the marked points of other parts, and move over when those are changed: exhausts and plates.</summary>
public sealed class ConnectedMultipleObjectCustomizationHandler<TPoint> : PartCustomizationHandler where TPoint : Component
{
    public required IReadOnlyList<PartCustomizationHandler> Hosts { get; init; }

    protected override IEnumerable<SceneObject> Mounts =>
        from host in Hosts
        from part in host.GetInstances()
        from point in part.GetAllInChildren<TPoint>()
        select point.SceneObject;

    public override void Follow(CustomizationItemBase other)
    {
        if (Hosts.Any(host => host.Item == other)) Rebuild();
    }
}
