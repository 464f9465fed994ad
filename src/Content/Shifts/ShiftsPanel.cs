using static Hairpin.Content.Kit;
using static Hairpin.Content.Lessons;
using static Hairpin.Game.TutorialActionType;

namespace Hairpin.Content;

/// <summary>The panel in which the player buys what his gear changes pay, its tab, and the lesson that opens it.</summary>
static class ShiftsPanel
{
    const float Foot = 1752;
    const float RowHeight = 192;
    const int MostRows = 2;

    /// <summary>What its name stands out above it.</summary>
    const float HandleHeight = 66;

    /// <summary>It leads to the panel and gives its first row away. Then it goes back to the upgrades, for their keys.</summary>
    [Lesson]
    static TutorialDataSO FirstUpgrade() =>
        Lesson(
            TutorialType.FirstUpgrade,
            ("FirstUpgrade1", HighlightWithGuide),
            ("FirstUpgrade2", HighlightWithGuide),
            ("FirstUpgrade3", HighlightWithGuide)) with { PassedByCar = 2 };

    [Docked(Dock.ShiftsTab)]
    static SceneObject Tab()
    {
        var quests = Container.Current.Resolve<ICarUpgradeQuestHolderProvider>();
        bool IsOpen() => EventManager.IsTutorialCompleted(TutorialType.FirstUpgrade)
            || EventManager.GetActiveTutorial()?.TutorialType == TutorialType.FirstUpgrade
            || quests.GetCurrentLevelQuests().Any(quest => quest.IsUnlocked);

        var tab = FootTab(Box.Fill, "shift", "Shifts/Title").Named("QuestTab").LockedUntil(IsOpen, "Shifts/OpensWithUpgrades");
        var dot = QuietDot();
        dot.SceneObject.Add(new UpgradeDot { Dot = dot, IsDue = () => IsOpen() && quests.IsAnyQuestAvailable() });
        tab.SceneObject.Holding(dot).QuestsPointHere(QuestPlace.Shifts).With(new PanelButton { ActivePanelType = PanelType.Quest });
        return tab.TaughtBy(new FirstUpgradeTutorial { TutorialType = TutorialType.FirstUpgrade }).SceneObject;
    }

    /// <summary>Where it begins on a tall page, as high as it is now.</summary>
    [field: ThreadStatic]
    public static float Top { get; private set; }

    [Docked(Dock.Panel)]
    static SceneObject Panel()
    {
        var frame = BottomPanel(Place(1), "Shifts/Title", "shift");
        var list = List(Box.Fill, horizontal: false, Theme.SmallGap);
        var closer = CloseButton(Box.Fill.Spot(1, 0, 96, 96).Move(-40, -38)).Named("CloseShifts");
        frame.Room.Holding(list, closer);
        frame.SceneObject.QuestsPointHere(QuestPlace.Shifts);
        var group = new CanvasGroup();
        group.SetVisible(false);
        return Group("ShiftsPanel", Box.Fill, frame).With(
            group,
            new MiniPanel { PanelType = PanelType.Quest },
            new CarUpgradeQuestController
            {
                QuestSectionPrefab = Section,
                Content = list.Content.SceneObject,
                CloseButton = closer,
                Resize = rows =>
                {
                    frame.RectTransform.Place(Place(rows));
                    Top = Foot - HeightOf(rows) - HandleHeight;
                },
            });
    }

    /// <summary>As high as its rows need, and no higher than two; more of them scroll.</summary>
    static Box Place(int rows) => new(20, Foot - HeightOf(rows), 1040, HeightOf(rows));

    static float HeightOf(int rows) => 58 + Theme.SmallGap + Math.Clamp(rows, 1, MostRows) * (RowHeight + Theme.SmallGap);

    static SceneObject Section()
    {
        var middle = Box.Fill.WithoutLeft(150).WithoutRight(270);
        var icon = Icon(Box.Fill.LeftPart(136).WithoutBottom(30), "shift");
        var level = Label(Box.Fill.LeftPart(136).BottomPart(40), "", Theme.Small.Sized(32));
        var name = Label(Box.Fill, "", Theme.Body.Sized(42), Align.Left);
        var doubled = Label(Box.Fill, "Shifts/Doubled", Theme.Number.In(Theme.Yellow.Top)).Hidden();
        var heading = Group("Heading", middle.TopPart(58), name, doubled).With(new Mask());
        var earning = Label(middle.Strip(58, 52), "", Theme.Body.Sized(36), Align.Left);
        var bar = Bar(middle.BottomPart(48).WithoutRight(44).Move(0, -6), Theme.Income);
        bar.SceneObject.Holding(Label(Box.Fill.Spot(1, 0.5f, 90, 60), "x2", Theme.Number.In(Theme.Yellow.Top)));
        var description = Paragraph(middle.WithoutTop(60), "", Theme.Note, Align.Left);
        var buy = BuyButton(Box.Fill.RightPart(256).Middle(256, 124), "money");
        buy.SoundType = SoundType.None;
        var pointer = Pointer();
        buy.SceneObject.Holding(pointer);
        var row = Row(Box.Fill.TopPart(RowHeight), icon, level, heading, earning, bar, description, buy);
        return row.SceneObject.With(new QuestSection
        {
            Button = buy,
            HeaderText = name,
            CostText = buy.Label,
            LevelText = level,
            EarningText = earning,
            ProgressText = bar.Label,
            DescriptionText = description,
            IconImage = icon,
            ProgressBar = bar.SceneObject,
            UpgradeProgressImage = bar.Fill,
            X2IncomeText = doubled,
            TutorialHighlightObject = pointer,
        });
    }

    /// <summary>Seen while one of the upgrades can be paid.</summary>
    sealed class UpgradeDot : Component
    {
        public required Image Dot { get; init; }
        public required Func<bool> IsDue { get; init; }

        protected override void Listen(Wires wires)
        {
            wires.On(ref EventManager.OnSoftCurrencyChanged, Refresh);
            wires.On(ref EventManager.PublishUpgradeQuestLevel, Refresh);
            wires.On(ref EventManager.StartGame, Refresh);
        }

        protected override void Enabled() => Refresh();

        void Refresh() => Dot.IsEnabled = IsDue();

        void Refresh(CarUpgradeQuestType type, int level) => Refresh();
    }
}
