namespace Hairpin.Game;

/// <summary>Makes the hill distance follow the player's car, saves it, and lets the milestones that the car reaches pay.</summary>
[Order(-45)]
public sealed class HillDistanceTracker : DVK_Core
{
    /// <summary>A standing car trembles by less than this, which is not worth a write to the disk.</summary>
    const float SmallestMove = 0.005f;

    const int DistanceReachedStep = 50;
    const string LastDistanceReachedThresholdKey = "DistanceReachedLastThreshold";

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;
    [Inject("distance")] GenericParameter<int> _distanceReached = null!;
    [Inject("RaceEventDistanceTravelled")] GenericParameter<double> _raceEventDistanceTravelled = null!;

    MilestoneSpawner? _milestones;
    float _sinceUpdate;
    float? _lastCarX;

    public float UpdateInterval { get; init; } = 0.05f;

    public bool EnableMilestoneDetection { get; init; } = true;

    /// <summary>A milestone pays this far before the car's middle is there.</summary>
    public float MilestoneCheckOffset { get; init; } = 6.5f;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.MountainSwitchEnded, ForgetPlace);
        wires.On(ref EventManager.ResetDistances, ForgetPlace);
    }

    protected override void Started() => _milestones = Scene.Find<MilestoneSpawner>();

    protected override void Frame()
    {
        if (DVK_GameInputProvider.CarOnRoad is not { } car) return;
        _sinceUpdate += Time.Delta;
        if (_sinceUpdate >= UpdateInterval)
        {
            _sinceUpdate = 0;
            UpdateCurrentDistance(car.Rigid.Position);
        }
        if (EnableMilestoneDetection) CheckMilestones();
    }

    void ForgetPlace() => _lastCarX = null;

    /// <summary>A car that falls off the road gets no further, and reaches no milestone.</summary>
    void UpdateCurrentDistance(Vector3 position)
    {
        var x = position.X;
        if (EventManager.MountainSwitchActive || EventManager.SuppressHillDistanceDiskSave) return;
        var moved = _lastCarX is { } lastX ? MathF.Abs(x - lastX) : 0;
        if (_lastCarX is not null && moved < SmallestMove) return;

        _lastCarX = x;
        _hillDistance.Current.Value = x;
        if (x > _hillDistance.Max.Value && !CarRescue.IsOffRoad(position)) _hillDistance.Max.Value = x;
        _hillDistance.SaveActiveDistanceParameters();
        UpdateEventData(moved);
        TryTrackDistanceReached();
    }

    void UpdateEventData(float moved)
    {
        // A race that is over is still shown, until its result has been seen.
        if (_currentEventProvider.GetCurrentEventType() != EventTypes.Milestone || !_currentEventProvider.GetCurrentEventInstance()!.IsActive()) return;
        _raceEventDistanceTravelled.Value += moved;
        SaveSystem.SaveParameterAsset("RaceEventDistanceTravelled", _raceEventDistanceTravelled);
    }

    /// <summary>Reports how far players get with their first car.</summary>
    void TryTrackDistanceReached()
    {
        if (_currentLevel.Value != 1 || EventManager.WeekendEventLoaded) return;
        var reported = Math.Max(0, Preferences.GetInt(LastDistanceReachedThresholdKey));
        for (var next = reported + DistanceReachedStep; next <= _hillDistance.Current.Value; next += DistanceReachedStep)
        {
            Preferences.SetInt(LastDistanceReachedThresholdKey, next);
            _distanceReached.Value = next;
            VelloranAPI.TrackEvent(nameof(AnalyticEventTypeEnum.distReached));
        }
    }

    void CheckMilestones()
    {
        var reached = MathF.Min(_hillDistance.Current.Value, _hillDistance.Max.Value);
        _milestones?.CheckMilestone(reached + MilestoneCheckOffset)?.ShowCurrencyGain();
    }
}
