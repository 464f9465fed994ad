using System.Text.Json;

namespace Hairpin.Game;

/// <summary>Prepares what is saved of a run when the player first enters it.</summary>
public interface IEventInitializationStrategy
{
    void Initialize(ActiveEventInstance run);

    /// <summary>False if a damaged save has lost what was prepared.</summary>
    bool IsPrepared(ActiveEventInstance run) => true;

    /// <summary>Prepares anew what was lost, and only that.</summary>
    void Restore(ActiveEventInstance run) => Initialize(run);
}

/// <summary>
/// Knows the timed event that the player is in: the one that the calendar has today, or one that has ended and whose result he hasn't seen.
/// Everything about a run is saved under its key, and goes when the run does.
/// </summary>
public sealed class EventController : Component, ICurrentEventProvider
{
    /// <summary>Holds the names of the runs that don't come again.</summary>
    public const string PlayedRunsKey = "EventsPlayed";

    const string LastPlayedEventKey = "LastPlayedEventKey";
    const int RememberedRuns = 100;
    const string StartedSuffix = "_PlayerStartedUtc", TrackedSuffix = "_EventCompletedTracked";

    [Inject] IEventSettingsProvider _eventSettingsProvider = null!;
    [Inject] EventScheduleManager _eventScheduleManager = null!;
    [Inject] IGameSettingsProvider _gameSettingsProvider = null!;
    [Inject] IEventRecords _records = null!;
    [Inject] EventInitializationStrategyFactory _strategies = null!;
    [Inject] EventReport _report = null!;

    EventStateBroker? _eventStateBroker;
    EventSettings? _currentEventSettings;
    ActiveEventInstance? _activeEvent;

    /// <summary>The day on which the calendar was last asked.</summary>
    DateTime _today;

    /// <summary>The latest runs that are over for the player, whatever the clock says.</summary>
    static List<string> PlayedRuns => SaveSystem.LoadList<string>(PlayedRunsKey);

    /// <summary>The run is over on whose mountain the player still drives. The way home waits for its turn.</summary>
    public bool IsOverUnderTheCar { get; private set; }

    public bool Initialized { get; set; }

    /// <summary>What analytics call an event. A weekend is called after its region.</summary>
    public static string GetActiveEventName(EventTypes type) => type switch
    {
        EventTypes.TokyoStreets => "tokyoEvent",
        EventTypes.GermanAutobahn => "germanEvent",
        EventTypes.DubaiDeserts => "dubaiEvent",
        EventTypes.AmericanCountryside => "americanEvent",
        _ when type != EventTypes.None && Enum.IsDefined(type) => JsonNamingPolicy.CamelCase.ConvertName($"{type}Event"),
        _ => "none",
    };

    public EventTypes GetCurrentEventType() => Initialized ? _activeEvent!.EventType : EventTypes.None;

    public EventStateType GetCurrentEventState() => Initialized ? _eventStateBroker!.GetCurrentEventState() : EventStateType.Disable;

    public string? GetHeaderAssetByState() => _currentEventSettings?.GetHeaderAsset(GetCurrentEventState());
    public string? GetContentAssetByState() => _currentEventSettings?.GetContentAsset(GetCurrentEventState());
    public string? GetFooterAssetByState() => _currentEventSettings?.GetFooterAsset(GetCurrentEventState());
    public string? GetIdleIconAssetByState() => _currentEventSettings?.GetIdleIconAsset(GetCurrentEventState());

    public TimeSpan GetEventRemainingTime() => _activeEvent?.GetRemainingTime() ?? TimeSpan.Zero;
    public TimeSpan GetPlayerElapsedTime() => _activeEvent?.GetPlayerElapsedTime() ?? TimeSpan.Zero;
    public ActiveEventInstance? GetCurrentEventInstance() => _activeEvent;

    /// <summary>Settles on a run.</summary>
    public void Initialize()
    {
        // Whoever was on his way at midnight still finds the mountain that he has chosen.
        if (IsOverUnderTheCar && EventManager.WeekendEventLoaded) return;

        Initialized = IsOverUnderTheCar = false;
        if (_gameSettingsProvider.DisableMetaFeatures) return;

        _today = ActiveEventInstance.CurrentUtcTime.Date;
        var last = FindLastRun();
        if (last is not null && last.HasCompleted() && TryHoldResult(last)) return;
        if (last is not null && last.StartDateUtc > ActiveEventInstance.CurrentUtcTime && Quillon.CanBeTrue(last.StartDateUtc))
        {
            // The clock was ahead when the player met this run. It waits for its day, with all that he has done in it.
            _activeEvent = ActiveEventInstance.None;
            return;
        }

        _activeEvent = _eventScheduleManager.GetCurrentEventInstance();
        if (PlayedRuns.Contains(_activeEvent.UniqueKey))
        {
            // The clock was set back. What is over for the player doesn't come again.
            _activeEvent = ActiveEventInstance.None;
            if (last is null || !last.HasCompleted()) return;
        }
        if (last is not null && last.UniqueKey != _activeEvent.UniqueKey) ClearSavedEventData(last);
        if (_activeEvent.EventType == EventTypes.None || _eventSettingsProvider.GetEventSettings(_activeEvent.EventType) is not { } settings) return;
        Enter(_activeEvent);
        Settle(_activeEvent, settings);
    }

    /// <summary>The player has seen the result of a run that is over.</summary>
    public void AcknowledgeCompleteEvent()
    {
        // A weekend is complete before it is over, and mustn't begin anew.
        if (GetCurrentEventState() != EventStateType.Complete || !_activeEvent!.HasCompleted()) return;
        ClearSavedEventData(_activeEvent);
        Initialize();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StartGame, Initialize);
        wires.On(ref EventManager.EventCompleted, AcknowledgeCompleteEvent);
    }

    protected override void Frame()
    {
        if (_activeEvent is null || ActiveEventInstance.CurrentUtcTime.Date == _today) return;

        _today = ActiveEventInstance.CurrentUtcTime.Date;
        if (_eventScheduleManager.GetCurrentEventInstance().UniqueKey != _activeEvent.UniqueKey)
        {
            // The next run is prepared on the main road, or it would be mixed up with the cars of the one that is still driven.
            if (EventManager.WeekendEventLoaded) IsOverUnderTheCar = true;
            else Initialize();
        }
        EventManager.UtcMidnightReached?.Invoke();
    }

    ActiveEventInstance? FindLastRun()
    {
        if (!ActiveEventInstanceParser.TryParseUniqueKey(SaveSystem.Load<string>(LastPlayedEventKey), out var type, out var start)
            || type == EventTypes.None) return null;
        ActiveEventInstance run = new(
            type, _eventScheduleManager.GetCategoryFromType(type), start, start.AddDays(_eventScheduleManager.GetDurationForType(type)));
        run.PlayerStartedDateUtc = FindStart(run);
        return run;
    }

    /// <summary>The result of a run beside the main road waits until the player has seen it, whatever the calendar has today.</summary>
    bool TryHoldResult(ActiveEventInstance last)
    {
        TryTrackEventCompleted(last);
        if (last.Category != EventCategory.InWeek || _eventSettingsProvider.GetEventSettings(last.EventType) is not { } settings
            || new EventStateBroker(last, settings.eventStateTypes, _records).GetCurrentEventState() != EventStateType.Complete) return false;

        Settle(last, settings);
        return true;
    }

    void Settle(ActiveEventInstance run, EventSettings settings)
    {
        (_activeEvent, _currentEventSettings) = (run, settings);
        _eventStateBroker = new(run, settings.eventStateTypes, _records);
        Initialized = true;
        EventManager.EventInitialized?.Invoke();
    }

    static DateTime? FindStart(ActiveEventInstance run) => SaveSystem.Load<DateTime?>(run.UniqueKey + StartedSuffix);

    /// <summary>
    /// Makes the records of a run that the game hasn't met before, or that has lost them. Two notes tell that it was met, and one is enough.
    /// </summary>
    void Enter(ActiveEventInstance run)
    {
        var strategy = _strategies.GetStrategy(run.EventType)!;
        run.PlayerStartedDateUtc = FindStart(run);
        var isKnown = run.HasPlayerParticipated || SaveSystem.Load<string>(LastPlayedEventKey) == run.UniqueKey;
        run.PlayerStartedDateUtc ??= ActiveEventInstance.CurrentUtcTime;
        SaveSystem.Save(run.UniqueKey + StartedSuffix, run.PlayerStartedDateUtc.Value);
        if (!isKnown) strategy.Initialize(run);
        else if (!strategy.IsPrepared(run)) strategy.Restore(run);
        SaveSystem.Save(LastPlayedEventKey, run.UniqueKey);
    }

    void TryTrackEventCompleted(ActiveEventInstance run)
    {
        var key = run.UniqueKey + TrackedSuffix;
        if (run.EventType == EventTypes.Milestone || SaveSystem.Has(key) || !EventDifficultiesData.Load().GetRegisterInfo(run.EventType)) return;

        _report.Complete(run.EventType);
        SaveSystem.Save(key, true);
    }

    /// <summary>With the key of the last run, or each start on a day without an event would do this again.</summary>
    void ClearSavedEventData(ActiveEventInstance run)
    {
        EventManager.EventRunEnds?.Invoke(run);
        foreach (var suffix in (string[])["", InWeekLeaderboardPrefs.KeySuffix, RaceEventSerializedDataPrefs.KeySuffix, TrackedSuffix, StartedSuffix])
            SaveSystem.Delete(run.UniqueKey + suffix);
        SaveSystem.Delete(LastPlayedEventKey);
        SaveSystem.Save(PlayedRunsKey, PlayedRuns.Append(run.UniqueKey).TakeLast(RememberedRuns).ToList());
    }
}
