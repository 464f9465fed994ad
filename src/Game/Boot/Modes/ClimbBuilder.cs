namespace Hairpin.Game;

/// <summary>
/// Builds a mode with a mountain and progress of its own, from which the player can visit the garage: the main road or a weekend event.
/// </summary>
public abstract class ClimbBuilder : ModeBuilder
{
    [field: Inject] protected ScreenLoader Screens { get; private set; } = null!;

    bool _isReplacingCar;

    /// <summary>Whose table holds the settings of the current level.</summary>
    protected abstract EventTypes EventType { get; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ReplacePlayerCarWithNewCar, OnReplacePlayerCarAfterGarage);

    /// <summary>Loads the saved values, which takes back what wasn't saved.</summary>
    protected virtual void LoadValues()
    {
        EventManager.LoadParameterAssets?.Invoke();
        ApplyCurrentLevel(EventType);
    }

    /// <summary>Makes the car and starts the drive, for a player who comes from another mode.</summary>
    protected async Task BuildForModeTransitionAsync()
    {
        await LoadingProgressRunner.Step(0.70f, Token);
        await BuildDVKVehicleIfExists(0.75f, 0.90f);
        await LoadingProgressRunner.Step(0.97f, Token);
        Screens.Prepare(ScreenType.Idle);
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
            SaveSystem.SaveCommonParameterAssets();
            LoadValues();
            await Wait.EndOfFrame(Token);
            GetInChildren<DVK_AsyncVehicleBuilder>()?.ClearPlayerVehicleForRebuild();
            await Wait.Frame(Token);
            await BuildDVKVehicleIfExists(0.96f, 0.98f);
        }
        finally
        {
            EventManager.Place.Arrive();
            EventManager.Transitioning = _isReplacingCar = false;
        }
        await Wait.Seconds(0.2, Token);
        StartGame();
        if (!EventManager.IsStartupLoading) EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }
}
