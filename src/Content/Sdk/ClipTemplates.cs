using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The clip that pays rewards, the notice when it didn't, and the strip.</summary>
static class ClipTemplates
{
    const float MarkingPeriod = 360;

    /// <summary>Far enough to both sides for the widest window.</summary>
    const float RoadLength = 5040;

    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll(new ClipPlayer(new("Clip", Clip), new("Banner", Banner), container.Resolve<ServiceJournal>()));
        container.BindAll<AdManager>();
    }

    [Resident(Home.Managers)]
    internal static SceneObject Notice()
    {
        var toast = Toast(Box.Around(540, 560, 900, 124), "", "film");
        var group = new CanvasGroup();
        group.SetVisible(false);
        return Layer("Clip notice", Sorting.Toast, toast).With(group, new ClipNotice { Group = group, Words = toast.Amount });
    }

    static SceneObject Banner()
    {
        var details = Solid(new Box(130, 1440, 820, 330), Theme.Purple, Theme.CardCorner, lip: 10,
            Gain(Box.Fill.TopPart(170), "Clip/Caption1", 72, Theme.Yellow),
            Gain(Box.Fill.BottomPart(170), "Clip/Caption2", 72, Theme.Yellow));
        var slogan = Gain(Box.Fill.WithoutLeft(250).Inset(10, 0), "Clip/Caption3", 64, Theme.Yellow);
        var strip = PlainButton(new Box(90, 1750, 900, 150), "Banner", Theme.Purple, slogan, Car(Box.Fill.LeftPart(250).Inset(14, 4)));

        var group = new CanvasGroup();
        return Layer("Banner", Sorting.Toast, AtBottom(details, strip))
            .With(group, new BannerStrip { Group = group, Strip = strip, Details = details.SceneObject });
    }

    static SceneObject Clip()
    {
        var scene = Trailer();
        var countdown = Bar(new Box(40, 58, 860, 68), Theme.Purple);
        countdown.Fill.Glides = false;
        var close = CloseButton(new Box(936, 40, 104, 104)).Named("CloseClip");

        var question = Popup(Box.Around(540, 940, 900, 640), "Clip/LeaveTitle").Hidden();
        var keepWatching = Button(Box.Fill.WithoutBottom(108).BottomPart(152), "Clip/KeepWatching", Theme.Yellow);
        var leave = QuietButton(Box.Fill.BottomPart(88).Inset(200, 0), "Clip/Leave").Named("Leave");
        question.Close.Hidden();
        question.Room.Holding(Paragraph(Box.Fill.TopPart(190).Inset(20, 0), "Clip/LeaveText", Theme.Number), keepWatching, leave);

        return Layer("Clip", Sorting.Loading - 1, scene, AtTop(countdown, close), question).With(new ClipScreen
        {
            Scene = scene,
            Countdown = countdown.Label,
            ShowProgress = share => countdown.Fill.FillAmount = share,
            Close = close,
            Question = question.SceneObject,
            KeepWatching = keepWatching,
            Leave = leave,
        });
    }

    static ClipScene Trailer()
    {
        var sky = MountainPicture();
        var flash = Group("Flash", Box.Fill).Add(new Backdrop());
        var caption = Gain(Box.Around(540, 330, 980, 160), "", 112, Theme.Yellow);

        var car = Car(Box.Fill);
        Image[] dust = [.. Enumerable.Range(0, 7).Select(_ => Shape(Box.Sized(130, 130), new Plate(Theme.Round, Color.Hex(0xF3E6CF))))];
        var racer = Group("Racer", Box.Fill, Group("Dust", Box.Around(130, 440, 0, 0), [.. dust]), car);

        var dashes = Enumerable.Range(0, (int)(RoadLength / MarkingPeriod))
            .Select(index => Shape(new Box(index * MarkingPeriod, 0, 190, 26), new Plate(8, Color.Hex(0xFFF3C4))));
        var markings = Group("Markings", Box.Fill, [.. dashes]);
        var road = Group("Road", Box.Around(540, 1500, RoadLength, 560),
            Shape(Box.Fill, new Asphalt()),
            Group("Middle", Box.Fill.Middle(RoadLength, 26), markings),
            Group("Lane", Box.Fill.Middle(0, 0), Group("Place", Box.Around(-20, -110, 820, 620), racer).RectTransform.Turned(10)));

        return Group("Trailer", Box.Fill, sky, road.RectTransform.Turned(8), caption, flash).Add(new ClipScene
        {
            Mountains = Shots(),
            Captions = ["Clip/Caption1", "Clip/Caption2", "Clip/Caption3"],
            Sky = sky,
            Car = car,
            Caption = caption,
            Flash = flash,
            Markings = markings.RectTransform,
            MarkingPeriod = MarkingPeriod,
            Racer = racer.RectTransform,
            Dust = dust,
        });
    }

    static ClipScene.Shot[][] Shots() =>
    [
        .. from level in Container.Current.Resolve<ILevelDatabaseProvider>().GetMainFunnelLevelDataList()
           let car = Container.Current.Resolve<CarSpriteHolderSO>().GetCarSprite(level.CarType, level.CarVariantType)
           group new ClipScene.Shot(Sprite.Named($"maps/{MapOf(level.RollScreenEnvironmentType)}"), car) by level.RollScreenEnvironmentType
           into mountain
           select mountain.ToArray(),
    ];

    static string MapOf(RollScreenEnvironmentType environment) => environment switch
    {
        RollScreenEnvironmentType.Default => "city",
        RollScreenEnvironmentType.Sakura => "blossom",
        _ => environment.ToString().ToLowerInvariant(),
    };

    /// <summary>A straight road with its edge lines. The clear rim keeps it smooth when it is turned.</summary>
    sealed record Asphalt : Drawing
    {
        public override float Overhang => 16;

        public override float Ends(float height) => 1;

        public override void Draw(Sketch sketch, Vector2 size)
        {
            sketch.Box(0, -10, size.X, size.Y + 20, 0, Theme.Ink);
            sketch.Box(0, 0, size.X, size.Y, 0, Color.Hex(0xE9EDF7));
            sketch.Box(0, 24, size.X, size.Y - 48, 0, Color.Hex(0x565C7E));
        }
    }
}
