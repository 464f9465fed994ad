namespace Hairpin.Engine;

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
