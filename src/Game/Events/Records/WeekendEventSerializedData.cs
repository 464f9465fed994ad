using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>The challenges of one weekend, in their order.</summary>
[SavedRecord]
public sealed class WeekendEventPool
{
    public List<WeekendEventData> SelectedRecords { get; init; } = [];

    /// <summary>Gives a place to challenges of older games, which had none.</summary>
    public void BackfillMissingIndices()
    {
        foreach (var (index, challenge) in SelectedRecords.Index())
        {
            if (challenge.Index < 1) challenge.Index = index + 1;
        }
    }

    /// <summary>Those that are done and haven't paid all that they owe.</summary>
    public List<WeekendEventData> GetAvailableRewardData(bool eventPass) => SelectedRecords.FindAll(challenge =>
        challenge.IsCompleted && (!challenge.FreeRewardClaimed || (eventPass && !challenge.PassRewardClaimed)));

    /// <summary>Developer: lists them in the log.</summary>
    public void DebugLogChallengePool()
    {
        if (SelectedRecords.Count == 0)
        {
            Log.Error("Challenge pool is empty or null.");
            return;
        }
        Log.Error($"Challenge Pool - Total Records: {SelectedRecords.Count}");
        foreach (var (index, challenge) in SelectedRecords.Index())
            Log.Error($"[{index + 1}] Type: {challenge.ChallengeType}, Count: {challenge.ChallengeTargetValue}, ");
    }
}

/// <summary>A race of the weekend against a rival.</summary>
[SavedRecord]
public sealed record WeekendEventRivalData(int funnelId, bool isCompleted);

/// <summary>All that is saved of one weekend, under the key of its run.</summary>
[SavedRecord]
public sealed class WeekendEventSerializedData
{
    /// <summary>What a display shows of a weekend whose challenges aren't known yet.</summary>
    const int UsualCount = 15;

    /// <summary>A record of a weekend has changed.</summary>
    [ThreadStatic] public static Action? Changed;

    /// <summary>Null until the player has met the run.</summary>
    public WeekendEventPool? WeekendEventPool { get; set; }

    public LeaderboardData LeaderboardData { get; set; } = new();
    public List<WeekendEventRivalData> WeekendEventRivalData { get; init; } = [];

    /// <summary>The player owns the run's pass.</summary>
    public bool IsPassActive { get; set; }

    /// <summary>The player has driven on the weekend's mountain.</summary>
    public bool IsEventStartedBefore { get; set; }

    /// <summary>False when there are no challenges at all.</summary>
    [JsonIgnore]
    public bool AllChallengeCompleted => GetTotalChallengeCount() > 0 && CompletedChallengeCount() >= GetTotalChallengeCount();

    /// <summary>An empty record if there is none yet.</summary>
    public static WeekendEventSerializedData Load(ActiveEventInstance run) =>
        SaveSystem.Load<WeekendEventSerializedData>(run.UniqueKey) ?? new();

    public void Save(ActiveEventInstance run)
    {
        SaveSystem.Save(run.UniqueKey, this);
        Changed?.Invoke();
    }

    public int CompletedChallengeCount() => Challenges()?.Count(challenge => challenge.IsCompleted) ?? 0;

    /// <summary>Those that the player loses with the step to the next car.</summary>
    public int CountLostAfter(int car) => WeekendEventPool?.SelectedRecords.Count(challenge => challenge.IsLost(car + 1) && !challenge.IsLost(car)) ?? 0;

    public int GetTotalChallengeCount() => Challenges()?.Count ?? UsualCount;

    public List<WeekendEventData> GetAvailableRewards() => WeekendEventPool?.GetAvailableRewardData(IsPassActive) ?? [];

    public void CompleteRivalFunnel(int funnelId)
    {
        var place = WeekendEventRivalData.FindIndex(race => race.funnelId == funnelId);
        if (place < 0) WeekendEventRivalData.Add(new(funnelId, isCompleted: true));
        else WeekendEventRivalData[place] = new(funnelId, isCompleted: true);
    }

    public bool IsRivalFunnelCompleted(int funnelId) => WeekendEventRivalData.Exists(race => race.funnelId == funnelId && race.isCompleted);

    public int GetRivalFunnelCompletedCount() => WeekendEventRivalData.Count(race => race.isCompleted);

    /// <summary>The last of the list; 0 if there is none.</summary>
    public int GetLastCompletedRivalFunnelId() => WeekendEventRivalData.FindLast(race => race.isCompleted)?.funnelId ?? 0;

    List<WeekendEventData>? Challenges()
    {
        if (WeekendEventPool is null) Log.Error("WeekendEventPool or SelectedRecords is null.");
        return WeekendEventPool?.SelectedRecords;
    }
}
