/*
 * Builds the popups in which a cargo is offered, kept, given up or paid for, and the strip that
 * the driving screen docks. The two offers and the popup on the way go through Lay, which returns
 * the panel with its view and reward widgets; the question before giving up and the payout arrange
 * their own panels. Face, Rewards and CostRow make the parts for them. A screen method then
 * attaches the game's component and hands it those same parts, so a part has to be both placed in
 * the popup and passed on to be filled and seen.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The popups about cargo, and its strip on the driving screen.</summary>
static class CargoScreens
{
    /// <summary>
    /// The popups reach this through Face and the driving strip through Widget, so a cargo looks
    /// the same in both. None has no entry; a new kind needs one here before either can picture it.
    /// </summary>
    static readonly Dictionary<RoadQuestType, Sprite> Pictures = new()
    {
        [RoadQuestType.Logs] = Sprite.Named("logs"),
        [RoadQuestType.Tire] = Sprite.Named("tyres"),
        [RoadQuestType.Supply] = Sprite.Named("supplies"),
        [RoadQuestType.Pickup] = Sprite.Named("pickup"),
        [RoadQuestType.Wheat] = Sprite.Named("wheat"),
        [RoadQuestType.Boat] = Sprite.Named("boat"),
        [RoadQuestType.Fuel] = Sprite.Named("fuel_drum"),
    };

    /// <summary>
    /// None has no entry, as there is no cost to picture. CostRow passes the table on to the
    /// penalty row of the popups.
    /// </summary>
    static readonly Dictionary<RoadQuestTradeoffType, Sprite> TradeoffIcons = new()
    {
        [RoadQuestTradeoffType.Stamina] = Sprite.Named("stamina"),
        [RoadQuestTradeoffType.Power] = Sprite.Named("power"),
        [RoadQuestTradeoffType.Income] = Sprite.Named("income"),
        [RoadQuestTradeoffType.FourWheel] = Sprite.Named("drive_4"),
        [RoadQuestTradeoffType.Reverse] = Sprite.Named("reverse"),
    };

    [Screen(ScreenType.RoadQuestOfferPopup, IsPopup = true)]
    static SceneObject Offer()
    {
        // Without a cost, Lay still makes the penalty row for the view but leaves it out of the
        // popup, and the panel keeps its lower height.
        var (popup, view, rewards) = Lay("RoadQuest/Accept", "RoadQuest/Decline", hasCost: false);
        return Kit.Screen("CargoOffer", Sorting.Popup, popup).With(new RoadQuestOfferPopup { View = view, RewardWidgets = rewards });
    }

    [Screen(ScreenType.RoadQuestOfferPopup_B, IsPopup = true)]
    static SceneObject OfferWithCost()
    {
        var (popup, view, rewards) = Lay("RoadQuest/Accept", "RoadQuest/Decline");
        return Kit.Screen("CargoOffer", Sorting.Popup, popup).With(new RoadQuestOfferPopup_B { View = view, RewardWidgets = rewards });
    }

    [Screen(ScreenType.RoadQuestContinuePopup_B, IsPopup = true)]
    static SceneObject Underway()
    {
        var (popup, view, rewards) = Lay("RoadQuest/KeepDriving", "RoadQuest/GiveUp");
        // Lay puts the buttons into the view in the order of its two texts, so here Yes keeps the
        // cargo and No gives it up.
        popup.Prefers(view.Yes, view.No);
        return Kit.Screen("CargoUnderway", Sorting.Popup, popup).With(new RoadQuestContinuePopup_B { View = view, RewardWidgets = rewards });
    }

    [Screen(ScreenType.RoadQuestAreYouSurePopup_B, IsPopup = true)]
    static SceneObject AreYouSure()
    {
        var popup = Kit.Popup(940, 1000, "RoadQuest/AreYouSure").TitledIn(Theme.Red);
        // With the close button hidden, leaving goes through one of the two answers below.
        popup.Close.Hidden();
        var progress = Label(Box.Fill.Strip(126, 70), "", Theme.Title);
        var (row, rewards) = Rewards(Box.Fill.Strip(250, 220));
        var (keepGoing, giveUp) = popup.Answers("RoadQuest/KeepDriving", "RoadQuest/GiveUp");
        popup.Prefers(keepGoing, giveUp);
        // The strips stack without touching: the warning takes 10 to 120, the progress 126 to 196
        // and the rewards 250 to 470. A taller one has to push those below it.
        popup.Room.Holding(Paragraph(Box.Fill.Strip(10, 110), "RoadQuest/LoseRewards", Theme.Price), progress, row);
        return Kit.Screen("CargoAreYouSure", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new RoadQuestAreYouSurePopup_B
        {
            RewardWidgets = rewards,
            ProgressText = progress,
            KeepGoingButton = keepGoing,
            GiveUpButton = giveUp,
        });
    }

    [Screen(ScreenType.RoadQuestCompletePopup, IsPopup = true)]
    static SceneObject Done()
    {
        var popup = Kit.Popup(Theme.Folding(940, 1210, down: 20, wideHeight: 770), "RoadQuest/Delivered", Theme.PopupPurple, pays: true);
        // Rewards and claim buttons are both placed in this area, so they move together. On a
        // narrow screen the rewards start at 490, under a face 400 high; on a wide one the face
        // moves to the popup's head and the rewards rise to 40.
        var pay = Theme.PopupRest(0);
        var (showcases, face) = Face(Box.Fill.Strip(0, 400).OnWide(Theme.PopupHead.WithoutBottom(32)), Theme.Blue);
        var (row, rewards) = Rewards(pay.Strip(490, 226).OnWide(pay.Strip(40, 226)));
        var (once, twice) = popup.Claims("RoadQuest/Claim", "RoadQuest/ClaimX2", place: pay);
        popup.Room.Holding(showcases, row);
        return Kit.Screen("CargoDone", Sorting.Popup, popup).With(new RoadQuestCompletePopup
        {
            Face = face,
            RewardWidgets = rewards,
            X2Button = twice,
            NormalButton = once,
        });
    }

    /// <summary>
    /// The RoadQuestTutorial made in Explaining carries the same TutorialType, so the two have to
    /// change together.
    /// </summary>
    [Lesson]
    static TutorialDataSO FirstCargo() => Lessons.Lesson(TutorialType.RoadQuest, ("RoadQuest1", TutorialActionType.HighlightWithGuide));

    [Docked(Dock.Cargo)]
    static SceneObject Widget()
    {
        // Both strips fill the same box and would cover each other, so the selector at the end
        // gets the two and decides between them.
        var plain = CargoStrip(Box.Fill);
        var plainWidget = new RoadQuestWidget
        {
            CanvasGroup = new(),
            QuestIcons = Pictures,
            QuestIcon = plain.Button.Icon!,
            QuestDistance = plain.Button.Label,
            Lesson = Explaining(plain.Button),
        };
        // CargoStrip brings a cost row along, but RoadQuestWidget has no field for it here, so it
        // would stay unfilled on screen.
        plain.Cost.Row.Active = false;
        // The CanvasGroup made inside the widget has to be attached to the strip as well;
        // otherwise what the widget sets on it would change nothing that is drawn.
        plain.Button.SceneObject.With(plainWidget.CanvasGroup, plainWidget);

        var costly = CargoStrip(Box.Fill);
        var dot = QuietDot();
        var widget = new RoadQuestWidget_B
        {
            CanvasGroup = new(),
            QuestIcons = Pictures,
            QuestIcon = costly.Button.Icon!,
            QuestDistance = costly.Button.Label,
            Lesson = Explaining(costly.Button),
            Penalty = costly.Cost,
            ContinueButton = costly.Button,
            NotifyIcon = dot.SceneObject,
        };
        costly.Button.SceneObject.Holding(dot).With(widget.CanvasGroup, widget);
        return Group("Cargo", Box.Fill, plain.Button, costly.Button)
            .With(new RoadQuestWidgetSelector { DefWidget = plain.Button.SceneObject, BWidget = costly.Button.SceneObject });
    }

    /// <summary>A tap ends the lesson, and doesn't lead on to where the cargo can be given up.</summary>
    static SceneObject Explaining(KitButton strip)
    {
        // The cover fills the strip and is unseen at alpha 0, so a tap meets it and not the
        // strip's own button beneath.
        var cover = Group("CargoLesson", Box.Fill).With(new Image { Alpha = 0 }).Add(new Button()).Hidden();      // keys find it by its picture
        var hand = Lessons.Pointer();
        var lesson = Group("Lesson", Box.Fill, cover, hand).Add(new RoadQuestTutorial
        {
            TutorialType = TutorialType.RoadQuest, TargetButton = cover, HighlightTarget = strip.SceneObject, HighlightObject = hand,
        }).Hidden().SceneObject;
        // As a child of the strip, the lesson goes away with it when the other strip is chosen. It
        // starts hidden, and the widget gets it as its Lesson.
        strip.SceneObject.Holding(lesson);
        return lesson;
    }

    /// <summary>What all popups about a cargo on offer or on the roof have in common.</summary>
    static (PopupView Popup, RoadQuestView View, RewardWidget[] Rewards) Lay(string yes, string no, bool hasCost = true)
    {
        // The box with a cost is 150 higher, folded or wide. On a narrow screen that is just the
        // row's 124 and the gap of 26 between the rewards, which end at 810, and the row, which
        // starts at 836.
        Box withCost = Theme.Folding(940, 1440, down: 20, wideHeight: 920), without = Theme.Folding(940, 1290, down: 0, wideHeight: 770);
        var popup = Kit.Popup(without, "");
        popup.Title.Capitals = false;
        popup.Close.Hidden();
        var deal = Theme.PopupRest(0);
        var (showcases, face) = Face(Box.Fill.Strip(0, 400).OnWide(Theme.PopupHead.WithoutBottom(162)), Theme.Blue);
        var story = Paragraph(Box.Fill.Strip(452, 110).OnWide(Theme.PopupHead.BottomPart(110)).Inset(60, 0), "", Theme.Price);
        var (row, rewards) = Rewards(deal.Strip(590, 220).OnWide(deal.Strip(40, 220)));
        // Made even when hasCost is false, so that the view has a penalty to refer to in both
        // cases.
        var penalty = CostRow(deal.Strip(836, 124).OnWide(deal.Strip(290, 124)));
        var (accept, decline) = popup.Answers(yes, no, place: deal);
        popup.Room.Holding(showcases, story, row);
        if (hasCost)
        {
            popup.Room.Holding(penalty.Row);
            var isTall = false;
            // The row's visibility decides the height, and the panel is placed anew just when that
            // changes. isTall starts false to match the box the popup was made with: once the row
            // is switched on, the first run places the higher box, and later runs return early
            // until it is switched off.
            popup.Panel.With(new Restyle(() =>
            {
                if (isTall == penalty.Row.Active) return;
                isTall = penalty.Row.Active;
                popup.Panel.RectTransform.Place(isTall ? withCost : without);
            }));
        }
        return (popup, new(popup.Title, face, story, accept, decline, penalty), rewards);
    }

    /// <summary>The same cargo before a blue sky, and before a golden one.</summary>
    static (SceneObject Showcases, RoadQuestFace Face) Face(Box box, Paint paint)
    {
        // The two showcases lie in the same box. The face gets the images and names of both, in
        // the same order, so it can fill them alike and show one.
        var normal = Showcase(Box.Fill, "logs", "", paint);
        var golden = Showcase(Box.Fill, "logs", "", Tier.Legendary.Paint);
        golden.SceneObject.Holding(Label(Box.Fill.Inset(20, 14).TopLeft(220, 80), "VIP", Theme.Title, Align.Left).AfterIcon("crown", scale: 1.3f));
        return (Group("Cargo", box, normal, golden), new()
        {
            QuestSprites = Pictures,
            QuestImages = [normal.Icon, golden.Icon],
            Names = [normal.Amount, golden.Amount],
            Normal = normal.SceneObject,
            Vip = golden.SceneObject,
        });
    }

    static RoadQuestPenalty CostRow(Box box)
    {
        var icon = Icon(Box.Fill.Spot(0, 0.5f, 124, 124).Move(70, -2), "stamina");
        var name = Label(Box.Fill.WithoutLeft(140).WithoutRight(220), "", Theme.Price, Align.Left);
        var amount = Label(Box.Fill.RightPart(220).WithoutRight(28), "", Theme.Title.Sized(60), Align.Right);
        // The sign is 92 wide and centred 80 from the right edge, which puts it inside the
        // amount's 220. The two would overlap if shown together; a cost such as Reverse needs no
        // amount.
        var forbidden = Icon(Box.Fill.Spot(1, 0.5f, 92, 92).Move(-80, 0), "forbidden");
        return new()
        {
            Row = Shape(box, new Plate(36, Theme.PopupRed.Face, Theme.Edge), icon, name, amount, forbidden).Named("Cost").SceneObject,
            PenaltyIcon = icon,
            PenaltyName = name,
            Sentence = "RoadQuest/WhileLoaded",
            PenaltyAmount = amount,
            CancelIcon = forbidden.SceneObject,
            TradeoffIcons = TradeoffIcons,
        };
    }

    static (SceneObject Row, RewardWidget[] Widgets) Rewards(Box box)
    {
        // The third one's corner is the VIP's.
        Box[] places = [Box.Fill, Box.Fill, Box.Fill.WithoutTop(62)];
        // The widgets returned are the very ones placed in the row, so filling the array fills the
        // popup. There are three, which limits how many rewards can be seen.
        RewardWidget[] widgets =
            [.. places.Select(place => Kit.RewardWidget(bonus: Group("Raised", place).RaisedBy(CardUpgradeType.MoreQuestRewards)))];
        return (Kit.Rewards(box, [.. widgets]), widgets);
    }
}
