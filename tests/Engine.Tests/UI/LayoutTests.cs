namespace Hairpin.Engine.Tests;

public sealed class LayoutTests : Page
{
    public static TheoryData<Box, float, float, float, float> Boxes => new()
    {
        { new Box(10, 20, 30, 40), 110, 1660, 140, 1700 },
        { Box.Fill.Inset(6).BottomPart(44), 106, 1426, 494, 1470 },
        { Box.Fill.Column(2, 3, 20), 380, 1420, 500, 1720 },
        { Box.Fill.WithoutTop(100).Line(0, 2, 10).RightPart(50), 450, 1525, 500, 1620 },
        { Box.Fill.Spot(1, 0, 54, 54).Move(-12, 10), 461, 1683, 515, 1737 },
    };

    [Theory, MemberData(nameof(Boxes))]
    public void A_box_read_from_the_top_lands_on_the_canvas_counted_from_the_bottom(
        Box box, float left, float bottom, float right, float top)
    {
        var parent = Put(Root, new(100, 200, 400, 300), new CanvasGroup());
        var rect = Put(parent.SceneObject, box, new Image()).RectTransform;
        parent.RectTransform.PivotAt(0, 1);
        rect.PivotAt(1, 0.25f);

        Assert.InRange(
            Vector2.Distance(new(left, bottom), rect.CanvasRect.Min) + Vector2.Distance(new(right, top), rect.CanvasRect.Max), 0, 0.01f);
    }

    [Fact]
    public void A_place_on_the_canvas_can_be_given_through_a_scaled_and_turned_parent()
    {
        var parent = Put(Root, new(100, 200, 400, 300), new CanvasGroup());
        (parent.Transform.LocalScale, parent.Transform.LocalEulerAngles) = (new(-2, 2, 1), new(0, 0, 30));
        var rect = Put(parent.SceneObject, Box.Sized(50, 50), new Image()).RectTransform;

        rect.CanvasPosition = new(900, 100);

        Assert.InRange(Vector2.Distance(new(900, 100), rect.CanvasPosition), 0, 0.01f);
    }

    [Fact]
    public void A_row_closes_up_behind_a_hidden_child_and_gives_what_is_left_to_the_flexible()
    {
        var row = Put(Root, new(0, 0, 500, 100), new HorizontalLayout { Spacing = 10, Padding = 20 }).SceneObject;
        Put(row, Box.Fill.LeftPart(100), new Image());
        Put(row, Box.Fill.LeftPart(100), new Image()).SceneObject.Active = false;
        var flexible = Put(row, Box.Fill, new LayoutElement { Flexible = 1 }).RectTransform;
        var last = Put(row, Box.Fill, new LayoutElement { Preferred = 30, Min = 50 }).RectTransform;

        Layouts.Rebuild(row);

        Assert.Equal((130, 420), (flexible.CanvasRect.Min.X, flexible.CanvasRect.Max.X));
        Assert.Equal((430, 480), (last.CanvasRect.Min.X, last.CanvasRect.Max.X));
    }

    [Fact]
    public void A_grid_fills_rows_from_the_top_and_takes_their_height()
    {
        var grid = Put(Root, new(0, 0, 500, 0), new GridLayout { CellSize = new(100, 60), Spacing = new(10, 20), Padding = 5, Columns = 2 });
        grid.RectTransform.PivotAt(0, 1);
        var cells = Enumerable.Range(0, 5).Select(_ => Put(grid.SceneObject, Box.Fill, new Image())).ToList();

        Layouts.Rebuild(Root);

        Assert.Equal(230, grid.RectTransform.Size.Y);
        Assert.Equal(new Rect(new(115, 1775), new(215, 1835)), cells[3].RectTransform.CanvasRect);
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(5, 3)]
    [InlineData(8, 4)]
    public void A_grid_that_widens_leaves_no_row_almost_empty(int count, int columns)
    {
        var grid = Put(Root, new(0, 0, 500, 0), new GridLayout { CellSize = new(100, 60), Columns = 2, Spacing = new(10), Widens = true });
        var cells = Enumerable.Range(0, count).Select(_ => Put(grid.SceneObject, Box.Fill, new Image()).RectTransform).ToList();

        Layouts.Rebuild(Root);

        var row = cells.TakeWhile(cell => cell.CanvasRect.Min.Y == cells[0].CanvasRect.Min.Y).ToList();
        Assert.Equal(columns, row.Count);
        Assert.Equal(500, row[0].CanvasRect.Min.X + row[^1].CanvasRect.Max.X, 2f);
    }
}
