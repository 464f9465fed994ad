namespace Hairpin.Game;

/// <summary>Paints the body, the windows or the brakes.</summary>
public class PaintCustomizationHandler : SurfaceCustomizationHandler
{
    Coat _before;
    Coat _coat;
    long _coatedInFrame;

    /// <summary>Body paint waits for the rust to go: until then a new colour shows only while it is tried on.</summary>
    public BodyRustCustomizationHandler? Rust { get; init; }

    /// <summary>A part that may have a colour of its own.</summary>
    public PaintConnectedCustomizationHandler? Apart { get; init; }

    public override void Follow(CustomizationItemBase other)
    {
        if (Item is not null && (other == Rust?.Item || other == Apart?.Item)) Apply(Item);
        else base.Follow(other);
    }

    protected override bool Takes(CustomizationItemBase item) => item is PaintCustomizationBase;

    protected override void Refuse(CustomizationItemBase item) { }

    protected override void Rebuild()
    {
        if (Item is not PaintCustomizationBase paint) return;

        var state = GetInParents<CustomizationController>()!.State;
        var original = state?.GetDefaultItem(paint.CustomizationType) as PaintCustomizationBase;
        if (Rust is { IsRusted: true } && original is not null && !state!.IsPreviewed(paint)) paint = original;

        // A step of tuning may bring two paints at once. The player has seen neither, and watches the one that he gets cover the old.
        if (_coatedInFrame != Time.FrameCount) _before = _coat;
        _coatedInFrame = Time.FrameCount;
        _coat = paint.GetCoat(weathered: paint == original);
        base.Rebuild();
    }

    protected override void Cover(MeshRenderer renderer, float progress)
    {
        if (Apart?.Covers(renderer) != true) ((PaintCustomizationBase)Item!).Cover(renderer, Coat.Lerp(_before, _coat, progress));
    }
}
