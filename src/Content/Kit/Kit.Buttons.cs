using static Hairpin.Game.ControlState;

namespace Hairpin.Content;

public static partial class Kit
{
    /// <summary>The two lines of a button that says what it does, and below it for how much.</summary>
    public static readonly Box WordLine = Box.Fill.Inset(16, 0).Down(0.09f, 0.43f), PriceLine = Box.Fill.Inset(16, 0).Down(0.56f, 0.90f);

    static readonly Picture Padlock = Sprite.Named("lock");

    /// <summary>One verb in capitals, perhaps after an icon. The main button is 152 to 184 high, others 92 to 140.</summary>
    public static KitButton Button(Box box, string words, Paint paint, string? icon = null)
    {
        var label = Label(Box.Fill.Inset(22, 0).Down(0.3f, 0.7f).Inset(0, -7), words, Theme.Title).InCapitals();
        var picture = icon is null ? null : Sprite.Named(icon);
        label.IconScale = 1.9f;
        var button = Press(box, words, Solid(Box.Fill, paint, Theme.ButtonCorner, Theme.Lip, label), label);
        return button.Restyled(() =>
        {
            label.Icon = button.Look == Locked ? Padlock : picture;
            label.Color = button.Look == TooExpensive ? Theme.Unaffordable : Color.White;
        });
    }

    /// <summary>
    /// A price after its currency: green, grey when it is too expensive, violet when a clip pays. The label is the price.
    /// </summary>
    public static KitButton BuyButton(Box box, string currency, string price = "")
    {
        var tag = new PriceTag(Box.Fill, currency, price);
        var button = Press(box, "Buy", tag.Body, tag.Price).Committing();
        return button.Restyled(() => tag.Show(button.Look));
    }

    /// <summary>A word above a price. The label is the price.</summary>
    public static KitButton BuyBig(Box box, string words, string currency, string price, Paint paint)
    {
        var title = Label(WordLine, words, Theme.Button).InCapitals();
        var label = Label(PriceLine, price, Theme.Button).AfterIcon(currency, scale: 1.3f);
        return Press(box, words, Solid(Box.Fill, paint, Theme.ButtonCorner, Theme.Lip, title, label), label).Committing();
    }

    /// <summary>A press can't be taken back; see <see cref="Engine.Button.Commits"/>.</summary>
    public static T Committing<T>(this T button) where T : Button
    {
        button.Commits = true;
        return button;
    }

    /// <summary>The keys that lead back and on both press it.</summary>
    public static T LeadingBothWays<T>(this T button) where T : Button
    {
        button.LeadsBack = button.LeadsOn = true;
        return button;
    }

    /// <summary>The way out that costs nothing and pays nothing: easy to find, never the biggest. 88 high.</summary>
    public static QVButton QuietButton(Box box, string words)
    {
        var label = Label(Box.Fill.Inset(24, 0), words, Theme.Small.Sized(40).In(Theme.Light.Bottom));
        var button = Shape(box, new Plate(Theme.Round, Theme.Dim.WithAlpha(0.33f)), label).SceneObject.Add(new QVButton());
        button.LeadsBack = true;
        return button.Named(NameOf(words)).Restyled(() => label.Alpha = button.IsPressed ? 0.6f : button.IsHovered ? 1 : 0.85f);
    }

    /// <summary>The answer to something that only tells.</summary>
    public static KitButton GotIt(Box box) => Button(box, "Driver/GotIt", Theme.Yellow).LeadingBothWays();

    /// <summary>A square way to somewhere else (purple) or a tool (blue). Its caption has room for eight letters.</summary>
    public static KitButton IconButton(Box box, string icon, Paint paint, string? caption = null)
    {
        var place = caption is null ? Box.Fill.Down(0.02f, 0.98f) : Box.Fill.Down(-0.06f, 0.78f);
        var picture = Icon(place, icon);
        var padlock = Icon(place, "lock").Hidden();
        var label = Label(Box.Fill.BottomPart(38).Inset(8, 0).Move(0, -3), caption ?? "", Theme.Tiny).InCapitals();
        var body = Solid(Box.Fill, paint, Theme.CardCorner, lip: 12, picture, padlock, label);
        var button = Press(box, caption ?? icon, body, label, picture);
        return button.Restyled(() =>
        {
            padlock.SceneObject.Active = button.Look == Locked;
            picture.IsEnabled = button.Look != Locked;
        });
    }

    public static KitButton CloseButton(Box box)
    {
        var button = IconButton(box, "close", Theme.Red).Named("Close");
        (button.LeadsBack, button.SoundType) = (true, SoundType.BackButton);
        return button;
    }

    /// <summary>Back, at the left of the foot of a full screen. The next action takes <c>Theme.BottomBar.WithoutLeft(172)</c>.</summary>
    public static KitButton BackButton()
    {
        var button = IconButton(Theme.BottomBar.LeftPart(152), "back", Theme.Blue).Named("Back");
        (button.LeadsBack, button.SoundType) = (true, SoundType.BackButton);
        return button;
    }

    /// <summary>One of a row of tabs above a tray. The chosen one stands higher.</summary>
    public static KitButton Tab(Box box, string icon, string caption)
    {
        var picture = Icon(Box.Fill.Down(-0.02f, 0.72f), icon);
        var padlock = Icon(Box.Fill.Spot(1, 0, 52, 52).Move(-22, 24), "lock").Hidden();
        var label = Label(Box.Fill.BottomPart(36).Inset(2, 0).Move(0, -4), caption, Theme.Tiny).InCapitals();
        var body = Solid(Box.Fill, Theme.Navy, corner: 32, lip: 6, picture, label, padlock);
        var tab = Press(box, caption, body, label, picture);
        body.RectTransform.PivotAt(0.5f, 0);
        tab.SoundType = SoundType.TabClick;
        return tab.Restyled(() =>
        {
            body.RectTransform.SizeDelta = new(0, tab.Look == Selected ? 0 : -14);
            padlock.SceneObject.Active = tab.Look == Locked;
            picture.Alpha = tab.Look == Locked ? 0.45f : 1;
        });
    }

    /// <summary>One day of a week: done, chosen, waiting or still closed.</summary>
    public static DayTabView DayTab(Box box, int day)
    {
        var number = Label(Box.Fill.WithoutTop(36), $"{day}", Theme.Title);
        var padlock = new CanvasGroup { Alpha = 0 };
        var tick = Tick(Box.Fill.Spot(1, 1, 48, 48).Move(-14, -22)).Hidden();
        var dot = QuietDot().Hidden();
        var head = Label(Box.Fill.TopPart(44).Move(0, 6), "Kit/Day", Theme.Tiny);
        var body = Solid(
            Box.Fill,
            Theme.Navy,
            corner: 36,
            lip: 10,
            head,
            number,
            Group("Lock", Box.Fill, Icon(Box.Fill.Spot(1, 1, 60, 60).Move(-26, -36), "lock")).With(padlock),
            tick,
            dot);
        var tab = Press(box, $"Day{day}", new DayTabView
        {
            Body = body,
            Label = number,
            Lock = padlock,
            Done = tick.SceneObject,
            Dot = dot.SceneObject,
        });
        return tab.Restyled(() => number.Alpha = 1 - 0.4f * padlock.Alpha);
    }

    /// <summary>One of several to choose from, on a tray.</summary>
    public static KitButton ChoiceCard(Box box, string icon, string words)
    {
        var picture = Icon(Box.Fill.Spot(0, 0.5f, 116, 116).Move(78, 0), icon);
        var label = Label(Box.Fill.WithoutLeft(148).WithoutRight(14), words, Theme.Body.Sized(44), Align.Left);
        var tick = Tick(Box.Fill.Spot(1, 0, 72, 72).Move(-12, 12));
        var card = Press(box, words, Solid(Box.Fill, Theme.Light, corner: 34, lip: 12, picture, label, tick), label, picture);
        return card.Restyled(() =>
        {
            tick.SceneObject.Active = card.Look == Selected;
            card.Body.Colors = card.Look == Selected ? Theme.Own : Theme.Light;
        });
    }

    static KitButton Press(Box box, string name, Solid body, Text label, Image? icon = null) =>
        Press(box, name, new KitButton { Body = body, Label = label, Icon = icon });

    /// <summary>The last part of a button's term, after which its object is named.</summary>
    static string NameOf(string words) => words[(words.LastIndexOf('/') + 1)..];

    /// <summary>What all solid buttons have in common.</summary>
    static T Press<T>(Box box, string name, T button) where T : KitButton
    {
        var body = button.Body;
        button.Paint = body.Colors;
        Group(NameOf(name), box, body).Add(button);
        return button.Restyled(() =>
        {
            var look = button.Look;
            body.IsPressed = button.IsPressed || look is Pressed or Held;
            body.IsLit = button.IsHovered;
            body.Glows = look is Selected or Held;
            body.Colors = look switch
            {
                Locked or TooExpensive => Theme.Grey,
                Selected => Theme.BrightBlue,
                Free => Theme.Purple,
                _ => button.Paint,
            };
            body.Transform.LocalScale = new(look == Claimable ? Motion.Breath : 1);
        });
    }

    /// <summary>A plain button without a lip, for tools.</summary>
    public static QVButtonMultiGraphic FlatButton(Box box, string words, TextStyle style)
    {
        var label = Label(Box.Fill.Inset(6, 0), words, style);
        var plate = Shape(box, new Plate(12, Theme.Navy.Top), label);
        var tints = new ButtonColors(Color.Hex(0xE4E4E4), Color.White, Color.Hex(0xA0A0A0), Color.Hex(0xC8C8C8, 0.5f));
        return plate.SceneObject.With(new ButtonSound()).Add(new QVButtonMultiGraphic { GraphicsList = [plate, label], Colors = tints });
    }
}
