namespace Hairpin.Content;

/// <summary>Finds what doesn't fit together in the sheets about cars, and throws about the first such cell.</summary>
static class CarSheetCheck
{
    public static void Run(CrestwayData data)
    {
        foreach (var order in new[] { data.LevelData, data.LevelData_A, data.LevelData_B, data.LevelData_C }.Where(order => order.Count > 0))
        {
            CheckOneRowForEachLevel(order, row => row.LevelID);
            foreach (var level in order.Where(level => !ContentFiles.Exists($"models/cars/{level.CarType}.json")))
                throw Sheet.Fault(level, nameof(level.CarType), $"there is no model of {level.CarType} in content/models/cars");
        }
        foreach (var settings in new[] { data.LevelSettings, data.LevelSettings_TuningKeyB }.Where(settings => settings.Count > 0))
        {
            CheckOneRowForEachLevel(settings, row => row.LevelID);
            foreach (var row in settings)
                CheckStats(row);
        }
        CheckOneRowForEachLevel(data.LevelUpgradeData, row => row.LevelID);
        foreach (var row in data.LevelUpgradeData)
            CheckAbove(0, row, nameof(row.RequiredUpgradeForWrench), row.RequiredUpgradeForWrench);
        CheckTuning(data);
    }

    public static void CheckAbove(double bound, object row, string column, double value)
    {
        if (value <= bound)
            throw Sheet.Fault(row, column, $"it must be more than {bound}");
    }

    static void CheckOneRowForEachLevel<T>(IReadOnlyList<T> rows, Func<T, int> levelOf) where T : class
    {
        const int Levels = LevelDatabaseSO.CarsOnTheRoad;
        foreach (var (index, row) in rows.Index().Where(each => levelOf(each.Item) != each.Index + 1))
            throw Sheet.Fault(row, "LevelID", $"level {index + 1} must come here, not {levelOf(row)}; the ids count up from 1 without a gap");
        if (rows.Count != Levels)
            throw Sheet.Fault(rows[^1], "LevelID", $"the sheet ends with level {rows.Count}, but the road has {Levels} cars");
    }

    static void CheckStats(LevelSettings row)
    {
        CheckAbove(0, row, nameof(row.IdleSpeed), row.IdleSpeed);
        CheckAbove(0, row, nameof(row.StaminaBase), row.StaminaBase);
        CheckAbove(0, row, nameof(row.IncomeBase), row.IncomeBase);
        CheckAbove(0, row, nameof(row.TopSpeedIncreaseRate), row.TopSpeedIncreaseRate);
        CheckAbove(0, row, nameof(row.StaminaBaseCost), row.StaminaBaseCost);
        CheckAbove(0, row, nameof(row.TopSpeedBaseCost), row.TopSpeedBaseCost);
        CheckAbove(0, row, nameof(row.IncomeBaseCost), row.IncomeBaseCost);
        CheckAbove(1, row, nameof(row.StaminaCostMultiplier), row.StaminaCostMultiplier);
        CheckAbove(1, row, nameof(row.TopSpeedCostMultiplier), row.TopSpeedCostMultiplier);
        CheckAbove(1, row, nameof(row.IncomeCostMultiplier), row.IncomeCostMultiplier);
    }

    /// <summary>The steps of each level count up from 1. Which part a step fits is told in CarLooks.csv.</summary>
    static void CheckTuning(CrestwayData data)
    {
        foreach (var steps in data.TuningCostData.GroupBy(row => row.LevelID))
        {
            if (data.LevelData.All(level => level.LevelID != steps.Key))
                throw Sheet.Fault(steps.First(), "LevelID", $"LevelData.csv has no level {steps.Key}");
            foreach (var (index, step) in steps.Index())
            {
                if (step.TuningID != index + 1)
                    throw Sheet.Fault(step, nameof(step.TuningID), $"step {index + 1} of level {steps.Key} must come here, not {step.TuningID}");
                CheckAbove(0, step, nameof(step.Cost), step.Cost);
            }
        }
        foreach (var level in data.LevelData.Where(level => data.TuningCostData.All(step => step.LevelID != level.LevelID)))
            throw Sheet.Fault(level, nameof(level.LevelID), $"TuningCostData.csv has no prices for level {level.LevelID}");
    }
}
