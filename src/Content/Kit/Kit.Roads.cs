using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

// Whatever shows a road, and what stands along it.
public static partial class Kit
{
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
    public static MapSignView MapSign(float x, float y, string icon, string name, string below, Paint paint, bool toLeft, float pageWidth = 1080)
    {
        var picture = Icon(Box.Fill.Spot(0, 0.5f, 96, 96).Move(48, 0), icon);
        var tick = Icon(Box.Fill.Spot(0, 0.5f, 64, 64).Move(48, 0), "tick");
        var words = Box.Fill.WithoutLeft(94).WithoutRight(8);
        var title = Label(words, name, Theme.Small.Sized(36), Align.Left).InCapitals();
        var note = Label(words.Down(0.52f, 1), below, Theme.Tiny.Sized(29), Align.Left);
        var body = Solid(Box.Fill.Spot(0.5f, 0.5f, 0, 100).Move(toLeft ? -46 : 46, 0), paint, 32, 8, picture, tick, title, note);
        var board = body.RectTransform;
        var tail = Shape(Box.Fill.Middle(26, 26).Move(toLeft ? -42 : 42, 0), new Tail(Theme.Ink)).Mirrored(toLeft);
        var sign = Group("Sign", Box.Around(x, y, 0, 0), tail, board).Add(new MapSignView { Title = title, Below = note });
        board.PivotAt(toLeft ? 1 : 0, 0.5f);
        return sign.Restyled(() =>
        {
            board.SizeDelta = new(MathF.Min(MathF.Max(title.PreferredWidth, note.PreferredWidth) + 122, (toLeft ? x : pageWidth - x) - 54), 100);
            title.RectTransform.AnchorMin = new(0, note.Value == "" ? 0 : 0.45f);
            (picture.IsEnabled, tick.IsEnabled) = (sign.State != Claimed, sign.State == Claimed);
            body.Colors = sign.State == Claimed ? Theme.Navy : paint;
        });
    }

    /// <summary>A pin with the player's car in it. Its object's middle is the point on which it stands.</summary>
    public static CarView CarPin(float x, float y, string words = "")
    {
        var car = Car(Box.Fill.Middle(144, 118).Move(0, -141), FirstCarSide);
        var label = Badge("Distance", Box.Fill.Middle(160, 62).Move(0, -44), new WellShape(), words, Theme.Small.Sized(36));
        return Group("Pin", Box.Around(x, y, 0, 0), Shape(Box.Fill.Middle(200, 224).Move(0, -102), new PinShape()), car, label.AsWideAs(label, 44))
            .Add(new CarView { Car = car, Label = label });
    }
}
