namespace Hairpin.Content;

/// <summary>Keeps a look in step with a state: its action runs before every picture, and so must not allocate.</summary>
public sealed class Restyle(Action apply) : Component, ILayoutPart
{
    public void Measure() => apply();
}
