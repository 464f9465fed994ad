/*
 * Holds read-only rows of quest data: the quests of groups, the tasks of the seven-day challenge
 * and the prizes on its bar. The rows do no work of their own; a quest or task row that names no
 * reward reads as RewardType.None, and a text left out is empty, not null.
 */
namespace Hairpin.Game;

/// <summary>One quest of a group.</summary>
public sealed class QuestExcelData
{
    public int GroupID { get; init; }
    public int LevelID { get; init; }
    public int QuestID { get; init; }
    public string Header { get; init; } = "";
    public ProgressType ProgressType { get; init; }
    public double TargetValue { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public double RewardAmount_KeyTuningB { get; init; }
    public string ColorValue { get; init; } = "";
}

/// <summary>One task of the seven-day challenge.</summary>
public sealed class SevenDayQuestExcelData
{
    public int DayID { get; init; }
    public int QuestID { get; init; }
    public string Header { get; init; } = "";
    public ProgressType ProgressType { get; init; }
    public double TargetValue { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    /// <summary>
    /// Whole points only, while RewardAmount beside it may have a fraction.
    /// </summary>
    public int XpAmount { get; init; }
}

/// <summary>A prize on the progress bar of the seven-day challenge.</summary>
public sealed class SevenDayPinPointExcelData : RewardRow
{
    public int PinPointPercent { get; init; }
    public int PinPointID { get; init; }
}
