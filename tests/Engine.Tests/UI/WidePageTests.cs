namespace Hairpin.Engine.Tests;

/// <summary>What a window's shape changes, and that it changes back.</summary>
public sealed class WidePageTests : Page
{
    [Theory]
    [InlineData(540, 960, 1080, 1920)]
    [InlineData(790, 600, 1080, 1920)]
    [InlineData(800, 600, 2160, 1440)]
    [InlineData(1200, 800, 2160, 1440)]
    [InlineData(1280, 720, 2560, 1440)]
    [InlineData(3440, 1440, 2560, 1440)]
    public void From_four_to_three_on_a_window_has_a_page_of_its_own_between_three_to_two_and_sixteen_to_nine(
        int width, int height, int pageWidth, int pageHeight)
    {
        Assert.Equal(new Vector2(pageWidth, pageHeight), Canvas.SizeFor(new(width, height)));
    }

    [Fact]
    public void A_thing_that_is_moved_keeps_that_move_on_either_page()
    {
        var rect = Put(Root, Box.Fill.Strip(100, 50, width: 200).OnWide(Box.Fill.TopRight(300, 80)), new Image()).RectTransform;
        rect.PivotAt(0, 1);
        rect.AnchoredPosition += new Vector2(10, -20);
        var tall = new Rect(new(450, 1750), new(650, 1800));
        Assert.Equal(tall, rect.CanvasRect);

        Canvas.Follow(Canvas.WidePage);
        Assert.Equal(new Rect(new(2270, 1340), new(2570, 1420)), rect.CanvasRect);
        rect.Size = new(100, 100);
        Assert.Equal(new Rect(new(2270, 1320), new(2370, 1420)), rect.CanvasRect);
        rect.Size = new(300, 80);

        Canvas.Follow(Canvas.TallPage);
        Assert.Equal(tall, rect.CanvasRect);
    }

    [Fact]
    public void A_list_flows_into_columns_and_back_and_its_items_keep_their_margins()
    {
        var content = Put(Root, Box.Fill.TopPart(0), new VerticalLayout { Spacing = 20, FitsContent = true, ColumnWidth = 1000 });
        content.RectTransform.PivotAt(0, 1);
        List<RectTransform> items =
            [.. ((float[])[100, 300, 50]).Select(height => Put(content.SceneObject, Box.Fill.Inset(30, 0).TopPart(height), new Image()).RectTransform)];
        List<(float X, float Width, float Below)> Places()
        {
            Layouts.Rebuild(Root);
            return [.. items.Select(item => (item.CanvasRect.Min.X, item.CanvasRect.Width, Canvas.Size.Y - item.CanvasRect.Max.Y))];
        }

        Assert.Equal([(30, 1020, 0), (30, 1020, 120), (30, 1020, 440)], Places());
        Canvas.Follow(Canvas.WidePage);
        Assert.Equal([(30, 1210, 0), (1320, 1210, 0), (30, 1210, 120)], Places());
        Assert.Equal(300, content.RectTransform.Size.Y);
        Canvas.Follow(Canvas.TallPage);
        Assert.Equal([(30, 1020, 0), (30, 1020, 120), (30, 1020, 440)], Places());
    }

    [Theory]
    [InlineData(300, 350)]
    [InlineData(1500, 0)]
    public void A_short_list_rests_at_its_top_and_on_a_wide_page_in_its_middle(float length, float belowTop)
    {
        var content = new SceneObject("Content").Add(new RectTransform(Box.Fill.TopPart(length)));
        var list = Put(Root, Box.Sized(400, 1000), new ScrollRect { Content = content, Vertical = true, CentersOnWide = true });
        list.SceneObject.Add(content.SceneObject);
        float BelowTop()
        {
            Layouts.Rebuild(Root);
            return list.RectTransform.CanvasRect.Max.Y - content.CanvasRect.Max.Y;
        }

        Assert.Equal(0, BelowTop());
        Canvas.Follow(Canvas.WidePage);
        Assert.Equal(belowTop, BelowTop());
        Canvas.Follow(Canvas.TallPage);
        Assert.Equal(0, BelowTop());
    }

    [Fact]
    public void A_popup_too_high_for_a_wide_page_shrinks_until_all_of_it_is_in_view_and_one_that_slides_in_keeps_its_size()
    {
        var frame = new SceneObject("Frame").With(new RectTransform(Box.Fill.Middle(900, 1600)), new Image());
        Put(Root, Box.Fill, new PageFit { Content = frame.RectTransform, Above = 40 }).SceneObject.Add(frame);
        Canvas.Follow(Canvas.WidePage);
        Layouts.Rebuild(Root);

        var seen = frame.RectTransform.CanvasRect;
        Assert.InRange(seen.Min.Y, 0, 40);
        Assert.InRange(seen.Max.Y, 1340, 1400);

        frame.RectTransform.AnchoredPosition += new Vector2(0, 1000);
        Layouts.Rebuild(Root);
        Assert.Equal(seen.Height, frame.RectTransform.CanvasRect.Height, 0.01f);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(40, false)]
    [InlineData(60, true)]
    public void The_probe_finds_a_button_that_no_finger_reaches(float cover, bool isCovered)
    {
        Put(Root, new(100, 100, 100, 100), new Button());
        Put(Root, new(100, 100, 100, cover), new Image { RaycastTarget = true });
        Assert.Equal(isCovered, InterfaceProbe.Faults().Exists(fault => fault.Contains("can't be reached")));

        // Behind a popup that is as it should be.
        Put(Root, Box.Fill, new Backdrop());
        Assert.Empty(InterfaceProbe.Faults());
    }
}
