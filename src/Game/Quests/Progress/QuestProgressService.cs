using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

/// <summary>
/// Keeps all that is counted of what the player does, for quests, events and the seven-day challenge. A change counts and is saved at once;
/// who shows it hears of it in the next frame.
/// </summary>
public sealed class QuestProgressService : Component
{
    const string InitializedKey = "QuestProgressInitialized";

    static readonly ProgressUseType[] Channels = [Quest, Event, ProgressUseType.SevenDayChallenge];

    readonly Dictionary<ProgressUseType, Dictionary<ProgressType, ProgressData>> _progress = [];
    readonly List<(ProgressUseType UseType, ProgressType Type)> _changed = [];

    [Inject] ICurrentEventProvider _events = null!;
    [Inject] IFeatureDataProvider _features = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;

    ActiveEventInstance? _event;
    int _changedBeforeThisFrame;

    /// <summary>What quests count for each car by itself.</summary>
    public required IReadOnlySet<ProgressType> LevelBasedProgressTypes { get; init; }

    /// <summary>All channels are read before the first signal can be heard, so that nothing is counted over what was saved.</summary>
    protected override void Created()
    {
        foreach (var channel in Channels)
        {
            var progress = _progress[channel] = Enum.GetValues<ProgressType>()
                .Where(type => type != ProgressType.None)
                .ToDictionary(type => type, type => new ProgressData(type, 0));
            foreach (var saved in QuestSaveSystem.LoadProgressDatas(channel))
            {
                if (progress.GetValueOrDefault(saved.ID) is not { } data) continue;
                data.Value = saved.Value;
                data.Initialized = saved.Initialized;
                if (saved.LevelValues is { Count: > 0 } values) data.LevelValues = new(values);
                if (saved.LevelInitialized is { Count: > 0 } levels) data.LevelInitialized = new(levels);
            }
            QuestSaveSystem.SaveProgressDatas(progress.Values, channel);
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref QuestEventManager.UpdateProgress, UpdateProgress);
        wires.On(ref QuestEventManager.ResetProgress, ResetProgress);
        wires.On(ref QuestEventManager.GetProgress, GetProgress);
        wires.On(ref EventManager.PreStartGame, InitializeFirstLevel);
        wires.On(ref EventManager.NewCarSelectedID, InitializeLevel);
        wires.On(ref EventManager.CarUnlockCompleted, InitializeNewCar);
        wires.On(ref EventManager.EventInitialized, FindEvent);
        wires.On(ref EventManager.ResetChallengeEventData, ClearEvent);
        wires.On(ref SevenDayChallenge.EventManager.ResetChallenge, ClearSevenDays);
    }

    protected override void Frame()
    {
        for (var i = 0; i < _changedBeforeThisFrame; i++)
        {
            var (useType, type) = _changed[i];
            Announcement(useType)?.Invoke(type);
        }
        _changed.RemoveRange(0, _changedBeforeThisFrame);
        _changedBeforeThisFrame = 0;
    }

    protected override void LateFrame() => _changedBeforeThisFrame = _changed.Count;

    static Action<ProgressType>? Announcement(ProgressUseType useType) => useType switch
    {
        Quest => QuestEventManager.ProgressUpdated,
        Event => QuestEventManager.EventProgressUpdated,
        _ => QuestEventManager.SevenDayChallengeProgressUpdated,
    };

    /// <summary>Once in a saved game, as soon as its car is known: what the car had before quests were counted counts too.</summary>
    void InitializeFirstLevel()
    {
        if (Preferences.GetInt(InitializedKey) == 1) return;
        Preferences.SetInt(InitializedKey, 1);
        // Where a car is already counted, only the note of it was lost. To begin again would forget this car's count.
        if (LevelBasedProgressTypes.All(type => _progress[Quest][type].LevelInitialized.Count == 0)) InitializeLevel(_currentLevel.Value);
    }

    /// <summary>A new car begins with level 1 of everything, not with 0.</summary>
    void InitializeNewCar()
    {
        if (!EventManager.WeekendEventLoaded) InitializeLevel(_currentLevel.Value);
    }

    void InitializeLevel(int car)
    {
        var level = _levels.TurnOf(car);
        var isNew = false;
        foreach (var type in LevelBasedProgressTypes)
        {
            var data = _progress[Quest][type];
            if (!data.LevelInitialized.TryAdd(level, true)) continue;
            data.LevelValues[level] = 0;
            isNew = true;
        }
        if (isNew) QuestEventManager.FirstInitialization?.Invoke();
        QuestSaveSystem.SaveProgressDatas(_progress[Quest].Values, Quest);
    }

    void UpdateProgress(ProgressUseType useType, ProgressType type, double value, bool exact, int? level)
    {
        var counts = useType switch
        {
            Quest => !EventManager.WeekendEventLoaded,
            Event => IsEventPlayed() && _features.IsFeatureUnlocked(FeatureType.Events),
            _ => _features.IsFeatureUnlocked(FeatureType.SevenDayChallenge),
        };
        if (counts) Change(useType, type, value, exact, level);
    }

    void ResetProgress(ProgressUseType useType, ProgressType type, double value, bool exact, int? level)
    {
        if (useType != Event || IsEventPlayed()) Change(useType, type, value, exact, level);
    }

    void Change(ProgressUseType useType, ProgressType type, double value, bool exact, int? level)
    {
        if (!_progress.TryGetValue(useType, out var progress))
        {
            Log.Error("Use Type Not Found");
            return;
        }
        if (!progress.TryGetValue(type, out var data)) return;

        if (useType == Quest && !LevelBasedProgressTypes.Contains(type)) level = null;
        else if (level is null && useType != Quest)
        {
            Log.Warning(useType == Event
                ? $"[QuestProgressService] Event progress for {type} ignored: levelId is null."
                : $"[QuestProgressService] SevenDayChallenge progress for {type} ignored: levelId (day) is null.");
            return;
        }

        var changed = exact ? value : value + (level is { } key ? data.LevelValues.GetValueOrDefault(key) : data.Value);
        if (!double.IsFinite(changed)) return;

        if (level is { } id) data.LevelValues[id] = changed;
        else data.Value = changed;
        QuestSaveSystem.SaveProgress(useType, type, level, changed);
        if (!_changed.Contains((useType, type))) _changed.Add((useType, type));
    }

    double GetProgress(ProgressUseType useType, ProgressType type, int level)
    {
        if (!_progress.TryGetValue(useType, out var progress))
        {
            Log.Error("Use Type Not Found");
            return 0;
        }
        if (!progress.TryGetValue(type, out var data)) return 0;
        return useType == Quest && !LevelBasedProgressTypes.Contains(type) ? data.Value : data.LevelValues.GetValueOrDefault(level);
    }

    /// <summary>An event of the working week runs beside the road; that of a weekend must be the mode that is played.</summary>
    bool IsEventPlayed()
    {
        if (_event is null) FindEvent();
        return _event?.Category switch
        {
            EventCategory.Weekend => EventManager.WeekendEventLoaded,
            EventCategory.InWeek => true,
            _ => false,
        };
    }

    void FindEvent() => _event = _events.GetCurrentEventInstance();

    void ClearEvent() => Clear(Event);

    void ClearSevenDays() => Clear(ProgressUseType.SevenDayChallenge);

    void Clear(ProgressUseType useType)
    {
        foreach (var data in _progress[useType].Values) data.LevelValues.Clear();
        QuestSaveSystem.SaveProgressDatas(_progress[useType].Values, useType);
    }
}
