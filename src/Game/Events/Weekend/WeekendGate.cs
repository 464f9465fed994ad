namespace Hairpin.Game;

/// <summary>The one way onto the mountain of the weekend that is on.</summary>
public sealed class WeekendGate(
    ICurrentEventProvider events, [Inject("CurrentLevelID")] GenericParameter<int> currentLevelId,
    [Inject("CurrentEventCarId")] GenericParameter<int> currentEventCarId, RoadQuestHelper cargo, RoadQuestWeekendHelper weekendCargo)
{
    /// <summary>From here on the weekend's car, money and metres count.</summary>
    public void Enter()
    {
        EventManager.Place.Road = Road.Weekend;
        EventManager.WeekendEventAmerica = events.GetCurrentEventType() == EventTypes.AmericanCountryside;
        currentLevelId.Value = currentEventCarId.Value;
        cargo.OnEventActiveStateChanged?.Invoke();
        weekendCargo.OnEventActiveStateChanged?.Invoke();
        if (EventManager.BuildWeekendEvent is { } build)
        {
            build();
            return;
        }
        Log.Warning("[LoadWeekendEventButton] BuildWeekendEvent has no subscribers. Falling back to direct mode switch.");
        ModeSwitcher.Instance?.SwitchModeAsync(GameMode.WeekendEvent, transition: true, forceRebuild: false).Forget();
    }
}

/// <summary>Leads onto the mountain; who has beaten one before chooses first how hard it shall be.</summary>
public sealed class LoadWeekendEventButton : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] WeekendGate _gate = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCarId = null!;
    [Inject("gamePlace")] GenericParameter<string> _gamePlace = null!;

    public required Button Button { get; init; }
    public required EventTypes EventType { get; init; }

    public void OnLoadButtonClicked()
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run || run.HasCompleted()) return;
        NoteFirstVisit(run);
        var difficulties = EventDifficultiesData.Load();
        if (difficulties.HasEverBeaten(run.EventType, EventDifficulty.Normal) && !difficulties.GetRegisterInfo(run.EventType))
            EventManager.ChangeScreen?.Invoke(ScreenType.EventWeekendDifficulty);
        else _gate.Enter();
    }

    /// <summary>A mountain that was finished stays closed until its next weekend.</summary>
    public void RefreshInteractable()
    {
        var isOver = EventType == _currentEventProvider.GetCurrentEventType()
            && _currentEventProvider.GetCurrentEventInstance()?.HasCompleted() == true;
        Button.Interactable = !isOver && !EventDifficultiesData.Load().IsFinished(EventType);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Button.Clicked, OnLoadButtonClicked);
        wires.On(ref EventManager.EventPopupInitialized, RefreshInteractable);
    }

    protected override void Enabled() => RefreshInteractable();

    void NoteFirstVisit(ActiveEventInstance run)
    {
        var record = WeekendEventSerializedData.Load(run);
        if (record.IsEventStartedBefore) return;
        record.IsEventStartedBefore = true;
        record.Save(run);

        // Only for the report: whoever turns back at the next popup is still on the main road.
        var (car, place) = (_carID.Value, _gamePlace.Value);
        _carID.Value = _currentEventCarId.Value;
        _gamePlace.Value = WeekendEventBuilder.ResolveGamePlace(run.EventType);
        VelloranAPI.TrackEvent("carUnl");
        (_carID.Value, _gamePlace.Value) = (car, place);
    }
}

/// <summary>A difficulty, its button, and the mark of the one to beat next.</summary>
public sealed record UIDifficultyButtonMap(EventDifficulty difficulty, Button difficultyButton, SceneObject? uncompletedFlag);

/// <summary>Offers the difficulties that were beaten, and the next one.</summary>
public sealed class WeekendDifficultyPopup : Component, IInitializable
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] WeekendGate _gate = null!;
    [Inject] EventReport _report = null!;

    public required IReadOnlyList<UIDifficultyButtonMap> DifficultyButtonMap { get; init; }
    public required Button Close { get; init; }

    public void Initialize()
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run) return;
        var next = EventDifficultiesData.Load().GetNextUncompletedDifficulty(run.EventType);
        foreach (var (difficulty, button, flag) in DifficultyButtonMap)
        {
            button.SceneObject.Active = !(difficulty > next);
            flag?.Active = difficulty == next;
        }
    }

    public void OnDifficultyButtonClicked(EventDifficulty difficulty)
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run || run.HasCompleted()) return;
        var difficulties = EventDifficultiesData.Load();
        difficulties.SetCurrentDifficulty(difficulty);
        difficulties.Save();
        _report.TryRegisterAndTrackStart(run.EventType);
        _gate.Enter();
    }

    public void CloseButton() => EventPopup.ComeBack();

    protected override void Created()
    {
        foreach (var (difficulty, button, _) in DifficultyButtonMap) button.Clicked += () => OnDifficultyButtonClicked(difficulty);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref Close.Clicked, CloseButton);
        wires.On(ref EventManager.EventInitialized, CloseButton);
    }
}

/// <summary>Leads back to the main road.</summary>
public sealed class ExitWeekendEventButton : Component
{
    public required Button ExitButton { get; init; }

    public void OnLoadButtonClicked()
    {
        EventManager.ForceWeekendEventPopupExitOnly = false;
        if (EventManager.ExitWeekendEvent is { } exit)
        {
            exit();
            return;
        }
        Log.Warning("[ExitWeekendEventButton] ExitWeekendEvent has no subscribers. Falling back to idle mode switch.");
        EventManager.Place.Road = Road.Main;
        ModeSwitcher.Instance?.SwitchModeAsync(GameMode.Idle, transition: true, forceRebuild: false).Forget();
    }

    protected override void Listen(Wires wires) => wires.On(ref ExitButton.Clicked, OnLoadButtonClicked);
}

/// <summary>Shows whether the player owns the pass of the weekend. It is offered until the weekend ends.</summary>
public sealed class EventPassActivateButton : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    public SceneObject? PassDeActiveObject { get; init; }
    public SceneObject? PassActiveObject { get; init; }

    public void Initialize()
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run) return;
        var isActive = WeekendEventSerializedData.Load(run).IsPassActive;
        PassDeActiveObject?.Active = !isActive && !run.HasCompleted();
        PassActiveObject?.Active = isActive;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.EventPopupInitialized, Initialize);
        wires.On(ref WeekendEventSerializedData.Changed, Initialize);
        wires.On(ref EventManager.UtcMidnightReached, Initialize);
    }

    protected override void Enabled() => Initialize();
}
