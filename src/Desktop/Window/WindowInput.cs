using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Makes the mouse the game's one finger, and passes on keys and focus.</summary>
sealed class WindowInput
{
    static readonly (Key Key, KeyboardKey Source)[] Keys =
        [.. Enum.GetValues<Key>().Select(key => (key, Enum.Parse<KeyboardKey>(key.ToString())))];

    readonly QuickClicks? _quickClicks = OperatingSystem.IsLinux() ? new QuickClicks() : null;
    bool _wasClicked, _wasFocused;

    public void Poll()
    {
        _wasClicked = _quickClicks?.IsPressWaiting() ?? false;
        Raylib.PollInputEvents();
    }

    public void Deliver()
    {
        var window = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var mouse = Raylib.GetMousePosition();
        bool pressed = _wasClicked || Raylib.IsMouseButtonPressed(MouseButton.Left);

        // Only a change counts: without a window manager a window never has the focus, and still gets clicks.
        bool focused = Raylib.IsWindowFocused();
        if (focused != _wasFocused || pressed)
            Application.HasFocus = focused || pressed;
        _wasFocused = focused;
        Application.IsPaused = Raylib.IsWindowMinimized();

        Pointer.Move(ToCanvas(mouse, window));
        Pointer.Roll(Raylib.GetMouseWheelMove());
        if (pressed)
            Pointer.Press();
        if (!Raylib.IsMouseButtonDown(MouseButton.Left) || Vector2.Clamp(mouse, Vector2.Zero, window) != mouse)
            Pointer.Release();

        foreach (var (key, source) in Keys)
            Keyboard.Set(key, Raylib.IsKeyDown(source));
        for (int tapped; (tapped = Raylib.GetKeyPressed()) != 0;)
            Tap((KeyboardKey)tapped);
    }

    /// <summary>From pixels below the window's top left to the canvas, which lies in the window's middle.</summary>
    public static Vector2 ToCanvas(Vector2 pixel, Vector2 window)
    {
        float scale = MathF.Max(MathF.Min(window.X / Canvas.Size.X, window.Y / Canvas.Size.Y), 0.01f);
        return (pixel - window / 2) * new Vector2(1, -1) / scale + Canvas.Size / 2;
    }

    static void Tap(KeyboardKey tapped)
    {
        foreach (var (key, source) in Keys)
        {
            if (source == tapped)
                Keyboard.Set(key, isDown: true);
        }
    }
}
