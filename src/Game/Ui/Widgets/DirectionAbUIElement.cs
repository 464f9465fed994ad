namespace Hairpin.Game;

/// <summary>Something that has a second place, for a mirrored screen. It starts in its usual one.</summary>
public sealed class DirectionAbUIElement : Component
{
    public required Placement Default { get; set; }
    public required Placement Flip { get; set; }

    public void SetDefault() => Apply(Default);

    public void SetFlip() => Apply(Flip);

    /// <summary>Takes the place where it lies now as its usual one.</summary>
    public void SetDefaultValues() => Default = Placement.Of(this.RectTransform);

    /// <summary>Takes the place where it lies now as its mirrored one.</summary>
    public void SetFlipValues() => Flip = Placement.Of(this.RectTransform);

    protected override void Created() => SetDefault();

    void Apply(Placement placement)
    {
        var rect = this.RectTransform;
        (rect.AnchoredPosition, rect.AnchorMin, rect.AnchorMax, rect.Pivot) = placement;
    }

    /// <summary>Where it lies, and the point from which it grows. Its size is its own.</summary>
    public readonly record struct Placement(Vector2 AnchoredPosition, Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot)
    {
        public static Placement Of(RectTransform rect) => new(rect.AnchoredPosition, rect.AnchorMin, rect.AnchorMax, rect.Pivot);

        public static Placement At(Box box, float pivotX, float pivotY)
        {
            var rect = new RectTransform(box);
            rect.PivotAt(pivotX, pivotY);
            return Of(rect);
        }
    }
}
