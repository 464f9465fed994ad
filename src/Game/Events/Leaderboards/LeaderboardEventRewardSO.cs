namespace Hairpin.Game;

/// <summary>What the ranks of a leaderboard pay.</summary>
public sealed class LeaderboardEventRewardSO : IExcelDataSO
{
    public string SheetName => "LeaderboardEventReward";

    public IReadOnlyList<LeaderboardEventReward> leaderboardEventRewards { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData) => leaderboardEventRewards = [.. rawData.LeaderboardEventRewards];

    /// <summary>A rank beyond the last row is paid like that row. One between two rows gets nothing.</summary>
    public List<RaceRewardPack>? GetRewardPackByRank(int rank)
    {
        if (rank <= 0 || leaderboardEventRewards.Count == 0) return null;
        var last = leaderboardEventRewards.Max(row => row.Rank);
        return leaderboardEventRewards.FirstOrDefault(row => row.Rank == Math.Min(rank, last))?.GetRaceRewardPacks();
    }
}
