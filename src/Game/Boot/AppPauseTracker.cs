namespace Hairpin.Game;

/// <summary>Tells the hub when the window is minimised and when it comes back.</summary>
public sealed class AppPauseTracker : Component
{
    /// <summary>The one tracker of a game.</summary>
    public static SceneObject Bootstrap() => new SceneObject("[AppPauseTracker]").With(new AppPauseTracker());

    protected override void Listen(Wires wires) => wires.On(ref Application.PauseChanged, OnPauseChanged);

    static void OnPauseChanged(bool isPaused)
    {
        EventManager.IsAppPaused = isPaused;
        EventManager.AppPauseStateChanged?.Invoke(isPaused);
    }
}
