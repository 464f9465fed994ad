namespace Hairpin.Game.Tests;

public sealed class LeaderboardTests
{
    static readonly DateTime Start = new(2026, 12, 23, 0, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(EventTypes.Milestone, EventCategory.InWeek)]
    [InlineData(EventTypes.TokyoStreets, EventCategory.Weekend)]
    public void Rivals_stay_the_same_and_score_with_the_clock_however_often_one_looks(EventTypes type, EventCategory category)
    {
        using var game = GameHost.Bare(date: Start);
        var boards = Bound();
        var run = new ActiveEventInstance(type, category, Start, Start.AddDays(1)) { PlayerStartedDateUtc = Start };
        var names = Names(boards.GetOrCreateLeaderboard(run, 20));
        Assert.Equal(21, names.Count);
        Assert.Equal(21, names.Select(name => name.Split(' ')[1]).Distinct().Count());

        Quillon.AddHour(20);
        boards.UpdateBotScores(run, 6000);
        var scores = Scores(boards.GetOrCreateLeaderboard(run, 5));
        for (var look = 0; look < 5; look++) boards.UpdateBotScores(run, 6000);
        Assert.Equal(scores, Scores(boards.GetOrCreateLeaderboard(run, 5)));
        Assert.Equal(names.Order(), Names(boards.GetOrCreateLeaderboard(run, 5)).Order());
        Assert.InRange(scores.Count(score => score > 0), 10, 18);

        boards.UpdatePlayerScore(run, 1e6);
        Assert.Equal(1, boards.GetPlayerRank(run));
    }

    [Fact]
    public void Whoever_begins_late_meets_rivals_who_have_no_more_time_than_he()
    {
        using var game = GameHost.Bare(date: Start.AddHours(18));
        var boards = Bound();
        var run = new ActiveEventInstance(EventTypes.Milestone, EventCategory.InWeek, Start, Start.AddDays(1)) { PlayerStartedDateUtc = Start.AddHours(18) };
        boards.GetOrCreateLeaderboard(run, 20);
        Quillon.AddHour(6);
        boards.UpdateBotScores(run, 6000);
        Assert.InRange(Scores(boards.GetOrCreateLeaderboard(run, 20)).Max(), 100, 6000 * 0.25 * 1.2);
    }

    [Fact]
    public void Nobody_finishes_a_weekend_before_he_has_joined_it_or_in_more_time_than_has_passed()
    {
        using var game = GameHost.Bare(date: Start);
        var boards = Bound();
        for (var weekend = 0; weekend < 30; weekend++)
        {
            var start = Quillon.GetTime();
            var run = new ActiveEventInstance(EventTypes.TokyoStreets, EventCategory.Weekend, start, start.AddDays(1))
            {
                PlayerStartedDateUtc = start,
            };
            boards.GetOrCreateLeaderboard(run, 15);
            for (var look = 0; look < 12; look++)
            {
                Quillon.AddHour(2);
                boards.UpdateBotScores(run, 15);
                var done = boards.GetOrCreateLeaderboard(run, 15).entries.FindAll(entry => entry.IsComplete);
                Assert.All(done, rival => Assert.InRange(rival.CompleteTimeSpan, TimeSpan.FromHours(1), run.GetPlayerElapsedTime()));
            }
        }
    }

    [Fact]
    public void A_race_takes_over_the_rivals_of_an_older_game_and_leaves_other_records_alone()
    {
        using var game = GameHost.Bare(date: Start);
        var boards = Bound();
        var run = new ActiveEventInstance(EventTypes.Milestone, EventCategory.InWeek, Start, Start.AddDays(1));
        var rival = new LeaderboardEntry { playerName = "Dora", isBot = true };
        SaveSystem.Save(run.UniqueKey, new WeekendEventSerializedData { LeaderboardData = { entries = [rival] } });
        Assert.Equal("Dora", Assert.Single(boards.GetOrCreateLeaderboard(run, 20).entries).playerName);

        boards.Clear(run);
        SaveSystem.Save(run.UniqueKey, new RaceEventSerializedData { Register = true });
        Assert.Equal(21, boards.GetOrCreateLeaderboard(run, 20).entries.Count);
        Assert.True(RaceEventSerializedDataStorage.Load(run.UniqueKey).Register);
    }

    [Fact]
    public void A_leaderboard_for_a_negative_number_of_rivals_has_only_the_player()
    {
        using var game = GameHost.Bare(date: Start);
        var run = new ActiveEventInstance(EventTypes.Milestone, EventCategory.InWeek, Start, Start.AddDays(1));

        Assert.False(Assert.Single(Bound().GetOrCreateLeaderboard(run, -1).entries).isBot);
    }

    [Theory, InlineData(1, 30), InlineData(5, 0), InlineData(10, 3), InlineData(25, 3), InlineData(0, 0), InlineData(-1, 0)]
    public void A_rank_beyond_the_table_is_paid_like_its_last_row(int rank, double gold)
    {
        var rewards = new LeaderboardEventRewardSO();
        rewards.LoadFromRawData(GameSheets.Data with
        {
            LeaderboardEventRewards =
            [
                new() { Rank = 1, RewardType = RewardType.Gold, RewardAmount = 30 }, new() { Rank = 10, RewardType = RewardType.Gold, RewardAmount = 3 },
            ],
        });
        Assert.Equal(gold, rewards.GetRewardPackByRank(rank)?.Sum(pack => pack.RewardAmount) ?? 0);
    }

    static List<string> Names(LeaderboardData board) => [.. board.entries.Select(entry => $"{entry.playerId} {entry.playerName}")];

    static List<double> Scores(LeaderboardData board) => [.. board.entries.Select(entry => entry.score)];

    static LeaderboardManager Bound()
    {
        var container = Container.Current;
        container.Bind(new BotNamesContainer([new([.. "ABCDEFGHIJKLMNOP".Select(letter => $"{letter}")]), new(["Anna", "Bo", "Cem", "Dora", "Emil"])]));
        container.Bind<ILeaderboardGenerator>(container.Create<BotLeaderboardGenerator>());
        container.Bind(container.Create<RaceEventLeaderboardService>());
        container.Bind(container.Create<WeekendEventLeaderboardService>());
        container.Bind(container.Create<LeaderboardServiceFactory>());
        return container.Create<LeaderboardManager>();
    }
}
