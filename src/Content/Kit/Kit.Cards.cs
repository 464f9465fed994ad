using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

public static partial class Kit
{
    static readonly Plate DarkWindow = new(24, new(Color.Hex(0x3A3F70), Color.Hex(0x2B2F5A)));

    /// <summary>One tuning step, about 316 by 440: the part, what it gives, what it costs.</summary>
    public static TuningCardView TuningCard(
        Box box, string picture, string name, string gives = "", string price = "", string currency = "keys")
    {
        var inside = Box.Fill.Inset(12, 0);
        var title = Label(inside.Strip(6, 52), name, Theme.Number.Sized(40)).InCapitals();
        var part = Icon(Box.Fill.Inset(8, 2), picture);
        var window = Shape(inside.WithoutTop(58).WithoutBottom(150), new Plate(26, new(Color.White, Color.Hex(0xBFE2FF))), part);
        var effect = Label(Box.Fill.WithoutLeft(4).WithoutRight(10), gives, Theme.Small);
        var strip = Shape(inside.BottomPart(142).TopPart(48), new Plate(18, new(Color.White, Color.Hex(0xB0B0B0))), effect);
        var buy = BuyButton(inside.BottomPart(88).TopPart(82), currency, price);
        var tick = Tick(inside.BottomPart(94).Middle(70, 70));
        var body = Solid(Box.Fill, Theme.Blue, Theme.CardCorner, 12, title, window, strip, buy, tick);
        var card = Group("TuningCard", box, body).Add(new TuningCardView { Title = title, Picture = part, Gives = effect, Buy = buy });
        return card.Restyled(() =>
        {
            body.Colors = card.State switch { Claimed => Theme.Navy, Locked => Theme.Dark, _ => Theme.Blue };
            body.Glows = card.State == Selected;
            strip.Color = card.Kind.Bottom;
            buy.State = card.State is TooExpensive or Locked or Free ? card.State : Normal;
            buy.SceneObject.Active = card.State != Claimed;
            tick.SceneObject.Active = card.State == Claimed;
        });
    }

    /// <summary>
    /// A thing that is collected; its tier gives the colour. The label at its foot holds the tier, progress, or what opens it.
    /// </summary>
    public static ItemCardView ItemCard(Box box, Tier tier, string picture, string foot = "")
    {
        var item = Icon(Box.Fill.WithoutTop(12), picture);

        // It stands below the sign of a new card, which is a long word in some languages, and larger on a wide page.
        var line = Box.Fill.Inset(6, 2).TopPart(42);
        var level = Label(line.Move(0, 12).OnWide(line.Move(0, 17)), "", Theme.Small.Sized(32), Align.Left);
        var progress = Bar(Box.Fill.Inset(10, 0).BottomPart(52).TopPart(44), Theme.Xp).Hidden();
        var ready = Icon(Box.Fill.Spot(1, 1, 78, 78).Move(-20, -70), "up2");
        var (body, label, isNew) = CardBody(tier.Paint, foot, progress, ready);
        var card = Press(box, "Item", new ItemCardView
        {
            Body = body,
            Label = label.InCapitals(),
            Icon = item,
            New = isNew,
            Tier = tier,
            Level = level,
            Progress = progress,
        });
        return AddWindow(card, () => card.Window ?? card.Tier.Window, level).Restyled(() =>
        {
            var isReady = progress.SceneObject.Active && progress.Fill.FillAmount >= 1;
            ready.IsEnabled = isReady && !card.IsMaxed && card.Look != Locked;
            progress.Fill.Colors = card.IsMaxed ? Theme.Yellow : isReady ? Theme.Green : Theme.Xp;
            item.Alpha = card.IsPale || card.Look == Locked ? 0.3f : 1;
            body.Colors = card.Look == Locked ? Theme.Dark : card.Tier.Paint;

            // Nothing lies under the level.
            var top = level.Value == "" ? 12 : Canvas.IsWide ? 48 : 36;
            (item.RectTransform.SizeDelta, item.RectTransform.AnchoredPosition) = (new(0, -top), new(0, -top / 2f));
        });
    }

    /// <summary>One of a row of cars. A locked one is only a shadow.</summary>
    public static CardView CarCard(Box box, string picture, string name)
    {
        var car = Car(Box.Fill.Inset(8), picture);
        var (body, label, isNew) = CardBody(Theme.Blue, name);
        var card = Press(box, name, new CardView { Body = body, Label = label.InCapitals(), Icon = car, New = isNew });
        var light = new Plate(24, new(Color.Hex(0xE2F8FF), Color.Hex(0xA9C8F4)));
        return AddWindow(card, () => light).Restyled(() =>
        {
            car.Color = card.IsWindowDark ? Theme.Unknown : Color.White;
            body.Colors = card.Look == Locked ? Theme.Dark : body.Colors;
        });
    }

    /// <summary>An empty place for something that is worn: open, or locked. It is as large as the card that it waits for.</summary>
    public static QVButton Slot(Box box, string picture, string caption)
    {
        var room = Box.Fill.WithoutBottom(50);
        var ghost = Icon(room.Across(0.16f, 0.84f), picture);
        var plus = Icon(room.Middle(76, 76), "plus");
        var padlock = Icon(room.Middle(92, 92), "lock");
        var label = Label(Box.Fill.BottomPart(58).Inset(12, 0).Move(0, -13), caption, Theme.Small.Sized(31)).InCapitals();
        var slot = Shape(box, new WellShape(36), ghost, plus, padlock, label).SceneObject.Add(new QVButton());
        ghost.Alpha = 0.35f;
        return slot.Named("Slot").Restyled(() =>
        {
            plus.IsEnabled = slot.State != Locked;
            padlock.IsEnabled = slot.State == Locked;
        });
    }

    static (Solid Body, Text Label, SceneObject New) CardBody(Paint paint, string foot, params ReadOnlySpan<Piece> extras)
    {
        var label = Label(Box.Fill.BottomPart(58).Inset(8, 0), foot, Theme.Small.Sized(31));
        var isNew = NewTag().Hidden();
        return (Solid(Box.Fill, paint, corner: 36, lip: 10, [.. extras, label, isNew]), label, isNew.SceneObject);
    }

    /// <summary>Gives a card the window in which its picture stands; it is dark, with a padlock, while the card is locked.</summary>
    static T AddWindow<T>(T card, Func<Sprite> light, params ReadOnlySpan<Piece> extras) where T : CardView
    {
        var padlock = Icon(Box.Fill.Middle(88, 88), "lock");
        var window = Shape(Box.Fill.Inset(11).WithoutBottom(50), light(), [card.Icon, padlock, .. extras]);
        card.Body.Face.Add(window.SceneObject).SiblingIndex = 0;
        return card.Restyled(() =>
        {
            window.Sprite = card.IsWindowDark ? DarkWindow : light();
            padlock.IsEnabled = card.IsWindowDark;
        });
    }
}
