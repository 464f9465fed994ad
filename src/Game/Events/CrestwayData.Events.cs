namespace Hairpin.Game;

// The sheets of timed events. A weekend event has its own cars, prices and road.
public sealed partial record CrestwayData
{
    public IReadOnlyList<WeeklyEventSchedule> WeeklyEvents { get; init; } = [];

    public IReadOnlyList<LevelData> WeekendEventLevelData { get; init; } = [];
    public IReadOnlyList<LevelSettings> WeekendEventLevelSettings { get; init; } = [];
    public IReadOnlyList<UpgradeData> EventLevelUpgradeData { get; init; } = [];
    public IReadOnlyList<TuningCostData> EventTuningCostData { get; init; } = [];
    public IReadOnlyList<CarQuestUpgradeData> QuestEventUpgradeData { get; init; } = [];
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
}
