namespace Hairpin.Engine;

/// <summary>What a child asks of the row or column that it is in, along that direction. A negative number asks for nothing.</summary>
public sealed class LayoutElement : Component
{
    public float Min { get; set; } = -1;
    public float Preferred { get; set; } = -1;

    /// <summary>Its share of the room that is left over.</summary>
    public float Flexible { get; set; } = -1;

    public bool IgnoreLayout { get; set; }
}
