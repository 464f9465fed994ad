namespace Hairpin.Game;

/// <summary>Marks what hangs on a wheel without being a part of the car. The paints, prints and rust of the car leave it alone.</summary>
public sealed class ExternallyOwnedWheelChild : Component;
