namespace Hairpin.Game;

// The same climb as the player's: power less the difficulty of the ground, at the place where the rival is.
public sealed partial class DVK_OpponentInputProvider
{
    /// <summary>The power of a rival without a profile.</summary>
    const float UsualPower = 12;

    const float LeastBlendSeconds = 0.05f;

    MountainManager? _mountainManager;
    IHillDistanceParameters? _hillDistance;
    GenericParameter<float>? _opponentDistance;
    GenericParameter<float>? _opponentGapToPlayer;
    GenericParameter<float>? _rivalSpeed;
    SplineFollower? _guideCubeController;

    PowerIntervalsSO? _powerIntervals;
    HillClimbPacingBreakdown _pacing;
    float _smoothedPower;
    float _trackedDistance;
    bool _isOnLane;
    float _guideDistance;
    float _guideVelocity;

    /// <summary>What four driven wheels make of the rival's power; without it, the same as two.</summary>
    public PowerIntervalsSO? FourWheelIntervals { get; init; }

    /// <summary>The rate at which the rival's power follows its profile, a second.</summary>
    public float PowerSmoothing { get; init; } = 3;

    /// <summary>Whether the rival may drive all four wheels while a climb is too much for it.</summary>
    public bool AllowStruggleFourWheelDrive { get; init; } = true;

    /// <summary>A faster rival has no trouble, nor has one on easier ground.</summary>
    public float StruggleMaxSpeedKmh { get; init; } = 14;

    public float StruggleMinTerrainDifficulty { get; init; } = 1;

    /// <summary>The share of its power that the hill must take.</summary>
    public float StruggleMinPowerDeficitRatio { get; init; } = 0.12f;

    public float StruggleActivateSeconds { get; init; } = 0.35f;
    public float StruggleDeactivateSeconds { get; init; } = 0.65f;

    /// <summary>Metres between a standing rival and its cube.</summary>
    public float BaseFollowCubeDistance { get; init; } = 6;

    /// <summary>Further metres for each km/h.</summary>
    public float FollowCubeSpeedMultiplier { get; init; } = 0.08f;

    public float FollowCubeSmoothTime { get; init; } = 0.35f;
    public float MaxGuideLeadAheadOfCar { get; init; } = 14;

    public bool UsesFourWheelDrive { get; private set; }

    /// <summary>From 0 to 1: how long the rival has been in trouble. From the middle on it drives all four wheels.</summary>
    public float StruggleBlend { get; private set; }

    public float CurrentOpponentDistance => _opponentDistance?.Value ?? _trackedDistance;

    /// <summary>What the ground under the rival takes from its power.</summary>
    float TerrainDifficulty => _mountainManager?.GetTerrainDifficultyAtX(HillDistance) ?? 0;

    /// <summary>Metres from the start of the hill.</summary>
    float HillDistance => _mountainManager?.GetSegmentRelativeDistance(CurrentOpponentDistance) ?? 0;

    protected override void PhysicsStep()
    {
        if (!IsActive()) return;
        UpdateDistance();
        ApplyPower();
        UpdateStruggle();
        MoveGuideCube();
    }

    void TakeRoad(
        MountainManager? mountainManager, IHillDistanceParameters? hillDistance, GenericParameter<float>? opponentDistance,
        GenericParameter<float>? opponentGapToPlayer, GenericParameter<float>? rivalSpeed, SplineFollower? guideCubeController)
    {
        _mountainManager = mountainManager;
        _hillDistance = hillDistance;
        _opponentDistance = opponentDistance;
        _opponentGapToPlayer = opponentGapToPlayer;
        _rivalSpeed = rivalSpeed;
        _guideCubeController = guideCubeController;
        guideCubeController?.Speed = 0;
        _guideDistance = GuideCubeDistance();
        _guideVelocity = 0;
    }

    void TakePower(PowerIntervalsSO? intervals)
    {
        _powerIntervals = intervals ?? _powerIntervals;
        _smoothedPower = _profile?.power ?? UsualPower;
        _pacing = default;
        StruggleBlend = 0;
        UsesFourWheelDrive = false;
        DriveMode.Apply(_car!, isFourWheelDrive: false);
    }

    void UpdateDistance()
    {
        var position = _car!.Rigid.Position;
        _isOnLane = OpponentSplineTrackHelper.TryGetClosestOpponentCumulative(_mountainManager, position, out var distance, out _);
        _trackedDistance = _isOnLane ? distance : GuideCubeDistance();
        if (_hillDistance is null) return;
        _opponentDistance?.Value = _trackedDistance;
        _opponentGapToPlayer?.Value = _trackedDistance - _hillDistance.Current.Value;
        _rivalSpeed?.Value = _car.speed;
    }

    void ApplyPower()
    {
        if (_profile is null || _powerIntervals is null || _mountainManager is null) return;
        var intervals = UsesFourWheelDrive ? FourWheelIntervals ?? _powerIntervals : _powerIntervals;
        _smoothedPower = Maths.Lerp(_smoothedPower, _profile.power, Time.Delta * PowerSmoothing);
        _mountainManager.TryLogTerrainDifficulty(HillDistance, "Opponent", _smoothedPower);
        _pacing = HillClimbPacingCore.ComputeBreakdown(
            _smoothedPower, TerrainDifficulty, intervals, HillClimbPacingModifiers.Default);
        HillClimbPacingCore.ApplyPowerToVehicle(_car, _pacing.AppliedPower, intervals);
    }

    void UpdateStruggle()
    {
        if (AllowStruggleFourWheelDrive)
        {
            var target = IsStruggling() ? 1 : 0;
            var seconds = target > StruggleBlend ? StruggleActivateSeconds : StruggleDeactivateSeconds;
            StruggleBlend = Maths.MoveTowards(StruggleBlend, target, Time.Delta / MathF.Max(seconds, LeastBlendSeconds));
        }
        SwitchFourWheelDrive(AllowStruggleFourWheelDrive && StruggleBlend >= 0.5f);
    }

    bool IsStruggling()
    {
        if (IsReleasingStamina || _profile is null || _mountainManager is null) return false;
        if (!_car!.isGrounded || _car.speed > StruggleMaxSpeedKmh) return false;
        var difficulty = TerrainDifficulty;
        if (difficulty < StruggleMinTerrainDifficulty) return false;

        var lacksPower = _smoothedPower > 0.01f && 1 - _pacing.AppliedPower / _smoothedPower >= StruggleMinPowerDeficitRatio;
        var crawls = _car.speed < 0.55f * StruggleMaxSpeedKmh && difficulty >= 1.25f * StruggleMinTerrainDifficulty;
        return lacksPower || _pacing.ClampedToMin || crawls;
    }

    void SwitchFourWheelDrive(bool isOn)
    {
        if (UsesFourWheelDrive == isOn) return;
        UsesFourWheelDrive = isOn;
        if (_car.Lives()) DriveMode.Apply(_car, isOn);
        OnFourWheelDriveChanged?.Invoke(isOn);
    }

    void MoveGuideCube()
    {
        if (!_isOnLane || !_guideCubeController.Lives()) return;
        var lead = BaseFollowCubeDistance + FollowCubeSpeedMultiplier * _car!.speed;
        var target = _trackedDistance + MathF.Min(lead, MaxGuideLeadAheadOfCar);
        _guideDistance = Maths.SmoothDamp(_guideDistance, target, ref _guideVelocity, FollowCubeSmoothTime, Time.Delta);
        _mountainManager!.SetupOpponentSplineControllerAtDistance(_guideCubeController, _guideDistance, forwardOffset: 0);
    }

    /// <summary>Where the cube is; where the car is, as long as the cube is on no road.</summary>
    float GuideCubeDistance()
    {
        if (_mountainManager is null || _guideCubeController?.Spline is not { } lane) return _car!.Rigid.Position.X;
        return _mountainManager.GetIndexForSpline(lane) >= 0
            ? lane.PositionAtDistance(_guideCubeController.Distance).X
            : _hillDistance?.Current.Value ?? 0;
    }
}
