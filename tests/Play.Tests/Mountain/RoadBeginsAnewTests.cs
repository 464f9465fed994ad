using Hairpin.Game.ChestSystem;
using static Hairpin.Game.LevelDatabaseSO;

namespace Hairpin.Play.Tests;

/// <summary>Behind the last summit the road goes on with the second mountain, and so with cars that the player has had.</summary>
public sealed class RoadBeginsAnewTests
{
    const int ComesAgain = CarsPerMountain + 1;

    static QuestData? Quest => QuestEventManager.GetCurrentQuest!();

    [Fact]
    public void A_car_that_comes_again_has_its_races_shifts_chests_and_quests_ahead()
    {
        using var game = ClimbAll();
        EventManager.LevelUpCardUpgrade!(CardUpgradeType.OpeningBonus);
        var gift = EventManager.GetCardEffectValue(CardUpgradeType.OpeningBonus);
        EventManager.OnMountainSwitchNeeded!();
        game.Run(0.1);

        Assert.Equal(ComesAgain, game.Parameter<int>("CurrentLevelID").Value);
        Assert.True(game.Get<DueRace>() is { IsOpen: true, Id: 1 });
        Assert.False(game.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0].IsUnlocked);
        Assert.InRange(EventManager.GetSoftCurrency(), 1, gift);
        var rewards = game.Get<ILevelRewardsProvider>();
        Assert.True(rewards.IsRewardWaiting);
        Assert.Equal([Hairpin.Game.InventorySystem.ChestType.LEGEND], rewards.GetCompletedLevelRewards()!.DriverChestRewards);
        var chest = game.Get<IChestCollectionProvider>().GetChest(ChestContentType.Customization, ChestType.COMMON)!;
        var catalogue = game.Get<ICarModificationProvider>().GetSelectedCarCustomization(CarType.PS_005)!;
        var certain = catalogue.manipulations.First(script => script.Variant == CarVariantType.Variant1);
        var cards = game.Get<ChestOpener>().GetRewards(chest, manipulated: true, out _);
        Assert.Contains(cards, card => card.Item == catalogue.GetItem(certain.CustomizationType, certain.ObjectID));

        Assert.Equal((CarsOnTheRoad + 1, QuestStep.Help), (Quest!.levelID, Scene.Find<QuestView>()!.Step));
        QuestEventManager.UpdateProgress!(ProgressUseType.Quest, Quest.progressType, Quest.targetValue, true, Quest.levelID);
        var (done, gold) = (Quest, EventManager.GetHardCurrency());
        game.Run(0.1);
        Scene.Find<QuestView>()!.Button.Clicked!();
        game.Frame();
        using var next = game.Kill();
        Assert.Equal(gold + done.rewardAmount, EventManager.GetHardCurrency());
        Assert.Equal(done.levelID, Quest!.levelID);
        Assert.NotEqual(done.questID, Quest.questID);
        Assert.Empty(next.Log.Errors);
    }

    /// <summary>Games saved them under the car's own number when its turns had none yet.</summary>
    [Fact]
    public void A_restart_keeps_the_shifts_of_a_car_that_came_again()
    {
        using var game = ClimbAll();
        EventManager.OnMountainSwitchNeeded!();
        game.Run(0.1);
        BuyShifts(level: 3);
        using var next = game.Restart();
        Assert.Equal(3, next.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0].Level);
    }

    /// <summary>An earlier version left it like this.</summary>
    [Fact]
    public void A_win_that_came_along_over_the_last_summit_brings_no_money()
    {
        using var game = ClimbAll();
        game.Get<UnpaidWin>().Remember();
        var win = Preferences.GetString("RaceWinUnpaid");
        EventManager.OnMountainSwitchNeeded!();
        Preferences.SetString("RaceWinUnpaid", win);
        var money = EventManager.GetSoftCurrency();
        Assert.True(game.RunUntil(() => !UnpaidWin.Exists, 20));
        game.Run(0.5);
        Assert.Equal(money, EventManager.GetSoftCurrency());
    }

    [Fact]
    public void The_summit_names_the_chest_of_a_race_that_was_won_just_before_it()
    {
        using var game = OnTheRoad.Start(CarsOnTheRoad).Undisturbed();
        game.Get<UnpaidWin>().Remember();
        EventManager.ChangeScreen!(ScreenType.MountainCompletePopup);
        game.Run(0.5);
        var chest = Assert.Single(game.Get<UnpaidWin>().AllButMoney);
        Assert.Contains(UISpriteMappingSO.Instance.GetSpriteByRewardType(chest.rewardType),
            Scene.Find<MountainCompletePopup>()!.RewardWidgets.Where(widget => widget.SceneObject.Active).Select(widget => widget.Icon.Sprite));
    }

    /// <summary>With everything done that the first pass holds for the car that comes next.</summary>
    static GameHost ClimbAll()
    {
        var game = OnTheRoad.Start(CarsOnTheRoad);
        BuyShifts(level: 3);
        for (var race = 1; race <= 2; race++) game.Get<IRaceFunnelProvider>().GetRaceFunnel(ComesAgain, race)!.MarkAsCompleted(ComesAgain);
        game.Get<ICarModificationProvider>().GetSelectedCarCustomization(CarType.PS_005)!.ManipulationId = 9;
        var quests = game.Get<IQuestDatabaseProvider>().GetQuestGroups().Values.SelectMany(group => group).ToList();
        foreach (var quest in quests)
        {
            quest.isCompleted = quest.goCompleted = true;
            QuestSaveSystem.SaveProgress(ProgressUseType.Quest, quest.progressType, quest.levelID, quest.targetValue);
        }
        QuestSaveSystem.SaveQuestDatas(quests);
        return game.Restart();
    }

    static void BuyShifts(int level) =>
        SaveSystem.Save<List<SerializableUpgradeQuest_A>>($"CarUpgradeQuestA_{ComesAgain}PS_005_Variant1", [new(1, "T", level)]);
}
