using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

public static partial class Kit
{
    /// <summary>The first car, for wherever the player's own isn't known yet.</summary>
    public const string FirstCar = "cars/PS_001_Variant1_front";

    public const string FirstCarSide = "cars/PS_001_Variant1_side";

    /// <summary>A car that stands on the lower edge of its box. Tinted with <see cref="Theme.Unknown"/>, it is only a shadow.</summary>
    public static Image Car(Box box, string picture = FirstCar) => Group("Car", box).Add(new CarImage { Sprite = Sprite.Named(picture) });

    /// <summary>A car as a prize: sky, floor and light, a heading, and its name on a plate that hangs 32 below the box.</summary>
    public static CarView Stage(Box box, string heading, Paint? plate = null)
    {
        var car = Car(Box.Fill.Across(0.1f, 0.9f).Down(0.16f, 0.87f));
        var name = Label(Box.Fill.Inset(16, 0), "", Theme.Number.Sized(46)).InCapitals();
        var sign = Solid(Box.Fill.Spot(0.5f, 1, 300, 88).Move(0, -12), plate ?? Tier.Rare.Paint, 34, 8, name).AsWideAs(name, 80, max: 760);
        var head = Label(Box.Fill.Inset(24, 10).TopPart(80), heading, Theme.Number.Sized(48)).InCapitals();
        return Shape(box, new ShowroomShape(), car, head, sign).SceneObject.Add(new CarView { Car = car, Label = name }).Named("Stage");
    }

    /// <summary>A bar with a car that drives along it to a flag. Its box is 62 high.</summary>
    public static BarView LoadingBar(Box box, Image? car = null)
    {
        var bar = Bar(box, Theme.Yellow);
        car ??= Car(Box.Fill, FirstCarSide);
        var rider = Group("Rider", Box.Fill.Spot(0, 0, 190, 150).Move(0, -63), car).RectTransform;
        bar.Fill.Glides = false;
        bar.SceneObject.Holding(Icon(Box.Fill.Spot(1, 0, 120, 120).Move(-6, -22), "flag_end"), Group("Road", Box.Fill.Inset(30, 0), rider));
        return bar.Restyled(() => rider.AnchorMin = rider.AnchorMax = new(bar.Fill.FillAmount, 1));
    }

    /// <summary>The game's name on a road that turns back on itself, around a point.</summary>
    public static SceneObject Logo(float x, float y)
    {
        var letters = new TextStyle(206, Color.Hex(0xFFF6A8))
        {
            Bottom = Color.Hex(0xFF8E12),
            Outline = 17,
            Drop = 15,
            OutlineColor = Theme.Ink,
        };
        var place = Box.Fill.Spot(0.5f, 0, 1050, 240).Move(0, 300);
        var name = Label(place, "HAIRPIN", letters with { Outline = 27, Drop = 16, OutlineColor = Color.White }).Turned(5);
        name.SceneObject.Add(Words("HAIRPIN", letters));
        return Shape(new Box(x - 520, y - 270, 1040, 680), new LogoRoad(), name).Named("Logo").SceneObject;
    }

    /// <summary>A sign that points at a place on the map from its left or its right. Claimed means passed.</summary>
    public static MapSignView MapSign(float x, float y, string icon, string name, string below, Paint paint, bool toLeft)
    {
        var picture = Icon(Box.Fill.Spot(0, 0.5f, 96, 96).Move(48, 0), icon);
        var tick = Icon(Box.Fill.Spot(0, 0.5f, 64, 64).Move(48, 0), "tick");
        var words = Box.Fill.WithoutLeft(94).WithoutRight(8);
        var title = Label(words, name, Theme.Small.Sized(36), Align.Left).InCapitals();
        var note = Label(words.Down(0.52f, 1), below, Theme.Tiny.Sized(29), Align.Left);
        var board = Solid(Box.Fill.Spot(0.5f, 0.5f, 0, 100).Move(toLeft ? -46 : 46, 0), paint, 32, 8, picture, tick, title, note)
            .RectTransform;
        var tail = Shape(Box.Fill.Middle(26, 26).Move(toLeft ? -42 : 42, 0), new Tail(Theme.Ink)).Mirrored(toLeft);
        var fade = new CanvasGroup();
        var sign = Group("Sign", Box.Around(x, y, 0, 0), tail, board).With(fade).Add(new MapSignView { Title = title, Below = note });
        board.PivotAt(toLeft ? 1 : 0, 0.5f);
        return sign.Restyled(() =>
        {
            board.SizeDelta = new(MathF.Min(MathF.Max(title.PreferredWidth, note.PreferredWidth) + 122, (toLeft ? x : 1080 - x) - 54), 100);
            title.RectTransform.AnchorMin = new(0, note.Value == "" ? 0 : 0.45f);
            (picture.IsEnabled, tick.IsEnabled) = (sign.State != Claimed, sign.State == Claimed);
            fade.Alpha = sign.State == Claimed ? 0.7f : 1;
        });
    }

    /// <summary>A pin with the player's car in it. Its object's middle is the point on which it stands.</summary>
    public static CarView CarPin(float x, float y, string words = "")
    {
        var car = Car(new Box(-72, -200, 144, 118), FirstCarSide);
        var label = Badge("Distance", Box.Around(0, -44, 160, 62), new WellShape(), words, Theme.Small.Sized(36));
        return Group("Pin", Box.Around(x, y, 0, 0), Shape(new Box(-100, -214, 200, 224), new PinShape()), car, label.AsWideAs(label, 44))
            .Add(new CarView { Car = car, Label = label });
    }

    /// <summary>The road of a race from the side, with its flag. Each car is given with the share of the road that it has driven.</summary>
    public static FrameView RoadProfile(
        Box box, IReadOnlyList<float> heights, string words, params (string Picture, Func<float> Share)[] cars)
    {
        var profile = new ProfileShape(heights);
        var label = Label(Box.Fill.Inset(26, 10).TopPart(56).Across(0, 0.7f), words, Theme.Number.Sized(46), Align.Left);
        var flag = Icon(Box.Fill.Spot(profile.At(1).X, profile.At(1).Y, 88, 88).Move(22, -40), "flag_end");
        var land = Shape(Box.Fill.Inset(5), profile, flag, label);
        foreach (var (picture, share) in cars)
        {
            var car = Car(Box.Fill.Spot(0, 0, 116, 90).Move(0, -40), picture).RectTransform;
            land.SceneObject.Holding(
                car.Restyled(() => car.AnchorMin = car.AnchorMax = new(profile.At(share()).X, 1 - profile.At(share()).Y)));
        }
        return Shape(box, new WellShape(44), land).SceneObject.Add(new FrameView { Title = label, Room = land.SceneObject });
    }

    /// <summary>Four fields like a rev counter, in the upper half of a square. The field under the needle counts.</summary>
    public static DialView Dial(Box box)
    {
        var faces = DialFace.Fields.Select((_, field) => new DialFace(field)).ToList();
        var face = Shape(box, faces[0]).Named("Dial");
        foreach (var (from, to, factor, _) in DialFace.Fields)
        {
            var at = new Vector2(0.5f) + DialFace.Direction((from + to) / 2) * 0.38f;
            face.SceneObject.Holding(Label(Box.Fill.Spot(at.X, at.Y, 140, 90), $"x{factor}", Theme.Title.Sized(factor == 2 ? 42 : 60)));
        }
        var needle = Shape(Box.Fill, new DialNeedle());
        var dial = face.SceneObject.Holding(needle).Add(new DialView());
        return dial.Restyled(() =>
        {
            int field = 0;
            while (field < faces.Count - 1 && dial.Angle >= DialFace.Fields[field].To)
                field++;
            face.Sprite = faces[field];
            needle.Turned(dial.Angle - DialFace.Up);
        });
    }

    /// <summary>Two cars with their ratings side by side. The label of each side is its rating.</summary>
    public static (SceneObject Both, CarView Left, CarView Right) Compare(Box box, string leftName, string rightName)
    {
        CarView Side(int column, string name)
        {
            var car = Car(Box.Fill.Across(0.1f, 0.9f).Down(0.2f, 0.68f));
            var rating = Label(Box.Fill.Down(0.7f, 0.96f).Inset(16, 0), "", Theme.Title.Sized(72));
            var head = Label(Box.Fill.TopPart(76).Inset(14, 0), name, Theme.Small.Sized(38)).InCapitals();
            (rating.Icon, rating.IconScale) = (Sprite.Named("power"), 1.3f);
            var card = new Plate(40, new(Color.Hex(0xBFE8FF), Color.Hex(0xF2FBFF)), Theme.Edge);
            return Shape(Box.Fill.Column(column, 2, 70), card, head, car, rating)
                .SceneObject.Add(new CarView { Car = car, Label = rating });
        }

        var (left, right) = (Side(0, leftName), Side(1, rightName));
        var versus = Badge(
            "Versus", Box.Fill.Middle(116, 116), new Plate(Theme.Round, Theme.Navy.Face, Theme.Edge), "Kit/Versus", Theme.Title.Sized(54));
        return (Group("Compare", box, left, right, versus), left, right);
    }

    /// <summary>The head of an event: its car, its rule, the time left. The label is the time.</summary>
    public static CarView Banner(Box box, string rule)
    {
        var car = Car(Box.Fill.Across(0, 0.46f).Inset(24));
        var right = Box.Fill.Across(0.47f, 1).Inset(16, 22);
        var time = Timer(right.BottomPart(60).Middle(200, 60), "");
        var rays = Shape(Box.Fill.Inset(Theme.Edge), new RaysShape(0.3f, 36));
        var sky = new Plate(42, new(Color.Hex(0x2B2F7A), Color.Hex(0xE0609A)), Theme.Edge);
        return Shape(box, sky, rays, car, Paragraph(right.WithoutBottom(66), rule, Theme.Price.Sized(38)), time)
            .SceneObject.Add(new CarView { Car = car, Label = time });
    }

    /// <summary>A name over a rival's car, 92 high, with how tired he is.</summary>
    public static BarView NamePlate(Box box, string name)
    {
        var label = Label(Box.Fill.TopPart(44), name, Theme.Small.Sized(36));
        var bar = Bar(Box.Fill.BottomPart(30).Inset(12, 0).Move(0, -2), Theme.Stamina);
        return Solid(box, Theme.Red, 34, 8, label, bar).AsWideAs(label, 60, min: 190)
            .SceneObject.Add(new BarView { Fill = bar.Fill, Label = label });
    }
}
