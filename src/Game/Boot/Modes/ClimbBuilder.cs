namespace Hairpin.Game;

/// <summary>
/// Builds a mode with a mountain and progress of its own, from which the player can visit the garage: the main road or a weekend event.
/// </summary>
public abstract class ClimbBuilder : ModeBuilder
{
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
            EventManager.GarageToIdleTransitionActive = EventManager.Transitioning = _isReplacingCar = false;
        }
        await Wait.Seconds(0.2, Token);
        StartGame();
        if (!EventManager.IsStartupLoading) EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }
}
