using static Hairpin.Content.Kit;
using Hub = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Content;

/// <summary>The seven-day challenge: its screen, and the way there.</summary>
static class SevenDayScreen
{
    public const int Days = 7;
    public const int QuestsOfADay = 5;
    public const int Pins = 5;
    const int RewardsOfAPin = 3;
    const float TrackLength = 880;

    [Screen(ScreenType.SevenDayChallenge)]
    static SceneObject Challenge()
    {
        var time = Timer(Theme.Folded.Strip(162, 68, width: 200), "");
        var back = BackButton();
        var points = Counter(Box.Fill.LeftPart(250), "xp");
        var (track, pins) = Track(Theme.Folded.Strip(270, 224, TrackLength).OnWide(Theme.Folded.Strip(790, 224, TrackLength)));
        var tabs = Enumerable.Range(1, Days).Select(day => DayTab(Box.Fill.Column(day - 1, Days, 10), day)).ToList();
        var rows = Enumerable.Range(0, QuestsOfADay)
            .Select(index => TaskRow(Box.Fill.Line(index, QuestsOfADay, 12), "", "gold", "", "")).ToList();
        var list = Group("Quests", Box.Fill, [.. rows.Select(row => row.Row)]);
        var wait = Group(
            "Wait", Box.Fill.Middle(800, 400), Icon(Box.Fill.TopPart(220), "calendar"), Paragraph(Box.Fill.BottomPart(160), "SevenDay/Waits", Theme.Body));
        var days = new DaysParent { DayTabs = [.. tabs.Select((tab, index) => Behave(tab, index + 1))] };
        var quests = new QuestAreaController { QuestItems = [.. rows.Select(Behave)] };
        var bar = new ProgressBarController
        {
            ProgressBar = track.Fill,
            XpText = points.Amount,
            ProgressRewards = pins,
            Ends = (0, TrackLength),
        };
        var (counters, flies) = Counters(points);
        return Kit.Screen(
            "SevenDays",
            Sorting.Screen,
            MenuBackground(Theme.PopupBlue),
            Emblem("calendar", from: 300, size: 400),
            ScreenTitle("Generic/SevenDays", 26),
            time,
            Group("Days", Theme.Rest(524).TopPart(146), [.. tabs]).With(days),
            Tray(Theme.Rest(524).WithoutTop(166), list, wait),
            track,
            back,
            counters,
            flies)
            .With(
                new TimeLabel { TimeText = time },
                quests,
                bar,
                new RewardController(),
                new SevenDayChallengeScreenController
                {
                    ProgressBarController = bar,
                    DaysParent = days,
                    Quests = list,
                    WaitNote = wait,
                    CloseButton = back,
                });
    }

    [Docked(Dock.SevenDays)]
    static SceneObject Entry()
    {
        var (dot, isNew) = (QuietDot(), NewTag().Hidden());
        var button = RailButton(Box.Fill, "calendar", "Generic/SevenDays").Named("SevenDays");
        return button.SceneObject.Holding(dot, isNew).With(
            new ScreenOpener { TargetScreen = ScreenType.SevenDayChallenge },
            new SevenDayChallengeButton { Notification = dot.SceneObject },
            new SevenDaysButtonTutorial
            {
                TutorialType = TutorialType.SevenDayChallenge,
                HideOnWait = true,
                TargetButton = button,
                HighlightTarget = button.SceneObject,
                HighlightObject = isNew.SceneObject,
            },
            new HighlightRemover { TargetButton = button, HighlightObject = isNew.SceneObject });
    }

    /// <summary>The button says enough.</summary>
    [Lesson]
    static TutorialDataSO Lesson() => Lessons.Lesson(TutorialType.SevenDayChallenge);

    [Rewards]
    static IEnumerable<RewardKind> Points() => [new(RewardType.ChallengeXp, Sprite.Named("xp"), null, () => new ChallengeXpCurrencyFly())];

    static (BarView Track, ProgressReward[] Pins) Track(Box box)
    {
        var pins = Enumerable.Range(0, Pins).Select(_ => TrackPin(0, "gold")).ToList();
        return (RewardTrack(box, Theme.Xp, 0, [.. pins]), [.. pins.Select(Behave)]);
    }

    static DayTab Behave(DayTabView tab, int day)
    {
        var behaviour = new DayTab
        {
            DayNumber = day,
            DayButton = tab,
            LockObject = tab.Lock,
            NotifObject = tab.Dot,
            CompletedObject = tab.Done,
        };
        tab.SceneObject.Add(behaviour);
        return behaviour;
    }

    static QuestItem Behave(TaskRowView row) => row.Row.SceneObject.Add(new QuestItem
    {
        HeaderText = row.Task.AfterIcon("quest", scale: 1.3f),
        ProgressBar = row.Progress.Fill,
        ProgressText = row.Progress.Label,
        XpReward = Slot(row.Points!),
        OtherReward = Slot(row.Reward),
        Row = row.Row,
        ClaimButton = row.Collect,
    });

    /// <summary>The tile shows the first reward, its corner a second one. A tap on a prize to come shows them all.</summary>
    static ProgressReward Behave(PinView pin)
    {
        var more = Enumerable.Range(1, RewardsOfAPin - 1).Select(index =>
        {
            var icon = Icon(Box.Fill.Spot(0, 0, 64, 64).Move(12 + 40 * (index - 1), 12), "gold");
            return icon.SceneObject.Add(new AmountView { Icon = icon, Amount = Label(Box.Fill, "", Theme.Tiny).Hidden() });
        }).ToList();
        var previews = Enumerable.Range(0, RewardsOfAPin).Select(_ => Reward(Box.Fill.LeftPart(140), "gold")).ToList();
        var popUp = new CanvasGroup();
        var all = Group("All", Box.Fill.Middle(480, 146), [.. previews]).With(new HorizontalLayout { Spacing = 14, Alignment = 0.5f });
        var plate = Shape(Box.Fill, new WellShape(44));
        var preview = Group("Preview", Box.Fill.Spot(0.5f, 1, 480, 190).Move(0, 104), plate, all).With(popUp, new Restyle(() =>
        {
            var shown = previews.FindLastIndex(static tile => tile.SceneObject.Active) + 1;
            plate.RectTransform.SizeDelta = new(shown * 154 - 450, 0);
        }));
        pin.SceneObject.Holding([.. more, preview]);
        return pin.SceneObject.Add(new ProgressReward
        {
            Rewards = [Slot(pin.Reward), .. more.Select(Slot)],
            Previews = [.. previews.Select(tile => tile.SceneObject.Add(new ChallengeReward { Icon = tile.Icon, AmountText = tile.Amount }))],
            RewardPopUpCanvasGroup = popUp,
            TargetXpText = pin.Needs,
            ClaimButton = pin,
            NotifObject = pin.Dot,
            Tile = pin.Reward,
        });
    }

    static ChallengeReward Slot(AmountView tile)
    {
        var fly = new CurrencyFlyActionHandler { CurrencyType = RewardType.Gold, ScreenType = ScreenType.SevenDayChallenge };
        tile.SceneObject.Add(fly);
        return tile.SceneObject.Add(new ChallengeReward { Icon = tile.Icon, AmountText = tile.Amount, CurrencyFlyActionHandler = fly });
    }

    /// <summary>What the challenge pays, beside the way back.</summary>
    static (SceneObject Row, SceneObject Flies) Counters(CounterView points)
    {
        var (gold, bolts) = (Balances.Gold(Box.Fill.LeftPart(270)), Balances.Bolts(Box.Fill.LeftPart(220)));
        var row = Group("Counters", Theme.BottomBar.WithoutLeft(184).Middle(832, 92), points, gold, bolts)
            .With(new HorizontalLayout { Spacing = 14 });
        var flies = Group("Flies", Box.Fill).With(new UICurrencyPanel
        {
            Screen = ScreenType.SevenDayChallenge,
            Bindings =
            [
                new(RewardType.ChallengeXp, points.Icon.RectTransform),
                new(RewardType.Gold, gold.Icon.RectTransform),
                new(RewardType.UpgradeCurrency, bolts.Icon.RectTransform),
            ],
        });
        return (row, flies);
    }

    [DevPage("Quests")]
    static IEnumerable<DevRow> Page() =>
    [
        new("Points", () => Hub.GetCollectedXp?.Invoke() ?? 0,
            new("+10", () => SevenDayFest_AddXp(10)), new("+100", () => SevenDayFest_AddXp(100))),
        new("Chosen day", () => SevenDayChallengeScreenController.LastSelectedDay,
            new DevAction("complete its quests", SevenDayFest_CompleteCurrentDayQuests)),
        new("Quests of the road", () => QuestEventManager.GetCurrentQuest?.Invoke()?.questID ?? 0,
            new DevAction("do what they ask", () => QuestEventManager.CompleteQuests?.Invoke())),
    ];

    static void SevenDayFest_AddXp(int xp)
    {
        if (Hub.DebugAddXp is not { } add)
        {
            Log.Warning("Nobody collects the points of the seven days.");
            return;
        }
        add(xp);
        Log.Info($"{xp} points added: {Hub.GetCollectedXp?.Invoke()} now.");
    }

    static void SevenDayFest_CompleteCurrentDayQuests()
    {
        var day = SevenDayChallengeScreenController.LastSelectedDay;
        if (Hub.GetQuestsByDay?.Invoke(day) is not { } quests)
        {
            Log.Warning("The quests of the seven days are not available.");
            return;
        }
        foreach (var quest in quests)
            QuestEventManager.UpdateProgress?.Invoke(ProgressUseType.SevenDayChallenge, quest.progressType, quest.targetValue, true, day);
        Hub.ChangeDayTab?.Invoke(day);
        Log.Info($"{quests.Count} quests of day {day} are done.");
    }
}
