using static Hairpin.Game.CarUpgradeQuestType;

namespace Hairpin.Content;

/// <summary>The panel of shifts, also with the kinds of pay that no sheet sells.</summary>
static class ShiftStages
{
    [Stage("ShiftsPanel")]
    static async Task Shifts(Stage stage)
    {
        await ShowDriving(stage);
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType.FirstUpgrade);
        EventManager.AddSoftCurrency?.Invoke(1e4);
        EventManager.OnPanelChanged?.Invoke(PanelType.Quest);
        var quest = stage.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0];
        await stage.Step("locked", 1);
        await stage.ReadInEveryLanguage(0.1);
        for (var level = 1; level < quest.DoubleIncomeInterval; level++) await Buy(Shift);
        await stage.Step("one level before the pay doubles", 1);
        await Buy(Shift);
        await stage.Step("it doubles", 0.7);
        stage.Check(quest.GetIncomeMultiplier() == 2, "it pays twice as much");

        await stage.Step("the car shifts up", 1);
        var money = EventManager.GetSoftCurrency();
        stage.Set("Gear", 4);
        await stage.Step("and is paid", 0.4);
        stage.Check(EventManager.GetSoftCurrency() > money, "the shift has paid");
        while (!quest.IsMaximized()) await Buy(Shift);
        await stage.Step("nothing more to buy", 1);
        await stage.ReadInEveryLanguage();
    }

    [Stage("ShiftKinds")]
    static async Task AllKinds(Stage stage)
    {
        await ShowDriving(stage);
        CarQuestUpgradeData Row(CarUpgradeQuestType type) => new()
        {
            LevelID = stage.Get<ILevelDatabaseProvider>().GetRealLevelID(),
            QuestType = type, UnlockCost = 40, MaxLevel = 10, BaseCost = 50, CostMultiplier = 1.3f, BaseIncome = 40, IncomeIncreaseRate = 4,
            DoubleIncomeInterval = 5, Header = "Shifts/Clutch",
        };
        stage.Get<CarUpgradeQuestHolderSO>().LoadFromRawData(
            stage.Get<CrestwayData>() with { QuestUpgradeData = [Row(Overtake), Row(Drift), Row(Shift)] });
        EventManager.AddSoftCurrency?.Invoke(1000);
        EventManager.OnPanelChanged?.Invoke(PanelType.Quest);
        await stage.Step("two of three rows, and drifting is unlocked from the start", 1);
        await Buy(Overtake);
        stage.Set("OvertakeCombo", true);
        var money = EventManager.GetSoftCurrency();
        for (var car = 0; car < 3; car++)
        {
            EventManager.IdleOvertakeOccurred?.Invoke();
            await stage.Step("a car is overtaken", 0.3);
        }
        stage.Check(EventManager.GetSoftCurrency() >= money + 120, "each has paid");
        stage.Check(stage.Get<GenericParameter<int>>("OvertakeComboCount").Value == 3, "three in a row");
        await stage.Step("and then none for a while", 5.2);
        stage.Check(stage.Get<GenericParameter<int>>("OvertakeComboCount").Value == 0, "the row has ended");
        await stage.ReadInEveryLanguage();
    }

    static Wait ShowDriving(Stage stage)
    {
        UiStages.ShowDriving(stage);
        stage.Show(ShiftBindings.Payer());
        stage.Show(new SceneObject("Labels").With(new IncomeButtonCurrencyAnimator()));
        return stage.Step("the driving screen", 0.5);
    }

    static Task Buy(CarUpgradeQuestType type) => StageFinger.Tap($"Buy{type}");
}
