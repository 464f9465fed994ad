namespace Hairpin.Play.Tests;

public class WindowShapeTests
{
    /// <summary>For as long as nothing can be saved it comes again each minute, and can't be closed.</summary>
    [Theory, InlineData(16, 9), InlineData(4, 3)]
    public void The_notice_about_saving_leaves_a_popups_name_and_cross_free_in_a_wide_window(float width, float height)
    {
        using var game = GameHost.Start();
        Canvas.Follow(new(width, height));
        EventManager.ChangeScreen!(ScreenType.Settings);
        game.Run(1);
        var notice = Scene.Find<SaveNotice>()!.Words.SceneObject.Parent!.RectTransform.CanvasRect;
        var popup = InterfaceProbe.Visible<PopupView>().Single();
        Assert.False(notice.Overlaps(popup.Ribbon.Band.RectTransform.CanvasRect));
        Assert.False(notice.Overlaps(popup.Close.RectTransform.CanvasRect));
    }

    /// <summary>Whatever is open, and however often the window changes its shape, everything is back in its place and can be used.</summary>
    [Theory]
    [InlineData("Settings")]
    [InlineData("TuningTab")]
    [InlineData("CardUpgradeScreen")]
    [InlineData("Driver/Title")]
    [InlineData("SevenDays")]
    [InlineData("ProgressMap")]
    [InlineData("Shop")]
    [InlineData("CoPilot")]
    [InlineData("Challenge")]
    [InlineData("GarageTab")]
    public void A_window_may_change_its_shape_under_any_screen(string way)
    {
        using var game = OnTheRoad.Start(21, () => 2200).Undisturbed();
        Canvas.Follow(Canvas.TallPage);
        game.Run(2);
        game.Finger.Tap(way);
        game.Run(3);
        var before = Places();

        for (var turn = 0; turn < 2; turn++)
        {
            Canvas.Follow(Canvas.WidePage);
            game.Run(0.5);
            Assert.Empty(InterfaceProbe.Faults());
            Canvas.Follow(Canvas.TallPage);
            game.Run(0.5);
        }

        var after = Places();
        Assert.Equal(before.Select(button => button.Name), after.Select(button => button.Name));
        Assert.All(before.Zip(after), pair => Assert.InRange(Vector2.Distance(pair.First.Place, pair.Second.Place), 0, 3));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Nothing_takes_taps_from_the_road_in_the_middle_of_either_page()
    {
        using var game = OnTheRoad.Start(21, () => 2200).Undisturbed();
        foreach (var chest in (RewardType[])[RewardType.ChestEpic, RewardType.DriverChestRare])
            RewardFactory.Grant(chest, 2);
        EventManager.ShowRewardedOffer!(OfferRewardedType.PerformanceBoost);
        game.Run(6);
        foreach (var (page, left, top, bottom) in new[] { (Canvas.TallPage, 150, 380, 1140), (Canvas.WidePage, 170, 250, 960) })
        {
            Canvas.Follow(page);
            game.Run(0.1);
            for (float x = left; x < page.X; x += 20)
            {
                for (float y = top; y < bottom; y += 20) Assert.Null(EventSystem.Raycast(new(x, page.Y - y))?.Path);
            }
        }
    }

    /// <summary>But one that has only just come stays: the finger that drives may be tapping there.</summary>
    [Theory]
    [InlineData("Settings", 0.2, false)]
    [InlineData("Settings", 1, true)]
    [InlineData("CoPilot", 1, true)]
    [InlineData("Challenge", 1, true)]
    [InlineData("CardUpgradeScreen GotIt CardEffects", 1, true)]
    [InlineData("CardUpgradeScreen GotIt CollectionOdds", 1, true)]
    public void A_click_beside_a_popup_closes_it(string way, double seconds, bool closes)
    {
        using var game = OnTheRoad.Start(21, () => 2200).Undisturbed();
        foreach (var button in way.Split(' '))
        {
            game.Run(2);
            game.Finger.Tap(button);
        }
        game.Run(seconds);
        Assert.NotNull(InterfaceProbe.FindButton("Close"));

        game.Finger.Tap(20, 960);
        game.Run(1);

        Assert.Equal(closes, InterfaceProbe.FindButton("Close") is null);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_list_that_was_scrolled_asks_for_none_of_its_old_entries_when_it_shows_others()
    {
        using var game = GameHost.Bare();
        var (content, list) = Numbers(401);
        list.CenterOn(400);
        List<int> asked = [];
        content.OnItemActivated += item => asked.Add(item.Index);

        content.RefreshContent([new(0), new(1)]);

        Assert.Equal([0, 1], asked);
    }

    [Fact]
    public void A_list_at_its_end_fills_a_larger_window_and_stays_there_in_a_smaller_one()
    {
        using var game = GameHost.Bare();
        Canvas.Follow(Canvas.TallPage);
        var (_, list) = Numbers(401);
        list.CenterOn(400);

        Canvas.Follow(Canvas.WidePage);
        game.Run(0.1);

        var views = Scene.FindAll<ScrollItem>().ConvertAll(view => view.RectTransform.CanvasRect);
        Assert.Equal((0, 0), (views.Min(view => view.Min.X), views.Min(view => view.Min.Y)));
        Assert.True(views.Max(view => view.Max.Y) >= Canvas.Size.Y);
        Assert.Equal(Canvas.Size.X, views.Max(view => view.Max.X), 0.1f);

        Canvas.Follow(Canvas.TallPage);
        game.Run(0.1);

        Assert.Equal(Canvas.TallPage.Y - 500, Scene.FindAll<ScrollItem>().Min(view => view.RectTransform.CanvasRect.Min.Y), 0.1f);
    }

    static List<(string Name, Vector2 Place)> Places() =>
        [.. InterfaceProbe.Visible<Button>().Where(button => button.IsUsable).Select(button => (button.Name, button.RectTransform.CanvasPosition))];

    static (ScrollContent Content, RecyclingScrollRect List) Numbers(int count)
    {
        var content = new ScrollContent
        {
            ReferenceItem = () => Kit.Group("Number", Box.Fill).Add(new ScrollItemDefault { Text = new() }), ItemSize = new(200, 120), FillContent = true,
        };
        var list = new RecyclingScrollRect { Content = Kit.Group("Content", Box.Fill).With(content).RectTransform };
        Scene.Active.Add(Kit.Layer("Numbers", 0, Kit.Group("List", Box.Fill.TopPart(500).OnWide(Box.Fill), content.SceneObject).With(list)));
        content.RefreshContent([.. Enumerable.Range(0, count).Select(index => new ScrollItemData(index))]);
        return (content, list);
    }
}
