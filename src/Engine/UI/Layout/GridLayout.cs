namespace Hairpin.Engine;

/// <summary>Puts its active children in cells of one size, row by row from the top left, and takes the height of the rows.</summary>
public sealed class GridLayout : Component, ILayoutPart
{
    public required Vector2 CellSize { get; set; }
    public required int Columns { get; set; }

    /// <summary>It has more columns where there is room for them and they save a row, and stands in the middle of what is left.</summary>
    public bool Widens { get; init; }
    public Vector2 Spacing { get; set; }

    /// <summary>Around all cells.</summary>
    public float Padding { get; set; }

    /// <summary>A row that isn't full stands in the middle.</summary>
    public bool CentersRows { get; init; }

    /// <summary>How long it would be if all its cells stood in one row.</summary>
    public float RowLength => CountActive() * (CellSize.X + Spacing.X) - Spacing.X + 2 * Padding;

    /// <summary>How many columns share things out to the same number of rows as the most columns would, but more evenly.</summary>
    public static int Evenly(int count, int mostColumns)
    {
        var rows = Math.Max(1, (count + mostColumns - 1) / mostColumns);
        return (count + rows - 1) / rows;
    }

    public void Measure()
    {
        var cells = 0;
        var count = CountActive();
        var free = Widens ? this.RectTransform.Size.X - 2 * Padding - Columns * (CellSize.X + Spacing.X) + Spacing.X : 0;
        var mostColumns = Columns + Math.Max(0, (int)(free / (CellSize.X + Spacing.X)));
        var columns = Math.Max(Columns, Evenly(count, mostColumns));
        var left = Padding + MathF.Max(0, MathF.Round((free - (columns - Columns) * (CellSize.X + Spacing.X)) / 2));
        foreach (var child in SceneObject.Children)
        {
            if (!child.Active) continue;
            var corner = new Vector2(cells % columns, cells / columns) * (CellSize + Spacing);
            if (CentersRows && cells / columns == count / columns) corner.X += (columns - count % columns) * (CellSize + Spacing).X / 2;
            var rect = child.RectTransform;
            rect.AnchorMin = rect.AnchorMax = Vector2.UnitY;
            rect.SizeDelta = CellSize;
            rect.AnchoredPosition = new Vector2(left + corner.X, -Padding - corner.Y - CellSize.Y) + CellSize * rect.Pivot;
            cells++;
        }
        var rows = (cells + columns - 1) / columns;
        var height = MathF.Max(0, rows * (CellSize.Y + Spacing.Y) - Spacing.Y) + 2 * Padding;
        this.RectTransform.Size = this.RectTransform.Size with { Y = height };
    }

    int CountActive()
    {
        var count = 0;
        foreach (var child in SceneObject.Children) count += child.Active ? 1 : 0;
        return count;
    }
}
