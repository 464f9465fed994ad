namespace Hairpin.Engine;

/// <summary>
/// The colours of scenery. A model stores only which slot a triangle has, so one mesh serves every environment.
/// Some names mean something to the renderer: "water" flows, "road…" has gravel, "rock…" lies in layers, "stone" is laid in courses,
/// the sky runs from "sky_low" through the next two, and whoever hops has "skin": all else about him changes colour from place to place.
/// Fill a palette before it is first drawn, and share it: props of one palette are drawn together.
/// </summary>
public sealed class Palette
{
    public const int Capacity = 64;

    readonly string[] _slots;
    readonly Vector4[] _colors;

    public Palette(IEnumerable<string> slots)
    {
        _slots = [.. slots];
        ArgumentOutOfRangeException.ThrowIfGreaterThan(_slots.Length, Capacity, nameof(slots));
        _colors = new Vector4[_slots.Length];
        WaterSlot = Array.IndexOf(_slots, "water");
        SkySlot = Array.IndexOf(_slots, "sky_low");
        StoneSlot = Array.IndexOf(_slots, "stone");
        SkinSlot = Array.IndexOf(_slots, "skin");
        RoadSlots = BitsOf("road");
        RockSlots = BitsOf("rock");
    }

    /// <summary>Red, green and blue as on screen, and how strongly the slot glows at night.</summary>
    public ReadOnlySpan<Vector4> Colors => _colors;

    public int WaterSlot { get; }
    public int SkySlot { get; }
    public int StoneSlot { get; }
    public int SkinSlot { get; }

    /// <summary>One bit a slot.</summary>
    public int RoadSlots { get; }

    /// <inheritdoc cref="RoadSlots"/>
    public int RockSlots { get; }

    /// <summary>The palette that this one takes over from, between world x <see cref="ChangeX"/> and that plus the length.</summary>
    public Palette? Previous { get; private set; }

    public float ChangeX { get; private set; }
    public float ChangeLength { get; private set; }

    public Color this[string slot]
    {
        get => new(Entry(slot).X, Entry(slot).Y, Entry(slot).Z);
        set => Entry(slot) = new Vector4(value.R, value.G, value.B, Entry(slot).W);
    }

    public int SlotOf(string slot) =>
        Array.IndexOf(_slots, slot) is >= 0 and var index ? index : throw new ReadableException($"The palette has no slot '{slot}'.");

    public void SetGlow(string slot, float glow) => Entry(slot).W = glow;

    public Palette Copy()
    {
        var copy = new Palette(_slots);
        Colors.CopyTo(copy._colors);
        return copy;
    }

    /// <summary>A copy that shows the previous palette up to world x, and these colours from x + length on.</summary>
    public Palette After(Palette previous, float x, float length = 9)
    {
        var changing = Copy();
        (changing.Previous, changing.ChangeX, changing.ChangeLength) = (previous, x, length);
        return changing;
    }

    int BitsOf(string prefix) =>
        _slots.Take(31).Select((name, slot) => name.StartsWith(prefix, StringComparison.Ordinal) ? 1 << slot : 0).Sum();

    ref Vector4 Entry(string slot) => ref _colors[SlotOf(slot)];
}
