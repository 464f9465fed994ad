namespace Hairpin.Engine;

/// <summary>Puts its active children in a row, from the left.</summary>
public sealed class HorizontalLayout() : LinearLayout(axis: 0);

/// <summary>Puts its active children in a column, from the top.</summary>
public sealed class VerticalLayout() : LinearLayout(axis: 1);

/// <summary>
/// Lines up children one after another; those that are switched off leave no gap. A child keeps its own length unless it has a
/// <see cref="LayoutElement"/>, and always its own place across the line.
/// </summary>
public abstract class LinearLayout(int axis) : Component, ILayoutPart
{
    public float Spacing { get; set; }

    /// <summary>Left free at both ends.</summary>
    public float Padding { get; set; }

    /// <summary>Where the children stand if they don't fill it: 0 at the start, 0.5 in the middle, 1 at the end.</summary>
    public float Alignment { get; set; }

    /// <summary>It takes the length of its children, as the content of a list does.</summary>
    public bool FitsContent { get; set; }

    public void Measure()
    {
        if (FitsContent)
            SetLength(this.RectTransform, Total().Length);
    }

    public void Arrange()
    {
        var (length, flexible) = Total();
        float spare = this.RectTransform.Size[axis] - length;
        float position = Padding + (flexible > 0 ? 0 : spare * Alignment);
        foreach (var child in SceneObject.Children)
        {
            if (Member(child) is not var (rect, wanted, share))
                continue;
            float given = wanted + (share > 0 ? MathF.Max(0, spare) * share / flexible : 0);
            rect.PutAlong(axis, position, given);
            position += given + Spacing;
        }
    }

    (float Length, float Flexible) Total()
    {
        float length = -Spacing;
        float flexible = 0;
        foreach (var child in SceneObject.Children)
        {
            if (Member(child) is var (_, wanted, share))
                (length, flexible) = (length + wanted + Spacing, flexible + share);
        }
        return (MathF.Max(0, length) + 2 * Padding, flexible);
    }

    (RectTransform Rect, float Length, float Flexible)? Member(SceneObject child)
    {
        var element = child.Get<LayoutElement>();
        if (!child.Active || element?.IgnoreLayout == true || child.Get<RectTransform>() is not { } rect)
            return null;
        return element is null
            ? (rect, rect.LengthAlong(axis), 0)
            : (rect, MathF.Max(0, MathF.Max(element.Min, element.Preferred)), MathF.Max(0, element.Flexible));
    }

    void SetLength(RectTransform rect, float length) => rect.Size = rect.Size.WithElement(axis, length);
}
