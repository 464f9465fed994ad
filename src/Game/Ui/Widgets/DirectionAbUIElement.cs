namespace Hairpin.Game;

/// <summary>Something that has a second place, for a mirrored screen. It starts in its usual one.</summary>
public sealed class DirectionAbUIElement : Component
{
    public required Placement Default { get; init; }
    public required Placement Flip { get; init; }

    public void SetDefault() => Apply(Default);

    public void SetFlip() => Apply(Flip);

    protected override void Created() => SetDefault();

    void Apply(Placement placement)
    {
        this.RectTransform.Pivot = placement.Pivot;
        this.RectTransform.Place(placement.Box);
    }

    /// <summary>Where it lies, and the point from which it grows.</summary>
    public readonly record struct Placement(Box Box, Vector2 Pivot);
}
