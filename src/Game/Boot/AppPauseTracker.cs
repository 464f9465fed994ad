namespace Hairpin.Game;

/// <summary>Tells the hub when the window is minimised and when it comes back.</summary>
public sealed class AppPauseTracker : Component
{
    protected override void Listen(Wires wires) => wires.On(ref Application.PauseChanged, OnPauseChanged);

    static void OnPauseChanged(bool isPaused)
    {
        EventManager.IsAppPaused = isPaused;
        EventManager.AppPauseStateChanged?.Invoke(isPaused);
    }
}
