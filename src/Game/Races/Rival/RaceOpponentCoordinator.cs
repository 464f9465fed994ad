/*
 * Takes one rival through a race, from the choice of its row to its removal. InitializeAsync picks
 * the race, turns its row into a profile and awaits the VehicleBuilder; StartOpponentEngine then
 * lets the waiting car go. PauseForSettings and ResumeFromSettings interrupt it, and
 * StopOpponentMovement, which also listens to EventManager.RaceEnd, ends it. They share
 * _buildResult, IsOpponentMovementStarted, _isOver and _heldBody, and check what they need of
 * these first, so a call without a built rival moves nothing. TearDown cancels a build that is
 * still under way and clears the state.
 */
using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>
/// Owns the rival for as long as a race is on: which one it is and how well it drives, its start, its pauses and its end.
/// </summary>
public sealed class RaceOpponentCoordinator : Component
{
    [Inject] IRaceFunnelProvider _raceFunnel = null!;
    [Inject] ILevelSettingsProvider _levelSettings = null!;
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("OpponentDistance")] GenericParameter<float> _opponentDistance = null!;
    [Inject("OpponentGapToPlayer")] GenericParameter<float> _opponentGapToPlayer = null!;

    RaceOpponentBuildResult? _buildResult;
    /// <summary>
    /// Set only while InitializeAsync runs, so that TearDown or a newer call can cancel the build.
    /// </summary>
    CancellationTokenSource? _building;
    OpponentBehaviorProfileSO? _resolvedProfile;
    RivalType _defaultRivalType;
    /// <summary>
    /// 0 means no override; SetRaceIdOverride turns negative numbers into 0.
    /// </summary>
    int _raceIdOverride;
    /// <summary>
    /// Pinned when a build begins and cleared by TearDown, so the id stays the same even when the
    /// funnel moves on to another active race.
    /// </summary>
    int? _runningRaceId;
    bool _isOver;
    /// <summary>
    /// Not null exactly while the rival is held for the settings; this is also what marks it as
    /// paused.
    /// </summary>
    HeldBody? _heldBody;

    /// <summary>That of the race which is on.</summary>
    [field: ThreadStatic]
    public static RaceOpponentCoordinator? Current { get; private set; }

    public required RaceOpponentVehicleBuilder VehicleBuilder { get; init; }

    /// <summary>Drives instead of the car that the race's row names.</summary>
    public Template? OpponentVehiclePrefabOverride { get; init; }

    /// <summary>
    /// The result can outlive its car, as the builder's Cleanup destroys the car without touching
    /// the result. Hence the check on each read.
    /// </summary>
    public DVK_CarControllerV4? OpponentVehicle => _buildResult?.Vehicle is { } car && car.Lives() ? car : null;

    /// <summary>Its stamina is there, for its bar.</summary>
    public DVK_OpponentInputProvider? OpponentDriver => _buildResult?.OpponentInputProvider;

    public bool IsOpponentActive => _buildResult is { Success: true };
    public bool IsOpponentMovementStarted { get; private set; }

    Rigidbody? Body => OpponentVehicle?.Rigid;

    /// <summary>Builds the rival where the player's car stands. It waits for its start.</summary>
    public async Task InitializeAsync(CancellationToken token)
    {
        // Without the race mode nothing is changed: an earlier build goes on and an earlier result
        // stays.
        if (!EventManager.RaceModeLoaded)
        {
            Log.Error("[RaceOpponent] InitializeAsync ABORTED: EventManager.RaceModeLoaded is false.");
            return;
        }
        _building?.Cancel();
        // Ends with the caller's token, with this component, or by the Cancel of a newer call or
        // of TearDown.
        using var building = _building = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        try
        {
            var level = _currentLevelID.Value;
            var race = ResolveRaceId();
            // Noted before the build is awaited, so GetResolvedRaceId already answers with this
            // race while the car is being built.
            _runningRaceId = race;
            _resolvedProfile = ResolveProfileFromRaceFunnel(level, race);
            // Without a player in the scene the builder keeps the intervals it was given before,
            // if any.
            if (Scene.Find<DVK_GameInputProvider>() is { } player) VehicleBuilder.SetPowerIntervals(player.PowerIntervalsFWD);
            _buildResult = await VehicleBuilder.BuildAsync(
                _raceFunnel.TryGetRivalType(level, race, out var rival) ? rival : _defaultRivalType, _resolvedProfile,
                startDistance: MathF.Max(_hillDistance.Current.Value, 0), OpponentVehiclePrefabOverride, building.Token);
            (IsOpponentMovementStarted, _isOver, _heldBody) = (false, false, null);
            if (!_buildResult.Success) Log.Error("[RaceOpponent] BuildAsync FAILED: " + _buildResult.ErrorMessage);
        }
        finally
        {
            // A newer call may have put its own source here by now, and that one must stay. Our
            // own is removed before it is disposed, so nobody cancels a disposed source.
            if (_building == building) _building = null;
        }
    }

    public void ArmOpponentForRaceStart() => StartOpponentEngine();

    /// <summary>Once for each rival.</summary>
    public void StartOpponentEngine()
    {
        // Refuses a second start, a start after the end of the race, and a rival that failed to
        // build or is already destroyed.
        if (IsOpponentMovementStarted || _isOver || _buildResult is not { Success: true } rival || !rival.Vehicle.Lives()) return;
        IsOpponentMovementStarted = true;
        // The builder leaves the body kinematic so that the car stands still. It has to be freed
        // before the engine and the driver can move it.
        rival.Vehicle.Rigid.IsKinematic = false;
        rival.Vehicle.StartEngine(instantStart: true);
        rival.OpponentInputProvider.StartEngine();
        LetDrive(rival, true);
    }

    /// <summary>For good: the race is over.</summary>
    public void StopOpponentMovement()
    {
        // Set before the check for a rival, since StartOpponentEngine and ResumeFromSettings rely
        // on it to keep a finished race from starting again.
        _isOver = true;
        if (_buildResult is not { Success: true } rival || !rival.Vehicle.Lives()) return;
        LetDrive(rival, false);
        Halt(rival.Vehicle.Rigid);
    }

    public void PauseForSettings()
    {
        // A second pause must not replace the first HeldBody, as that is the one which
        // ResumeFromSettings releases.
        if (_heldBody is not null || _buildResult is not { Success: true } rival || Body is not { } body) return;
        LetDrive(rival, false);
        _heldBody = new(body);
    }

    /// <summary>The rival goes on as it was. One whose race has ended meanwhile stays where it is.</summary>
    public void ResumeFromSettings()
    {
        if (_heldBody is not { } held) return;
        // Cleared before the checks below, so the pause counts as over even where the rival isn't
        // released because its race has ended.
        _heldBody = null;
        if (_isOver || _buildResult is not { Success: true } rival || Body is null) return;
        held.Release();
        // A rival paused during the countdown hasn't started yet. It is released but gets no
        // control, and goes on waiting for StartOpponentEngine.
        if (IsOpponentMovementStarted) LetDrive(rival, true);
    }

    public void TearDown()
    {
        // Cancelled before the Cleanup, so that a build in progress doesn't go on with a root that
        // has been destroyed.
        _building?.Cancel();
        // The override and the default rival type are kept for the next race. This runs from the
        // bootstrap's Destroyed as well as from our own, and a second run finds nothing left to
        // destroy.
        VehicleBuilder.Cleanup();
        (_buildResult, _resolvedProfile, _heldBody, _runningRaceId) = (null, null, null, null);
        IsOpponentMovementStarted = false;
        _opponentDistance.Value = _opponentGapToPlayer.Value = 0;
    }

    /// <summary>The race that is on, also after it has been won; before a race, the first of the current car that isn't won.</summary>
    public int GetResolvedRaceId() => _runningRaceId ?? ResolveRaceId();

    /// <summary>For a race whose row is missing.</summary>
    public void SetRivalType(RivalType rivalType) => _defaultRivalType = rivalType;

    /// <summary>0 goes back to the race that is due.</summary>
    public void SetRaceIdOverride(int raceId) => _raceIdOverride = Math.Max(raceId, 0);

    /// <summary>
    /// Before InitializeAsync has resolved a profile, the line says that the profile is missing.
    /// </summary>
    public void LogRaceStartStamina() => RaceStaminaStartLogger.Log(
        _currentLevelID.Value, GetResolvedRaceId(), _levelSettings, _resolvedProfile, _gameSettings.DisableStamina);

    protected override void Created() => Current = this;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RaceEnd, StopOpponentMovement);
        wires.On(ref EventManager.RaceFinishFreezeVehicles, Freeze);
    }

    protected override void Destroyed()
    {
        TearDown();
        // Another coordinator may have been created meanwhile and have taken the place; it must
        // not be cleared by the old one.
        if (Current == this) Current = null;
    }

    /// <summary>
    /// Only for a successful result, whose parts are then not null. The four switches belong
    /// together: the anti-stuck controller moves the car by itself, so it must not stay on for a
    /// rival that is meant to stand.
    /// </summary>
    static void LetDrive(RaceOpponentBuildResult rival, bool drives)
    {
        rival.Vehicle!.SetCanControl(drives);
        rival.OpponentInputProvider!.SetEnabled(drives);
        rival.SteeringInputProvider!.SetEnabled(drives);
        rival.AntiStuckController!.IsEnabled = drives;
    }

    static void Halt(Rigidbody body) => body.Velocity = body.AngularVelocity = Vector3.Zero;

    /// <summary>
    /// Unlike StopOpponentMovement, this makes the body kinematic too, so that no force moves the
    /// car any more. It needs only a living car and leaves _isOver alone.
    /// </summary>
    void Freeze()
    {
        if (Body is not { } body) return;
        Halt(body);
        body.IsKinematic = true;
    }

    int ResolveRaceId() => _raceIdOverride > 0 ? _raceIdOverride : _raceFunnel.GetActiveRaceId(_currentLevelID.Value);

    OpponentBehaviorProfileSO ResolveProfileFromRaceFunnel(int level, int race)
    {
        if (!_raceFunnel.TryGetOpponentStats(level, race, out var power, out var staminaLevel))
        {
            Log.Warning(Invariant($"[RaceOpponent] No RaceFunnel row for levelId={level}, raceId={race}. Using normal defaults."));
            return OpponentBehaviorProfileDefaults.CreateNormal();
        }
        // The row gives a stamina level, not seconds. It is rounded to a whole level, halves to
        // the even one (2.5 gives 2, 3.5 gives 4), and the resolver then makes at least 0.1
        // seconds of it. The name and tier keep the defaults of the record.
        return new()
        {
            displayName = Invariant($"Race {race} (L{level})"),
            power = power,
            stamina = RaceOpponentStaminaResolver.ResolveFillDurationSeconds((int)MathF.Round(staminaLevel), _levelSettings.LevelSettings),
        };
    }
}
