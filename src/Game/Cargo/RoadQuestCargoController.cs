namespace Hairpin.Game;

/// <summary>Puts the cargo of the loaded mode on the player's car, and lets a new one drop onto it.</summary>
public sealed class RoadQuestCargoController : Component
{
    [Inject] RoadQuestMode _mode = null!;
    [Inject] RoadQuestHelper _main = null!;
    [Inject] RoadQuestWeekendHelper _weekend = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;
    [Inject("CurrentEventCarId")] GenericParameter<int> _currentEventCar = null!;
    [Inject("LastDrivenCarID")] GenericParameter<int> _lastDrivenCar = null!;

    /// <summary>The camera shows new luggage, which the cargo would hide.</summary>
    bool _isSetAside;

    /// <summary>There the player chooses his luggage, and the cargo waits outside.</summary>
    bool _isInGarage;

    bool _isOutdated;
    bool _hasDropped;
    RoadQuestType _lastShown = RoadQuestType.None;

    public required RoadQuestCargo Cargo { get; init; }

    /// <summary>In the garage another car may stand than the one with the cargo.</summary>
    bool IsOtherCar => EventManager.IsGarageOpened && _lastDrivenCar.Value != _currentLevel.Value;

    protected override void Listen(Wires wires)
    {
        wires.On(ref _main.OnEventActiveStateChanged, UpdateCargo);
        wires.On(ref _weekend.OnEventActiveStateChanged, UpdateCargo);
        wires.On(ref EventManager.RefreshQuestCargo, UpdateCargo);
        wires.On(ref EventManager.OnTuningApplied, SetAsideFor);
        wires.On(ref _currentLevel.OnValueUpdated, OnCarChanged);
        wires.On(ref _currentEventCar.OnValueUpdated, TellCar);
    }

    protected override void Enabled() => UpdateCargo();

    void OnCarChanged()
    {
        TellCar();
        UpdateCargo();
    }

    void TellCar() => TraceLog.Write(
        "Cargo", $"Current Level ID: {_currentLevel.Value}, Current Event Car ID: {_currentEventCar.Value}");

    /// <summary>A car is dressed part by part, so the cargo is fitted once, at the end of the frame.</summary>
    void UpdateCargo() => _isOutdated = true;

    void SetAsideFor(TuningItem step) =>
        _isSetAside = step.Type is CustomizationType.Luggage or CustomizationType.Roofrack && !EventManager.IsTuningCameraResetted;

    protected override void LateFrame()
    {
        if (_isSetAside && EventManager.IsTuningCameraResetted)
        {
            _isSetAside = false;
            UpdateCargo();
        }
        if (_isInGarage != EventManager.IsGarageOpened)
        {
            _isInGarage = EventManager.IsGarageOpened;
            UpdateCargo();
        }
        if (!_isOutdated || IsOtherCar) return;
        _isOutdated = false;
        var shown = _mode.Cargo is { IsActive: true } cargo && !_isSetAside && !_isInGarage ? cargo.EventType : RoadQuestType.None;
        if (shown != _lastShown) _hasDropped = false;
        _lastShown = shown;
        Cargo.UpdateVisuals(shown, drops: !_hasDropped);
        _hasDropped = true;
    }
}
