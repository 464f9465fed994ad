using System.ComponentModel.DataAnnotations;
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>A task of a challenge.</summary>
[SavedRecord]
public sealed class ChallengeEventRecord
{
    public ProgressType ChallengeType { get; init; }
    public ChallengeDifficultyType Difficulty { get; init; }
    [Range(1, int.MaxValue)]
    public int ChallengeCount { get; init; }

    /// <summary>It has paid.</summary>
    public bool IsCompleted { get; set; }

    /// <summary>How much of it the player has done since the event began.</summary>
    [JsonIgnore]
    public double Progress =>
        QuestEventManager.GetProgress?.Invoke(ProgressUseType.Event, ChallengeType, QuestProgressEventRouter.ChallengeEventProgressLevelId) ?? 0;

    [JsonIgnore] public bool CanBeClaimed => !IsCompleted && Progress >= ChallengeCount;

    public void MarkAsCompleted() => IsCompleted = true;
}

/// <summary>The tasks of one run, saved under its key.</summary>
[SavedRecord]
public sealed class ChallengeEventPool
{
    public List<ChallengeEventRecord> SelectedRecords { get; init; } = [];

    public static ChallengeEventPool? Load(ActiveEventInstance run) => SaveSystem.Load<ChallengeEventPool>(run.UniqueKey);

    public void Save(ActiveEventInstance run) => SaveSystem.Save(run.UniqueKey, this);

    /// <summary>Something waits to be claimed.</summary>
    public bool AnyCompletedChallenges() => SelectedRecords.Exists(record => record.CanBeClaimed);

    public void DebugLogChallengePool()
    {
        if (SelectedRecords.Count == 0) Log.Error("Challenge pool is empty or null.");
        else Log.Error($"Challenge Pool - Total Records: {SelectedRecords.Count}");
        foreach (var (index, record) in SelectedRecords.Index())
            Log.Error($"[{index + 1}] Type: {record.ChallengeType}, Difficulty: {record.Difficulty}, Count: {record.ChallengeCount}, ");
    }
}
