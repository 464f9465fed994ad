namespace Hairpin.Game;

/// <summary>A slot that changes surfaces all over the car, also those of parts that are fitted later.</summary>
public abstract class SurfaceCustomizationHandler : CustomizationHandlerBase
{
    const float RevealSeconds = 1.1f;

    float _progress = 1;

    /// <summary>The body and the wheels, with all that hangs on them.</summary>
    public required IReadOnlyList<SceneObject> Bodywork { get; init; }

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
        foreach (var root in Bodywork)
        {
            foreach (var renderer in root.GetAllInChildren<MeshRenderer>(includeInactive: true)) Cover(renderer, progress);
        }
    }
}

/// <summary>Paints the material slots of one name: the body's, the rims' or the windows'.</summary>
public sealed class PaintCustomizationHandler : SurfaceCustomizationHandler
{
    Coat _before;
    Coat _coat;

    public required string Slot { get; init; }
    public string? SecondSlot { get; init; }

    /// <summary>Body paint waits for the rust to go: until then a new colour shows only while it is tried on.</summary>
    public BodyRustCustomizationHandler? Rust { get; init; }

    public override void Follow(CustomizationItemBase other)
    {
        if (other == Rust?.Item && Item is not null) Apply(Item);
        else base.Follow(other);
    }

    protected override void Rebuild()
    {
        if (Item is not PaintCustomizationBase paint) return;

        var state = GetInParents<CustomizationController>()!.State;
        var original = state?.GetDefaultItem(paint.CustomizationType) as PaintCustomizationBase;
        if (Rust is { IsRusted: true } && original is not null && !state!.IsPreviewed(paint)) paint = original;

        (_before, _coat) = (_coat, paint.GetCoat(weathered: paint == original));
        base.Rebuild();
    }

    protected override void Cover(MeshRenderer renderer, float progress)
    {
        var coat = Coat.Lerp(_before, _coat, progress);
        Paint(renderer.OverridesOf(Slot), coat.Color, coat);
        if (SecondSlot is not null) Paint(renderer.OverridesOf(SecondSlot), coat.SecondColor, coat);
    }

    static void Paint(MaterialValues surface, Color color, Coat coat)
    {
        surface.SetColor(Material.BaseColor, color);
        surface.SetFloat(Material.Metallic, coat.Metallic);
        surface.SetFloat(Material.Smoothness, coat.Smoothness);
    }
}

/// <summary>Lets rust eat paint and metal, and takes it away again.</summary>
public sealed class BodyRustCustomizationHandler : SurfaceCustomizationHandler
{
    /// <summary>The material slots that rust, and how badly.</summary>
    public required IReadOnlyList<(string Slot, float Rust)> Surfaces { get; init; }

    public bool IsRusted => Item is BodyRustCustomizationItemBase { IsRusted: true };

    protected override void Cover(MeshRenderer renderer, float progress)
    {
        var share = IsRusted ? progress : 1 - progress;
        foreach (var (slot, rust) in Surfaces) renderer.OverridesOf(slot).SetFloat(Material.Rust, rust * share);
    }
}
