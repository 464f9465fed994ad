namespace Hairpin.Engine;

/// <summary>Puts its active children in cells of one size, row by row from the top left, and takes the height of the rows.</summary>
public sealed class GridLayout : Component, ILayoutPart
{
    public required Vector2 CellSize { get; set; }
    public required int Columns { get; set; }
    public Vector2 Spacing { get; set; }

    /// <summary>Around all cells.</summary>
    public float Padding { get; set; }

    /// <summary>A row that isn't full stands in the middle.</summary>
    public bool CentersRows { get; init; }

    public void Measure()
    {
        int cells = 0;
        int count = CountActive();
        foreach (var child in SceneObject.Children)
        {
            if (!child.Active)
                continue;
            var corner = new Vector2(cells % Columns, cells / Columns) * (CellSize + Spacing);
            if (CentersRows && cells / Columns == count / Columns)
                corner.X += (Columns - count % Columns) * (CellSize + Spacing).X / 2;
            var rect = child.RectTransform;
            rect.AnchorMin = rect.AnchorMax = Vector2.UnitY;
            rect.SizeDelta = CellSize;
            rect.AnchoredPosition = new Vector2(Padding + corner.X, -Padding - corner.Y - CellSize.Y) + CellSize * rect.Pivot;
            cells++;
        }
        int rows = (cells + Columns - 1) / Columns;
        var height = MathF.Max(0, rows * (CellSize.Y + Spacing.Y) - Spacing.Y) + 2 * Padding;
        this.RectTransform.Size = this.RectTransform.Size with { Y = height };
    }

    int CountActive()
    {
        int count = 0;
        foreach (var child in SceneObject.Children)
            count += child.Active ? 1 : 0;
        return count;
    }
}
