namespace Hairpin.Game;

/// <summary>A slot that changes surfaces all over the car, also those of parts that are fitted later.</summary>
public abstract class SurfaceCustomizationHandler : CustomizationHandlerBase
{
    const float RevealSeconds = 1.1f;

    float _progress = 1;

    /// <summary>Where its surfaces are: the body and the wheels, with all that hangs on them, or a single thing.</summary>
    public required IReadOnlyList<SceneObject> Bodywork { get; init; }

    /// <summary>Reaches only what is marked as a <see cref="PaintableCarPart"/>: a rim, whatever else the wheel carries.</summary>
    protected virtual bool IsForMarkedParts => false;

    protected IEnumerable<MeshRenderer> Meshes =>
        from root in IsForMarkedParts ? MarkedParts : Bodywork
        from mesh in root.GetAllInChildren<MeshRenderer>(includeInactive: true)
        where mesh.Get<ExternallyOwnedWheelChild>() is null
        select mesh;

    IEnumerable<SceneObject> MarkedParts =>
        from root in Bodywork
        from part in root.GetAllInChildren<PaintableCarPart>(includeInactive: true)
        select part.SceneObject;

    public override void Follow(CustomizationItemBase other)
    {
        if (other is ObjectCustomizationItemBase && Item is not null) Cover(_progress);
    }

    public override void Reveal()
    {
        Cover(0);
        Tween.Value(0, 1, RevealSeconds, Cover).SetEase(Ease.InOutSine).SetTarget(this);
    }

    protected override void Rebuild() => Cover(1);

    /// <param name="progress">From the look before the last item (0) to that item's (1).</param>
    protected abstract void Cover(MeshRenderer renderer, float progress);

    void Cover(float progress)
    {
        _progress = progress;
        foreach (var mesh in Meshes) Cover(mesh, progress);
    }
}
