namespace Hairpin.Game;

// The sheets of quests and cargo runs.
public sealed partial record CrestwayData
{
    public IReadOnlyList<RoadQuests> RoadQuests { get; init; } = [];
    public IReadOnlyList<RoadQuests_B> RoadQuests_B { get; init; } = [];
    public IReadOnlyList<RoadQuestVipPool> RoadQuestVipPool { get; init; } = [];
    public IReadOnlyList<RoadQuestText> RoadQuestTexts { get; init; } = [];

    public IReadOnlyList<QuestExcelData> QuestExcelData { get; init; } = [];
    public IReadOnlyList<CarQuestUpgradeData> QuestUpgradeData { get; init; } = [];

    public IReadOnlyList<SevenDayQuestExcelData> SevenDayQuestData { get; init; } = [];
    public IReadOnlyList<SevenDayQuestExcelData> SevenDayQuestData_A { get; init; } = [];
    public IReadOnlyList<SevenDayPinPointExcelData> SevenDayPinPointData { get; init; } = [];
}
