namespace Hairpin.Content;

// How much, and how far: counters and bars.
public static partial class Kit
{
    /// <summary>What the player owns of one kind. 92 high; 290 wide holds any amount.</summary>
    public static CounterView Counter(Box box, string icon, string amount = "0")
    {
        var picture = Icon(Box.Fill.Spot(0, 0.5f, 98, 98).Move(44, 0), icon);
        var number = Label(Box.Fill.WithoutLeft(92).WithoutRight(16), amount, Theme.Number.Sized(42));
        var plus = Shape(Box.Fill.Spot(1, 0.5f, 52, 52).Move(-34, 0), new Plate(18, Theme.Green.Face, 5), Icon(Box.Fill.Inset(6), "plus"))
            .SceneObject.Add(new QVButton()).Named("Plus").Hidden();
        number.RectTransform.PivotAt(0, 0.5f);
        return Group("Counter", box, Well(Box.Fill.WithoutLeft(28).Down(0.5f, 0.5f).Inset(0, -36)), picture, number, plus)
            .Add(new CounterView { Icon = picture, Amount = number, Plus = plus })
            .Restyled(() => number.RectTransform.SizeDelta = new(plus.SceneObject.Active ? -152 : -108, 0));
    }

    /// <summary>34 to 62 high; from 44 on it has room for a text. The paint says what is counted.</summary>
    public static BarView Bar(Box box, Paint paint, float share = 0, string words = "")
    {
        var fill = Group("Fill", Box.Fill.Inset(7)).Add(new BarFill { Colors = paint, FillAmount = share });
        var label = Label(Box.Fill.Inset(16, 0).Down(0.17f, 0.83f), words, Theme.Small.Sized(36));
        return Well(box, fill, label).SceneObject.Add(new BarView { Fill = fill, Label = label }).Named("Bar");
    }

    public static StepsFill Steps(Box box, int count, Paint paint, int done = 0) =>
        Group("Steps", box).Add(new StepsFill { Count = count, Colors = paint, FillAmount = (float)done / count });

    /// <summary>One value with its bar, in the colour of its kind. The bar's label is the value.</summary>
    public static BarView StatLine(Box box, string icon, string name, Paint paint, float share = 0, string value = "")
    {
        var head = Box.Fill.WithoutLeft(92).Down(0, 0.5f);
        var number = Label(head.Across(0.5f, 1), value, Theme.Small.Sized(36), Align.Right);
        var bar = Bar(Box.Fill.WithoutLeft(92).BottomPart(34).Move(0, -2), paint, share);
        var title = Label(head.Across(0, 0.5f), name, Theme.Small, Align.Left);
        return Group("Stat", box, Icon(Box.Fill.LeftPart(88).Move(-4, 0), icon), title, number, bar)
            .Add(new BarView { Fill = bar.Fill, Label = number });
    }
}
