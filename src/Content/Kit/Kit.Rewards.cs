using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

// What the player gets.
public static partial class Kit
{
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
    public static RewardWidget RewardWidget(float width = 206, SceneObject? bonus = null)
    {
        var tile = Reward(Box.Fill.LeftPart(width), "gift");
        var vip = Tag("VIP").SceneObject;
        vip.Active = false;
        if (bonus is not null) tile.SceneObject.Add(bonus);
        return tile.SceneObject.Holding(vip).With(new PopUp())
            .Add(new RewardWidget { Icon = tile.Icon, RewardCountText = tile.Amount, VipObjects = [vip], Bonus = bonus });
    }

    /// <summary>Rewards side by side in the middle, about 230 high. Those that are hidden leave no gap.</summary>
    public static SceneObject Rewards(Box box, params ReadOnlySpan<Piece> rewards) =>
        Group("Rewards", box, rewards).With(new HorizontalLayout { Spacing = 18, Alignment = 0.5f });

    /// <summary>A long bar, 224 high, with a <see cref="TrackPin"/> for each reward.</summary>
    public static BarView RewardTrack(Box box, Paint paint, float share, params ReadOnlySpan<Piece> pins)
    {
        var bar = Bar(Box.Fill.BottomPart(92).TopPart(46), paint, share);
        bar.SceneObject.GetInChildren<BarFill>()!.IsMeasured = true;
        return Group("Track", box, bar).Holding(pins).Add(new BarView { Fill = bar.Fill, Label = bar.Label });
    }

    /// <summary>A reward at a share of a track's length. It is a button; its dot shows when the reward waits.</summary>
    public static PinView TrackPin(float at, string icon, string needs = "")
    {
        var reward = Reward(Box.Fill.TopPart(128).Move(0, -6), icon);
        var dot = Dot();
        var label = Label(Box.Fill.BottomPart(38), needs, Theme.Small.Sized(34));
        reward.SceneObject.Holding(dot);
        var line = Shape(Box.Fill.Spot(0.5f, 1, 8, 64).Move(0, -72), new Plate(4, Theme.Ink));
        var pin = Group("Pin", Box.Fill.Spot(at, 0.5f, 124, 224), line, reward, label)
            .Add(new PinView { Reward = reward, Needs = label, Dot = dot.SceneObject });
        return pin.Restyled(() => dot.SceneObject.Active = reward.State == Claimable);
    }

    /// <summary>The zones of a <see cref="WinArrowRotator"/> in the upper half of a square. The one under the needle stands out.</summary>
    public static DialView Dial(Box box)
    {
        var faces = WinArrowRotator.Zones.Select((_, zone) => new DialFace(zone)).ToList();
        var face = Shape(box, faces[0]).Named("Dial");
        List<Text> factors = [];
        foreach (var (from, to, factor) in WinArrowRotator.Zones)
        {
            var at = new Vector2(0.5f) + DialFace.Direction((from + to) / 2) * 0.38f;
            factors.Add(Label(Box.Fill.Spot(at.X, at.Y, 140, 90), $"x{factor}", Theme.Title.Sized(factor == 2 ? 42 : 60)));
        }
        var needle = Shape(Box.Fill, new DialNeedle());
        var dial = face.SceneObject.Holding([.. factors, needle]).Add(new DialView { Factors = factors });
        return dial.Restyled(() =>
        {
            face.Sprite = faces[WinArrowRotator.GetZoneFromAngle(dial.Angle)];
            needle.Turned(dial.Angle - DialFace.Up);
        });
    }
}
