namespace Hairpin.Game;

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

        _before = _coat;
        _coat = paint.GetCoat(weathered: paint == original);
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
