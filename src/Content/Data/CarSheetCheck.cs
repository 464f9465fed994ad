/*
 * Tests the car sheets against one another: the orders of the cars, their settings, upgrade rows,
 * tuning prices and looks. Run goes through the sheets of the road, then calls CheckWeekends for
 * those of the weekend events. Both rely on CheckOneRowForEachLevel for ids without a gap and on
 * CheckTuning to match prices with the steps of a car's look. Nothing is returned or kept; a fault
 * leaves as an exception and ends the run, so the order of the checks decides which fault is seen
 * first.
 */
namespace Hairpin.Content;

/// <summary>Finds what doesn't fit together in the sheets about cars, and throws about the first such cell.</summary>
static class CarSheetCheck
{
    public static void Run(CrestwayData data, IReadOnlyList<CarLook> looks)
    {
        IReadOnlyList<LevelData>[] carOrders = [data.LevelData, data.LevelData_A, data.LevelData_B, data.LevelData_C];
        foreach (var order in carOrders.Where(order => order.Count > 0))
        {
            CheckOneRowForEachLevel(order, row => row.LevelID);
            foreach (var level in order) CarLookCheck.RequireModel(level, level.CarType);
        }
        foreach (var settings in new[] { data.LevelSettings, data.LevelSettings_TuningKeyB }.Where(settings => settings.Count > 0))
        {
            CheckOneRowForEachLevel(settings, row => row.LevelID);
            foreach (var row in settings) CheckStats(row);
        }
        CheckOneRowForEachLevel(data.LevelUpgradeData, row => row.LevelID);
        foreach (var row in data.LevelUpgradeData)
            Sheet.RequireAbove(0, row, nameof(row.RequiredUpgradeForWrench), row.RequiredUpgradeForWrench);
        // These three price sheets share only the tests of a single row. Whether prices and steps
        // match is left to CheckTuning below, which gets just TuningCostData, in the order of
        // LevelData.
        foreach (var price in data.TuningCostData.Concat(data.TuningKeyCostData_A).Concat(data.TuningKeyCostData_B))
        {
            if (price.LevelID < 1 || price.LevelID > data.LevelData.Count)
                throw Sheet.Fault(price, nameof(price.LevelID), $"LevelData.csv has no level {price.LevelID}");
            Sheet.RequireAbove(0, price, nameof(price.Cost), price.Cost);
            Sheet.RequireNotNegative(price, nameof(price.StatAmount), price.StatAmount);
        }
        // The look itself is thrown away: LookOf is called because it throws for a car without a
        // look, in whichever of the four orders it stands.
        foreach (var level in carOrders.SelectMany(order => order)) LookOf(level, looks);

        // In another order of the cars a step that has no price on its level isn't for sale.
        foreach (var level in data.LevelData)
            CheckTuning(level, looks, [.. data.TuningCostData.Where(price => price.LevelID == level.LevelID)], nameof(data.TuningCostData));
        CheckWeekends(data, looks);
    }

    /// <summary>Each weekend event has cars, stats and prices of its own, and the sheets name it in each row.</summary>
    static void CheckWeekends(CrestwayData data, IReadOnlyList<CarLook> looks)
    {
        // Ids count from 1 again in each event, so the rows are grouped before they are counted.
        // Groups keep the order of the sheet, and the rows of one event needn't be adjacent.
        foreach (var cars in data.WeekendEventLevelData.GroupBy(row => row.EventTypes))
        {
            CheckOneRowForEachLevel([.. cars], row => row.LevelID, LevelDatabaseSO.CarsPerEvent);
            if (!cars.Key.IsRegional()) throw Sheet.Fault(cars.First(), nameof(LevelData.EventTypes), $"{cars.Key} is no event of a weekend");
            List<LevelSettings> settings = [.. data.WeekendEventLevelSettings.Where(row => row.EventTypes == cars.Key)];
            if (settings.Count == 0)
                throw Sheet.Fault(cars.First(), nameof(LevelData.EventTypes), $"WeekendEventLevelSettings.csv has no row for {cars.Key}");
            CheckOneRowForEachLevel(settings, row => row.LevelID, LevelDatabaseSO.CarsPerEvent);
            foreach (var row in settings) CheckStats(row);
            foreach (var car in cars)
            {
                CarLookCheck.RequireModel(car, car.CarType);
                var prices = data.EventTuningCostData.Where(price => (price.EventTypes, price.LevelID) == (cars.Key, car.LevelID));
                CheckTuning(car, looks, [.. prices], nameof(data.EventTuningCostData));
            }
        }
        foreach (var price in data.EventTuningCostData) Sheet.RequireAbove(0, price, nameof(price.Cost), price.Cost);
        // Looks from the other side: the loop over the cars can't notice an event in the calendar
        // that has none.
        foreach (var day in data.WeeklyEvents.Where(day => day.EventType.IsRegional()))
        {
            if (data.WeekendEventLevelData.All(car => car.EventTypes != day.EventType))
                throw Sheet.Fault(day, nameof(day.EventType), $"WeekendEventLevelData.csv has no cars for {day.EventType}");
        }
    }

    static void CheckOneRowForEachLevel<T>(IReadOnlyList<T> rows, Func<T, int> levelOf, int levels = LevelDatabaseSO.CarsOnTheRoad)
        where T : class
    {
        // Index starts at 0 and ids at 1, so the first row must hold level 1. Ids 1, 2, 4 fail at
        // the third row, which should hold 3; a repeated or swapped id fails in the same way.
        foreach (var (index, row) in rows.Index())
        {
            if (levelOf(row) != index + 1)
                throw Sheet.Fault(row, "LevelID",
                    $"level {index + 1} must come here, not {levelOf(row)}; the ids count up from 1 without a gap");
        }
        // Past the loop the number of rows equals the last id, so comparing the count finds a
        // sheet that stops early or runs on.
        if (rows.Count != levels)
            throw Sheet.Fault(rows[^1], "LevelID", $"the sheet ends with level {rows.Count}, but the road has {levels} cars");
    }

    static void CheckStats(LevelSettings row)
    {
        Sheet.RequireAbove(0, row, nameof(row.IdleSpeed), row.IdleSpeed);
        Sheet.RequireAbove(0, row, nameof(row.StaminaBase), row.StaminaBase);
        Sheet.RequireAbove(0, row, nameof(row.IncomeBase), row.IncomeBase);
        Sheet.RequireAbove(0, row, nameof(row.TopSpeedIncreaseRate), row.TopSpeedIncreaseRate);
        Sheet.RequireAbove(0, row, nameof(row.PowerToAdd), row.PowerToAdd);
        Sheet.RequireAbove(0, row, nameof(row.StaminaBaseCost), row.StaminaBaseCost);
        Sheet.RequireAbove(0, row, nameof(row.TopSpeedBaseCost), row.TopSpeedBaseCost);
        Sheet.RequireAbove(0, row, nameof(row.IncomeBaseCost), row.IncomeBaseCost);
        // A cost multiplier has to lie above 1, whereas the rates and milestone values that follow
        // may be 0.
        Sheet.RequireAbove(1, row, nameof(row.StaminaCostMultiplier), row.StaminaCostMultiplier);
        Sheet.RequireAbove(1, row, nameof(row.TopSpeedCostMultiplier), row.TopSpeedCostMultiplier);
        Sheet.RequireAbove(1, row, nameof(row.IncomeCostMultiplier), row.IncomeCostMultiplier);
        Sheet.RequireNotNegative(row, nameof(row.StaminaIncreaseRate), row.StaminaIncreaseRate);
        Sheet.RequireNotNegative(row, nameof(row.IncomeIncreaseRate), row.IncomeIncreaseRate);
        Sheet.RequireNotNegative(row, nameof(row.MultiplierOnUpgradeMilestone), row.MultiplierOnUpgradeMilestone);
        Sheet.RequireNotNegative(row, nameof(row.MultiplierKeyRate), row.MultiplierKeyRate);
    }

    /// <summary>Each step of the level's car has one price, and each price its step.</summary>
    static void CheckTuning(LevelData level, IReadOnlyList<CarLook> looks, List<TuningCostData> prices, string sheet)
    {
        var look = LookOf(level, looks);
        // RemoveEmptyEntries keeps double spaces from counting as steps, and an empty cell gives 0
        // steps.
        var steps = look.Steps.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        foreach (var (index, price) in prices.Index())
        {
            // The prices come in the order of the sheet and aren't sorted here, so a step out of
            // place is a fault just as a missing one is.
            if (price.TuningID != index + 1)
                throw Sheet.Fault(price, nameof(price.TuningID),
                    $"step {index + 1} of level {level.LevelID} must come here, not {price.TuningID}");
            if (price.TuningID > steps)
                throw Sheet.Fault(price, nameof(price.TuningID),
                    $"CarLooks.csv gives the car of level {level.LevelID}, {level.CarType} in {level.CarVariantType}, only {steps} steps");
        }
        // The loop has shown that the ids are 1 to Count, so the first step without a price is
        // Count + 1. With 3 steps and prices for 1 and 2, the message names step 3.
        if (prices.Count < steps)
            throw Sheet.Fault(look, nameof(look.Steps),
                $"{sheet}.csv has no price for step {prices.Count + 1} of level {level.LevelID}");
    }

    static CarLook LookOf(LevelData level, IReadOnlyList<CarLook> looks) =>
        looks.FirstOrDefault(look => (look.CarType, look.CarVariantType) == (level.CarType, level.CarVariantType))
        ?? throw Sheet.Fault(level, nameof(level.CarVariantType), $"CarLooks.csv has no row for {level.CarType} in {level.CarVariantType}");
}
