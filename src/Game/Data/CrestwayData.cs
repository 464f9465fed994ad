namespace Hairpin.Game;

/// <summary>
/// The rows of all sheets: each list is read from the file of its name in content/sheets, and one that isn't required is empty without
/// its file. Shared by all games of the process, and never changed. A feature adds its lists in its own folder.
/// </summary>
public sealed partial record CrestwayData
{
    // The cars. A list that ends in _A, _B or _C takes the place of the plain one in that variant.
    public required IReadOnlyList<LevelData> LevelData { get; init; }
    public IReadOnlyList<LevelData> LevelData_A { get; init; } = [];
    public IReadOnlyList<LevelData> LevelData_B { get; init; } = [];
    public IReadOnlyList<LevelData> LevelData_C { get; init; } = [];
    public required IReadOnlyList<LevelSettings> LevelSettings { get; init; }
    public IReadOnlyList<LevelSettings> LevelSettings_TuningKeyB { get; init; } = [];
    public required IReadOnlyList<UpgradeData> LevelUpgradeData { get; init; }

    public required IReadOnlyList<TuningCostData> TuningCostData { get; init; }
    public IReadOnlyList<TuningCostData> TuningCostData_A { get; init; } = [];
    public IReadOnlyList<TuningCostData> TuningCostData_B { get; init; } = [];
    public IReadOnlyList<TuningCostData> TuningKeyCostData_A { get; init; } = [];
    public IReadOnlyList<TuningCostData> TuningKeyCostData_B { get; init; } = [];

    // The road.
    public required IReadOnlyList<HillRoadSet> HillRoadSets { get; init; }
    public required IReadOnlyList<DifficultyNodeRow> DifficultyNodes { get; init; }
    public required IReadOnlyList<MountainMilestones> MountainMilestones { get; init; }
    public required IReadOnlyList<RoadRewards> RoadRewards { get; init; }
    public required IReadOnlyList<HillCompleteReward> HillCompleteRewards { get; init; }
    public required IReadOnlyList<MountainCompleteReward> MountainCompleteRewards { get; init; }
    public IReadOnlyList<UnlockData> UnlockPoints { get; init; } = [];

    // From here on: the sheets of planned features. The game ships none of them.
    public IReadOnlyList<LevelRewardsData> LevelRewardsData { get; init; } = [];
    public IReadOnlyList<RoadQuests> RoadQuests { get; init; } = [];
    public IReadOnlyList<RoadQuests_B> RoadQuests_B { get; init; } = [];
    public IReadOnlyList<RoadQuestVipPool> RoadQuestVipPool { get; init; } = [];
    public IReadOnlyList<RaceRoadDatas> RaceRoadDatas { get; init; } = [];
    public IReadOnlyList<RaceFunnelData> RaceFunnelDatas { get; init; } = [];

    public IReadOnlyList<LevelData> WeekendEventLevelData { get; init; } = [];
    public IReadOnlyList<LevelSettings> WeekendEventLevelSettings { get; init; } = [];
    public IReadOnlyList<TuningCostData> EventTuningCostData { get; init; } = [];
    public IReadOnlyList<MountainMilestones> WeekendEventMountainMilestones { get; init; } = [];
    public IReadOnlyList<RoadQuests> WeekendEventRoadQuests { get; init; } = [];
    public IReadOnlyList<RoadQuests_B> WeekendEventRoadQuests_B { get; init; } = [];
    public IReadOnlyList<WeekendEventData> JapanEventData { get; init; } = [];
    public IReadOnlyList<WeekendEventData> GermanEventData { get; init; } = [];
    public IReadOnlyList<WeekendEventData> DubaiEventData { get; init; } = [];
    public IReadOnlyList<WeekendEventData> AmericanEventData { get; init; } = [];
    public IReadOnlyList<LeaderboardEventReward> LeaderboardEventRewards { get; init; } = [];
    public IReadOnlyList<ChallengeEvent> ChallengeEvent { get; init; } = [];
    public IReadOnlyList<ChallengeEventItems> ChallengeEventItems { get; init; } = [];
    public IReadOnlyList<ChallengeEventRewards> ChallengeEventRewards { get; init; } = [];
    public IReadOnlyList<ShopEventItems> ShopEventItems { get; init; } = [];

    public IReadOnlyList<QuestExcelData> QuestExcelData { get; init; } = [];
    public IReadOnlyList<CarQuestUpgradeData> QuestUpgradeData { get; init; } = [];
    public IReadOnlyList<CarQuestUpgradeData> QuestEventUpgradeData { get; init; } = [];
    public IReadOnlyList<SevenDayQuestExcelData> SevenDayQuestData { get; init; } = [];
    public IReadOnlyList<SevenDayQuestExcelData> SevenDayQuestData_A { get; init; } = [];
    public IReadOnlyList<SevenDayPinPointExcelData> SevenDayPinPointData { get; init; } = [];
    public IReadOnlyList<RoadQuestText> RoadQuestTexts { get; init; } = [];

    public IReadOnlyList<CardUpgradeExcelData> CardUpgradeData { get; init; } = [];
    public IReadOnlyList<CardUpgradeBaseValueData> CardUpgradeBaseValueData { get; init; } = [];
    public IReadOnlyList<CardDropData> CardDropData { get; init; } = [];
    public IReadOnlyList<CardCollectionData> CardCollectionData { get; init; } = [];

    public IReadOnlyList<ItemData> ItemData { get; init; } = [];
    public IReadOnlyList<DynamicAttributeData> DynamicAttributeData { get; init; } = [];
    public IReadOnlyList<InventoryItemUpgradeData> InventoryItemUpgradeData { get; init; } = [];
    public IReadOnlyList<ItemStartXPValues> ItemStartXPValues { get; init; } = [];
    public IReadOnlyList<StaticAttributesDisplayTextData> StaticAttributesDisplayTextData { get; init; } = [];
}
