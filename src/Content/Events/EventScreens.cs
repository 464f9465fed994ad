using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The popup that all events share, and the way there.</summary>
static class EventScreens
{
    public static readonly Box Frame = Theme.Folding(1000, 1640, down: 30, wideHeight: 1260);

    /// <summary>Without a word: the icon says enough.</summary>
    [Lesson(After = TutorialType.Shop)]
    static TutorialDataSO Lesson() => Lessons.Lesson(TutorialType.EventsButton);

    [Docked(Dock.Event)]
    static SceneObject Way()
    {
        var (slot, group) = (Group("Icon", Box.Fill), new CanvasGroup());
        return Group("Events", Box.Fill, Group("Place", Box.Fill, slot).With(group)).With(
            new IdleEventIconLoader { IconSlot = slot },
            new EventsButtonTutorial
            {
                TutorialType = TutorialType.EventsButton, HideOnWait = true, EventsCanvasGroup = group, HighlightTarget = slot,
            });
    }

    /// <summary>The icon of an event: it leads to the popup. The time left has a plate of its own, for it is longer than the button in Japanese.</summary>
    public static KitButton WayTo(EventTypes type, string icon)
    {
        var button = RailButton(Box.Fill, icon, "").Named($"{type}");
        var time = Label(Box.Fill.Inset(6, 0), "", Theme.Tiny.Sized(26));
        var plate = Box.Fill.Spot(0.5f, 1, 148, 40).OnWide(Box.Fill.Spot(0.5f, 1, 186, 40)).Move(0, -16);
        button.SceneObject.Holding(Shape(plate, new WellShape(), time)).With(
            new ScreenOpener { TargetScreen = ScreenType.EventPopup }, new EventTimeIndicator { TimeIndicatorLabel = time, EventEndText = true });
        return button;
    }

    /// <summary>At the top of the popup; on a wide page it takes all that the foot leaves of its half.</summary>
    public static Box Banner(float height, float foot) => Theme.PopupHead.TopPart(height).OnWide(Theme.PopupHead.WithoutBottom(foot + 20));

    /// <summary>The head of an event has half of the popup on a wide page: a large picture, and below it what there is to know.</summary>
    public static readonly Box Emblem = Box.Fill.Strip(130, 460, width: 460), BelowEmblem = Emblem.Below(50, 620, 130);

    /// <summary>What the event is about, beside the picture on a tall page.</summary>
    public static Text Rule(Box box, string words, float size = 44)
    {
        var rule = Paragraph(box.OnWide(BelowEmblem), words, Theme.Number.Sized(size), Align.Left);
        rule.CentersOnWide = true;
        return rule;
    }

    /// <summary>A clock that shows how long the event still runs.</summary>
    public static Text TimeLeft(Box box)
    {
        var time = Timer(box, "");
        time.SceneObject.With(new EventTimeIndicator { TimeIndicatorLabel = time, EventEndText = true });
        return time;
    }

    /// <summary>How many things the richest row of a sheet pays: so many places a list has for them.</summary>
    public static int MostPrizes(IEnumerable<IRaceRewardProvider> rows) => rows.Max(row => row.GetRaceRewardPacks().Count);

    /// <summary>Lets the tile show a prize.</summary>
    public static RaceRewardUIItem Prize(AmountView tile) =>
        tile.SceneObject.Add(new RaceRewardUIItem { RewardImage = tile.Icon, RewardAmountLabel = tile.Amount });

    /// <summary>In front of an event's parts its rewards fly to these counters.</summary>
    public static SceneObject Flies(params IReadOnlyList<CurrencyUIBinding> counters) =>
        Layer("Flies", Sorting.Popup + 1).With(new UICurrencyPanel { Screen = ScreenType.EventPopup, Bindings = counters });

    [Screen(ScreenType.EventPopup, IsPopup = true, OverridePopups = true)]
    public static SceneObject Popup()
    {
        var popup = Kit.Popup(Frame, "Event/Challenge");
        var (header, content, footer) = (Group("Header", Box.Fill), Group("Content", Box.Fill), Group("Footer", Box.Fill));
        var parts = new CanvasGroup();
        popup.Room.Holding(Group("Event", Box.Fill, header, content, footer).With(parts));
        var screen = Screen("Event", Sorting.Popup, popup);
        return screen.With(new ScreenOpenSound(SoundType.PopupOpen), new EventPopup
        {
            HeaderPanel = header,
            ContentPanel = content,
            FooterPanel = footer,
            EventCanvasGroup = parts,
            UIScreen = screen.Require<UIScreen>(),
            UIScreenCanvasGroup = screen.Require<CanvasGroup>(),
            CloseButton = popup.Close,
            Dress = type => Dress(popup, type),
        });
    }

    public static void Dress(PopupView popup, EventTypes type)
    {
        popup.GetInChildren<Solid>()!.Colors = EventKinds.Of(type).Paint;
        popup.Title.Term = $"Event/{type}";
    }

    [Screen(ScreenType.EventBuyPass, IsPopup = true)]
    public static SceneObject Pass()
    {
        var popup = Kit.Popup(Box.Fill.Middle(860, 1160), "Event/Pass");
        var land = Shape(Box.Fill.TopPart(420), new Plate(44, Theme.Navy.Face, Theme.Edge));
        var name = Label(Box.Fill.Inset(26, 0), "", Theme.Number.Sized(50)).InCapitals();

        // A ticket that lies there askew: nobody takes it for a button. It leaves the land to be seen.
        var card = Shape(Box.Fill.Strip(322, 118, width: 560), new Plate(24, Tier.Mythic.Paint.Face, Theme.Edge), name).Turned(4);
        var rule = Paragraph(Box.Fill.Inset(30, 10), "Event/PassRule", Theme.Price);
        var middle = Shape(Box.Fill.WithoutTop(450).WithoutBottom(210), new Plate(44, Color.White), rule);
        var buy = Button(Box.Fill.BottomPart(172).Inset(60, 0), "", Theme.Yellow).Named("Buy").Committing();
        popup.Room.Holding(land, card, middle, buy, TimeLeft(Box.Fill.TopRight(200, 68).Move(-24, 34)));
        return Screen("EventPass", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new EventPassScreenController
        {
            EventNameText = name,
            EventBgImage = land,
            EventPassCardImage = card,
            EventPassMiddleImage = middle,
            EventPassPriceText = buy.Label,
            ItemPurchaseButton = buy,
            CloseButton = popup.Close,
            Dress = type => popup.GetInChildren<Solid>()!.Colors = EventKinds.Of(type).Paint,
        });
    }
}
