namespace Hairpin.Game;

/// <summary>Marks what a car's wheel throws up, so that it can be switched off where nobody sees it.</summary>
public sealed class DVK_CarControllerV4_WheelParticle : Component;
