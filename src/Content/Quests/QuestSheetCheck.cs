namespace Hairpin.Content;

/// <summary>Finds what makes no sense in the sheets of quests.</summary>
static class QuestSheetCheck
{
    /// <summary>A task may only ask for what something moves where it is set.</summary>
    public static void RequireMoved(Askers asker, object row, string column, ProgressType type)
    {
        var moved = QuestKinds.Of(asker);
        if (!moved.Contains(type)) throw Sheet.Fault(row, column, $"nothing moves {type} here; choose {string.Join(", ", moved.Order())}");
    }

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        foreach (var row in data.QuestExcelData)
        {
            RequireMoved(Askers.Quests, row, nameof(row.ProgressType), row.ProgressType);
            Sheet.RequireWords(row, nameof(row.ProgressType), $"Quest/Quest_{row.QuestID}", $"Quest/{row.ProgressType}");
            Sheet.RequireAbove(0, row, nameof(row.TargetValue), row.TargetValue);
            RequirePay(row, row.RewardType, row.RewardAmount);
            if (row.ProgressType == ProgressType.GeneratorShift && !data.QuestUpgradeData.Any(shift => shift.LevelID == row.LevelID))
                throw Sheet.Fault(row, nameof(row.ProgressType), $"the car {row.LevelID} has no shifts that pay");
            if (row.ProgressType == ProgressType.Tuning && row.TargetValue > data.TuningCostData.Count(part => part.LevelID == row.LevelID))
                throw Sheet.Fault(row, nameof(row.TargetValue), $"the car {row.LevelID} doesn't have so many parts");
            if (!QuestBindings.Groups.Contains(row.GroupID))
                throw Sheet.Fault(row, nameof(row.GroupID), $"a group has the number of its car, {QuestBindings.Groups[0]} to {QuestBindings.Groups[^1]}");
        }
        RequireOwnNumbers(data.QuestExcelData, nameof(QuestExcelData.QuestID), row => row.QuestID);
    }

    [SheetCheck]
    static void CheckSevenDays(CrestwayData data)
    {
        CheckDays(nameof(data.SevenDayQuestData), data.SevenDayQuestData);
        if (data.SevenDayQuestData_A.Count == 0) return;
        CheckDays(nameof(data.SevenDayQuestData_A), data.SevenDayQuestData_A);
        if (data.SevenDayQuestData_A.FirstOrDefault(row => row.ProgressType == ProgressType.RoadsideComplete) is { } cargo)
            throw Sheet.Fault(cargo, nameof(cargo.ProgressType), $"this list is for a game without cargo");
    }

    [SheetCheck]
    static void CheckPrizes(CrestwayData data)
    {
        var points = data.SevenDayQuestData.Sum(quest => quest.XpAmount);
        foreach (var (index, pin) in data.SevenDayPinPointData.Index())
        {
            if (index >= SevenDayScreen.Pins) throw Sheet.Fault(pin, nameof(pin.PinPointID), $"the bar has room for {SevenDayScreen.Pins} prizes");
            RequirePay(pin, pin.RewardType1, pin.RewardAmount1, slot: 1);
            Sheet.RequireAbove(0, pin, nameof(pin.PinPointPercent), pin.PinPointPercent);
            if (pin.PinPointPercent > points) throw Sheet.Fault(pin, nameof(pin.PinPointPercent), $"all quests together don't give so many points");
        }
        RequireOwnNumbers(data.SevenDayPinPointData, nameof(SevenDayPinPointExcelData.PinPointID), pin => pin.PinPointID);
        RequireOwnNumbers(data.SevenDayPinPointData, nameof(SevenDayPinPointExcelData.PinPointPercent), pin => pin.PinPointPercent);
    }

    static void CheckDays(string sheet, IReadOnlyList<SevenDayQuestExcelData> rows)
    {
        foreach (var row in rows)
        {
            RequireMoved(Askers.SevenDays, row, nameof(row.ProgressType), row.ProgressType);
            Sheet.RequireWords(row, nameof(row.ProgressType), $"SevenDay/Day{row.DayID}_Id{row.QuestID}", $"Quest/{row.ProgressType}");
            Sheet.RequireAbove(0, row, nameof(row.TargetValue), row.TargetValue);
            RequirePay(row, row.RewardType, row.RewardAmount);
            Sheet.RequireNotNegative(row, nameof(row.XpAmount), row.XpAmount);
            if (row.DayID is < 1 or > SevenDayScreen.Days)
                throw Sheet.Fault(row, nameof(row.DayID), $"the challenge has the days 1 to {SevenDayScreen.Days}");
        }
        for (var day = 1; day <= SevenDayScreen.Days; day++)
        {
            List<SevenDayQuestExcelData> quests = [.. rows.Where(row => row.DayID == day)];
            if (quests.Count == 0) throw new ReadableException($"content/sheets/{sheet}.csv has no quest for day {day}.");
            if (quests.Count > SevenDayScreen.QuestsOfADay)
                throw Sheet.Fault(quests[^1], nameof(SevenDayQuestExcelData.DayID), $"a day has room for {SevenDayScreen.QuestsOfADay} quests");
            RequireOwnNumbers(quests, nameof(SevenDayQuestExcelData.QuestID), row => row.QuestID);
        }
    }

    static void RequirePay(object row, RewardType reward, double amount, int? slot = null)
    {
        if (reward == RewardType.None) throw Sheet.Fault(row, $"RewardType{slot}", $"it must give something");
        Sheet.RequireAbove(0, row, $"RewardAmount{slot}", amount);
    }

    /// <summary>What the player has claimed is saved by these numbers.</summary>
    static void RequireOwnNumbers<T>(IEnumerable<T> rows, string column, Func<T, int> numberOf) where T : class
    {
        foreach (var twins in rows.GroupBy(numberOf).Where(rows => rows.Count() > 1))
            throw Sheet.Fault(twins.Last(), column, $"another row has the number {twins.Key}");
    }
}
