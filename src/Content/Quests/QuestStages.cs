using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The list of a group's quests, to which no way leads in play: there the strip tells the next one.</summary>
static class QuestStages
{
    [Pool(nameof(QuestView), 5)]
    static SceneObject Row()
    {
        var strip = QuestStrip(Box.Fill, "quest", "", "", Bar(Box.Fill, Theme.Green), "gold", "");
        var view = QuestWidgets.ViewOf(strip, strip.Group.Icon);
        return strip.SceneObject.With(new LayoutElement { Flexible = 1 }, view.CurrencyFlyActionHandler, view);
    }

    [Stage("Quests")]
    static async Task List(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        stage.Set("CurrentLevelID", QuestBindings.Groups[0]);
        EventManager.PreStartGame?.Invoke();
        var screen = stage.Show(Screen());
        var list = screen.Require<QuestScreenController>();
        list.Initialize();
        await stage.Step("first", 1);
        await stage.ReadInEveryLanguage(0.1);
        for (var number = 1; QuestEventManager.GetCurrentQuest!() is { isCompleted: false } quest; number++)
        {
            QuestEventManager.UpdateProgress!(ProgressUseType.Quest, quest.progressType, quest.targetValue, true, quest.levelID);
            await stage.Step($"quest {number} is done", 0.5);
            Press();
            await stage.Step("claimed", 0.5);
        }
        stage.Check(QuestEventManager.GetCurrentQuest!() is { isCompleted: true, goCompleted: false }, "the last quest points to the garage");

        // This stage has no garage that could be opened.
        EventManager.OnGarageButtonClicked?.Invoke();
        stage.Set("CurrentLevelID", QuestBindings.Groups[1]);
        await stage.Step("the next car's group", 1);
        stage.Check(QuestEventManager.CompletedQuestCount!(false) == 0, "it begins at nothing");

        foreach (var reward in Enum.GetValues<QuestGroupRewardType>())
        {
            screen.Require<QuestTracker>().ShowGroupReward(reward);
            await stage.Step($"a group that opens {reward}", 0.3);
        }

        void Press() => screen.GetAllInChildren<QuestView>().Find(view => view.Button.Interactable)!.Button.Clicked!();
    }

    /// <summary>All that the sheet asks for, in the strip of the driving screen.</summary>
    [Stage("QuestStrips")]
    static async Task Strips(Stage stage)
    {
        var database = stage.Get<IQuestDatabaseProvider>();
        var quests =
            from quest in database.GetQuestGroups().Values.SelectMany(each => each)
            group quest by quest.progressType into kind
            select kind.MaxBy(quest => quest.targetValue);
        var strips = Kit.Layer("Strips", Sorting.Hud);
        stage.Show(strips);
        foreach (var (index, quest) in quests.Index())
        {
            var strip = QuestStrip(new(20, 268 + index * 130, 560, 108), "quest", "2/5", "", Bar(Box.Fill, Theme.Green), "gold", "");
            var view = QuestWidgets.ViewOf(strip);
            strips.Add(strip.SceneObject.With(view.CurrencyFlyActionHandler, view));
            view.Initialize(quest);
        }
        await stage.ReadInEveryLanguage();
    }

    static SceneObject Screen()
    {
        var panel = BottomPanel(Theme.Hud.Strip(900, 900).OnWide(Theme.InTheMiddle.Strip(400, 900)), "Quest/Quests", "quest");
        var (goal, inside) = (Box.Fill.TopPart(124), Box.Fill.WithoutLeft(140).WithoutRight(30));
        var name = Label(inside.TopPart(66), "", Theme.Price, Align.Left);
        var bar = Bar(inside.BottomPart(56).TopPart(46), Theme.Xp);
        var icon = Icon(Box.Fill.Inset(10), "quest");
        var tier = Label(Box.Fill, "", Theme.Small);
        var badge = Shape(Box.Fill.Spot(1, 1, 52, 52).Move(-12, -12), new Plate(Theme.Round, Color.White, 4), tier);
        var frame = Shape(Box.Fill.LeftPart(124).Inset(8), new Plate(28, Color.White, 5), icon, badge);
        var content = Group("Content", Box.Fill.WithoutTop(140)).With(new VerticalLayout { Spacing = 12 });
        var close = CloseButton(Box.Fill.Spot(1, 0, 92, 92).Move(-30, -40));
        panel.Room.Holding(Shape(goal, new WellShape(36), name, bar, frame), content);
        panel.SceneObject.Holding(close);
        var group = new CanvasGroup();
        return Kit.Screen("Quests", Sorting.Hud, panel).With(
            group,
            new QuestTracker
            {
                CanvasGroup = group,
                ProgressText = bar.Label,
                ProgressBar = bar.Fill,
                GroupRewardIcon = icon,
                OutlineImage = frame,
                NameText = name,
                TierImage = badge,
                TierText = tier,
            },
            new QuestScreenController { Content = content, CloseButton = close });
    }
}
