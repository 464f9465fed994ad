using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the events' popup shows of a weekend: its first car, the challenges with what the pass adds, and the way there.</summary>
static class WeekendParts
{
    const int MostChallenges = 15;
    const float BannerHeight = 250, LineHeight = 104, HeadHeight = 370, FootHeight = 190, RowHeight = 176, Tile = 150;

    [TimedEvent]
    static EventKind Tokyo() => Weekend(EventTypes.TokyoStreets, Theme.PopupPurple, "event", "lands/tokyo");

    [TimedEvent]
    static EventKind Germany() => Weekend(EventTypes.GermanAutobahn, new(0x7C8CA8, 0x46536E, 0x2C3548), "formula", "lands/forest");

    [TimedEvent]
    static EventKind Dubai() => Weekend(EventTypes.DubaiDeserts, new(0xFFC766, 0xD9822B, 0x96521A), "sun", "lands/desert");

    [TimedEvent]
    static EventKind America() => Weekend(EventTypes.AmericanCountryside, new(0x8FCB5A, 0x4E8A33, 0x2F5A1F), "wheat", "lands/america");

    static EventKind Weekend(EventTypes type, Paint paint, string icon, string land) => new(type, paint)
    {
        Icon = () => EventScreens.WayTo(type, icon).SceneObject,
        Head = () => Head(type),
        Content = Challenges,
        Foot = () => Foot(type),
        Preparer = () => new WeekendEventInitializationStrategy(),
        Land = land,
    };

    static SceneObject Head(EventTypes type)
    {
        var banner = Banner(EventScreens.Banner(BannerHeight, FootHeight + LineHeight), "Event/WeekendRule");
        var first = GameSheets.Data.WeekendEventLevelData.First(car => car.EventTypes == type);
        banner.Car.Sprite = first.FreshPicture;
        banner.Time.SceneObject.With(new EventTimeIndicator { TimeIndicatorLabel = banner.Time, EventEndText = true });
        var line = Box.Fill.TopPart(HeadHeight).BottomPart(LineHeight).OnWide(Theme.PopupHead.WithoutBottom(FootHeight + 10).BottomPart(LineHeight));
        var done = Label(line.LeftPart(300).Move(10, 0), "", Theme.Button, Align.Left).AfterIcon("tick", scale: 1.2f);
        var buy = Button(line.RightPart(206), "Event/Pass", Tier.Mythic.Paint);
        buy.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.EventBuyPass });
        var owned = Label(line.RightPart(206), "Event/Pass", Theme.Price).AfterIcon("tick", scale: 1.1f);
        var free = Label(line.RightPart(358).LeftPart(150).Inset(8, 0), "Event/Free", Theme.Price).InCapitals();
        return Group("Head", Box.Fill, banner, done, free, buy, owned).With(
            new RuleWords { Text = banner.Rule, Event = type },
            new WeekendChallengeProgressIndicator { ProgressText = done },
            new EventPassActivateButton { PassDeActiveObject = buy.SceneObject, PassActiveObject = owned.SceneObject });
    }

    /// <summary>What there is to do: nothing more for whoever has been on the summit.</summary>
    sealed class RuleWords : Component
    {
        public required Text Text { get; init; }
        public required EventTypes Event { get; init; }

        protected override void Listen(Wires wires) => wires.On(ref EventManager.EventPopupInitialized, Refresh);

        void Refresh() => Text.Term = EventManager.ForceWeekendEventPopupExitOnly ? "Event/WeekendSummit"
            : EventDifficultiesData.Load().IsFinished(Event) ? "Event/WeekendDone"
            : "Event/WeekendRule";
    }

    static SceneObject Challenges()
    {
        var cards = Enumerable.Range(0, MostChallenges).Select(_ => (Piece)Challenge());
        var list = List(Box.Fill.Inset(0, -10), horizontal: false, 12, [.. cards]);
        return Group("Challenges", Theme.PopupRest(HeadHeight + 14, FootHeight + 10), Tray(Box.Fill, list))
            .With(new WeekendContent { ContentRoot = list.Content.SceneObject });
    }

    static SceneObject Foot(EventTypes type)
    {
        var place = Theme.PopupHead.BottomPart(FootHeight);
        var buttons = place.BottomPart(160);
        var beside = buttons.LeftPart(170).OnWide(buttons.LeftPart(214));
        var goOn = buttons.WithoutLeft(190).OnWide(buttons.WithoutLeft(234));
        var line = Shape(place.TopPart(8), new Plate(4, Theme.Navy.Face));
        var ranks = IconButton(beside, "trophy", Theme.Blue, "Event/Ranks").Named("Ranks");
        ranks.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.EventWeekendLeaderboard });
        var drive = Button(goOn, "Event/Drive", Theme.Yellow, "flag_end").Named("DriveWeekend").Committing();
        drive.SceneObject.Add(new LoadWeekendEventButton { Button = drive, EventType = type });
        var exit = Button(goOn, "Event/Home", Theme.Yellow, "road").Named("LeaveWeekend").Committing();
        exit.SceneObject.Add(new ExitWeekendEventButton { ExitButton = exit });
        return Group("Foot", Box.Fill, line, ranks, drive, exit).With(
            new WeekendFooterLineUI { FooterLineImage = line },
            new WeekendCompleteFooter { ExitButton = exit.SceneObject },
            new Restyle(() =>
            {
                drive.SceneObject.Active = !exit.SceneObject.Active;
                var words = drive.Interactable ? "Event/Drive" : "Event/End";
                if (drive.Label.Term != words) drive.Label.Term = words;
            }));
    }

    static SceneObject Challenge()
    {
        var left = Box.Fill.WithoutRight(2 * Tile + 30);
        var words = Paragraph(left.TopPart(92).Move(0, -4), "", Theme.Body.Sized(38), Align.Left);
        var hill = Label(Box.Fill.Inset(8, 0), "", Theme.Tiny);
        var where = Shape(left.BottomPart(50).LeftPart(156).Move(0, -6), new Plate(20, Theme.Red.Face, 5), hill);
        var bar = Bar(left.BottomPart(50).WithoutLeft(166).Move(0, -6), Theme.Green);
        var backing = Shape(Box.Fill.RightPart(Tile).Inset(-6), new Plate(38, Tier.Mythic.Paint.Face));
        var free = Reward(Box.Fill.RightPart(2 * Tile + 16).LeftPart(Tile));
        var pass = Reward(Box.Fill.RightPart(Tile));
        var row = Row(Box.Fill.TopPart(RowHeight), words, where, bar, backing, free.Tile, pass.Tile);
        var look = new Restyle(() =>
        {
            var isLost = row.State == ControlState.Locked;
            words.Alpha = isLost ? 0.5f : 1;
            bar.Fill.Colors = isLost ? Theme.Grey : Theme.Green;
            foreach (var reward in (ReadOnlySpan<RewardTile>)[free, pass]) reward.ShowLost(isLost);
        });
        return row.SceneObject.With(look, Item(row, words, bar, hill, where, backing, free, pass, padlock: 60));
    }

    /// <summary>The challenge that is being paid, in the place of the quest.</summary>
    [Docked(Dock.Goal)]
    static SceneObject Notifier()
    {
        const float tile = 96;
        var words = Paragraph(Box.Fill.WithoutRight(2 * tile + 16), "", Theme.Small.Sized(32), Align.Left);
        var backing = Shape(Box.Fill.RightPart(tile), new Plate(24, Tier.Mythic.Paint.Face));
        var free = Reward(Box.Fill.RightPart(2 * tile + 10).LeftPart(tile), numberHeight: 0.38f);
        var pass = Reward(Box.Fill.RightPart(tile), numberHeight: 0.38f);
        var (hill, bar) = (Label(Box.Fill, "", Theme.Tiny), Bar(Box.Fill, Theme.Green));
        var where = Shape(Box.Fill, new Plate(20, Theme.Red.Face), hill);
        var unseen = Group("Unseen", Box.Fill, where, bar);
        unseen.Active = false;
        var row = Row(Box.Fill, words, backing, free.Tile, pass.Tile, unseen);
        var item = row.SceneObject.Add(Item(row, words, bar, hill, where, backing, free, pass, padlock: 44));
        var group = new CanvasGroup { BlocksRaycasts = false };
        var notifier = new EventProgressNotifier
        {
            WeekendItem = item,
            CurrencyFlyActionHandler = Fly(free.Tile),
            PassCurrencyFlyActionHandler = Fly(pass.Tile),
            NotifierCanvasGroup = group,
        };
        return Group("Weekend reward", Box.Fill, row).With(group, notifier, new Interruption
        {
            Turn = InterruptionTurn.WeekendRewards,
            IsDue = () => notifier.IsDue,
            Open = notifier.ShowNext,
            KeepsOthersAway = () => notifier.IsShowing,
        });

        static CurrencyFlyActionHandler Fly(SceneObject tile) =>
            tile.Add(new CurrencyFlyActionHandler { CurrencyType = RewardType.Gold, ScreenType = ScreenType.Idle });
    }

    /// <summary>On a weekend's mountain the way home takes the race's place.</summary>
    [Docked(Dock.Race)]
    static SceneObject WayHome()
    {
        var home = IconButton(Box.Fill, "road", Theme.Purple, "Event/Home").Named("Home").Committing();
        home.SceneObject.Add(new ExitWeekendEventButton { ExitButton = home });
        var group = new CanvasGroup();
        return Group("Way home", Box.Fill, home).With(group, new Restyle(() => group.SetVisible(EventManager.WeekendEventLoaded)));
    }

    static WeekendItem Item(
        RowView row, Text words, BarView bar, Text hill, Image where, Image backing, RewardTile free, RewardTile pass, float padlock)
    {
        var locked = Icon(Box.Fill.Spot(1, 0, padlock, padlock).Move(-padlock / 4, padlock / 3), "lock");
        pass.Tile.Holding(locked);
        return new()
        {
            ChallengeLabel = words,
            ProgressLabel = bar.Label,
            ProgressFill = bar.Fill,
            ProgressLabelObject = bar.Label.SceneObject,
            CarLabel = hill,
            CarLabelObject = where.SceneObject,
            CarSpecificBgImage = where,
            Free = free.Reward,
            Pass = pass.Reward,
            PassLockObject = locked.SceneObject,
            PassItemBgImage = [backing],
            GoldOutlineObjects = [free.Gold, pass.Gold],
            ChestOutlineObjects = [free.Chest, pass.Chest],
            Row = row,
        };
    }

    /// <summary>Amount and tick cross-fade, and so each has a group of its own.</summary>
    /// <param name="numberHeight">A share of the tile's: a small tile needs more.</param>
    static RewardTile Reward(Box box, float numberHeight = 0.26f)
    {
        var gold = Shape(Box.Fill.Inset(-4), new Plate(37, Theme.Yellow.Face));
        var chest = Shape(Box.Fill, new GlowShape(34));
        var icon = Icon(Box.Fill.Across(0.07f, 0.93f).Down(0.02f, 0.8f), "gold");
        var number = Label(Box.Fill.Inset(4, 0).Down(0.95f - numberHeight, 0.95f), "", Theme.Number.Sized(42));
        var cross = Cross(Box.Fill.Spot(0.5f, 0.5f, 66, 66));
        var (amount, checkmark) = (new CanvasGroup(), new CanvasGroup { Alpha = 0 });
        var tile = Shape(
            Box.Fill,
            new Plate(34, new(Color.White, Color.Hex(0xBFD6FC)), 5),
            Group("Amount", Box.Fill, icon, number).With(amount),
            cross,
            Group("Paid", Box.Fill, Tick(Box.Fill.Spot(0.5f, 0.5f, 66, 66))).With(checkmark));
        cross.SceneObject.Active = false;
        return new(new(icon, number, amount, checkmark), Group("Reward", box, chest, gold, tile), gold.SceneObject, chest.SceneObject, cross);
    }

    /// <summary>A reward with the outlines that it can wear, and the cross over one that was missed.</summary>
    sealed record RewardTile(WeekendReward Reward, SceneObject Tile, SceneObject Gold, SceneObject Chest, Image Cross)
    {
        public void ShowLost(bool isLost)
        {
            Cross.SceneObject.Active = isLost;
            Reward.Icon.Alpha = Reward.Amount.Alpha = isLost ? 0.3f : 1;
        }
    }
}
