namespace Hairpin.Game;

/// <summary>Marks a car that is only there to be looked at, such as the next car that waits at the end of a hill.</summary>
public sealed class DVK_DummyCar : Component;
