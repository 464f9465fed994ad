namespace Hairpin.Content;

/// <summary>What a cell says about a colour: its text, and the colour if it is one.</summary>
public readonly record struct ParserColorResult(string name, Color color, bool success)
{
    /// <summary>From a cell such as e8452c.</summary>
    public static ParserColorResult Read(string cell)
    {
        try
        {
            return new(cell, Color.Parse(cell), success: true);
        }
        catch (FormatException)
        {
            return new(cell, default, success: false);
        }
    }
}
