namespace Hairpin.Game;

/// <summary>
/// The one way from mode to mode. One switch runs at a time; of the requests that come meanwhile the latest is served next. A mode that
/// can't be built leads back to the road, and a road that can't be built to a notice with "Try again".
/// </summary>
public sealed class ModeSwitcher : Component
{
    [Inject] RoadQuestHelper _cargo = null!;
    [Inject] RoadQuestWeekendHelper _weekendCargo = null!;
    [Inject("gamePlace")] GenericParameter<string> _gamePlace = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;
    [Inject("LastSelectedActiveCarID")] GenericParameter<int> _lastActiveCarID = null!;
    [Inject("RaceMode")] GenericParameter<RaceMode> _raceMode = null!;

    Request? _next;
    Task _switching = Task.CompletedTask;
    CancellationTokenSource? _switchCts;
    bool _hasLeftTheRoad;

    [field: ThreadStatic] public static ModeSwitcher? Instance { get; private set; }

    public required BuilderManager Manager { get; init; }

    public bool IsSwitching => !_switching.IsCompleted;

    /// <summary>Ends when no request is left, and never fails.</summary>
    public Task SwitchModeAsync(GameMode target, bool transition, bool forceRebuild) => Serve(new(target, transition, forceRebuild));

    /// <summary>Leaves the mode that is built, or being built, and puts none in its place.</summary>
    public Task UnloadAsync()
    {
        _next = null;
        _switchCts?.Cancel();
        return Manager.UnloadActiveAsync(CancellationToken.None);
    }

    /// <summary>After a failure, also of a build that went on when its switch had ended: says so, and builds the road anew.</summary>
    public void LeadBack(GameMode? failed, Exception error)
    {
        var road = new Request(GameMode.Idle, Transition: true, ForceRebuild: true);
        if (failed == GameMode.Idle)
        {
            FailureNotice.Show(error, retry: () => Serve(road));
            return;
        }
        FailureNotice.Show(error);
        Serve(road);
    }

    public void BuildDungeon() => Serve(new(GameMode.Dungeon, Transition: true));

    public void ExitDungeon() => BuildForIdle();

    public void CompleteDungeonLevel() => BuildForIdle();

    protected override void Created()
    {
        Instance = this;
        EventManager.RegisterModeSwitcher?.Invoke(this);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.BuildRace, BuildForRace);
        wires.On(ref EventManager.ExitRace, BuildForIdle);
        wires.On(ref EventManager.BuildWeekendEvent, BuildForWeekendEvent);
        wires.On(ref EventManager.ExitWeekendEvent, BuildForIdle);
        wires.On(ref EventManager.FetchAndBuild, BuildForIdle);
        wires.On(ref EventManager.FetchAndBuildFromArcade, BuildForIdle);
    }

    protected override void Destroyed()
    {
        if (Instance == this) Instance = null;
        UnloadAsync().Forget();
    }

    void BuildForRace() => Serve(new(GameMode.Race, Transition: true, ForceRebuild: true));

    void BuildForWeekendEvent()
    {
        // At once: the slots have changed already, and the car of the main road still drives.
        SuppressDiskSaves();
        Serve(new(GameMode.WeekendEvent, Transition: true));
    }

    void BuildForIdle() => Serve(new(GameMode.Idle, Transition: true));

    Task Serve(Request request)
    {
        _next = request;
        return IsSwitching ? _switching : _switching = ServeAll();
    }

    async Task ServeAll()
    {
        // Others hear the same signal, the screen loader among them: they go first.
        await Wait.EndOfFrame(Lifetime);
        while (_next is { } request)
        {
            _next = null;
            await Switch(request);
        }
    }

    async Task Switch(Request request)
    {
        if (BuilderManager.GetAssetKey(request.Target) is null)
        {
            var available = Enum.GetValues<GameMode>().Where(mode => BuilderManager.GetAssetKey(mode) is not null);
            Log.Warning($"BuilderManager: No asset key found for mode {request.Target}. Available modes: {string.Join(", ", available)}");
            request = new(GameMode.Idle, Transition: true);
        }
        if (Manager.ActiveMode == request.Target && !request.ForceRebuild)
        {
            // The signal that led here may have closed the screens.
            if (request.Target == GameMode.Idle && EventManager.GameStarted && EventManager.RecentMainScreen == ScreenType.None)
                EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
            SuppressDiskSaves(false);
            return;
        }

        using var switching = _switchCts = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        try
        {
            PrepareSharedState(request.Target);
            ProjectBuilder.ClearAllPools();
            await Manager.SwitchModeAsync(request.Target, request.Transition, request.ForceRebuild, switching.Token);
        }
        catch (Exception error) when (!switching.IsCancellationRequested)
        {
            Log.Error($"ModeSwitcher: switch error {error}");
            LeadBack(request.Target, error);
        }
        catch (OperationCanceledException)
        {
            // Somebody has unloaded the mode.
        }
        finally
        {
            _switchCts = null;
            SuppressDiskSaves(false);
        }
    }

    /// <summary>Goes by where the player is, not by the signal that asked: that one may have been overtaken by another.</summary>
    void PrepareSharedState(GameMode target)
    {
        if (target == GameMode.WeekendEvent) SuppressDiskSaves();
        else if (EventManager.WeekendEventLoaded || (target == GameMode.Idle && _hasLeftTheRoad)) ReturnToMainGame();
        if (target == GameMode.Dungeon) _gamePlace.Value = "brineDash";
        _hasLeftTheRoad = target != GameMode.Idle;
    }

    static void SuppressDiskSaves(bool isSuppressed = true) =>
        EventManager.SuppressHillDistanceDiskSave = EventManager.SuppressFunnelEconomyDiskSave = isSuppressed;

    void ReturnToMainGame()
    {
        // The other mode's car rolls on behind the transition screen: its distance must not be taken for the main road's.
        SuppressDiskSaves();
        var wasWeekend = EventManager.WeekendEventLoaded;
        EventManager.Place.Road = Road.Main;
        if (wasWeekend)
        {
            _cargo.OnEventActiveStateChanged?.Invoke();
            _weekendCargo.OnEventActiveStateChanged?.Invoke();
        }
        _raceMode.Value = RaceMode.None;
        _gamePlace.Value = "idle";
        _carID.Value = _currentLevelID.Value = Math.Max(_lastActiveCarID.Value, 1);
        SaveSystem.SaveCommonParameterAssets();
        EventManager.LoadParameterAssets?.Invoke();
        if (!wasWeekend) return;
        EventManager.WeekendDistanceSlotCommitted?.Invoke();
        EventManager.WeekendEconomySlotCommitted?.Invoke();
    }

    sealed record Request(GameMode Target, bool Transition, bool ForceRebuild = false);
}
