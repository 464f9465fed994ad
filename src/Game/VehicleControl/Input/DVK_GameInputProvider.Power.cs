namespace Hairpin.Game;

// The heart of the game. In every physics step, power = the car's stat + boosts - the difficulty of this metre of the hill,
// and that one number sets the car's gearing, torque and grip.
public sealed partial class DVK_GameInputProvider
{
    /// <summary>Further than this behind its furthest point, the car gets all the power there is: no ground is won twice.</summary>
    const float CatchUpDistance = 6;
    const float AllThePower = 5000;
    const float TopSpeedPerkPower = 3;
    const float SteerTutorialDistance = 12;

    /// <summary>The steering lesson rewards a hard drag: the first power without one, the second for one of so many metres.</summary>
    const float LeastLessonPower = 3, MostLessonPower = 10, HardestDrag = 30;

    [Inject] ILevelSettingsProvider _levelSettingsProvider = null!;
    [Inject] RoadQuestHelper _mainCargo = null!;
    [Inject] RoadQuestWeekendHelper _weekendCargo = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevel = null!;

    readonly HashSet<StaticAttributeType> _activePerks = [];
    float _smoothedPower;
    float _deltaSteer;
    float? _steerTutorialStart;

    /// <summary>The power of the latest physics step, after the hill has taken its share.</summary>
    [field: ThreadStatic]
    public static float AbsolutePower { get; private set; }

    public required PowerIntervalsSO PowerIntervalsFWD { get; init; }
    public required PowerIntervalsSO PowerIntervalsAWD { get; init; }
    public float CurrentPowerLerpSpeed { get; init; } = 3;

    public bool EnablePowerSmoothing { get; init; } = true;

    /// <summary>For developers: what is written into <see cref="CurrentPower"/> stands, whatever the car's stat is.</summary>
    public bool TestCurrentPower { get; set; }

    /// <summary>The car's power stat.</summary>
    public float CurrentPower { get; set; }

    public PowerIntervalsSO CurrentPowerIntervals => _isAWD.Value ? PowerIntervalsAWD : PowerIntervalsFWD;

    float TerrainDifficulty => EventManager.MountainManager is { } mountain
        ? mountain.GetTerrainDifficultyAtX(mountain.GetSegmentRelativeDistance(_hillDistance.Current.Value))
        : 0;

    public void OnPowerChanged()
    {
        if (!TestCurrentPower && _levelSettingsProvider.LevelSettings is not null) CurrentPower = _levelSettingsProvider.GetFinalPower();
    }

    /// <summary>What the driver wears gives the car power, never torque.</summary>
    public float GetPassiveEngineTorqueMultiplier() => 1;

    public void ApplyPowerIntervals()
    {
        if (CurrentCarController is not { } car) return;

        // In reverse the car keeps what it had, but far down a wall it needs the grip to stop.
        if (_isReverse.Value && MetresBehind <= CatchUpDistance) return;

        var hasAllThePower = MetresBehind > CatchUpDistance
            || _activePerks.Contains(StaticAttributeType.InstantGrip)
            || EventManager.GetOfferStatus?.Invoke(OfferRewardedType.PerformanceBoost) == true;
        var modifiers = HillClimbPacingModifiers.Default with
        {
            UseForcedPower = hasAllThePower || EventManager.IsForcedPowerActive,
            ForcedPower = hasAllThePower ? AllThePower : EventManager.ForcedPower,
        };
        var breakdown = HillClimbPacingCore.ComputeBreakdown(_smoothedPower, TerrainDifficulty, CurrentPowerIntervals, modifiers);
        AbsolutePower = breakdown.AppliedPower;
        if (_activePerks.Contains(StaticAttributeType.TopSpeedBoost)) AbsolutePower = MathF.Max(AbsolutePower, TopSpeedPerkPower);

        var power = _steerTutorialStart is null ? AbsolutePower : Maths.Lerp(LeastLessonPower, MostLessonPower, _deltaSteer / HardestDrag);
        HillClimbPacingCore.ApplyPowerToVehicle(car, power, CurrentPowerIntervals, GetPassiveEngineTorqueMultiplier());
    }

    protected override void PhysicsStep()
    {
        if (IsActive()) ApplyPowerIntervals();
    }

    void UpdatePower(DVK_CarControllerV4 car)
    {
        _smoothedPower = Maths.Lerp(_smoothedPower, CurrentPower, EnablePowerSmoothing ? Time.Delta * CurrentPowerLerpSpeed : 1);
        if (_steerTutorialStart is { } start && _hillDistance.Current.Value - start > SteerTutorialDistance)
            EventManager.SteerTutorialIdleScreenNeeded?.Invoke(false);

        if (EventManager.MountainManager is { } mountain)
            mountain.TryLogTerrainDifficulty(mountain.GetSegmentRelativeDistance(_hillDistance.Current.Value), "Player", CurrentPower);
        EventManager.OnTestInfoUpdated?.Invoke(_levelSettingsProvider.GetFinalPower(), TerrainDifficulty, CurrentPower - TerrainDifficulty);
        EventManager.OnTestStatsUpdated?.Invoke(car.speed, car.engineRPM, car.throttleInput, car.brakeInput);
    }

    void ListenForPower(Wires wires)
    {
        wires.On(ref EventManager.StartGame, OnPowerChanged);
        wires.On(ref _currentLevel.OnValueUpdated, OnPowerChanged);
        wires.On(ref EventManager.OnUpgraded, OnPowerChanged);
        wires.On(ref EventManager.OnTuningApplied, OnTuningApplied);
        wires.On(ref _mainCargo.OnEventActiveStateChanged, OnPowerChanged);
        wires.On(ref _weekendCargo.OnEventActiveStateChanged, OnPowerChanged);
        wires.On(ref InventoryEventManager.OnAttributesUpdated, OnPowerChanged);
        wires.On(ref EventManager.RewardedEffectStatusChanged, OnPowerChanged);
        wires.On(ref EventManager.DriverUpgradeProcessCompleted, OnDriverTrained);
        wires.On(ref EventManager.OnGarageClosed, OnPowerChanged);
        wires.On(ref EventManager.CarUnlockCompleted, OnPowerChanged);
        wires.On(ref EventManager.MountainSwitchEnded, OnPowerChanged);
        wires.On(ref EventManager.RequestGameInputLog, ApplyPowerIntervals);
        wires.On(ref EventManager.SteerTutorialIdleScreenNeeded, OnSteerTutorial);
        wires.On(ref DVK_EventManager.MaxSpeedReached, OnMaxSpeedReached);
        wires.On(ref AttributesTriggerManager.OnAttributeTriggered, OnPerkBegun);
        wires.On(ref AttributesTriggerManager.OnAttributeExpired, OnPerkEnded);
    }

    void OnTuningApplied(TuningItem item) => OnPowerChanged();

    void OnDriverTrained(DriverUpgrade level) => OnPowerChanged();

    void OnMaxSpeedReached()
    {
        if (_isHeld) AttributesTriggerManager.TriggerAttribute(StaticAttributeType.TopSpeedBoost, StaticAttributeTriggerCondition.TopSpeed);
    }

    void OnPerkBegun(StaticAttributeTriggerResponse perk) => _activePerks.Add(perk.AttributeType);

    void OnPerkEnded(StaticAttributeType perk) => _activePerks.Remove(perk);

    void OnSteerTutorial(bool isActive) => _steerTutorialStart = isActive ? _hillDistance.Current.Value : null;
}
