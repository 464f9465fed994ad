namespace Hairpin.Game;

/// <summary>Builds a weekend event: its own mountain, with its own car, money and metres. The main road stays as it was left.</summary>
public sealed class WeekendEventBuilder : ClimbBuilder
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] ILevelSettingsProvider _carStats = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] RoadQuestHelper _cargo = null!;
    [Inject] RoadQuestWeekendHelper _weekendCargo = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelId = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCarId = null!;
    [Inject("carID")] GenericParameter<int> _carId = null!;
    [Inject("gamePlace")] GenericParameter<string> _gamePlace = null!;

    protected override EventTypes EventType => _currentEventProvider.GetCurrentEventType();

    /// <summary>What analytics call the mountain of an event.</summary>
    public static string ResolveGamePlace(EventTypes eventType) => eventType switch
    {
        EventTypes.TokyoStreets => "tokyoEvent",
        EventTypes.GermanAutobahn => "germanEvent",
        EventTypes.DubaiDeserts => "dubaiEvent",
        EventTypes.AmericanCountryside => "americaEvent",
        _ => "idle",
    };

    public override async Task TearDownAsync(CancellationToken token)
    {
        EventManager.ForceWeekendEventPopupExitOnly = false;
        await base.TearDownAsync(token);
        _cargo.OnEventActiveStateChanged?.Invoke();
        _weekendCargo.OnEventActiveStateChanged?.Invoke();
    }

    protected override async Task BuildAsync()
    {
        EventManager.GameStarted = false;
        _gamePlace.Value = ResolveGamePlace(EventType);
        LoadValues();
        if (_carStats.LevelSettings is null) throw new ReadableException("Level settings is null for current weekend event.");
        EventManager.PreStartGame?.Invoke();
        await BuildForModeTransitionAsync();
        EventManager.ResumeGame?.Invoke();
    }

    /// <summary>The saved values may name the main road's car. What is committed here is the weekend's, and is saved as a whole.</summary>
    protected override void LoadValues()
    {
        var car = _currentEventCarId.Value;
        EventManager.SuppressHillDistanceDiskSave = EventManager.SuppressFunnelEconomyDiskSave = true;
        try
        {
            SaveSystem.SaveCommonParameterAssets();
            EventManager.LoadParameterAssets?.Invoke();
            var loaded = _currentLevelId.Value;
            _currentLevelId.Value = _carId.Value = _currentEventCarId.Value;
            Log.Info(FormattableString.Invariant($"[WeekendEventBuilder] Reentry realign applied. EventCarId: {car}, ")
                + FormattableString.Invariant($"LevelAfterLoad: {loaded}, RealignedLevel: {_currentLevelId.Value}"));
            _hillDistance.Current.Value = _hillDistance.Max.Value;
            SaveSystem.SaveCommonParameterAssets();
            EventManager.WeekendDistanceSlotCommitted?.Invoke();
            EventManager.WeekendEconomySlotCommitted?.Invoke();
        }
        finally
        {
            EventManager.SuppressHillDistanceDiskSave = EventManager.SuppressFunnelEconomyDiskSave = false;
        }
        ApplyCurrentLevel(EventType);
    }
}
