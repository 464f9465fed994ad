/*
 * Fills a slot with a freshly built copy of the item's part on each mount. Rebuild replaces the
 * list of copies, which Reveal then animates and other handlers read through GetInstances.
 * Subclasses choose the mounts and may change how a copy is placed.
 */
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
        (Transform Part, Vector3 Scale)[] parts = [.. _instances.Select(part => (part.Transform, part.Transform.LocalScale))];
        // The scales are read before this shrinks the parts: one that Place set to 2 starts at 0.1
        // and ends at 2.
        Grow(0.05f);
        // As the tween's target is this handler, Apply can stop it before Rebuild destroys the
        // parts it scales.
        Tween.Value(0.05f, 1, RevealSeconds, Grow).SetEase(Ease.OutBack).SetTarget(this);

        void Grow(float size)
        {
            foreach (var (part, scale) in parts) part.LocalScale = scale * size;
        }
    }

    protected override bool Takes(CustomizationItemBase item) => item is ObjectCustomizationItemBase;

    protected override void Refuse(CustomizationItemBase item) => Log.Warning("Item is not a valid PrefabCustomizationItemBase.");

    /// <summary>Moves a part away from where its model has it, as its item says.</summary>
    protected virtual void Place(Transform part, ObjectCustomizationItemBase item)
    {
        // The position adds to the model's own; rotation and scale replace it.
        part.LocalPosition += item.Position;
        part.LocalRotation = item.Rotation;
        part.LocalScale = item.Scale;
    }

    protected override void Rebuild()
    {
        foreach (var part in _instances) part.Destroy();
        _instances.Clear();
        // An item without a Build leaves the slot empty, since the old copies are already gone.
        if (Item is not ObjectCustomizationItemBase { Build: { } build } item) return;

        foreach (var mount in Mounts)
        {
            var part = mount.Add(build());
            Place(part.Transform, item);
            _instances.Add(part);
        }
    }
}
