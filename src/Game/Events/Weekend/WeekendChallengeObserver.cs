using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

/// <summary>Notes which challenges of the weekend are done, and who has done them all. Others pay.</summary>
public sealed class WeekendChallengeObserver : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCarId = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelId = null!;
    [Inject] EventReport _report = null!;

    /// <summary>What is still to be done. Kept, because driving reports progress many times a second.</summary>
    List<WeekendEventData>? _open;
    EventDifficulty _difficulty;

    /// <summary>The car that is driven.</summary>
    public int CarID => (EventManager.WeekendEventLoaded ? _currentEventCarId : _currentLevelId).Value;

    /// <summary>The open challenges that the player leaves behind with the car that he drives on a weekend's mountain.</summary>
    public int LostWithCar =>
        EventManager.WeekendEventLoaded && Weekend is { } run ? WeekendEventSerializedData.Load(run).CountLostAfter(CarID) : 0;

    ActiveEventInstance? Weekend => _currentEventProvider.Initialized
        && _currentEventProvider.GetCurrentEventInstance() is { Category: EventCategory.Weekend } run ? run : null;

    public void OnEventProgressUpdated(ProgressType type)
    {
        if (Weekend is not { } run) return;
        _open ??= FindOpen(run);
        if (IsAnyDone(type)) Note(run, each => each.ChallengeType == type && IsDone(each));
    }

    /// <summary>
    /// What was reached in the very frame in which a game ended is counted, but not noted: that would have come with the next frame. What is
    /// counted for a car was done with it.
    /// </summary>
    public void CatchUp(ActiveEventInstance run)
    {
        if (FindOpen(run).Exists(IsReached)) Note(run, IsReached);
        Forget();
    }

    /// <summary>The car stands on the summit.</summary>
    public void FinishMountain()
    {
        if (Weekend is not { } run) return;
        var record = WeekendEventSerializedData.Load(run);
        if (record.WeekendEventPool is not null && record.AllChallengeCompleted) AddPlayer(run, record);
        CompleteDifficulty(run.EventType);
        record.Save(run);
    }

    [DebugHotkey(Key.H, "Set Hard Difficulty", Key.LeftShift, Context = "EVENT")]
    public void SetHardDifficultyDebug()
    {
        var (difficulties, type) = (EventDifficultiesData.Load(), _currentEventProvider.GetCurrentEventType());
        difficulties.AddEventType(type);
        if (!difficulties.IsDifficultyCompleted(type, EventDifficulty.Normal)) difficulties.OnEventCompleted(type);
        difficulties.SetCurrentDifficulty(EventDifficulty.Hard);
        difficulties.Save();
    }

    [DebugHotkey(Key.M, "Complete All Challenges", Key.LeftShift, Context = "EVENT")]
    public void CompleteAllWeekendChallengesDebug()
    {
        if (Weekend is not { } run) return;
        var record = WeekendEventSerializedData.Load(run);
        if (record.WeekendEventPool is not { } pool) return;
        pool.SelectedRecords.ForEach(challenge => challenge.MarkAsCompleted());
        if (record.AllChallengeCompleted) Complete(run, record);
        record.Save(run);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref QuestEventManager.EventProgressUpdated, OnEventProgressUpdated);
        wires.On(ref WeekendEventSerializedData.Changed, Forget);
        wires.On(ref EventManager.EventInitialized, OnEventInitialized);
        wires.On(ref EventManager.StartGame, Forget);
    }

    void OnEventInitialized()
    {
        Forget();
        if (Weekend is { } run) CatchUp(run);
    }

    void Forget() => _open = null;

    void Note(ActiveEventInstance run, Predicate<WeekendEventData> isDone)
    {
        var record = WeekendEventSerializedData.Load(run);
        var challenges = record.WeekendEventPool!.SelectedRecords;
        foreach (var challenge in challenges.FindAll(each => !each.IsCompleted && isDone(each)))
        {
            challenge.MarkAsCompleted();
            _report.TaskDone(run.EventType, challenges.IndexOf(challenge) + 1);
        }
        if (record.AllChallengeCompleted) Complete(run, record);
        record.Save(run);
    }

    List<WeekendEventData> FindOpen(ActiveEventInstance run)
    {
        _difficulty = EventDifficultiesData.Load().selectedEventDifficulty;
        var record = SaveSystem.Load<WeekendEventSerializedData>(run.UniqueKey);
        if (record is null) Log.Error("Weekend Event Serialized Data is null");
        else if (record.WeekendEventPool is null) Log.Error("Weekend Event Pool or Selected Records is null");
        return record?.WeekendEventPool?.SelectedRecords.FindAll(challenge => !challenge.IsCompleted) ?? [];
    }

    /// <summary>A loop, because a lambda would leave garbage.</summary>
    bool IsAnyDone(ProgressType type)
    {
        foreach (var challenge in _open!)
        {
            if (challenge.ChallengeType == type && IsDone(challenge)) return true;
        }
        return false;
    }

    bool IsDone(WeekendEventData challenge) => (!challenge.IsBoundToCar || challenge.LevelId == CarID) && IsReached(challenge);

    bool IsReached(WeekendEventData challenge) =>
        QuestEventManager.GetProgress!(Event, challenge.ChallengeType, challenge.EventProgressLevelId) >= challenge.GetTarget(_difficulty);

    static void Complete(ActiveEventInstance run, WeekendEventSerializedData record)
    {
        AddPlayer(run, record);
        CompleteDifficulty(run.EventType);
    }

    static void CompleteDifficulty(EventTypes type)
    {
        var difficulties = EventDifficultiesData.Load();
        difficulties.OnEventCompleted(type);
        difficulties.Save();
    }

    /// <summary>The player's last row, with his time. Whoever had as many points before him stays above him.</summary>
    static void AddPlayer(ActiveEventInstance run, WeekendEventSerializedData record)
    {
        var board = record.LeaderboardData;
        if (board.Player is { IsComplete: true }) return;
        var start = run.PlayerStartedDateUtc ?? run.StartDateUtc;
        var player = LeaderboardEntry.Player(start, record.CompletedChallengeCount(), countryIndex: 0);
        player.CompleteDateUtc = ActiveEventInstance.CurrentUtcTime;
        board.entries.RemoveAll(entry => !entry.isBot);
        board.entries.Add(player);
        board.Sort();
    }
}
