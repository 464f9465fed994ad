namespace Hairpin.Content;

/// <summary>A dial whose needle follows its angle; <see cref="DialFace"/> says what the angles mean.</summary>
public sealed class DialView : Component
{
    public float Angle { get; set; } = DialFace.Up;
}
