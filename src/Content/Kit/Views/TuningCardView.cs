namespace Hairpin.Content;

/// <summary>The card of one tuning step. Only its price is a button.</summary>
public sealed class TuningCardView : Component, IStateful
{
    public required Text Title { get; init; }
    public required Image Picture { get; init; }

    /// <summary>What the step gives; <see cref="Kind"/> is the colour behind it.</summary>
    public required Text Gives { get; init; }

    public required KitButton Buy { get; init; }
    public Paint Kind { get; set; } = Theme.Power;
    public ControlState State { get; set; }
}
