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
        var car = Car(Box.Fill.Across(0.1f, 0.9f).Down(0.16f, 0.87f).OnWide(Box.Fill.Across(0.03f, 0.97f).Down(0.1f, 0.78f)));
        var name = Label(Box.Fill.Inset(16, 0), "", Theme.Number.Sized(46)).InCapitals();
        var sign = Solid(Box.Fill.Spot(0.5f, 1, 300, 88).Move(0, -12), plate ?? Tier.Rare.Paint, corner: 34, lip: 8, name)
            .AsWideAs(name, 80, max: 760);
        var head = Label(Box.Fill.Inset(24, 10).TopPart(80), heading, Theme.Number.Sized(48)).InCapitals();
        return Shape(box, new ShowroomShape(), car, head, sign).SceneObject.Add(new CarView { Car = car, Label = name }).Named("Stage");
    }

    /// <summary>Two cars with their ratings side by side. The label of each side is its rating.</summary>
    public static (SceneObject Both, CarView Left, CarView Right) Compare(Box box, string leftName, string rightName)
    {
        CarView Side(int column, string name)
        {
            var car = Car(Box.Fill.Across(0.1f, 0.9f).Down(0.2f, 0.68f));
            var rating = Label(Box.Fill.Down(0.7f, 0.96f).Inset(16, 0), "", Theme.Title.Sized(72)).AfterIcon("power", scale: 1.3f);
            var head = Label(Box.Fill.TopPart(76).Inset(14, 0), name, Theme.Small.Sized(38)).InCapitals();
            var card = new Plate(40, new(Color.Hex(0xBFE8FF), Color.Hex(0xF2FBFF)), Theme.Edge);
            return Shape(Box.Fill.Column(column, 2, 70), card, head, car, rating)
                .SceneObject.Add(new CarView { Car = car, Label = rating });
        }

        var left = Side(0, leftName);
        var right = Side(1, rightName);
        var versus = Badge(
            "Versus", Box.Fill.Middle(116, 116), new Plate(Theme.Round, Theme.Navy.Face, Theme.Edge), "Kit/Versus", Theme.Title.Sized(54));
        return (Group("Compare", box, left, right, versus), left, right);
    }

    /// <summary>The head of an event: its car, its rule, the time left.</summary>
    public static BannerView Banner(Box box, string rule)
    {
        var car = Car(Box.Fill.Across(0, 0.46f).Inset(24).OnWide(Box.Fill.Down(0, 0.64f).Inset(60, 30)));
        var right = Box.Fill.Across(0.47f, 1).Inset(16, 22).WithoutRight(12).OnWide(Box.Fill.Down(0.62f, 1).Inset(60, 24));
        var time = Timer(right.BottomPart(60).Middle(200, 60).Move(0, 8), "");
        var rays = Shape(Box.Fill.Inset(Theme.Edge), new RaysShape(0.3f, 36));
        var sky = new Plate(42, new(Color.Hex(0x2B2F7A), Color.Hex(0xE0609A)), Theme.Edge);
        var words = Paragraph(right.WithoutBottom(66), rule, Theme.Price.Sized(38));
        return Shape(box, sky, rays, car, words, time).SceneObject.Add(new BannerView { Car = car, Rule = words, Time = time });
    }
}
