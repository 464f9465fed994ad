namespace Hairpin.Engine;

/// <summary>The program around the game: its folder, its focus, its end.</summary>
public static class Application
{
    [ThreadStatic] static bool _lostFocus;

    [ThreadStatic] public static Action<bool>? FocusChanged;

    /// <summary>The window was minimised (true) or came back.</summary>
    [ThreadStatic] public static Action<bool>? PauseChanged;

    [ThreadStatic] public static Action? Quitting;

    public static string DataFolder => GameLoop.Current.Settings.DataFolder!;
    public static bool IsDev => GameLoop.Current.Settings.IsDev;

    /// <summary>True in tests and simulations; see <see cref="LoopSettings.VirtualStart"/>.</summary>
    public static bool IsVirtual => GameLoop.Current.Settings.VirtualStart is not null;

    [field: ThreadStatic] public static bool IsQuitting { get; private set; }

    /// <summary>The game has asked the window to close.</summary>
    [field: ThreadStatic] public static bool WantsToQuit { get; private set; }

    /// <summary>Set by the window. Without focus the finger is up.</summary>
    public static bool HasFocus
    {
        get => !_lostFocus;
        set
        {
            if (value == HasFocus) return;
            _lostFocus = !value;
            if (_lostFocus) Pointer.Release();
            FocusChanged?.Invoke(value);
        }
    }

    /// <summary>Set by the window.</summary>
    [field: ThreadStatic]
    public static bool IsPaused
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            PauseChanged?.Invoke(value);
        }
    }

    /// <summary>Asks the window to keep the screen lit: a finger that only holds is no sign of life to the system.</summary>
    [field: ThreadStatic] public static bool StaysAwake { get; set; }

    /// <summary>Ends the program after this frame, as if the player had closed the window.</summary>
    public static void Quit() => WantsToQuit = true;

    internal static void AnnounceQuit()
    {
        IsQuitting = true;
        foreach (var listener in Delegate.EnumerateInvocationList(Quitting))
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                Log.Error("Quitting", error);
            }
        }
    }
}
