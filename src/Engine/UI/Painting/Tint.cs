namespace Hairpin.Engine;

/// <summary>The colours that a sprite is multiplied with: from its top to its bottom, or from left to right.</summary>
public readonly record struct Tint(Color From, Color To, bool Across = false)
{
    public static implicit operator Tint(Color color) => new(color, color);

    /// <summary>The colour at a point of the unit square, y up.</summary>
    internal Color At(float x, float y) => Color.Lerp(From, To, Across ? x : 1 - y);

    /// <summary>The tint of the strip between two shares of the width.</summary>
    internal Tint Strip(float from, float to) => Across ? new(At(from, 0), At(to, 0), true) : this;
}
