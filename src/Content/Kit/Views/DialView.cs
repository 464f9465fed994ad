namespace Hairpin.Content;

public sealed class DialView : Component
{
    public float Angle { get; set; } = DialFace.Up;
}
