using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

public static partial class Kit
{
    /// <summary>A red dot over the top right corner of its parent: something waits here. It says "!" or how many.</summary>
    public static Text Dot(string count = "!")
    {
        var dot = Badge(
            "Dot", Box.Fill.Spot(1, 0, 54, 54).Move(-12, 10), new Plate(Theme.Round, Theme.Red.Face, 5), count, Theme.Small.Sized(32));
        var rest = dot.RectTransform.AnchoredPosition;
        return dot.AsWideAs(dot, 22, min: 54).Restyled(() => dot.RectTransform.AnchoredPosition = rest + new Vector2(0, Motion.Hop));
    }

    /// <summary>A small label that hangs over the top right corner of its parent: a level, NEW, x2.</summary>
    public static Text Tag(string words, Paint? paint = null)
    {
        var plate = new Plate(22, (paint ?? Theme.Yellow).Face, 5);
        var tag = Badge(
            "Tag", Box.Fill.RightPart(120).TopPart(54).Move(10, -20), plate, words, paint is null ? Theme.Tag : Theme.Small.Sized(30));
        tag.RectTransform.PivotAt(1, 0.5f);
        return tag.AsWideAs(tag, 34);
    }

    public static Image Tick(Box box) =>
        Shape(box, new Plate(Theme.Round, Theme.Green.Face, 5), Icon(Box.Fill.Across(0.1f, 0.9f).Move(0, 1), "tick")).Named("Tick");

    /// <summary>Time left, always with the same clock. It takes the width of its text.</summary>
    public static Text Timer(Box box, string time)
    {
        var timer = Badge("Timer", box, new WellShape(), time, Theme.Small.Sized(34));
        (timer.Icon, timer.IconScale) = (Sprite.Named("unit"), 1.9f);
        return timer.AsWideAs(timer, 26);
    }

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

    /// <summary>A gain that stands over the road, slightly turned. Green, unless it is of another kind.</summary>
    public static Text Gain(Box box, string words, float size, Paint? paint = null) =>
        Label(box, words, Theme.Huge.Sized(size).In(paint?.Top ?? Color.Hex(0xF2FF9A), paint?.Bottom ?? Color.Hex(0x46CF2F))).Turned(3.5f);

    /// <summary>One reward: what and how much.</summary>
    public static AmountView Reward(Box box, string icon, string amount = "")
    {
        var glow = Shape(Box.Fill, new GlowShape(34));
        var picture = Icon(Box.Fill, icon);
        var number = Label(Box.Fill.Inset(4, 0).Down(0.69f, 0.93f).Inset(0, -2), amount, Theme.Number.Sized(46));
        var tick = Tick(Box.Fill.Middle(66, 66));
        var padlock = Icon(Box.Fill.Spot(1, 0, 62, 62).Move(-22, 26), "lock");
        var tile = Shape(Box.Fill, new Plate(34, new(Color.White, Color.Hex(0xBFD6FC)), 5), picture, number, tick, padlock);
        var body = Group("Body", Box.Fill, glow, tile);
        var reward = Group("Reward", box, body).Add(new AmountView { Icon = picture, Amount = number });
        var place = picture.RectTransform;
        return reward.Restyled(() =>
        {
            place.AnchorMin = new(0.07f, number.Value == "" ? 0.1f : 0.19f);
            place.AnchorMax = new(0.93f, place.AnchorMin.Y + 0.8f);
            picture.Alpha = number.Alpha = reward.State is Claimed or Locked ? 0.45f : 1;
            glow.IsEnabled = reward.State == Claimable;
            tick.SceneObject.Active = reward.State == Claimed;
            padlock.SceneObject.Active = reward.State == Locked;
            body.Transform.LocalScale = new(reward.State == Claimable ? Motion.Breath : 1);
        });
    }

    /// <summary>A reward that a controller fills in; it pops up when it appears. Its place is given by <see cref="Rewards"/>.</summary>
    public static RewardWidget RewardWidget(float width = 206)
    {
        var tile = Reward(Box.Fill.LeftPart(width), "gift");
        var vip = Tag("VIP").Hidden();
        return tile.SceneObject.Holding(vip).With(new PopUp())
            .Add(new RewardWidget { Icon = tile.Icon, RewardCountText = tile.Amount, VipObjects = [vip.SceneObject] });
    }

    /// <summary>Rewards side by side in the middle, about 230 high. Those that are hidden leave no gap.</summary>
    public static SceneObject Rewards(Box box, params ReadOnlySpan<Piece> rewards) =>
        Group("Rewards", box, rewards).With(new HorizontalLayout { Spacing = 18, Alignment = 0.5f });

    /// <summary>A long bar with rewards at shares of its length, 224 high.</summary>
    public static BarView RewardTrack(
        Box box, Paint paint, float share, params (float At, string Icon, string Needs, ControlState State)[] pins)
    {
        var bar = Bar(Box.Fill.BottomPart(92).TopPart(46), paint, share);
        var track = Group("Track", box, bar);
        foreach (var (at, icon, needs, state) in pins)
        {
            var reward = Reward(Box.Fill.Spot(at, 0, 124, 128).Move(0, 58), icon).In(state);
            reward.SceneObject.Holding(state == Claimable ? Dot() : null);
            track.Holding(
                Shape(Box.Fill.Spot(at, 1, 8, 64).Move(0, -72), new Plate(4, Theme.Ink)),
                reward,
                Label(Box.Fill.Spot(at, 1, 120, 40).Move(0, -18), needs, Theme.Small.Sized(34)));
        }
        return track.Add(new BarView { Fill = bar.Fill, Label = bar.Label });
    }

    /// <summary>Points at a place with its fingertip, and presses it again and again.</summary>
    public static Image Hand(float x, float y, float size = 190)
    {
        var hand = Icon(Box.Around(x + size * 0.3f, y + size * 0.5f, size, size), "hand").Turned(24).Named("Hand");
        return hand.Restyled(() => hand.Transform.LocalScale = new(0.94f + 0.07f * Motion.Wave(1.1f)));
    }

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
