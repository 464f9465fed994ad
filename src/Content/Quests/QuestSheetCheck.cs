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

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        foreach (var row in data.QuestExcelData)
        {
            RequireMoved(MovedForQuests, row, row.ProgressType);
            Sheet.RequireAbove(0, row, "TargetValue", row.TargetValue);
            Sheet.RequireAbove(0, row, "RewardAmount", row.RewardAmount);
            if (row.ProgressType == GeneratorShift && !data.QuestUpgradeData.Any(shift => shift.LevelID == row.LevelID))
                throw Sheet.Fault(row, "ProgressType", $"the car {row.LevelID} has no shifts that pay");
            if (row.ProgressType == Tuning && row.TargetValue > data.TuningCostData.Count(part => part.LevelID == row.LevelID))
                throw Sheet.Fault(row, "TargetValue", $"the car {row.LevelID} doesn't have so many parts");
            if (!QuestBindings.Groups.Contains(row.GroupID))
                throw Sheet.Fault(row, "GroupID", $"a group has the number of its car, from {QuestBindings.Groups[0]} to {QuestBindings.Groups[^1]}");
        }
        foreach (var twins in data.QuestExcelData.GroupBy(row => row.QuestID).Where(rows => rows.Count() > 1))
            throw Sheet.Fault(twins.Last(), "QuestID", $"another quest has the number {twins.Key}");
    }

    static void RequireMoved(HashSet<ProgressType> moved, object row, ProgressType type)
    {
        if (!moved.Contains(type)) throw Sheet.Fault(row, "ProgressType", $"nothing moves {type} here; choose {string.Join(", ", moved.Order())}");
    }
}
