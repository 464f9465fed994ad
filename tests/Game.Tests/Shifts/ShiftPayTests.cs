/*
 * Covers what a car upgrade costs and earns, when a gear change pays, and what is kept after a
 * kill. The first test asks an UpgradeQuest_A directly; the other two go through Open, which puts
 * Row into the sheet as its one quest, so that the first quest of the level is known. The numbers
 * expected below therefore follow from Row.
 */
using static Hairpin.Game.EventManager;

namespace Hairpin.Game.Tests;

public sealed class ShiftPayTests
{
    static readonly CarQuestUpgradeData Row = new()
    {
        LevelID = 1, MaxLevel = 12, UnlockCost = 70, BaseCost = 100, CostMultiplier = 1.5f, BaseIncome = 10, IncomeIncreaseRate = 2, DoubleIncomeInterval = 5,
    };

    /// <summary>
    /// The expected price is 100 × 1.5^(level − 1), the pay (10 + 2 × (level − 1)) × 2^(level / 5)
    /// in whole division. Level 7 costs 100 × 1.5^6 = 1139.0625 and pays (10 + 12) × 2 = 44; level
    /// 10 pays (10 + 18) × 4 = 112.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 10)]
    [InlineData(3, 225, 14)]
    [InlineData(5, 506.25, 36)]
    [InlineData(7, 1139.0625, 44)]
    [InlineData(10, 3844.3359375, 112)]
    public void Price_and_pay_grow_and_the_pay_doubles_at_every_fifth_level(int level, double price, double pay)
    {
        var quest = new UpgradeQuest_A(1, Row) { IsUnlocked = true, Level = level };

        Assert.Equal((price, pay), (quest.UpgradeCost(), quest.CurrentIncome()));
    }

    /// <summary>Two gears in two frames are one shift; the gear in which a car starts is none, and a race pays nothing.</summary>
    [Theory]
    [InlineData("1 1 2 2 1 1", false, 1)]
    [InlineData("1 1 2 3 3 4", false, 2)]
    [InlineData("3 3 2 2 0 1", false, 0)]
    [InlineData("2 2 3 3", true, 0)]
    public void A_shift_up_pays_once_with_boosts_card_and_items(string gears, bool races, int payments)
    {
        using var game = Open();
        game.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0].IsUnlocked = true;
        IsCardUnlocked = card => card == CardUpgradeType.OverallIncome;
        GetCardEffectValue = card => card == CardUpgradeType.OverallIncome ? 20 : 0;
        InventoryEventManager.GetOverallDynamicAttribute = () => 10;
        Stopwatch.Create(nameof(BoostType.ProfitX2), TimeSpan.FromMinutes(1));
        game.Run(1.1);
        game.Get<GenericParameter<bool>>("RaceActive").Value = races;
        Scene.Active.Add(new SceneObject("Payer").With(new CarUpgradeQuestConditionController { AnimationStartPoint = null!, AnimationEndPoint = null! }));
        foreach (var gear in gears.Split(' '))
        {
            game.Get<GenericParameter<int>>("Gear").Value = int.Parse(gear);
            game.Frame();
        }

        // 10 is the pay at level 1 and 2 the boost; 1.3 adds the card's 20 and the items' 10 as
        // percentages, where multiplying them one by one would give 1.32.
        Assert.Equal(payments * 10 * 2 * 1.3, GetSoftCurrency(), precision: 6);
    }

    [Fact]
    public void What_is_bought_is_saved_with_its_price_and_a_row_that_has_gone_costs_nothing_else()
    {
        using var game = Open();
        // 70 for the unlocking and 100 for level 2 leave 30, too little for the next price of 100
        // × 1.5 = 150.
        AddSoftCurrency!(200);
        var quests = game.Get<ICarUpgradeQuestHolderProvider>();
        Assert.True(quests.TryBuy(quests.GetCurrentLevelQuests()[0], 70));
        Assert.True(quests.TryBuy(quests.GetCurrentLevelQuests()[0], 100));
        Assert.False(quests.TryBuy(quests.GetCurrentLevelQuests()[0], 150));
        var key = $"CarUpgradeQuestA_1{game.Get<ICarModificationProvider>().GetCurrentCarSaveKey()}";
        var saved = SaveSystem.Load<List<SerializableUpgradeQuest_A>>(key)!;
        // The entry for 99 matches no row and stands first; loading must pass over it and still
        // restore the real quest behind it.
        SaveSystem.Save(key, (List<SerializableUpgradeQuest_A>)[new(99, "T", 3), .. saved]);
        game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.Garage);
        game.Frame();

        using var next = game.Kill();
        LoadParameterAssets!();

        var quest = Assert.Single(next.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests());
        Assert.Equal((true, 2, 30), (quest.IsUnlocked, quest.Level, GetSoftCurrency()));
        Assert.True(next.Get<IFeatureDataProvider>().IsFeatureUnlocked(FeatureType.Garage));
    }

    static GameHost Open()
    {
        var game = GameHost.Bare();
        game.Get<CarUpgradeQuestHolderSO>().LoadFromRawData(game.Get<CrestwayData>() with { QuestUpgradeData = [Row] });
        LoadParameterAssets!();
        GameStarted = true;
        return game;
    }
}
