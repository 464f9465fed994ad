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

    protected override bool Takes(CustomizationItemBase item) => item is ObjectCustomizationItemBase;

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
