namespace Hairpin.Game;

// What the hub carries for features that aren't built yet. Each moves to its own folder when its feature gives it members.

/// <summary>An offer that pays for a clip.</summary>
public sealed class OfferData;
