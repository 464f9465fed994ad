namespace Hairpin.Engine;

/// <summary>Cuts off whatever its children show outside its rectangle, and their taps too.</summary>
public sealed class Mask : Component;
