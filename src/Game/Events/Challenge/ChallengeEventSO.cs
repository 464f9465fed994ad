namespace Hairpin.Game;

/// <summary>What a challenge can ask for, how much of it, and what it pays.</summary>
public sealed class ChallengeEventSO : IExcelDataSO
{
    /// <summary>How many tasks the player gets.</summary>
    public const int PoolSize = 11;

    [Inject] IFeatureDataProvider _featureDataProvider = null!;
    [Inject] RoadQuestAb _roadQuests = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;

    public string SheetName => "ChallengeEvent";

    public IReadOnlyList<ChallengeEvent> challengeEvent { get; private set; } = [];
    public IReadOnlyList<ChallengeEventItems> challengeEventItems { get; private set; } = [];
    public IReadOnlyList<ChallengeEventRewards> challengeEventRewards { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData)
    {
        challengeEvent = rawData.ChallengeEvent;
        challengeEventItems = rawData.ChallengeEventItems;
        challengeEventRewards = rawData.ChallengeEventRewards;
    }

    /// <summary>So many tasks of each difficulty as its reward says, and what is still missing from the kinds that weren't drawn.</summary>
    public ChallengeEventPool GetInitialChallengePool()
    {
        var available = challengeEvent.Where(IsPossible).Select(row => row.ChallengeType).ToList();
        List<ChallengeEventRecord> drawn = [];
        foreach (var quota in challengeEventRewards.DistinctBy(row => row.Difficulty))
        {
            var tasks = available.Select(type => Find(type, quota.Difficulty)).OfType<ChallengeEventItems>();
            drawn.AddRange(Shuffled(tasks).Take(quota.ListContainsByTier).Select(NewRecord));
        }
        var others = available.Except(drawn.Select(record => record.ChallengeType)).Select(type => Find(type)).OfType<ChallengeEventItems>();
        drawn.AddRange(Shuffled(others).Select(NewRecord));
        return new() { SelectedRecords = [.. drawn.Take(PoolSize)] };
    }

    public List<RaceRewardPack>? GetRewardPackByDifficulty(ChallengeDifficultyType difficulty) =>
        challengeEventRewards.FirstOrDefault(row => row.Difficulty == difficulty)?.GetRaceRewardPacks();

    public bool IsFeatureActive(FeatureType feature) => _featureDataProvider.IsFeatureUnlocked(feature);

    /// <summary>Whether the tasks of this kind can be done in this game at all.</summary>
    public bool IsPlayed(ProgressType type) => type != ProgressType.RoadsideComplete || !_roadQuests.IsA;

    bool IsPossible(ChallengeEvent row) => IsPlayed(row.ChallengeType) && IsFeatureActive(row.FeatureCheck);

    ChallengeEventItems? Find(ProgressType type, ChallengeDifficultyType? difficulty = null) =>
        challengeEventItems.FirstOrDefault(row => row.ChallengeType == type && IsWithinReach(row) && (difficulty ?? row.Difficulty) == row.Difficulty);

    /// <summary>Near the end of the road there aren't many new cars left, and some day all cards are drawn.</summary>
    bool IsWithinReach(ChallengeEventItems row) => row.Count > 0 && row.ChallengeType switch
    {
        ProgressType.UnlockCar => row.Count <= LevelDatabaseSO.CarsOnTheRoad - _levels.GetReachedMaxLevelID(),
        ProgressType.CardUnlocked => EventManager.CanOpenCards(row.Count),
        _ => true,
    };

    static IEnumerable<T> Shuffled<T>(IEnumerable<T> rows) => rows.ToList().OrderBy(_ => Chance.Range(0, int.MaxValue));

    static ChallengeEventRecord NewRecord(ChallengeEventItems row) =>
        new() { ChallengeType = row.ChallengeType, Difficulty = row.Difficulty, ChallengeCount = row.Count };
}
