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
