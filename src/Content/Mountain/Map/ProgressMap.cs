namespace Hairpin.Content;

/// <summary>The progress map's screen, and the feed for maps that show the road from the side.</summary>
static class ProgressMap
{
    /// <summary>A wide page shows the land around the mountain, and the road swings far out into it. It fits any wide page.</summary>
    const float WideMap = 2160;

    static readonly MapGround Upright = new(new(200, 1660), new(540, 430), ReachBelow: 260, ReachAbove: 120, RiseOfALeg: 150, Narrowing: 3);

    static readonly MapGround Lying = new(
        new(1250, 1330), new(WideMap / 2, 322), ReachBelow: 700, ReachAbove: 100, RiseOfALeg: 115, Narrowing: 1);

    static MapGround Ground => Canvas.IsWide ? Lying : Upright;

    [Resident(Home.Drive)]
    static SceneObject ProfileFeed() => new SceneObject("Telemetry").With(new TelemetryController { ViewInARace = 240 });

    [Screen(ScreenType.ProgressMap, IsPopup = true)]
    public static SceneObject Screen()
    {
        var picture = Kit.MountainPicture();
        var road = Kit.Group("Road", Box.Fill).Add(new Image());
        var marks = Kit.Group("Marks", Box.Fill);
        var pin = Kit.CarPin(0, 0);
        pin.Transform.LocalScale = new(0.88f);
        var title = Kit.ScreenTitle("", 20);
        var badge = Kit.Icon(Box.Fill.Spot(0, 0.5f, 156, 156).Move(-44, 4), "badge_forest");
        title.SceneObject.Holding(badge);
        var back = Kit.BackButton();
        back.SceneObject.With(new ScreenCloser());

        var nextIcon = Kit.Icon(Box.Fill.LeftPart(152).Middle(116, 116), "flag_end");
        var nextText = Kit.Label(Box.Fill.WithoutLeft(150).WithoutRight(20).TopPart(52).Move(0, 14), "", Theme.Number, Align.Left);
        var nextBar = Kit.Bar(Box.Fill.WithoutLeft(150).WithoutRight(30).TopPart(40).Move(0, 76), Theme.Green);
        var next = Kit.Solid(Theme.BottomBar.WithoutLeft(172), Theme.Navy, corner: 44, lip: 12, nextIcon, nextText, nextBar);

        var summitSide = 1;
        var screen = Kit.Screen(
            "ProgressMap", Sorting.Screen, picture,
            Kit.Group("Map", Box.Fill.OnWide(Box.Fill.Across(0.5f, 0.5f).Inset(-WideMap / 2, 0)), road, marks, pin),
            Kit.AcrossTop(Kit.Group("Title", Theme.InTheMiddle, title)), Kit.AcrossBottom(back, next));
        return screen.With(new ProgressMapScreen
        {
            Ground = () => Ground,
            MountainHeaderText = title.Title,
            DrawMountain = (look, path, driven) =>
            {
                picture.Sprite = Sprite.Named("maps/" + look);
                badge.Sprite = Sprite.Named("badge_" + look);
                road.Sprite = new MapRoadShape(path.Points, driven);
                marks.DestroyChildren();

                // The last sign leaves the side from which the road comes to the car.
                summitSide = path.RunsRightAt(1) ? 1 : -1;
            },
            PlaceMark = (mark, place) =>
            {
                var group = new CanvasGroup();
                var point = mark.Kind == MapMarkKind.Reward ? Reward(place, group) : Sign(mark, place, summitSide, group);
                marks.Holding(point.SceneObject.Add(group));
                return point;
            },
            CarPin = pin.RectTransform,
            CarImage = pin.Car,
            DistanceText = pin.Label,
            NextIcon = nextIcon,
            NextText = nextText,
            NextBar = nextBar.Fill,
        });
    }

    static ProgressMapPoint Sign(MapMark mark, Vector2 point, int summitSide, CanvasGroup group)
    {
        var (summit, width) = (Ground.Summit, 2 * Ground.Summit.X);
        var place = point.Y < summit.Y + 2 ? summit + new Vector2(36 * summitSide, -40) : point;
        var isHill = mark.Kind == MapMarkKind.Hill;
        var icon = (mark.Icon as Picture)?.Name ?? "star";
        var sign = Kit.MapSign(place.X, place.Y, icon, "", "", isHill ? Theme.Red : Theme.Purple, toLeft: place.X < summit.X, width);
        sign.Transform.LocalScale = new(SizeAt(point));
        ProgressMapPoint shown = isHill
            ? new ProgressMapHillPoint { CanvasGroup = group, HillText = sign.Title, DistanceText = sign.Below }
            : new ProgressMapEventPoint { CanvasGroup = group, EventNameText = sign.Title };
        sign.SceneObject.With(shown, new Restyle(() => sign.State = shown.IsVisible ? ControlState.Normal : ControlState.Claimed));
        return shown;
    }

    static ProgressMapPoint Reward(Vector2 point, CanvasGroup group)
    {
        var size = 80 * SizeAt(point);
        var bag = new Image();
        return Kit.Group("Reward", Box.Around(point.X, point.Y - 12, size, size)).With(bag)
            .Add(new ProgressMapRoadReward { CanvasGroup = group, BagImage = bag });
    }

    /// <summary>What is higher up is further away.</summary>
    static float SizeAt(Vector2 point) => Ground == Lying ? Maths.Lerp(0.92f, 1.08f, point.Y / 1300) : Maths.Lerp(0.85f, 1, point.Y / 1400);
}
