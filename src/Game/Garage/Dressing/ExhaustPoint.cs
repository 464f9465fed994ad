namespace Hairpin.Game;

/// <summary>Marks where an exhaust leaves a bumper, looking out of the car.</summary>
public sealed class ExhaustPoint : Component;
