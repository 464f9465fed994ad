namespace Hairpin.Game;

/// <summary>Marks a rival: it drives like the player's car, but its speed is nobody's business.</summary>
public sealed class RaceOpponentVehicleMarker : Component;
