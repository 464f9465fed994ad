namespace Hairpin.Engine;

/// <summary>A child of a <see cref="VerticalLayout"/> that goes across all its columns.</summary>
public sealed class SpansColumns : Component;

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

    /// <summary>
    /// Above 0, a column of children that is wide enough for several columns of this width becomes several. Each child goes below the
    /// shortest, and takes that column for its parent.
    /// </summary>
    public float ColumnWidth { get; set; }

    int Columns => ColumnWidth > 0 ? Math.Max(1, (int)((this.RectTransform.Size.X + Spacing) / (ColumnWidth + Spacing))) : 1;

    public void Measure()
    {
        var columns = Columns;
        if (columns > 1) Flow(columns);
        else if (FitsContent) SetLength(this.RectTransform, Total().Length);
    }

    public void Arrange()
    {
        var columns = Columns;
        if (columns > 1)
        {
            Flow(columns);
            return;
        }
        var (length, flexible) = Total();
        var spare = this.RectTransform.Size[axis] - length;
        var position = Padding + (flexible > 0 ? 0 : spare * Alignment);
        foreach (var child in SceneObject.Children)
        {
            if (Member(child) is not var (rect, wanted, share)) continue;
            StandIn(new Column(0, 1, 0), rect);
            var given = wanted + (share > 0 ? MathF.Max(0, spare) * share / flexible : 0);
            rect.PutAlong(axis, position, given);
            position += given + Spacing;
        }
    }

    void Flow(int columns)
    {
        Span<float> ends = stackalloc float[columns];
        ends.Fill(Padding);
        float longest = 0;
        foreach (var child in SceneObject.Children)
        {
            if (Member(child) is not var (rect, _, _)) continue;
            var spans = child.Get<SpansColumns>() is not null;
            var place = 0;
            for (var column = 1; column < columns; column++)
                place = spans ? ends[column] > ends[place] ? column : place : ends[column] < ends[place] - 1 ? column : place;
            StandIn(spans ? new Column(0, 1, 0) : new Column(place, columns, Spacing), rect);
            var length = rect.LengthAlong(axis);
            rect.PutAlong(axis, ends[place], length);
            ends[place] += length + Spacing;
            if (spans) ends.Fill(ends[place]);
            longest = MathF.Max(longest, ends[place] - Spacing + Padding);
        }
        if (FitsContent) SetLength(this.RectTransform, longest);
    }

    /// <summary>A child that is as high as its words is measured anew in another width.</summary>
    static void StandIn(Column column, RectTransform child)
    {
        if (child.Column == column) return;
        child.Column = column;
        Layouts.Rebuild(child.SceneObject);
    }

    (float Length, float Flexible) Total()
    {
        var length = -Spacing;
        float flexible = 0;
        foreach (var child in SceneObject.Children)
        {
            if (Member(child) is var (_, wanted, share)) (length, flexible) = (length + wanted + Spacing, flexible + share);
        }
        return (MathF.Max(0, length) + 2 * Padding, flexible);
    }

    (RectTransform Rect, float Length, float Flexible)? Member(SceneObject child)
    {
        var element = child.Get<LayoutElement>();
        if (!child.Active || element?.IgnoreLayout == true || child.Get<RectTransform>() is not { } rect) return null;
        return element is null
            ? (rect, rect.LengthAlong(axis), 0)
            : (rect, MathF.Max(0, MathF.Max(element.Min, element.Preferred)), MathF.Max(0, element.Flexible));
    }

    void SetLength(RectTransform rect, float length) => rect.Size = rect.Size.WithElement(axis, length);
}
