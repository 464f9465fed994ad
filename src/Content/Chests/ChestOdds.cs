using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The chances of a chest: a line for each tier that it can hold.</summary>
static class ChestOdds
{
    /// <summary>60 high for each line. The lines are given what they show by whoever owns them.</summary>
    public static (SceneObject Table, IReadOnlyList<ChestDropInfo> Lines) Table(Box box, bool isRounded = false)
    {
        var lines = Enum.GetValues<ItemTierType>().Select(tier => Line(tier, isRounded)).ToList();
        return (Group("Odds", box, [.. lines.Select(line => (Piece)line)]).With(new VerticalLayout { Spacing = 6 }), lines);
    }

    /// <summary>For a shelf: it lies over all that stands there, and the buttons of its chests open it.</summary>
    public static ShelfChestOdds OverShelf(Box box) =>
        Bubble(box, (group, lines) => new ShelfChestOdds { canvasGroup = group, infos = lines }, hasTail: false).Require<ShelfChestOdds>();

    /// <summary>An "i" that shows the chances of a chest on a shelf.</summary>
    public static KitButton InfoButton(Box box, RewardType chest, ShelfChestOdds odds)
    {
        var button = IconButton(box, "info", Theme.Blue);
        button.Clicked += () => odds.Show(chest);
        return button;
    }

    /// <summary>A bubble with the chances, whose tail points to its right. It hides itself.</summary>
    public static SceneObject Bubble(
        Box box, Func<CanvasGroup, IReadOnlyList<ChestDropInfo>, ChestOddsPanel> makePanel, bool hasTail = true)
    {
        var (table, lines) = Table(Box.Fill.Inset(22).WithoutTop(54));
        var group = new CanvasGroup();
        return Shape(
            box,
            new Plate(36, Theme.Light.Face, Theme.Edge),
            hasTail ? Shape(Box.Fill.Spot(1, 0, 40, 48).Move(-51, -13), new Tail(Color.White)).Turned(-90) : null,
            Label(Box.Fill.Strip(14, 60), "ChestScreen/Chances", Theme.Body).InCapitals(),
            table).SceneObject.With(group, makePanel(group, lines));
    }

    /// <summary>An "i" that shows the chances of one kind of chest beside it, for whoever sells or promises it.</summary>
    public static KitButton InfoButton(Box box, ChestContentType family, int kind)
    {
        var button = IconButton(box, "info", Theme.Blue);
        button.SceneObject.Holding(Bubble(Box.Fill.Spot(0, 1, 450, 392).Move(-180, 220), (group, lines) => new ChestDropInfoParent
        {
            canvasGroup = group, infos = lines, contentType = family, chestType = kind, infoButton = button,
        }));
        return button;
    }

    /// <summary>A tier in its colour, and how often it comes.</summary>
    public static (Image Line, Text Rate) Line(ItemTierType tier)
    {
        var (words, look) = (Box.Fill.Inset(18, 0), DriverBindings.LookOf(tier));
        var rate = Label(words, "", Theme.Small, Align.Right);
        var name = Label(words.WithoutRight(110), look.Term, Theme.Tiny.Sized(30), Align.Left).InCapitals();
        return (Shape(Box.Fill.TopPart(54), new Plate(22, look.Paint.Face, 4), name, rate), rate);
    }

    static ChestDropInfo Line(ItemTierType tier, bool isRounded)
    {
        var (line, rate) = Line(tier);
        return line.SceneObject.Add(new ChestDropInfo { tierType = tier, dropRatioText = rate, isRounded = isRounded });
    }
}
