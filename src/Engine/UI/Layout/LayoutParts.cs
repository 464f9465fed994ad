namespace Hairpin.Engine;

/// <summary>
/// A component that sizes or places things. It is called before a picture is painted, before a tap is answered, and by
/// <see cref="Layouts.Rebuild"/>; so it costs nothing in a game that nobody looks at.
/// </summary>
public interface ILayoutPart
{
    /// <summary>Takes its size from its content. Children come before their parents.</summary>
    void Measure()
    {
    }

    /// <summary>Places its content. Parents come before their children.</summary>
    void Arrange()
    {
    }
}

/// <summary>What a child asks of the row or column that it is in, along that direction. A negative number asks for nothing.</summary>
public sealed class LayoutElement : Component
{
    public float Min { get; set; } = -1;
    public float Preferred { get; set; } = -1;

    /// <summary>Its share of the room that is left over.</summary>
    public float Flexible { get; set; } = -1;

    public bool IgnoreLayout { get; set; }
}

/// <summary>Makes its object as wide as a text inside it, plus padding: tags, ribbons, toasts.</summary>
public sealed class TextFitter : Component, ILayoutPart
{
    public required Text Text { get; init; }
    public float Padding { get; init; }
    public float Min { get; init; }
    public float Max { get; init; } = float.MaxValue;

    public void Measure() =>
        this.RectTransform.Size = this.RectTransform.Size with { X = Maths.Clamp(Text.PreferredWidth + Padding, Min, Max) };
}
