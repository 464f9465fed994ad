namespace Hairpin.Game;

/// <summary>What is seen of a wheel.</summary>
/// <param name="Look">Tyre and rim, below the pivot that the car moves and spins.</param>
/// <param name="Track">The x of the hub in the car.</param>
public readonly record struct WheelLook(Transform Look, float Track, bool IsFront);
