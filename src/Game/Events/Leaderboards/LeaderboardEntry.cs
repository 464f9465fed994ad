using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>A row of a leaderboard: the player, or a rival who plays by himself. Progress is that of the event, from 0 to 1.</summary>
[SavedRecord]
public sealed class LeaderboardEntry
{
    public const string PlayerId = "player";

    public string playerId { get; init; } = "";
    public string playerName { get; init; } = "";
    public double score { get; set; }
    public bool isBot { get; init; }
    public float powerFactor { get; init; } = 1;

    /// <summary>By the list of <see cref="CountryFlagSO"/>.</summary>
    public int countryIndex { get; init; }

    /// <summary>The rival scores from this share of the run on.</summary>
    public float joinProgress { get; init; }

    /// <summary>The share of the run up to which he scores; below 0, to the end.</summary>
    public float leaveProgress { get; init; } = -1;

    /// <summary>The share of the run whose points he has been given already.</summary>
    public float lastSimulatedProgress { get; set; }

    public DateTime StartDateUtc { get; init; }

    /// <summary>Zero until he has finished the event.</summary>
    public DateTime CompleteDateUtc { get; set; }

    [JsonIgnore] public bool IsComplete => CompleteDateUtc != default;
    [JsonIgnore] public TimeSpan CompleteTimeSpan => CompleteDateUtc - StartDateUtc;

    public static LeaderboardEntry Player(DateTime start, double score, int countryIndex) => new()
    {
        playerId = PlayerId,
        playerName = Localization.Translate("Generic/You").ToUpperLocalized(),
        score = score,
        countryIndex = countryIndex,
        StartDateUtc = start,
    };

    public bool IsActive(float eventProgress) => leaveProgress < 0 || eventProgress <= leaveProgress;

    /// <summary>Gives a rival his points for the time since he got the last ones, up to where he leaves.</summary>
    internal bool Advance(float eventProgress, double points)
    {
        var until = leaveProgress < 0 ? eventProgress : Math.Min(eventProgress, leaveProgress);
        var passed = until - lastSimulatedProgress;
        if (passed <= 0 || until < joinProgress) return false;

        lastSimulatedProgress = until;
        score += points * passed * powerFactor;
        return true;
    }
}

/// <summary>The best first. Who has as many points keeps his place.</summary>
[SavedRecord]
public sealed class LeaderboardData
{
    public List<LeaderboardEntry> entries { get; set; } = [];

    [JsonIgnore] public LeaderboardEntry? Player => entries.Find(entry => !entry.isBot);

    public void Sort() => entries = [.. entries.OrderByDescending(entry => entry.score)];

    /// <summary>From 1; -1 if the player isn't on it.</summary>
    public int GetPlayerRank()
    {
        var index = entries.OrderByDescending(entry => entry.score).ToList().FindIndex(entry => !entry.isBot);
        return index < 0 ? -1 : index + 1;
    }
}
