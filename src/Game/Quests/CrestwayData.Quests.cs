namespace Hairpin.Game;

// The sheets of quests.
public sealed partial record CrestwayData
{
    public IReadOnlyList<QuestExcelData> QuestExcelData { get; init; } = [];

    public IReadOnlyList<SevenDayQuestExcelData> SevenDayQuestData { get; init; } = [];
    public IReadOnlyList<SevenDayQuestExcelData> SevenDayQuestData_A { get; init; } = [];
    public IReadOnlyList<SevenDayPinPointExcelData> SevenDayPinPointData { get; init; } = [];
}
