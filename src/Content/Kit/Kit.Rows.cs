using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

public static partial class Kit
{
    const float ChoiceWidth = 410;

    static readonly RowShape PlainRow = new(Theme.Light);
    static readonly RowShape OwnRow = new(Theme.Own);
    static readonly RowShape ReachedRow = new(new Paint(0xF2FFDC, 0xC8F08A, 0x6FB83A));
    static readonly RowShape PaleRow = new(new Paint(0xDFE7F6, 0xCBD6ED, 0xA9B9DA));

    /// <summary>A flat light card in a tray, 104 to 190 high.</summary>
    public static RowView Row(Box box, params ReadOnlySpan<Piece> content)
    {
        var room = Group("Room", Box.Fill.WithoutBottom(RowShape.Lip).Inset(20, 8), content);
        var card = Shape(box, PlainRow, room).Named("Row");
        var row = card.SceneObject.Add(new RowView { Room = room });
        return row.Restyled(() =>
            card.Sprite = row.State switch { Selected => OwnRow, Claimable => ReachedRow, Claimed or Locked => PaleRow, _ => PlainRow });
    }

    /// <summary>A choice of a few; arrows step through them.</summary>
    public static SettingsOptionRowView OptionRow(Box box, string icon, string name)
    {
        var choice = Box.Fill.RightPart(ChoiceWidth);
        var left = IconButton(choice.LeftPart(96).Middle(96, 96), "left", Theme.Blue).Named($"{icon}Left");
        var right = IconButton(choice.RightPart(96).Middle(96, 96), "right", Theme.Blue).Named($"{icon}Right");
        left.SoundType = right.SoundType = SoundType.SwitchSound;
        var value = Label(choice.Inset(112, 0), "", Theme.Body.Sized(40)).InCapitals();
        return NamedRow(box, icon, name, left, value, right).SceneObject
            .Add(new SettingsOptionRowView { LeftButton = left, ValueText = value, RightButton = right });
    }

    /// <summary>A row with a button that leads to a choice of its own. The button shows what is chosen.</summary>
    public static (RowView Row, KitButton Button) LinkRow(Box box, string icon, string name)
    {
        var picture = Icon(Box.Fill.LeftPart(76).Move(20, 0), icon);
        var value = Label(Box.Fill.WithoutLeft(100).WithoutRight(72), "", Theme.Number);
        var body = Solid(Box.Fill, Theme.Blue, corner: 34, lip: 10, picture, value, Icon(Box.Fill.RightPart(60).Move(-12, 0), "right"));
        var button = Press(Box.Fill.RightPart(ChoiceWidth).Middle(ChoiceWidth, 104), name, body, value, picture);
        return (NamedRow(box, icon, name, button), button);
    }

    /// <summary>A value between nothing and all.</summary>
    public static (RowView Row, Slider Slider, Text Value) SliderRow(Box box, string icon, string name)
    {
        var head = Box.Fill.WithoutLeft(98).Down(0, 0.46f);
        var value = Label(head.RightPart(140), "", Theme.Body, Align.Right);
        var bar = Bar(Box.Fill.Down(0.5f, 0.5f).Inset(0, -18), Theme.Blue);
        var knob = Solid(Box.Fill.Spot(0, 0.5f, 68, 64), Theme.Light, corner: 26, lip: 8);
        var slider = Group(
            $"{icon}Slider", Box.Fill.WithoutLeft(98).BottomPart(76).Move(0, 10), bar, Group("Track", Box.Fill.Inset(26, 0), knob))
            .Add(new Slider { Handle = knob.RectTransform, Fill = bar.Fill });
        bar.Fill.Glides = false;
        return (Row(box, RowIcon(icon), Label(head.WithoutRight(150), name, Theme.Body, Align.Left), value, slider), slider, value);
    }

    /// <summary>
    /// A task with its progress and its rewards, 170 high. The button takes the place of the bar when the row is claimable.
    /// </summary>
    /// <param name="xp">The points that it gives besides, if that is how it works.</param>
    /// <param name="kind">A picture of what is to be done.</param>
    public static TaskRowView TaskRow(Box box, string task, string icon, string amount, string? xp = null, string? kind = null)
    {
        const float tile = 144, gap = 10;
        var points = xp is null ? null : Reward(Box.Fill.WithoutRight(tile + gap).RightPart(tile), "xp", xp);
        var left = Box.Fill.WithoutRight(points is null ? tile + 20 : 2 * tile + gap + 20).WithoutLeft(kind is null ? 0 : 116).Inset(6, 0);
        var picture = kind is null ? null : Icon(Box.Fill.LeftPart(112).Move(-6, 0), kind);
        var words = Label(left.TopPart(52), task, Theme.Body.Sized(36), Align.Left);
        var progress = Bar(left.BottomPart(50).Move(0, -12), Theme.Green);
        var collect = Button(left.BottomPart(92).Move(0, 4), "Kit/Collect", Theme.Green).In(Claimable);
        var reward = Reward(Box.Fill.RightPart(tile), icon, amount);
        var row = Row(box, picture, words, progress, collect, points, reward);
        row.Restyled(() =>
        {
            collect.SceneObject.Active = row.State == Claimable;
            progress.SceneObject.Active = row.State != Claimable;
            progress.Fill.Colors = row.State is Claimed or Locked ? Theme.Grey : Theme.Green;
            reward.State = row.State == Claimed ? Claimed : Normal;
            points?.State = reward.State;
            words.Alpha = row.State is Claimed or Locked ? 0.55f : 1;
            picture?.Alpha = words.Alpha;
        });
        return new(row, words, progress, collect, reward, points, picture);
    }

    /// <summary>One place of a leaderboard, with what it pays.</summary>
    public static RowView LeaderRow(Box box, int rank, Sprite? flag, string name, string score, string icon, string amount)
    {
        var place = Box.Fill.LeftPart(84).Move(-8, 0);
        var prize = Box.Fill.RightPart(92);
        return Row(
            box,
            rank <= 3 ? Icon(place.Middle(96, 96), $"medal_{rank}") : Label(place, $"{rank}", Theme.Body.Sized(44)),
            flag is null ? null : Shape(Box.Fill.LeftPart(70).Move(83, 0), flag),
            Label(Box.Fill.WithoutLeft(166).WithoutRight(280), name, Theme.Body, Align.Left),
            Label(Box.Fill.WithoutRight(106).RightPart(170), score, Theme.Body.Sized(40), Align.Right),
            Icon(prize.Middle(84, 84).Move(0, -10), icon),
            Label(prize.BottomPart(38), amount, Theme.Small.Sized(31)));
    }

    static RowView NamedRow(Box box, string icon, string name, params ReadOnlySpan<Piece> choice) =>
        Row(
            box,
            [RowIcon(icon), Paragraph(Box.Fill.WithoutLeft(98).WithoutRight(ChoiceWidth + 14), name, Theme.Body, Align.Left), .. choice]);

    static Image RowIcon(string icon) => Icon(Box.Fill.LeftPart(92).Move(-6, 0), icon);
}
