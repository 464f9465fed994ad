namespace Hairpin.Game;

/// <summary>Builds a race: its road, the player's car and a rival beside it. The countdown then starts both.</summary>
public sealed class RaceBuilder : ModeBuilder
{
    /// <summary>Where both cars stand at the start.</summary>
    public const float RaceStartDistanceMeters = 10;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] RaceResult _result = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;
    [Inject("RaceMode")] GenericParameter<RaceMode> _raceMode = null!;
    [Inject("gamePlace")] GenericParameter<string> _gamePlace = null!;
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    /// <summary>Runs ahead of the rival, as the player's own cube does.</summary>
    public required Template OpponentGuideCube { get; init; }

    RaceOpponentCoordinator Opponent => field ??= GetInChildren<RaceOpponentCoordinator>()!;
    RacePreStartCountdown Countdown => field ??= GetInChildren<RacePreStartCountdown>()!;
    MountainManager Mountain => field ??= GetInChildren<MountainManager>()!;

    /// <summary>Puts whoever races to the start. The distances of the main road lie elsewhere.</summary>
    public static void ResetRaceStartDistance(IHillDistanceParameters distances) =>
        distances.Current.Value = distances.Max.Value = RaceStartDistanceMeters;

    public override async Task TearDownAsync(CancellationToken token)
    {
        try
        {
            Countdown.CancelAndResetInput();
            Opponent.TearDown();
            Mountain.ResetRaceDifficultyLogging();
            EventManager.Place.EndRace();
            EventManager.RaceLaunch = EventManager.RaceStart = _raceActive.Value = false;
            _raceMode.Value = RaceMode.None;
            await base.TearDownAsync(token);
        }
        finally
        {
            EventManager.SuppressHillDistanceDiskSave = false;
        }
    }

    protected override async Task BuildAsync()
    {
        LoadRace();
        LoadingProgressRunner.Report(0.72f);
        EventManager.PreStartGame?.Invoke();
        await Wait.Frame(Token);

        var car = await BuildDVKVehicleIfExists(0.75f, 0.88f);
        car?.RefreshLimitMaxSpeedMultipliers();
        await LoadingProgressRunner.Step(0.88f, Token);
        await BuildOpponentIfExists();
        LoadingProgressRunner.Report(0.95f);
        Countdown.PrepareRaceStartHold();
        StartGame();

        await LoadingProgressRunner.EnsureBarRenderedFullAsync(Token);
        if (!EventManager.IsStartupLoading) EventManager.ChangeScreen?.Invoke(ScreenType.RaceScreen);
        await Wait.Frame(Token);
        await Countdown.RunAfterRaceReadyAsync(Token);
    }

    /// <summary>A rival that can't be built is logged, and the player races alone.</summary>
    async Task BuildOpponentIfExists()
    {
        Opponent.VehicleBuilder.SetGuideCubeTemplate(OpponentGuideCube);
        await Opponent.InitializeAsync(Token);
    }

    /// <summary>Nothing here belongs to the main road: a race has distances of its own, and pays when it is won.</summary>
    void LoadRace()
    {
        SaveSystem.SaveCommonParameterAssets();
        EventManager.Place.Road = Road.Race;
        EventManager.SuppressHillDistanceDiskSave = true;
        EventManager.GameStarted = EventManager.RaceLaunch = _isAWD.Value = _isReverse.Value = false;
        _raceActive.Value = true;
        _result.Winner = null;
        _raceMode.Value = RaceMode.TimeAgainst;
        _gamePlace.Value = "idle";
        LoadingProgressRunner.Report(0.68f);
        EventManager.LoadParameterAssets?.Invoke();
        ResetRaceStartDistance(_hillDistance);
        Mountain.SyncCurrentMountainForRaceMode();
        ApplyCurrentLevel(EventTypes.None);
    }
}
