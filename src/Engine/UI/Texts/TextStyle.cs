namespace Hairpin.Engine;

/// <summary>Where the lines of a text stand in its width.</summary>
public enum Align
{
    Left,
    Center,
    Right,
}

/// <summary>How letters look. Lengths are canvas units and shrink together when a text has to.</summary>
public readonly record struct TextStyle(float Size, Color Top)
{
    internal const float CapitalHeight = 0.70f;

    /// <summary>The colour at the foot of the letters.</summary>
    public Color Bottom { get; init; } = Top;

    /// <summary>The colour of [words in brackets].</summary>
    public Color Highlight { get; init; } = Top;

    public float Outline { get; init; }

    /// <summary>How much thicker the outline is below the letters.</summary>
    public float Drop { get; init; }

    public Color OutlineColor { get; init; }

    public TextStyle Sized(float size) => this with { Size = size, Outline = Outline * size / Size, Drop = Drop * size / Size };

    public TextStyle In(Color color) => In(color, color);

    public TextStyle In(Color top, Color bottom) => this with { Top = top, Bottom = bottom };
}
