namespace Hairpin.Game;

/// <summary>Marks, by its local x, how far from the car's middle a fender wants the front or the rear wheels.</summary>
public sealed class WheelPoint : Component
{
    public required bool IsFrontWheel { get; init; }
}
