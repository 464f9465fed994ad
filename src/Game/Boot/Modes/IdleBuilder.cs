namespace Hairpin.Game;

/// <summary>Builds the main game: loads the saved values, has the player's car made on the road, and starts the drive.</summary>
public sealed class IdleBuilder : Component, IGameModeBuilder
{
    [Inject] ILevelSettingsProvider _levelSettingsProvider = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] LevelSettingsSO _levelSettings = null!;
    [Inject] ScreenLoader _screens = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("CurrentDistance")] GenericParameter<float> _currentDistance = null!;
    [Inject("MaxDistance")] GenericParameter<float> _maxDistance = null!;

    readonly CancellationTokenSource _building = new();
    bool _isReplacingCar;

    CancellationToken Token => _building.Token;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ReplacePlayerCarWithNewCar, OnReplacePlayerCarAfterGarage);

    protected override void Destroyed() => _building.Cancel();

    public async Task PrepareAsync(CancellationToken token) => await Wait.Frame(token);

    public void Build() => Guarded(BuildAsync).Forget();

    public async Task TearDownAsync(CancellationToken token)
    {
        EventManager.GameStarted = false;
        EventManager.CleanupBuilders?.Invoke();
        _building.Cancel();
        await Wait.Frame(token);
        EventManager.ResetGame?.Invoke();
        await Wait.Frame(token);
    }

    async Task Guarded(Func<Task> build)
    {
        try
        {
            await build();
        }
        catch (Exception error) when (!Token.IsCancellationRequested)
        {
            ModeSwitcher.Instance!.ReportFailure(GameMode.Idle, error);
        }
    }

    Task BuildAsync()
    {
        EventManager.GameStarted = false;
        EventManager.LoadParameterAssets?.Invoke();
        Log.Info(FormattableString.Invariant($"Current Distance: {_currentDistance.Value} Max Distance: {_maxDistance.Value}"));
        _currentDistance.Value = _maxDistance.Value;
        TakeOverLevel();
        EventManager.PreStartGame?.Invoke();
        return EventManager.IsStartupLoading ? BuildForStartupAsync() : BuildForModeTransitionAsync();
    }

    async Task BuildForStartupAsync()
    {
        await LoadingProgressRunner.Step(0.95f, Token);
        await BuildCar(0.96f, 0.98f);
        await LoadingProgressRunner.Step(1, Token);
        EventManager.UnloadScenes?.Invoke([SceneType.Init]);
        _screens.Prepare(ScreenType.Idle);
        await LoadingProgressRunner.WaitUntilFullAsync(0.99f, token: Token);
        await Wait.Seconds(0.5, Token);
        EventManager.IsStartupLoading = false;
        StartGame();
        await Wait.Seconds(1.5, Token);
        EventManager.CloseLoadingScreen?.Invoke(ScreenType.Idle);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    async Task BuildForModeTransitionAsync()
    {
        await LoadingProgressRunner.Step(0.70f, Token);
        await BuildCar(0.75f, 0.90f);
        await LoadingProgressRunner.Step(0.97f, Token);
        _screens.Prepare(ScreenType.Idle);
        StartGame();
        await LoadingProgressRunner.EnsureBarRenderedFullAsync(Token);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    void OnReplacePlayerCarAfterGarage()
    {
        if (!_isReplacingCar) Guarded(ReplacePlayerCarAfterGarageAsync).Forget();
    }

    async Task ReplacePlayerCarAfterGarageAsync()
    {
        _isReplacingCar = true;
        try
        {
            // A load takes back whatever isn't saved.
            SaveSystem.SaveCommonParameterAssets();
            EventManager.LoadParameterAssets?.Invoke();
            await Wait.EndOfFrame(Token);
            TakeOverLevel();
            await Wait.Frame(Token);
            await BuildCar(0.96f, 0.98f);
        }
        finally
        {
            EventManager.GarageToIdleTransitionActive = EventManager.Transitioning = _isReplacingCar = false;
        }
        await Wait.Seconds(0.2, Token);
        StartGame();
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    void TakeOverLevel()
    {
        SaveSystem.SaveCommonParameterAssets();
        _levelSettingsProvider.LevelSettings = _levelSettings.GetCurrentLevelSettings(_currentLevelID.Value, EventTypes.None);
        EventManager.CurrentLevelData = _levels.GetCurrentLevelData();
    }

    async Task BuildCar(float progressStart, float progressEnd)
    {
        var builder = GetInChildren<DVK_AsyncVehicleBuilder>()!;
        void Report(float progress, string stage) => LoadingProgressRunner.ReportSegmentProgress(progress, progressStart, progressEnd);

        builder.ProgressReporter.OnProgressChanged += Report;
        var result = await builder.BuildAsync(_levels.GetCurrentCarType(), Token);
        builder.ProgressReporter.OnProgressChanged -= Report;
        Token.ThrowIfCancellationRequested();
        if (!result.Success) throw new ReadableException(result.ErrorMessage);
    }

    static void StartGame()
    {
        EventManager.GameStarted = true;
        EventManager.StartGame?.Invoke();
    }
}
