namespace Hairpin.Content;

public static partial class Kit
{
    static readonly Picture PointingHand = Sprite.Named("hand");
    static readonly Box TagPlace = Box.Fill.TopRight(120, 54).Move(10, -20);

    /// <summary>A red dot over the top right corner of its parent: something waits here. It says "!" or how many.</summary>
    public static Text Dot(string count = "!", float higher = 0)
    {
        var dot = Badge(
            "Dot", Box.Fill.Spot(1, 0, 54, 54).Move(-12, 10 - higher), new Plate(Theme.Round, Theme.Red.Face, 5), count, Theme.Small.Sized(32));
        var rest = dot.RectTransform.AnchoredPosition;
        return dot.AsWideAs(dot, 22, min: 54).Restyled(() => dot.RectTransform.AnchoredPosition = rest + new Vector2(0, Motion.Hop));
    }

    /// <summary>A small label that hangs over the top right corner of its parent: a level, NEW, x2.</summary>
    public static Text Tag(string words, Paint? paint = null)
    {
        var plate = new Plate(22, (paint ?? Theme.Yellow).Face, 5);
        var tag = Badge("Tag", TagPlace, plate, words, paint is null ? Theme.Tag : Theme.Small.Sized(30));
        tag.RectTransform.PivotAt(1, 0.5f);
        return tag.AsWideAs(tag, 34);
    }

    /// <summary>Hangs a tag over an amount that tells what a card of the player adds to it.</summary>
    public static SceneObject RaisedBy(this SceneObject amount, CardUpgradeType card)
    {
        var tag = Tag("", Theme.Purple);
        return amount.Holding(tag).With(new CardBonus { Card = card, Tag = tag });
    }

    /// <summary>Says of a card that nobody has looked at it yet. However long the word, it leaves the other corner to the card's level.</summary>
    public static Image NewTag()
    {
        const float padding = 20, widest = 152;
        var word = Label(Box.Fill.Inset(padding / 2, 0), "Kit/New", Theme.Small.Sized(30));
        var tag = Shape(TagPlace.Move(6, 0), new Plate(22, Theme.Red.Face, 5), word).Named("Tag");
        tag.RectTransform.PivotAt(1, 0.5f);
        return tag.AsWideAs(word, padding, max: widest);
    }

    public static Image Tick(Box box) =>
        Shape(box, new Plate(Theme.Round, Theme.Green.Face, 5), Icon(Box.Fill.Across(0.1f, 0.9f).Move(0, 1), "tick")).Named("Tick");

    /// <summary>What can't be had any more.</summary>
    public static Image Cross(Box box) =>
        Shape(box, new Plate(Theme.Round, Theme.Red.Face, 5), Icon(Box.Fill.Across(0.16f, 0.84f).Down(0.16f, 0.84f), "close")).Named("Cross");

    /// <summary>Time left, always with the same clock. It takes the width of its text.</summary>
    public static Text Timer(Box box, string time)
    {
        var timer = Badge("Timer", box, new WellShape(), time, Theme.Small.Sized(34)).AfterIcon("unit", scale: 1.9f);
        return timer.AsWideAs(timer, 26);
    }

    /// <summary>A gain that stands over the road, slightly turned. Green, unless it is of another kind.</summary>
    public static Text Gain(Box box, string words, float size, Paint? paint = null) =>
        Label(box, words, Theme.Huge.Sized(size).In(paint?.Top ?? Color.Hex(0xF2FF9A), paint?.Bottom ?? Color.Hex(0x46CF2F))).Turned(3.5f);

    /// <summary>Points at a place with its fingertip, and presses it again and again.</summary>
    public static Image Hand(float x, float y, float size = 190)
    {
        var hand = Icon(Box.Around(x + size * 0.3f, y + size * 0.5f, size, size), "hand").Turned(24).Named("Hand");
        return hand.Restyled(() => hand.Transform.LocalScale = new(0.94f + 0.07f * Motion.Wave(1.1f)));
    }

    /// <summary>
    /// Lies on a control that keys have chosen, beside its words. Where a lesson points at it, one hand is enough. Its first child shows that
    /// the arrows move it.
    /// </summary>
    public static SceneObject ChoosingHand(SceneObject control)
    {
        var size = control.RectTransform.Size;
        var height = Math.Clamp(size.Y * 0.75f, 84, 110);
        var isWide = size.X > size.Y * 1.3f;
        var above = WordsOf(control) is { } words ? RoomAbove(words, control) : float.PositiveInfinity;

        // Where words or a price leave no room, or the button is as golden as itself, the hand comes from below, or at the foot of the window
        // from above, between its words and those of the buttons there.
        var isGolden = control.Get<KitButton>()?.Body.Colors == Theme.Yellow;
        var isFull = isWide ? isGolden || RoomBesideWords(control) < 0.15f * size.Y + 0.75f * height : above < 0.6f * height;
        var isLow = isFull && control.RectTransform.CanvasRect.Min.Y < height;
        var place = isLow ? Box.Fill.Spot(isWide ? 0.25f : 0.5f, 0.25f, 0, 0)
            : isFull ? Box.Fill.BottomPart(0).LeftPart(0).Move(size.Y * 0.2f, size.Y * -0.2f)
            : isWide ? Box.Fill.TopLeft(0, 0).Move(size.Y * 0.15f, size.Y * 0.2f)
            : Box.Fill.Spot(0.4f, 0, 0, 0).Move(0, MathF.Min(0.38f * size.Y, above - height));
        var hand = Group("Hand", place, Hand(0, 0, height));
        if (isLow) hand.Transform.LocalEulerAngles = new(0, 0, 180);

        var (left, right) = (Box.Fill.Spot(0, 0.5f, 64, 64).Move(-40, 0), Box.Fill.Spot(1, 0.5f, 64, 64).Move(40, 0));
        var ways = Group("Ways", Box.Fill, Icon(left, "left"), Icon(right, "right"));
        var group = new CanvasGroup { BlocksRaycasts = false };
        return Group("Chosen", Box.Fill, ways, hand)
            .With(group, new Canvas { SortingOrder = Sorting.ChoosingHand }, new Restyle(() => group.Alpha = HandsOn(control) > 1 ? 0 : 1));
    }

    /// <summary>From its left edge on. The hand may lie on an icon.</summary>
    static float RoomBesideWords(SceneObject control)
    {
        if (control.Get<TextField>() is not null) return 0;
        if (WordsOf(control) is not { Align: Align.Center } words) return float.PositiveInfinity;
        var icon = words.Icon is null ? 0 : words.IconScale * words.Style.Size;
        return (control.RectTransform.Size.X - words.PreferredWidth) / 2 + icon;
    }

    /// <summary>From the control's top edge on.</summary>
    static float RoomAbove(Text words, SceneObject control) =>
        control.RectTransform.Rect.Max.Y - control.RectTransform.ToLocal(words.RectTransform.CanvasPosition).Y - words.Style.Size / 2;

    /// <summary>Its caption, or else the first words on it. A mark that hangs over its edge isn't meant.</summary>
    static Text? WordsOf(SceneObject control) => control.Get<KitButton>()?.Label is { Value: not "" } caption
        ? caption
        : control.GetAllInChildren<Text>().Find(text => text.Value != "" && RoomAbove(text, control) > 0);

    static int HandsOn(SceneObject control) => control.GetAllInChildren<Image>().Count(image => image.Sprite == PointingHand);

    /// <summary>Light behind a prize, turning slowly. Its box is a square.</summary>
    public static Image Rays(Box box, float strength = 0.35f)
    {
        var rays = Shape(box, new RaysShape(strength)).Named("Rays");
        return rays.Restyled(() => rays.Turned((float)(Time.Unscaled * -6 % 360)));
    }

    /// <summary>Words on a plate, both on one object, so that they are shown and hidden together.</summary>
    static Text Badge(string name, Box box, Sprite plate, string words, TextStyle style) =>
        Shape(box, plate).SceneObject.Add(Words(words, style)).Named(name);
}
