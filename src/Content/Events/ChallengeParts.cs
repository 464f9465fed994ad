using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the popup shows of a challenge: eleven tasks, and the gold that they pay.</summary>
static class ChallengeParts
{
    const float HeadHeight = 250;

    /// <summary>Below the rule on a wide page.</summary>
    static readonly Box Counters = EventScreens.BelowEmblem.Below(30, 610, 92);

    [TimedEvent]
    static EventKind Challenge() => new(EventTypes.Challenge, Theme.PopupBlue)
    {
        Icon = Way, Head = Head, Content = Tasks, Preparer = () => new ChallengeEventInitializationStrategy(),
    };

    static SceneObject Way()
    {
        var button = EventScreens.WayTo(EventTypes.Challenge, "trophy");
        var dot = QuietDot();
        button.SceneObject.Holding(dot);
        return button.SceneObject.With(new ChallengeButtonNotifier { NotifierObject = dot.SceneObject });
    }

    static SceneObject Head()
    {
        var gold = Balances.Gold(Box.Fill.WithoutLeft(290).BottomPart(100).LeftPart(290).Middle(290, 92).OnWide(Counters.LeftPart(290)));
        return Group(
            "Head",
            Theme.PopupHead.TopPart(HeadHeight).OnWide(Theme.PopupHead),
            Rays(Box.Fill.LeftPart(280).Middle(380, 380).OnWide(EventScreens.Emblem.Middle(760, 760)), 0.6f),
            Icon(Box.Fill.LeftPart(280).Middle(230, 230).OnWide(EventScreens.Emblem), "trophy"),
            EventScreens.Rule(Box.Fill.WithoutLeft(290).WithoutBottom(104), "Event/ChallengeRule"),
            gold,
            EventScreens.TimeLeft(Box.Fill.BottomPart(100).RightPart(290).Middle(200, 68).OnWide(Counters.RightPart(290).Middle(200, 68))),
            EventScreens.Flies(new CurrencyUIBinding(RewardType.Gold, gold.Icon.RectTransform)));
    }

    static SceneObject Tasks()
    {
        var hasTwoPrizes = EventScreens.MostPrizes(Container.Current.Resolve<ChallengeEventSO>().challengeEventRewards) > 1;
        var rows = Enumerable.Range(0, ChallengeEventSO.PoolSize)
            .Select(_ => TaskRow(Box.Fill.TopPart(172), "", "gold", "", xp: hasTwoPrizes ? "" : null, kind: "trophy")).ToList();
        var list = List(Box.Fill.Inset(0, -10), horizontal: false, 12, [.. rows.Select(row => row.Row)]);
        return Group("Tasks", Theme.PopupRest(HeadHeight + 20), Tray(Box.Fill, list))
            .With(new ChallengeContent { ActiveItems = [.. rows.Select(Behave)] });
    }

    static ChallengeItem Behave(TaskRowView row)
    {
        var fly = row.Reward.SceneObject.Add(new CurrencyFlyActionHandler { CurrencyType = RewardType.Gold, ScreenType = ScreenType.EventPopup });
        return row.Row.SceneObject.Add(new ChallengeItem
        {
            TitleText = row.Task,
            CountText = row.Progress.Label,
            FillerImage = row.Progress.Fill,
            ChallengeIcon = row.Kind!,
            ClaimRewardButton = row.Collect,
            RaceRewardUIItems = [.. new[] { row.Reward, row.Points }.OfType<AmountView>().Select(EventScreens.Prize)],
            CurrencyFlyActionHandler = fly,
            Row = row.Row,
        });
    }
}
