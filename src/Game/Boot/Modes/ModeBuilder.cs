namespace Hairpin.Game;

/// <summary>
/// What the builders of all modes share: a build that runs on by itself and ends with its mode, the player's car, and the farewell. A
/// build that fails leads the player back to the road.
/// </summary>
public abstract class ModeBuilder : Component, IGameModeBuilder
{
    readonly CancellationTokenSource _building = new();

    [Inject] ILevelSettingsProvider _levelSettingsProvider = null!;
    [Inject] LevelSettingsSO _levelSettings = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    [field: Inject] protected ILevelDatabaseProvider Levels { get; private set; } = null!;

    /// <summary>Ends when the mode is left.</summary>
    protected CancellationToken Token => _building.Token;

    public async Task PrepareAsync(CancellationToken token) => await Wait.Frame(token);

    public void Build() => Guarded(BuildAsync).Forget();

    public virtual async Task TearDownAsync(CancellationToken token)
    {
        EventManager.GameStarted = false;
        EventManager.CleanupBuilders?.Invoke();
        _building.Cancel();
        await Wait.Frame(token);
        EventManager.ResetGame?.Invoke();
        await Wait.Frame(token);
    }

    protected static void StartGame()
    {
        EventManager.GameStarted = true;
        EventManager.StartGame?.Invoke();
    }

    protected abstract Task BuildAsync();

    /// <summary>Gives the car the stats of the current level, as the table of an event or of the main road has them.</summary>
    protected void ApplyCurrentLevel(EventTypes eventType)
    {
        _levelSettingsProvider.LevelSettings = _levelSettings.GetCurrentLevelSettings(_currentLevelID.Value, eventType);
        if (_levelSettingsProvider.LevelSettings is null)
            Log.Error($"[{GetType().Name}] LevelSettingsSO.GetCurrentLevelSettings returned null. "
                + "Fill the sheet LevelSettings, or fix CurrentLevelID.");
        EventManager.CurrentLevelData = Levels.GetCurrentLevelData();
    }

    protected override void Destroyed() => _building.Cancel();

    protected async Task Guarded(Func<Task> build)
    {
        try
        {
            await build();
        }
        catch (Exception error) when (!Token.IsCancellationRequested)
        {
            Log.Error($"{GetType().Name}: BuildAsync error {error}");
            ModeSwitcher.Instance!.LeadBack(ModeSwitcher.Instance.Manager.ActiveMode, error);
        }
    }

    /// <summary>Has the vehicle builder below this one, if any, make the player's car, and moves the loading bar meanwhile.</summary>
    protected async Task<DVK_CarControllerV4?> BuildDVKVehicleIfExists(float progressStart, float progressEnd)
    {
        if (GetInChildren<DVK_AsyncVehicleBuilder>() is not { } builder)
        {
            Log.Info($"[{GetType().Name}] No DVK_AsyncVehicleBuilder found in children, skipping DVK build.");
            return null;
        }

        Log.Info($"[{GetType().Name}] DVK_AsyncVehicleBuilder found, starting vehicle build...");

        void Report(float progress, string stage) => LoadingProgressRunner.ReportSegmentProgress(progress, progressStart, progressEnd);

        builder.ProgressReporter.OnProgressChanged += Report;
        var result = await builder.BuildAsync(Levels.GetCurrentCarType(), Token);
        builder.ProgressReporter.OnProgressChanged -= Report;
        Token.ThrowIfCancellationRequested();
        return result.Success ? result.SpawnedVehicle : throw new ReadableException(result.ErrorMessage);
    }
}
