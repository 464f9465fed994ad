using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>The challenges of one weekend, in their order.</summary>
[SavedRecord]
public sealed class WeekendEventPool
{
    public List<WeekendEventData> SelectedRecords { get; init; } = [];
}

/// <summary>A race of the weekend against a rival.</summary>
[SavedRecord]
public sealed record WeekendEventRivalData(int funnelId, bool isCompleted);

/// <summary>All that is saved of one weekend, under the key of its run.</summary>
[SavedRecord]
public sealed class WeekendEventSerializedData
{
    public WeekendEventPool WeekendEventPool { get; init; } = new();
    public LeaderboardData LeaderboardData { get; set; } = new();
    public List<WeekendEventRivalData> WeekendEventRivalData { get; init; } = [];

    /// <summary>The player owns the run's pass.</summary>
    public bool IsPassActive { get; set; }

    /// <summary>He has been on its mountain.</summary>
    public bool IsEventStartedBefore { get; set; }

    /// <summary>Not true of an empty list.</summary>
    [JsonIgnore]
    public bool AllChallengeCompleted => GetTotalChallengeCount() > 0 && CompletedChallengeCount() == GetTotalChallengeCount();

    public int CompletedChallengeCount() => WeekendEventPool.SelectedRecords.Count(challenge => challenge.IsCompleted);

    public int GetTotalChallengeCount() => WeekendEventPool.SelectedRecords.Count;

    /// <summary>An empty record if there is none yet.</summary>
    public static WeekendEventSerializedData Load(ActiveEventInstance run) => SaveSystem.Load<WeekendEventSerializedData>(run.UniqueKey) ?? new();

    public void Save(ActiveEventInstance run) => SaveSystem.Save(run.UniqueKey, this);
}
