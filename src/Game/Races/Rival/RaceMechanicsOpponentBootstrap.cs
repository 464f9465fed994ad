namespace Hairpin.Game;

/// <summary>Brings a rival to the start by itself and sends it off, for as long as it lives.</summary>
public sealed class RaceMechanicsOpponentBootstrap : Component
{
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;

    public required RaceOpponentCoordinator Coordinator { get; init; }
    public required MountainManager MountainManager { get; init; }

    /// <summary>Without it the rival starts as soon as it is built.</summary>
    public RacePreStartCountdown? PreStartCountdown { get; init; }

    protected override void Started() => RunAsync().Forget();

    protected override void Destroyed()
    {
        PreStartCountdown?.CancelAndResetInput();
        Coordinator.TearDown();
        EventManager.Place.EndRace();
        EventManager.SuppressHillDistanceDiskSave = false;
    }

    async Task RunAsync()
    {
        EventManager.Place.Road = Road.Race;
        EventManager.SuppressHillDistanceDiskSave = true;
        DVK_GameInputProvider.CurrentCarController?.RefreshLimitMaxSpeedMultipliers();
        _isAWD.Value = _isReverse.Value = false;
        RaceBuilder.ResetRaceStartDistance(_hillDistance);
        MountainManager.SyncCurrentMountainForRaceMode();
        await Wait.Frame(Lifetime);
        await Coordinator.InitializeAsync(Lifetime);
        if (PreStartCountdown is null) Coordinator.StartOpponentEngine();
        else await PreStartCountdown.RunAfterRaceReadyAsync(Lifetime);
    }
}
