using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What the popup shows of the race for metres: the ranks with their prizes, and in the end the player's own.</summary>
static class RaceParts
{
    /// <summary>All ranks with a prize of their own, and the last for all below.</summary>
    const int Rows = 11;

    const float HeadHeight = 250, FootHeight = 180, RowHeight = 112;

    static readonly Box RankPlace = Box.Fill.LeftPart(84).Move(-4, 0), FlagPlace = Box.Fill.LeftPart(70).Move(88, 0);

    [TimedEvent]
    static EventKind Race() => new(EventTypes.Milestone, Theme.PopupRed)
    {
        Icon = Way, Head = Head, Content = Ranks, Foot = Foot, FootAtEnd = End, Preparer = () => new RaceEventInitializationStrategy(),
    };

    static SceneObject Way()
    {
        var events = Container.Current.Resolve<ICurrentEventProvider>();
        return EventScreens.WayTo(EventTypes.Milestone, "road").Asking(Urge.Claim, () => events.GetEventRemainingTime() <= TimeSpan.Zero).SceneObject;
    }

    static SceneObject Head()
    {
        var banner = Banner(EventScreens.Banner(HeadHeight, FootHeight), "Event/MilestoneRule");
        banner.Car.Sprite = Sprite.Named("cars/PS_014_Variant1_front");
        banner.Time.SceneObject.With(new EventTimeIndicator { TimeIndicatorLabel = banner.Time, EventEndText = true });
        return banner.SceneObject;
    }

    static SceneObject Ranks()
    {
        var prizes = EventScreens.MostPrizes(Container.Current.Resolve<LeaderboardEventRewardSO>().leaderboardEventRewards);
        var (list, free) = RankList(Rows, inSight: 8, prizes);
        var view = new LeaderboardView { ContentParent = list.Content.SceneObject, ScrollRect = list, FreePlaces = free };
        return Group("Ranks", Theme.PopupRest(HeadHeight + 20, FootHeight + 20), Tray(Box.Fill, list))
            .With(view, new RaceContent { LeaderboardView = view });
    }

    static SceneObject Foot()
    {
        var drive = Button(Box.Fill.Middle(660, 164), "Event/KeepDriving", Theme.Yellow, "road");
        drive.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.Idle });
        return Group("Foot", Theme.PopupHead.BottomPart(FootHeight), drive);
    }

    static SceneObject End()
    {
        var prizes = Enumerable.Range(0, 3).Select(_ => Reward(Box.Fill.LeftPart(150), "gold")).ToList();
        var area = Group("Prizes", Box.Fill.LeftPart(480), [.. prizes]).With(new HorizontalLayout { Spacing = 12, Alignment = 0 });
        var claim = Button(Box.Fill.WithoutLeft(400).Middle(500, 164), "Kit/Collect", Theme.Yellow).LeadingBothWays();
        var finish = Button(Box.Fill.Middle(660, 164), "Event/GoOn", Theme.Yellow).LeadingBothWays();
        return Group("Foot", Theme.PopupHead.BottomPart(FootHeight), area, claim, finish).With(new RaceFooterEnd
        {
            ClaimButton = claim,
            FinishButton = finish,
            RewardArea = area,
            Rewards = [.. prizes.Select(EventScreens.Prize)],
        });
    }

    /// <summary>The list of any event's leaderboard.</summary>
    /// <param name="inSight">How many rows fill it. So many places are seen from the start.</param>
    /// <param name="prizes">How many a row has room for; without any it has room for the time that the player needed.</param>
    public static (ScrollRect List, SceneObject[] FreePlaces) RankList(int rows, int inSight, int prizes = 0)
    {
        SceneObject[] free = [.. Enumerable.Range(1, inSight).Select(FreePlace)];
        var ranks = Enumerable.Range(0, rows).Select(_ => RankRow(prizes));
        return (List(Box.Fill.Inset(0, -10), horizontal: false, 10, [.. ranks.Concat(free).Select(row => (Piece)row)]), free);
    }

    static SceneObject FreePlace(int rank) => Row(
        Box.Fill.TopPart(RowHeight),
        Label(RankPlace, $"{rank}", Theme.Body.Sized(44)),
        Icon(FlagPlace, "question")).SceneObject.With(new CanvasGroup { Alpha = 0.4f });

    public static SceneObject RankRow(int prizes)
    {
        const float width = 92;
        var right = Box.Fill.WithoutRight(prizes * width);
        var rank = Label(RankPlace, "", Theme.Body.Sized(44));
        var cup = Icon(RankPlace.Middle(96, 96), "medal_1");
        var flag = Icon(FlagPlace, "flag_us");
        var name = Label(Box.Fill.WithoutLeft(172).WithoutRight(prizes > 0 ? prizes * width + 192 : 484), "", Theme.Body, Align.Left);
        var score = Label(right.RightPart(160).Move(-32, 0), "", Theme.Body.Sized(40), Align.Right);
        var time = prizes > 0 ? null : Timer(Box.Fill.Spot(1, 0.5f, 200, 56).Move(-330, 0), "");
        var row = Row(Box.Fill.TopPart(RowHeight), cup, rank, flag, name, score, time);
        for (var index = 0; index < prizes; index++)
        {
            var box = Box.Fill.RightPart(width).Move(-index * width, 0);
            var (icon, amount) = (Icon(box.Middle(80, 80).Move(0, -8), "gold"), Label(box.BottomPart(38), "", Theme.Small.Sized(31)));
            row.Room.Holding(Group("Prize", Box.Fill, icon, amount).With(new RaceRewardUIItem { RewardImage = icon, RewardAmountLabel = amount }));
        }
        return row.SceneObject.With(new LeaderboardItemView
        {
            RankText = rank, PlayerNameText = name, ScoreText = score, TimeText = time, FlagImage = flag, CupImage = cup, Row = row,
        });
    }
}
