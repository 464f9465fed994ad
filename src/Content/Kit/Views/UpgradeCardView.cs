namespace Hairpin.Content;

/// <summary>The card of one upgrade, which is a button as a whole.</summary>
public sealed class UpgradeCardView : KitButton
{
    public required Text Value { get; init; }
    public required Text Level { get; init; }
    public required StepsFill Steps { get; init; }

    /// <summary>The key at the end of the steps.</summary>
    public required Image Key { get; init; }

    public required Text Price { get; init; }
}
