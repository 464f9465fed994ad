using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Where the window stands and how large it is: it opens as the player left it, fills the screen and comes back from there.</summary>
sealed class WindowShape
{
    const string SizeKey = "WindowSize", ShapeKey = "WindowShape", MonitorKey = "WindowMonitor";
    const string Maximised = "maximised", Full = "full", FullOverMaximised = "full over maximised";

    /// <summary>A window manager changes size and state one after the other; what lies between is nobody's wish.</summary>
    const double SecondsToSettle = 0.5;

    /// <summary>Some window managers never let a window go where it likes.</summary>
    const double SecondsToArrive = 10;

    double _settlesAt = double.PositiveInfinity;

    /// <summary>The monitor on which the window was left, until it stands there.</summary>
    int? _awaitedOn;
    double _arrivedAt;

    /// <summary>The size that a window which fills the screen goes back to, too.</summary>
    public static WindowSize? SizeLeft => WindowSize.TryParse(Preferences.GetString(SizeKey));

    static bool IsFull => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    /// <summary>For the window that has just opened in <see cref="SizeLeft"/>.</summary>
    public void Restore()
    {
        int left = Preferences.GetInt(MonitorKey), current = Raylib.GetCurrentMonitor();
        var monitor = left >= 0 && left < Raylib.GetMonitorCount() ? left : current;
        FitTo(monitor);
        if (monitor == current) Fill();
        else _awaitedOn = monitor;
    }

    public void ToggleFullScreen()
    {
        if (Raylib.IsWindowMaximized() && !IsFull) Preferences.SetString(ShapeKey, Maximised);
        Toggle();
        if (IsFull || Preferences.GetString(ShapeKey) is not (Maximised or FullOverMaximised)) return;

        // Raylib remembers the size alone.
        if (SizeLeft is { } size) Raylib.SetWindowSize(size.Width, size.Height);
        Raylib.MaximizeWindow();
    }

    /// <summary>Call it in every frame.</summary>
    public void Watch()
    {
        if (_awaitedOn is { } monitor)
        {
            Arrive(monitor);
            return;
        }
        if (Raylib.IsWindowResized()) _settlesAt = Raylib.GetTime() + SecondsToSettle;
        if (Raylib.GetTime() >= _settlesAt) Remember();
    }

    /// <summary>Call it before the window closes.</summary>
    public void Leave()
    {
        if (_settlesAt < double.PositiveInfinity) Remember();

        // Else Raylib takes the program's next window for a full one, and gives it no frame.
        if (IsFull) Raylib.ToggleBorderlessWindowed();
    }

    /// <summary>A new player's window has the monitor's shape. One that was left on a larger monitor keeps its own.</summary>
    static void FitTo(int monitor)
    {
        const float Share = 0.8f, MostInSoftware = 1280;
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = SizeLeft is { } own ? new Vector2(own.Width, own.Height) : room;
        if (room.Y <= WindowSize.Smallest.Height || (size.X < room.X && size.Y < room.Y)) return;

        size *= Share * MathF.Min(room.X / size.X, room.Y / size.Y);

        // The processor can't fill more pixels in time, and the game would run in slow motion.
        if (Gl.IsSoftware && SizeLeft is null) size *= MathF.Min(1, MostInSoftware / MathF.Max(size.X, size.Y));
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Centre(monitor, size);
    }

    static void Centre(int monitor, Vector2 size)
    {
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    static void Fill()
    {
        var shape = Preferences.GetString(ShapeKey);
        if (shape is Maximised) Raylib.MaximizeWindow();
        if (shape is Full or FullOverMaximised) Toggle();
    }

    static void Toggle()
    {
        Raylib.ToggleBorderlessWindowed();

        // Raylib would keep the game in front of the window to which the player turns.
        if (IsFull) Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>A window manager may put a new window elsewhere once more after it was moved.</summary>
    void Arrive(int monitor)
    {
        var now = Raylib.GetTime();
        if (Raylib.GetCurrentMonitor() != monitor)
        {
            Centre(monitor, new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
            _arrivedAt = now;
        }
        if (now < Math.Min(_arrivedAt + SecondsToSettle, SecondsToArrive)) return;

        _awaitedOn = null;
        Fill();
    }

    void Remember()
    {
        _settlesAt = double.PositiveInfinity;
        if (Raylib.IsWindowMinimized()) return;

        Preferences.SetInt(MonitorKey, Raylib.GetCurrentMonitor());
        var wasMaximised = Preferences.GetString(ShapeKey) is Maximised or FullOverMaximised;
        if (IsFull)
        {
            Preferences.SetString(ShapeKey, wasMaximised ? FullOverMaximised : Full);
            return;
        }
        Preferences.SetString(ShapeKey, Raylib.IsWindowMaximized() ? Maximised : "");
        if (!Raylib.IsWindowMaximized())
            Preferences.SetString(SizeKey, new WindowSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()).ToString());
    }
}
