namespace Hairpin.Content;

/// <summary>The three colours of a solid thing: its face from top to bottom, and the lip below it.</summary>
public sealed record Paint(Color Top, Color Bottom, Color Lip)
{
    public Paint(uint top, uint bottom, uint lip) : this(Color.Hex(top), Color.Hex(bottom), Color.Hex(lip))
    {
    }

    public Brush Face => new(Top, Bottom);
}
