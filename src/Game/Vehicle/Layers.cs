namespace Hairpin.Game;

/// <summary>The layers of objects that rays tell apart. Everything else is on layer 0.</summary>
public static class Layers
{
    public const int IgnoreRaycast = 2, Vehicle = 8, DetachablePart = 9, Prop = 10, WheelCollider = 11;
    public const int VehicleMask = 1 << Vehicle;
}
