namespace Hairpin.Game;

/// <summary>
/// The one way from mode to mode. One switch runs at a time; of the requests that come meanwhile the latest is served next. A mode that
/// can't be built leads back to the road, and a road that can't be built to a notice with "Try again".
/// </summary>
public sealed class ModeSwitcher : Component
{
    [Inject("gamePlace")] GenericParameter<string> _gamePlace = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;
    [Inject("LastSelectedActiveCarID")] GenericParameter<int> _lastActiveCarID = null!;
    [Inject("RaceMode")] GenericParameter<RaceMode> _raceMode = null!;

    Request? _next;
    Task _switching = Task.CompletedTask;
    bool _hasLeftTheRoad;

    [field: ThreadStatic] public static ModeSwitcher? Instance { get; private set; }

    public required BuilderManager Manager { get; init; }

    public bool IsSwitching => !_switching.IsCompleted;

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

    /// <summary>Ends when no request is left, and never fails.</summary>
    public Task SwitchModeAsync(GameMode target, bool transition, bool forceRebuild) => Serve(new(target, transition, forceRebuild));

    /// <summary>For a builder whose build failed after its switch had ended.</summary>
    public void ReportFailure(GameMode mode, Exception error)
    {
        Log.Error($"BuilderManager: Error building {mode}, which", error);
        var road = new Request(GameMode.Idle, Transition: true, ForceRebuild: true);
        if (mode == GameMode.Idle)
        {
            FailureNotice.Show(error.Message, retry: () => Serve(road));
            return;
        }
        FailureNotice.Show(error.Message);
        Serve(road);
    }

    void BuildForRace() => Serve(new(GameMode.Race, Transition: true, ForceRebuild: true));

    void BuildForWeekendEvent() => Serve(new(GameMode.WeekendEvent, Transition: true));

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
        if (!BuilderManager.Knows(request.Target))
        {
            Log.Warning($"BuilderManager: No asset key found for mode {request.Target}.");
            request = new(GameMode.Idle, Transition: true);
        }
        if (Manager.ActiveMode == request.Target && !request.ForceRebuild)
        {
            // The signal that led here may have closed the screens.
            if (request.Target == GameMode.Idle && EventManager.GameStarted && EventManager.RecentMainScreen == ScreenType.None)
                EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
            return;
        }

        try
        {
            PrepareSharedState(request.Target);
            ProjectBuilder.ClearAllPools();
            await Manager.SwitchModeAsync(request.Target, request.Transition, request.ForceRebuild, Lifetime);
        }
        catch (Exception error) when (!Lifetime.IsCancellationRequested)
        {
            ReportFailure(request.Target, error);
        }
        finally
        {
            EventManager.SuppressHillDistanceDiskSave = false;
            EventManager.SuppressFunnelEconomyDiskSave = false;
        }
    }

    /// <summary>Goes by where the player is, not by the signal that asked: that one may have been overtaken by another.</summary>
    void PrepareSharedState(GameMode target)
    {
        if (target == GameMode.WeekendEvent) SuppressDiskSaves();
        if (target == GameMode.Idle && _hasLeftTheRoad) ReturnToMainGame();
        _hasLeftTheRoad = target != GameMode.Idle;
    }

    static void SuppressDiskSaves()
    {
        EventManager.SuppressHillDistanceDiskSave = true;
        EventManager.SuppressFunnelEconomyDiskSave = true;
    }

    void ReturnToMainGame()
    {
        // The other mode's car drives on behind the transition screen: its distance must not be taken for the main road's.
        SuppressDiskSaves();
        var wasWeekend = EventManager.WeekendEventLoaded;
        EventManager.RaceModeLoaded = EventManager.RaceStart = EventManager.RaceLaunch = EventManager.WeekendEventLoaded = false;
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
