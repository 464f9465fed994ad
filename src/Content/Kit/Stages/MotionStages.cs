namespace Hairpin.Content;

/// <summary>What moves: a long list, every ease, a follower on a spline, and the motions of screens and badges.</summary>
static class MotionStages
{
    [Stage("List")]
    static async Task LongList(Stage stage)
    {
        const int count = 500;
        var flags = CountryFlagSO.Instance;
        Piece[] rows =
        [
            .. Enumerable.Range(1, count).Select(rank => Kit.LeaderRow(
                Box.Fill.TopPart(112),
                rank,
                flags.GetCountryVisual(flags.GetRandomCountryIndex()),
                $"Driver {rank}",
                $"{(count - rank) * 37 + 120} m",
                "gold",
                $"{600 / (rank + 2)}")),
        ];
        var list = Kit.List(Box.Fill.Inset(0, -16), horizontal: false, Theme.SmallGap, rows);
        var popup = Kit.Popup(1000, 1580, $"{count} rows");
        popup.Room.Holding(Kit.Tray(Box.Fill, list));
        stage.Show(Kit.Layer("List", Sorting.Popup, Kit.MenuBackground(Theme.PopupPurple), popup));
        await stage.Step("at the top", 2);

        await stage.Step("down to the end", 0);
        await Tween.Value(1, 0, 4, share => list.NormalizedPosition = new(0, share)).SetEase(Ease.InOutCubic);
        var shown = InterfaceProbe.Texts().Where(text => text.StartsWith("Driver", StringComparison.Ordinal)).ToList();
        stage.Check(shown.Contains($"Driver {count}") && shown.Count < 20, "the last rows are seen, and only they");
    }

    [Stage("Eases")]
    static async Task Eases(Stage stage)
    {
        var eases = Enum.GetValues<Ease>();
        var page = stage.Show(Kit.Layer("Eases", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue)));
        foreach (var (index, ease) in eases.Index())
        {
            var line = Theme.Page.Strip(40, 1850).Line(index, eases.Length, 8);
            var car = Kit.Car(line.LeftPart(120).Move(390, -16), Kit.FirstCarSide).RectTransform;
            page.Holding(
                Kit.Label(line.LeftPart(320), $"{ease}", Theme.Number, Align.Left), Kit.Well(line.WithoutLeft(330).BottomPart(26)), car);
            _ = car.TweenAnchoredPosition(car.AnchoredPosition + new Vector2(450, 0), 1.5f)
                .SetEase(ease).SetLoops(Tween.Forever, yoyo: true);
        }
        await stage.Step("there and back", 3);
    }

    [Stage("Spline")]
    static async Task Follower(Stage stage)
    {
        var spline = new Spline(
            new(140, 200, 0), new(900, 420, 0), new(200, 800, 0), new(860, 1100, 0), new(320, 1400, 0), new(600, 1700, 0));
        var follower = new SplineFollower { Spline = spline, Speed = 600 };
        stage.Show(new SceneObject("Spline").With(spline));
        stage.Show(new SceneObject("Follower").With(follower));

        Vector2[] road = [.. Enumerable.Range(0, 401).Select(step => spline.PositionAtDistance(spline.Length * step / 400)).Select(OnPage)];
        var pin = Kit.CarPin(0, 0);
        pin.SceneObject.Add(new Restyle(() => pin.RectTransform.CanvasPosition = follower.Transform.Position.AsVector2()));
        stage.Show(
            Kit.Layer("Page", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), Kit.Shape(Box.Fill, new MapRoadShape(road, 0)), pin));
        await stage.Step("up the road at an even speed", 0);
        await pin.Label.DoTextInt(0, (int)spline.Length, spline.Length / follower.Speed, suffix: " m").SetEase(Ease.Linear);
        stage.Check(Vector3.Distance(follower.Transform.Position, spline.Points[^1]) < 1, "it has reached the end");

        static Vector2 OnPage(Vector3 point) => new(point.X, Canvas.TallPage.Y - point.Y);
    }

    [Stage("Motions")]
    static async Task Motions(Stage stage)
    {
        static Box Cell(int index) => Box.Fill.Strip(520, 170, width: 960).Column(index, 5, 30);
        static Image Disc(int index) => Kit.Shape(Cell(index).Middle(140, 140), new Plate(Theme.Round, Theme.Yellow.Face, Theme.Edge));

        var sweep = Disc(3);
        var spinner = Disc(4);
        var title = Kit.ScreenTitle("MOTIONS");
        var badges = Kit.Group(
            "Badges",
            Box.Fill,
            Kit.Icon(Cell(0), "gift").SceneObject.With(new GarageNotificationObject()),
            Kit.Icon(Cell(1), "megaphone").SceneObject.With(new NotificationObject()),
            Kit.Icon(Cell(2), "star").SceneObject.With(new ScaleAnimation()),
            sweep.SceneObject.With(new LoadingAnimation { FillImage = sweep }),
            spinner.SceneObject.With(new PreInitUIAnimator { FillImage = spinner }));
        var amount = Kit.Gain(Box.Fill.Strip(900, 160, width: 880), "", 112);
        var panel = Kit.Group("Panel", Box.Fill.Strip(1160, 300, width: 600), Kit.Reward(Box.Fill, "gold", "25")).Add(new CanvasGroup { Alpha = 0 });
        var button = Kit.Button(Theme.BottomBar, "NEXT", Theme.Yellow);
        var animator = new ScreenAnimator
        {
            Items =
            [
                new(title.RectTransform, SlideDirection.FromTop),
                new(badges.RectTransform, SlideDirection.FromLeft),
                new(button.RectTransform, SlideDirection.FromBottom),
            ],
        };
        stage.Show(
            Kit.Layer("Motions", Sorting.Screen, Kit.MenuBackground(Theme.PopupBlue), title, badges, amount, panel, button).With(animator));
        await stage.Step("the entrance", 1.5);

        _ = amount.DoTextDoubleCurrency(0, 1_500_000, 2, prefix: "+");
        _ = CanvasUtilities.SetPanelVisibility(panel, visible: true);
        await stage.Step("a number counts, a panel appears", 3);
        stage.Check(amount.Value == "+1.5M" && panel.Alpha == 1, "both have arrived");
        await animator.PlayAsync(PlayMode.ForceHide);
        await animator.ShowAsync();
    }
}
