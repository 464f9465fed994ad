namespace Hairpin.Game;

/// <summary>Marks the number plate of a bumper, which looks out of the car.</summary>
public sealed class PlatePoint : Component;
