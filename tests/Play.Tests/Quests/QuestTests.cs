namespace Hairpin.Play.Tests;

public sealed class QuestTests
{
    const int FirstCarWithQuests = 4;

    static readonly int[] QuestsOfThatCar =
        [.. from row in GameSheets.Data.QuestExcelData where row.LevelID == FirstCarWithQuests select row.QuestID];

    static QuestData? Quest => QuestEventManager.GetCurrentQuest!();

    static (double Gold, double Bolts) Purse => (EventManager.GetHardCurrency(), EventManager.GetUpgradeCurrency());

    [Fact]
    public void A_tap_helps_then_pays_once_and_the_end_of_a_group_leads_on()
    {
        var game = OnTheRoad.Start(FirstCarWithQuests);
        try
        {
            foreach (var id in QuestsOfThatCar)
            {
                var quest = Quest!;
                Assert.Equal(id, quest.questID);
                var mark = InterfaceProbe.Visible<QuestHighlight>().First(each => each.ProgressTypes.Contains(quest.progressType)).HighlightObject;
                Tap(game);
                game.Run(1);
                Assert.True(mark.Active && mark.Require<CanvasGroup>().Alpha == 1, $"Nothing shows where {quest.progressType} is done.");
                game.Run(2);
                Assert.False(mark.Active);

                var before = Purse;
                Do(quest);
                game.Run(0.1);
                Tap(game);
                game = game.Kill();
                Assert.True(id == QuestsOfThatCar[^1] || id != Quest!.questID);
                Assert.Equal(quest.rewardAmount, Purse.Gold + Purse.Bolts - before.Gold - before.Bolts);
            }

            // The last one still leads to what the group has opened.
            Assert.Equal((QuestStep.Go, 0), (Scene.Find<QuestView>()!.Step, Scene.Find<QuestView>()!.RewardText.Alpha));
            Tap(game);
            Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 5));
            Assert.Equal(FirstCarWithQuests + 1, Quest!.levelID);
            Assert.Empty(game.Log.Errors);
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void The_way_to_the_garage_is_gone_when_it_opens_by_whichever_button()
    {
        using var game = OnTheRoad.Start(FirstCarWithQuests);
        foreach (var _ in QuestsOfThatCar) DoNext(game);
        EventManager.IsCustomTutorialActive = true;
        Tap(game);
        game.Run(1);
        Assert.Equal((QuestStep.Go, ScreenType.Idle), (Scene.Find<QuestView>()!.Step, EventManager.RecentMainScreen));

        EventManager.IsCustomTutorialActive = false;
        game.Finger.Tap("GarageTab");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 5));
        Assert.Equal(FirstCarWithQuests + 1, Quest!.levelID);

        // It greets him, once.
        game.Run(0.5);
        game.Finger.Tap("Claim");
        game.Run(0.5);
        Assert.True(game.Get<GameLoopSettingsSO>().ArcadeGarageOpenedBefore);
        game.Finger.Tap("DriveOff");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle, 5));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Whichever_quest_is_done_last_leads_to_the_garage()
    {
        var game = OnTheRoad.Start(FirstCarWithQuests);
        QuestSaveSystem.SaveQuestDatas([new() { questID = QuestsOfThatCar[^1], isCompleted = true, goCompleted = true }]);
        game.Frame();
        game = game.Kill();
        foreach (var _ in QuestsOfThatCar[1..]) DoNext(game);
        Assert.Equal(QuestStep.Go, Scene.Find<QuestView>()!.Step);
        game.Dispose();
    }

    [Fact]
    public void A_later_car_can_finish_the_quests_of_one_that_was_left_behind()
    {
        using var game = OnTheRoad.Start(FirstCarWithQuests + 6);
        game.Parameter<int>("PowerUpgradeLevel").Value = 30;
        EventManager.OnUpgradedWithType!(CarUpgradeCondition_A.POWER);
        game.Run(0.1);
        var first = Quest!;

        Tap(game);

        Assert.Equal(FirstCarWithQuests, first.levelID);
        Assert.True(first.isCompleted);
        Assert.NotSame(first, Quest);
    }

    /// <summary>Earlier cars come again there, whose own quests are long done.</summary>
    [Fact]
    public void A_quest_that_was_left_open_goes_on_behind_the_last_summit()
    {
        using var game = OnTheRoad.Start(LevelDatabaseSO.CarsOnTheRoad);
        while (Quest!.progressType != ProgressType.MilestoneComplete) DoNext(game);
        EventManager.OnMilestoneReached!();
        EventManager.OnMountainSwitchNeeded!();
        game.Run(0.1);
        EventManager.OnMilestoneReached!();
        game.Run(0.1);
        Assert.Equal(LevelDatabaseSO.CarsPerMountain + 1, game.Parameter<int>("CurrentLevelID").Value);
        Assert.Equal($"2/{Quest!.targetValue}", Scene.Find<QuestView>()!.ProgressText.Value);
        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Quest") is not null, 20));
    }

    [Fact]
    public void Signs_that_were_passed_still_count_with_the_next_car()
    {
        using var game = OnTheRoad.Start(FirstCarWithQuests + 2);
        while (Quest!.progressType != ProgressType.MilestoneComplete) DoNext(game);
        for (var car = FirstCarWithQuests; car <= FirstCarWithQuests + 2; car++)
            QuestEventManager.UpdateProgress!(ProgressUseType.Quest, ProgressType.MilestoneComplete, 1, true, car);
        game.Run(0.1);
        Assert.Equal($"3/{Quest.targetValue}", Scene.Find<QuestView>()!.ProgressText.Value);
    }

    [Fact]
    public void The_driving_screen_shows_where_each_kind_of_quest_is_done()
    {
        using var game = OnTheRoad.Start(FirstCarWithQuests);
        foreach (var type in QuestKinds.Of(Askers.Quests))
        {
            QuestEventManager.HighlightCurrentQuest!(type, true);
            game.Run(1);
            var shown = InterfaceProbe.Visible<QuestHighlight>().Where(each => each.HighlightObject.Active).ToList();
            Assert.True(shown.Count == 1, $"{shown.Count} places are marked for {type}.");
            Assert.True(shown[0].HighlightObject.Require<Attention>().HasTurn, $"Something else calls beside the mark for {type}.");
            game.Run(2);
        }
        Assert.Empty(game.Log.Errors);
    }

    [Theory, InlineData(ProgressType.Tuning, PanelType.Tuning), InlineData(ProgressType.GeneratorShift, PanelType.Quest)]
    public void Who_asks_on_the_panel_where_a_quest_is_done_stays_there(ProgressType type, PanelType panel)
    {
        using var game = OnTheRoad.Start(FirstCarWithQuests);
        while (Quest!.progressType != type) DoNext(game);
        EventManager.OnPanelChanged!(panel);
        game.Run(1);
        Tap(game);
        game.Run(1);

        Assert.Equal(panel, EventManager.CurrentPanelType);
        var mark = Assert.Single(InterfaceProbe.Visible<QuestHighlight>(), each => each.HighlightObject.Active);
        Assert.Null(mark.SceneObject.Get<Button>());
    }

    static void Do(QuestData quest) =>
        QuestEventManager.UpdateProgress!(ProgressUseType.Quest, quest.progressType, quest.targetValue, true, quest.levelID);

    static void DoNext(GameHost game)
    {
        Do(Quest!);
        game.Run(0.1);
        Tap(game);
    }

    static void Tap(GameHost game)
    {
        game.Finger.Tap("Quest");
        game.Frame();
    }
}
