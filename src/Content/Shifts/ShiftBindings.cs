using static Hairpin.Game.CarUpgradeQuestType;

namespace Hairpin.Content;

/// <summary>What gear changes pay, and where the amount rises.</summary>
static class ShiftBindings
{
    [DataAssets]
    static IEnumerable<IExcelDataSO> Quests() =>
    [
        new CarUpgradeQuestHolderSO
        {
            QuestIcons = new Dictionary<CarUpgradeQuestType, Sprite>
            {
                [Shift] = Sprite.Named("shift"),
                [Overtake] = Sprite.Named("race"),
                [Drift] = Sprite.Named("steering"),
            },
        },
    ];

    /// <summary>Over the road ahead, clear of the two places where the income rises.</summary>
    [Resident(Home.Climb)]
    public static SceneObject Payer()
    {
        var start = Kit.Group("Start", Box.Fill.Middle(0, 0).Move(370, -324));
        var end = Kit.Group("End", Box.Fill.Middle(0, 0).Move(370, -404));
        return Kit.Layer("Shift pay", Sorting.Hud, start, end).With(new CarUpgradeQuestConditionController
        {
            AnimationStartPoint = start.Transform,
            AnimationEndPoint = end.Transform,
        });
    }

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        CheckRows(data.QuestUpgradeData, nameof(data.LevelData), data.LevelData);
        CheckRows(data.QuestEventUpgradeData, nameof(data.WeekendEventLevelData), data.WeekendEventLevelData);
    }

    static void CheckRows(IReadOnlyList<CarQuestUpgradeData> rows, string carSheet, IReadOnlyList<LevelData> cars)
    {
        foreach (var row in rows)
        {
            if (!cars.Any(car => car.LevelID == row.LevelID))
                throw Sheet.Fault(row, nameof(row.LevelID), $"{carSheet}.csv has no level {row.LevelID}");
            if (row.QuestType != Shift)
                throw Sheet.Fault(row, nameof(row.QuestType), $"nothing in the game pays for {row.QuestType} yet, so it can't be sold");
            Sheet.RequireNotNegative(row, nameof(row.UnlockCost), row.UnlockCost);
            Sheet.RequireAbove(0, row, nameof(row.MaxLevel), row.MaxLevel);
            Sheet.RequireAbove(0, row, nameof(row.BaseCost), row.BaseCost);
            Sheet.RequireAbove(1, row, nameof(row.CostMultiplier), row.CostMultiplier);
            Sheet.RequireAbove(0, row, nameof(row.BaseIncome), row.BaseIncome);
            Sheet.RequireNotNegative(row, nameof(row.IncomeIncreaseRate), row.IncomeIncreaseRate);
            if (row.DoubleIncomeInterval > 0 && row.MaxLevel / row.DoubleIncomeInterval > 30)
                throw Sheet.Fault(row, nameof(row.DoubleIncomeInterval), $"the pay would double more than 30 times");
            Sheet.RequireWords(row, nameof(row.Header), row.Header);
        }
    }
}
