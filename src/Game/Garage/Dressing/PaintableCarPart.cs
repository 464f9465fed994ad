namespace Hairpin.Game;

/// <summary>Marks what takes the paint and the rust of its slot on a part that is there several times: a rim.</summary>
public sealed class PaintableCarPart : Component;
