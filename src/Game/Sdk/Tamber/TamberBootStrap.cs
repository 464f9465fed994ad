/*
 * Turns the frames, pauses, focus changes and quitting of the application into events that
 * TamberAndroid connects to the plug-in. Its token ends the waits and requests of the analytics.
 */
namespace Hairpin.Game;

/// <summary>Gives the analytics their frames, and tells them what becomes of the window.</summary>
[Order(-945)]
public sealed class TamberBootStrap : Component
{
    public TamberBootStrap() => Instance = this;

    public event Action? OnEngineResume;
    public event Action? OnEnginePause;
    public event Action? OnEngineLostFocus;
    public event Action? OnEngineGainFocus;
    public event Action? OnEngineQuit;
    public event Action? OnEngineFrame;

    /// <summary>
    /// Kept per thread and set by the constructor; reading it earlier, or on another thread,
    /// throws.
    /// </summary>
    [field: ThreadStatic]
    public static TamberBootStrap Instance { get => field ?? throw new InvalidOperationException("No game is running."); private set; }

    /// <summary>Ends with the game, and with it everything that the analytics wait for.</summary>
    internal CancellationToken Token => Lifetime;

    protected override void Frame() => OnEngineFrame?.Invoke();

    protected override void Enabled()
    {
        Application.PauseChanged += OnPauseChanged;
        Application.FocusChanged += OnFocusChanged;
        Application.Quitting += OnQuitting;
    }

    /// <summary>
    /// Mirrors Enabled. Handlers left behind would keep this component reachable and be called
    /// twice after the next Enabled.
    /// </summary>
    protected override void Disabled()
    {
        Application.PauseChanged -= OnPauseChanged;
        Application.FocusChanged -= OnFocusChanged;
        Application.Quitting -= OnQuitting;
    }

    /// <summary>
    /// One change becomes one of two events: true pauses, false resumes.
    /// </summary>
    void OnPauseChanged(bool isPaused) => (isPaused ? OnEnginePause : OnEngineResume)?.Invoke();

    void OnFocusChanged(bool hasFocus) => (hasFocus ? OnEngineGainFocus : OnEngineLostFocus)?.Invoke();

    void OnQuitting() => OnEngineQuit?.Invoke();
}
