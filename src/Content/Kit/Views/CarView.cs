namespace Hairpin.Content;

/// <summary>A car with its words: on a stage, in a pin, on a loading bar.</summary>
public sealed class CarView : Component
{
    public required Image Car { get; init; }
    public required Text Label { get; init; }
}
