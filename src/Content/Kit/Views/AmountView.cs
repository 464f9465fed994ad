namespace Hairpin.Content;

/// <summary>An icon with its number: a counter, a timer, a reward.</summary>
public class AmountView : Component, IStateful
{
    public required Image Icon { get; init; }
    public required Text Amount { get; init; }
    public ControlState State { get; set; }
}

/// <summary>What the player owns of one currency.</summary>
public sealed class CounterView : AmountView
{
    /// <summary>Leads to where more can be had; off at first.</summary>
    public required QVButton Plus { get; init; }
}
