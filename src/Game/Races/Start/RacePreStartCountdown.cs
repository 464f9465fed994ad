namespace Hairpin.Game;

/// <summary>Holds both cars on the starting line while the screen counts down, and sends them off in the same frame.</summary>
public sealed class RacePreStartCountdown : Component
{
    const float SecondsWithoutCounter = 0.1f;

    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseInputRequest = null!;

    UIDragCounter? _activeCounter;
    SceneObject? _ownCounter;
    CancellationTokenSource? _counting;
    bool _launched;

    public required RaceOpponentCoordinator OpponentCoordinator { get; init; }

    /// <summary>Counts where no screen has a counter.</summary>
    public Template? DragCounterPrefab { get; init; }

    public bool IsCountingDown { get; private set; }
    public bool IsPausedForSettings { get; private set; }

    static DVK_GameInputProvider? Finger => Scene.Find<DVK_GameInputProvider>();

    public void PrepareRaceStartHold()
    {
        if (!_launched) BlockRaceInput();
    }

    /// <summary>Ends with the launch. Without a rival there is nothing to count down to, and without a counter nothing to see.</summary>
    public async Task RunAfterRaceReadyAsync(CancellationToken token)
    {
        if (IsCountingDown) return;
        if (!OpponentCoordinator.IsOpponentActive)
        {
            Log.Warning("[RacePreStartCountdown] Opponent not active; skipping countdown.");
            LaunchRace();
            return;
        }

        IsCountingDown = true;
        _launched = false;
        BlockRaceInput();
        using var counting = _counting = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        try
        {
            await Explain(counting.Token);
            _activeCounter = ResolveDragCounter();
            if (_activeCounter is not null && await RunToTheEnd(_activeCounter, counting.Token)) return;
            Log.Warning("[RacePreStartCountdown] No UIDragCounter found; starting race without UI countdown.");
            await Wait.Seconds(SecondsWithoutCounter, counting.Token);
            LaunchRace();
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            // The player has left before the start.
        }
        finally
        {
            IsCountingDown = false;
            _counting = null;
        }
    }

    /// <summary>Once for each countdown.</summary>
    public void LaunchRace()
    {
        if (_launched) return;
        _launched = true;
        UnblockRaceInput();
        OpponentCoordinator.ArmOpponentForRaceStart();
        EventManager.RaceLaunch = true;
        EventManager.RaceCountdownComplete?.Invoke();
        EventManager.RaceLaunched?.Invoke();
    }

    public void PauseForSettings()
    {
        if (IsPausedForSettings || !IsCountingDown) return;
        IsPausedForSettings = true;
        _activeCounter?.PauseCountdown();
    }

    public void ResumeFromSettings()
    {
        if (!IsPausedForSettings) return;
        IsPausedForSettings = false;
        _activeCounter?.ResumeCountdown();
    }

    /// <summary>The race is left: nothing starts any more.</summary>
    public void CancelAndResetInput()
    {
        StopCounting();
        _activeCounter?.StopCountdown();
        IsCountingDown = IsPausedForSettings = false;
        UnblockRaceInput();
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ExitRace, StopCounting);

    protected override void Destroyed() => _ownCounter?.Destroy();

    void StopCounting() => _counting?.Cancel();

    /// <summary>The first race is launched for its lesson alone: it is explained while both cars stand, and counted down after that.</summary>
    static async Task Explain(CancellationToken token)
    {
        if (Scene.Find<RaceInsideInfoTutorial>() is not { IsDue: true } lesson) return;
        EventManager.RaceLaunch = true;
        await Wait.Until(() => !lesson.IsDue, token);
        EventManager.RaceLaunch = false;
    }

    UIDragCounter? ResolveDragCounter()
    {
        if (UIDragCounter.Instance is { CanCount: true } counter) return counter;
        if (DragCounterPrefab is null) return null;
        if (Scene.FindAll<Canvas>().Find(canvas => canvas.MetresPerUnit == 0) is { } canvas)
        {
            _ownCounter = DragCounterPrefab.Instantiate(canvas.SceneObject);
            return _ownCounter.GetInChildren<UIDragCounter>();
        }

        Log.Warning("[RacePreStartCountdown] No Canvas found to spawn countdown UI.");
        return null;
    }

    /// <summary>False for a counter that loses its screen while it counts: that must not keep the race from starting.</summary>
    async Task<bool> RunToTheEnd(UIDragCounter counter, CancellationToken token)
    {
        try
        {
            await counter.RunCountdownUntilRaceStartAsync(token, LaunchRace);
            return true;
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            return false;
        }
    }

    void BlockRaceInput()
    {
        InputBlock.Hold(this);
        _carThrottleInput.Value = _releaseInputRequest.Value = false;
        DVK_GameInputProvider.CurrentCarController?.SetCanControl(false);
        Finger?.PrepareDriveInputHoldForRaceCountdown();
    }

    void UnblockRaceInput()
    {
        InputBlock.Release(this);
        _releaseInputRequest.Value = false;
        DVK_GameInputProvider.CurrentCarController?.SetCanControl(true);
        Finger?.ApplyRaceLaunchDriveInput();
    }
}
