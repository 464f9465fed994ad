using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>The leaderboard of an event: the player among rivals who need no network. It advances with the event's clock.</summary>
public interface ILeaderboardService
{
    /// <summary>Once made, its rivals stay the same.</summary>
    LeaderboardData GetOrCreateLeaderboard(ActiveEventInstance run, int botCount);
    void UpdatePlayerScore(ActiveEventInstance run, double playerScore);

    /// <param name="baseTotalBotScore">What an even rival of full strength gets in the whole event.</param>
    void UpdateBotScores(ActiveEventInstance run, double baseTotalBotScore);

    /// <summary>From 1; -1 if there is none.</summary>
    int GetPlayerRank(ActiveEventInstance run);
    void Clear(ActiveEventInstance run);
}

/// <summary>What both kinds of leaderboard share.</summary>
public abstract class LeaderboardService : ILeaderboardService
{
    /// <summary>A rival is now and then a little better or worse.</summary>
    const float WorstForm = 0.8f, BestForm = 1.2f;

    [Inject] ILeaderboardGenerator _generator = null!;

    /// <summary>The strength of all its rivals.</summary>
    protected abstract float PowerFactor { get; }

    public LeaderboardData GetOrCreateLeaderboard(ActiveEventInstance run, int botCount)
    {
        var board = Load(run);
        if (board.entries.Count > 0)
        {
            Log.Info($"[LeaderboardManager] Loaded {board.entries.Count} leaderboard entries.");
            return board;
        }
        Log.Info("[LeaderboardManager] No existing data, generating bots + player.");
        board.entries = [.. _generator.GenerateLeaderboard(run, botCount, PowerFactor), NewPlayer(run, score: 0)];
        Save(run, board);
        return board;
    }

    public void UpdatePlayerScore(ActiveEventInstance run, double playerScore)
    {
        var board = Load(run);
        SetPlayerScore(run, board, playerScore);
        board.Sort();
        Save(run, board);
    }

    public void UpdateBotScores(ActiveEventInstance run, double baseTotalBotScore)
    {
        var board = Load(run);
        var progress = run.GetRelativeEventProgress();
        var points = ShareOf(run) * baseTotalBotScore;
        foreach (var bot in board.entries.Where(entry => entry.isBot))
        {
            if (bot.Advance(progress, points * GetBotDifficultyFactor(bot))) Advanced(run, bot, baseTotalBotScore);
        }
        board.Sort();
        Save(run, board);
    }

    public int GetPlayerRank(ActiveEventInstance run) => Load(run).GetPlayerRank();

    public virtual void Clear(ActiveEventInstance run) { }

    public float GetBotDifficultyFactor(LeaderboardEntry bot) => Chance.Range(WorstForm, BestForm);

    protected abstract LeaderboardData Load(ActiveEventInstance run);
    protected abstract void Save(ActiveEventInstance run, LeaderboardData board);
    protected abstract LeaderboardEntry NewPlayer(ActiveEventInstance run, double score);
    protected abstract void SetPlayerScore(ActiveEventInstance run, LeaderboardData board, double score);

    /// <summary>The share of the whole score that there is still time for.</summary>
    protected virtual double ShareOf(ActiveEventInstance run) => 1;

    protected virtual void Advanced(ActiveEventInstance run, LeaderboardEntry bot, double baseTotalBotScore) { }
}

/// <summary>The saved leaderboard of an event beside the main road.</summary>
[SavedRecord]
public sealed record InWeekLeaderboardSerializedData(LeaderboardData? LeaderboardData);

public static class InWeekLeaderboardPrefs
{
    public const string KeySuffix = "_InWeekLeaderboard";
}

/// <summary>For events beside the main road. The player ranks below rivals with as many points.</summary>
public sealed class RaceEventLeaderboardService : LeaderboardService
{
    protected override float PowerFactor => 1;

    public override void Clear(ActiveEventInstance run) => SaveSystem.Delete(KeyOf(run));

    protected override LeaderboardData Load(ActiveEventInstance run)
    {
        if (SaveSystem.Load<InWeekLeaderboardSerializedData>(KeyOf(run))?.LeaderboardData is { } board) return board;
        if (FindOlder(run) is not { } older) return new();
        Save(run, older);
        return older;
    }

    protected override void Save(ActiveEventInstance run, LeaderboardData board) =>
        SaveSystem.Save(KeyOf(run), new InWeekLeaderboardSerializedData(board));

    protected override LeaderboardEntry NewPlayer(ActiveEventInstance run, double score) => LeaderboardEntry.Player(
        run.StartDateUtc, score, CountryFlagSO.Instance.GetCountryIndex(PlayerCountryBinder.GetPlayerCountryName()));

    protected override void SetPlayerScore(ActiveEventInstance run, LeaderboardData board, double score)
    {
        board.entries.RemoveAll(entry => !entry.isBot);
        board.entries.Add(NewPlayer(run, score));
    }

    /// <summary>Whoever begins late meets rivals who have no more time than he.</summary>
    protected override double ShareOf(ActiveEventInstance run) =>
        Math.Clamp((run.EndDateUtc - (run.PlayerStartedDateUtc ?? run.StartDateUtc)) / run.TotalDuration, 0, 1);

    /// <summary>Older games kept it under the run's own key, where there may be a record of another kind.</summary>
    static LeaderboardData? FindOlder(ActiveEventInstance run)
    {
        try
        {
            return RecordJson.Read<WeekendEventSerializedData>(Preferences.GetString(run.UniqueKey))?.LeaderboardData;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static string KeyOf(ActiveEventInstance run) => run.UniqueKey + InWeekLeaderboardPrefs.KeySuffix;
}

/// <summary>For the weekend, in whose record the leaderboard is. Rivals can finish it.</summary>
public sealed class WeekendEventLeaderboardService : LeaderboardService
{
    protected override float PowerFactor => 2.5f;

    protected override LeaderboardData Load(ActiveEventInstance run) => WeekendEventSerializedData.Load(run).LeaderboardData;

    protected override void Save(ActiveEventInstance run, LeaderboardData board)
    {
        var record = WeekendEventSerializedData.Load(run);
        record.LeaderboardData = board;
        record.Save(run);
    }

    protected override LeaderboardEntry NewPlayer(ActiveEventInstance run, double score) =>
        LeaderboardEntry.Player(run.PlayerStartedDateUtc ?? run.StartDateUtc, score, countryIndex: 0);

    protected override void SetPlayerScore(ActiveEventInstance run, LeaderboardData board, double score)
    {
        if (board.Player is { } player) player.score = score;
    }

    /// <summary>His time counts from when he joined. Nobody has taken longer than the player has been there.</summary>
    protected override void Advanced(ActiveEventInstance run, LeaderboardEntry bot, double baseTotalBotScore)
    {
        if (bot.score < baseTotalBotScore || bot.IsComplete || !run.HasPlayerParticipated) return;
        var time = (run.EndDateUtc - bot.StartDateUtc) / (GetBotDifficultyFactor(bot) * bot.powerFactor);
        bot.CompleteDateUtc = bot.StartDateUtc + TimeSpan.FromTicks(Math.Min(time.Ticks, run.GetPlayerElapsedTime().Ticks));
    }
}
