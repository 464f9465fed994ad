namespace Hairpin.Game;

/// <summary>A slot that is filled with copies of a part, one on each of its mounts.</summary>
public abstract class PartCustomizationHandler : CustomizationHandlerBase
{
    const float RevealSeconds = 0.55f;

    readonly List<SceneObject> _instances = [];

    protected abstract IEnumerable<SceneObject> Mounts { get; }

    public IReadOnlyList<SceneObject> GetInstances() => _instances;

    public override void Reveal()
    {
        Grow(0.05f);
        Tween.Value(0.05f, 1, RevealSeconds, Grow).SetEase(Ease.OutBack).SetTarget(this);
    }

    protected override void Rebuild()
    {
        foreach (var part in _instances) part.Destroy();
        _instances.Clear();
        if (Item is not ObjectCustomizationItemBase { Build: { } build }) return;

        foreach (var mount in Mounts) _instances.Add(mount.Add(build()));
    }

    void Grow(float size)
    {
        foreach (var part in _instances) part.Transform.LocalScale = new(size);
    }
}

/// <summary>One part on the body: a bumper, a wing, a roof load.</summary>
public sealed class ObjectCustomizationHandler : PartCustomizationHandler
{
    public required SceneObject Parent { get; init; }

    protected override IEnumerable<SceneObject> Mounts => [Parent];
}

/// <summary>The same part in several places: a rim in each wheel.</summary>
public sealed class MultipleObjectCustomizationHandler : PartCustomizationHandler
{
    public required IReadOnlyList<SceneObject> Parents { get; init; }

    protected override IEnumerable<SceneObject> Mounts => Parents;
}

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

/// <summary>Marks where an exhaust leaves a bumper, looking out of the car.</summary>
public sealed class ExhaustPoint : Component;

/// <summary>Marks where a bumper carries the number plate, looking out of the car.</summary>
public sealed class PlatePoint : Component;
