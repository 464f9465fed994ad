namespace Hairpin.Game;

/// <summary>Stops both cars and the countdown, and lets them go on as they were, once nobody asks for the pause any more.</summary>
public sealed class RacePause
{
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject] RaceResult _result = null!;

    readonly HashSet<Component> _askers = [];
    HeldBody? _heldCar;

    public bool IsPaused { get; private set; }

    /// <summary>It goes with its race, and takes the block along if the race is left from the pause.</summary>
    static RaceOpponentCoordinator? Holder => RaceOpponentCoordinator.Current;

    static RacePreStartCountdown? Countdown => Scene.Find<RacePreStartCountdown>();

    /// <summary>Not once somebody has crossed the line: the rest runs by itself, and nobody may drive on.</summary>
    public void PauseRace(Component asker)
    {
        _askers.Add(asker);
        if (IsPaused || _result.Winner is not null) return;
        IsPaused = true;
        _carThrottleInput.Value = false;
        if (Holder is { } race) InputBlock.Hold(race);
        FreezePlayerVehicle();
        Countdown?.PauseForSettings();
        RaceOpponentCoordinator.Current?.PauseForSettings();
    }

    public void ResumeRace(Component asker)
    {
        if (!_askers.Remove(asker) || _askers.Count > 0 || !IsPaused) return;
        IsPaused = false;
        if (Holder is { } race) InputBlock.Release(race);
        UnfreezePlayerVehicle();
        RaceOpponentCoordinator.Current?.ResumeFromSettings();
        Countdown?.ResumeFromSettings();

        // Before the start, the countdown gives the car back.
        if (Countdown is { IsCountingDown: true } || !EventManager.RaceLaunch) return;
        DVK_GameInputProvider.CurrentCarController?.SetCanControl(true);
        Scene.Find<DVK_GameInputProvider>()?.ApplyRaceLaunchDriveInput();
    }

    /// <summary>The race is being left: nothing of it goes on.</summary>
    public void Forget()
    {
        _askers.Clear();
        (IsPaused, _heldCar) = (false, null);
    }

    void FreezePlayerVehicle()
    {
        if (DVK_GameInputProvider.CurrentCarController is not { } car || !car.Lives()) return;
        car.SetCanControl(false);
        _heldCar = new(car.Rigid);
    }

    void UnfreezePlayerVehicle()
    {
        _heldCar?.Release();
        _heldCar = null;
    }
}
