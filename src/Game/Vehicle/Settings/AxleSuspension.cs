namespace Hairpin.Game;

/// <summary>The springs of one end of a car: N/m, N·s/m, metres of travel, and how far above the ground the tyres push.</summary>
public sealed record AxleSuspension(float Spring = 45_000, float Damping = 2_500, float Distance = 0.2f, float ForceAppPoint = 0.1f);
