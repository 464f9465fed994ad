namespace Hairpin.Content;

/// <summary>A dial whose needle follows its angle; the zones of <see cref="WinArrowRotator"/> say what the angles mean.</summary>
public sealed class DialView : Component
{
    /// <summary>The words in its zones, from the smallest angle up.</summary>
    public required IReadOnlyList<Text> Factors { get; init; }

    public float Angle { get; set; } = DialFace.Up;
}
