namespace Hairpin.Game;

/// <summary>
/// Builds a mode with a mountain and progress of its own, from which the player can visit the garage: the main road or a weekend event.
/// </summary>
public abstract class ClimbBuilder : ModeBuilder
{
    [Inject] ILevelSettingsProvider _levelSettingsProvider = null!;
    [Inject] LevelSettingsSO _levelSettings = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    bool _isReplacingCar;

    /// <summary>Whose table holds the settings of the current level.</summary>
    protected abstract EventTypes EventType { get; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.ReplacePlayerCarWithNewCar, OnReplacePlayerCarAfterGarage);

    /// <summary>Loads the saved values, which takes back what wasn't saved.</summary>
    protected virtual void LoadValues()
    {
        EventManager.LoadParameterAssets?.Invoke();
        _levelSettingsProvider.LevelSettings = _levelSettings.GetCurrentLevelSettings(_currentLevelID.Value, EventType);
        if (_levelSettingsProvider.LevelSettings is null)
            Log.Error($"[{GetType().Name}] LevelSettingsSO.GetCurrentLevelSettings returned null. "
                + "Fill the sheet LevelSettings, or fix CurrentLevelID.");
        EventManager.CurrentLevelData = Levels.GetCurrentLevelData();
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
