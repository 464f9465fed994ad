/*
 * Takes the player from the garage back to the road. A click restores the car's lights, makes the
 * driven car current again, and then closes the garage in one of two ways: at once if a car
 * controller still exists, or behind a transition in which the road replaces the car. GameStarted
 * is false throughout and turns true only once the chosen way has finished.
 */
namespace Hairpin.Game;

/// <summary>Leaves the garage in the car that drove in, whichever is on show.</summary>
public sealed class GarageDriveButton_B : Component
{
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;

    public required QVButton Button { get; init; }

    public async Task OnButtonClickedAsync()
    {
        if (!EventManager.IsGarageOpened) return;

        // Read before both flags are cleared below, because CloseForSameCar needs the old answer
        // to decide whether the idle drive must restart.
        var wasElsewhere = _levelDatabaseProvider.SettedCurrentLevelData || EventManager.LeavedCustomerGarage;
        DVK_GameInputProvider.CurrentCarController?.GetAllInChildren<CarLightProps>(includeInactive: true).ForEach(lamps => lamps.RestoreLights());
        GarageExit.ChooseDrivenCar(_levelDatabaseProvider);
        _levelDatabaseProvider.SettedCurrentLevelData = EventManager.LeavedCustomerGarage = false;
        EventManager.GameStarted = false;
        if (DVK_GameInputProvider.CurrentCarController is null) await CloseForNewCar();
        else CloseForSameCar(wasElsewhere);

        // Outside a weekend event the car ID follows the current level, which ChooseDrivenCar may
        // just have switched.
        if (!EventManager.WeekendEventLoaded) _carID.Value = _currentLevelID.Value;
        EventManager.GameStarted = true;
    }

    protected override void Created() => Button.Clicked += () => OnButtonClickedAsync().Forget();

    static void CloseForSameCar(bool wasElsewhere)
    {
        GarageExit.Close();
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        if (wasElsewhere) EventManager.RestartIdleWithSameCar?.Invoke();
    }

    /// <summary>The car that drove in is gone: the road builds it anew behind the transition.</summary>
    async Task CloseForNewCar()
    {
        EventManager.ChangeScreen?.Invoke(ScreenType.Transition);
        GarageExit.Close(GarageVisit.Leaving);
        EventManager.ReplacePlayerCarWithNewCar?.Invoke();
        await Wait.Until(() => !EventManager.Transitioning, Lifetime);
        await Wait.Seconds(0.3, Lifetime);
    }
}
