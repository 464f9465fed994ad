namespace Hairpin.Game;

/// <summary>Chooses the leaderboard that belongs to a category of event.</summary>
public sealed class LeaderboardServiceFactory
{
    [Inject] RaceEventLeaderboardService _raceService = null!;
    [Inject] WeekendEventLeaderboardService _weekendService = null!;

    public ILeaderboardService GetService(EventCategory category) => category switch
    {
        EventCategory.Weekend => _weekendService,
        EventCategory.InWeek => _raceService,
        _ => throw new NotImplementedException($"An event of the category {category} has no leaderboard."),
    };
}

/// <summary>Where everybody asks for the leaderboard of an event.</summary>
public sealed class LeaderboardManager
{
    [Inject] LeaderboardServiceFactory _serviceFactory = null!;

    public LeaderboardData GetOrCreateLeaderboard(ActiveEventInstance run, int botCount) => GetService(run).GetOrCreateLeaderboard(run, botCount);
    public void UpdatePlayerScore(ActiveEventInstance run, double score) => GetService(run).UpdatePlayerScore(run, score);
    public void UpdateBotScores(ActiveEventInstance run, double baseScore) => GetService(run).UpdateBotScores(run, baseScore);
    public int GetPlayerRank(ActiveEventInstance run) => GetService(run).GetPlayerRank(run);
    public void Clear(ActiveEventInstance run) => GetService(run).Clear(run);

    ILeaderboardService GetService(ActiveEventInstance run) => _serviceFactory.GetService(run.Category);
}
