namespace Hairpin.Game;

/// <summary>Gives its object one of two widths when it appears: the small one in key-tuning variant B, whose screens hold more.</summary>
public sealed class LocalizationABInteractionController : Component
{
    public required float SmallSize { get; init; }
    public required float BigSize { get; init; }

    protected override void Created()
    {
        var rect = this.RectTransform;
        rect.SizeDelta = rect.SizeDelta with { X = KeyTuningAb.Variant == KeyTuningVariant.B ? SmallSize : BigSize };
    }
}
