/*
 * Runs the main road's build in one of two ways, after loading the values and setting the current
 * distance to the furthest one reached. At startup it also unloads the initial scene and closes
 * the loading screen itself; otherwise ClimbBuilder's transition does the rest.
 */
namespace Hairpin.Game;

/// <summary>Builds the main game: loads the saved values, has the player's car made on the road, and starts the drive.</summary>
public sealed class IdleBuilder : ClimbBuilder
{
    [Inject("CurrentDistance")] GenericParameter<float> _currentDistance = null!;
    [Inject("MaxDistance")] GenericParameter<float> _maxDistance = null!;

    protected override EventTypes EventType => EventTypes.None;

    protected override Task BuildAsync()
    {
        LoadValues();
        Log.Info(FormattableString.Invariant($"Current Distance: {_currentDistance.Value} Max Distance: {_maxDistance.Value}"));
        // Must follow LoadValues, which would overwrite it: with 120 and 450 loaded, the drive
        // starts at 450.
        _currentDistance.Value = _maxDistance.Value;
        SaveSystem.SaveCommonParameterAssets();
        EventManager.PreStartGame?.Invoke();
        return EventManager.IsStartupLoading ? BuildForStartupAsync() : BuildForModeTransitionAsync();
    }

    async Task BuildForStartupAsync()
    {
        await LoadingProgressRunner.Step(0.95f, Token);
        await BuildDVKVehicleIfExists(0.96f, 0.98f);
        await LoadingProgressRunner.Step(1, Token);
        EventManager.UnloadScenes?.Invoke([SceneType.Init]);
        Screens.Prepare(ScreenType.Idle);
        // The fill eases towards 1 in ever smaller steps, so the wait settles for 0.99.
        await LoadingProgressRunner.WaitUntilFullAsync(0.99f, token: Token);
        await Wait.Seconds(0.5, Token);
        EventManager.IsStartupLoading = false;
        StartGame();
        await Wait.Seconds(1.5, Token);
        EventManager.CloseLoadingScreen?.Invoke(ScreenType.Idle);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }
}
