using static Hairpin.Game.ProgressType;

namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets of quests.</summary>
static class QuestSheetCheck
{
    /// <summary>What something in the game moves, as quests count it.</summary>
    static readonly HashSet<ProgressType> MovedForQuests =
    [
        SpendGold, EarnGold, SpendBolt, EarnBolt, UpgradeStamina, UpgradeTopSpeed, UpgradeAcceleration, UpgradeTotal, GeneratorShift,
        Tuning, Chest, Rating, UnlockCar, MilestoneComplete, RoadsideComplete, AwdDrive,
    ];

    /// <summary>The same for the days of the challenge.</summary>
    static readonly HashSet<ProgressType> MovedForDays =
    [
        SpendGold, EarnGold, SpendBolt, EarnBolt, Chest, EpicCarChest, LegendaryCarChest, LegendaryCarPart, CardUpgrade, HighestCardLevel,
        DailyDriverChest, DriverItemUpgrade, DriverItemLevel, MilestoneComplete, RoadsideComplete, AwdDrive, ReachSpeed, CarCompleted,
    ];

    [SheetCheck]
    static void CheckSevenDays(CrestwayData data)
    {
        foreach (var row in data.SevenDayQuestData.Concat(data.SevenDayQuestData_A))
        {
            Sheet.RequireMoved(MovedForDays, row, "ProgressType", row.ProgressType);
            Sheet.RequireAbove(0, row, "TargetValue", row.TargetValue);
            Sheet.RequireAbove(0, row, "RewardAmount", row.RewardAmount);
            if (row.DayID is < 1 or > 7) throw Sheet.Fault(row, "DayID", $"the challenge has the days 1 to 7");
        }
        foreach (var pin in data.SevenDayPinPointData)
        {
            if (pin.PinPointPercent > data.SevenDayQuestData.Sum(quest => quest.XpAmount))
                throw Sheet.Fault(pin, "PinPointPercent", $"all quests together don't give so many points");
        }
    }

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        foreach (var row in data.QuestExcelData)
        {
            Sheet.RequireMoved(MovedForQuests, row, "ProgressType", row.ProgressType);
            Sheet.RequireAbove(0, row, "TargetValue", row.TargetValue);
            Sheet.RequireAbove(0, row, "RewardAmount", row.RewardAmount);
            if (row.ProgressType == GeneratorShift && !data.QuestUpgradeData.Any(shift => shift.LevelID == row.LevelID))
                throw Sheet.Fault(row, "ProgressType", $"the car {row.LevelID} has no shifts that pay");
            if (row.ProgressType == Tuning && row.TargetValue > data.TuningCostData.Count(part => part.LevelID == row.LevelID))
                throw Sheet.Fault(row, "TargetValue", $"the car {row.LevelID} doesn't have so many parts");
            if (!QuestBindings.Groups.Contains(row.GroupID))
                throw Sheet.Fault(row, "GroupID", $"a group has the number of its car, {QuestBindings.Groups[0]} to {QuestBindings.Groups[^1]}");
        }
        foreach (var twins in data.QuestExcelData.GroupBy(row => row.QuestID).Where(rows => rows.Count() > 1))
            throw Sheet.Fault(twins.Last(), "QuestID", $"another quest has the number {twins.Key}");
    }
}
