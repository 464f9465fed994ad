namespace Hairpin.Game;

/// <summary>Marks where a bumper carries the number plate, looking out of the car.</summary>
public sealed class PlatePoint : Component;
