using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Makes the mouse the game's one finger, and passes on keys and focus.</summary>
sealed class WindowInput : IDisposable
{
    static readonly (Key Key, KeyboardKey Source)[] Keys =
        [.. Enum.GetValues<Key>().Select(key => (key, Enum.Parse<KeyboardKey>(key.ToString())))];

    readonly X11Mouse? _x11 = X11Mouse.TryListen();
    readonly WindowTyping _typing = new();
    bool _wasDown, _wasFocused, _isLocked;
    MouseCursor _cursor;

    public WindowInput() => Gamepad.Device = new WindowGamepad();

    public void Deliver()
    {
        // Only a change counts: without a window manager a window never has the focus, and still gets clicks.
        bool focused = Raylib.IsWindowFocused();
        if (focused != _wasFocused)
            Application.HasFocus = _wasFocused = focused;
        Application.IsPaused = Raylib.IsWindowMinimized();

        if (Pointer.IsLocked != _isLocked)
            Lock(_isLocked = Pointer.IsLocked);
        if (_x11 is null)
            Follow(new(Raylib.GetMousePosition(), Raylib.IsMouseButtonDown(MouseButton.Left)));
        while (_x11?.States.TryDequeue(out var mouse) == true)
            Follow(mouse);
        Pointer.Roll(Raylib.GetMouseWheelMove());
        ShowWhatCanBeClicked();

        foreach (var (key, source) in Keys)
            Keyboard.Set(key, Raylib.IsKeyDown(source));
        _typing.Deliver();
        for (int tapped; (tapped = Raylib.GetKeyPressed()) != 0;)
        {
            Tap((KeyboardKey)tapped);
            _typing.Tap((KeyboardKey)tapped);
        }
    }

    public void Dispose() => _x11?.Dispose();

    /// <summary>From pixels below the window's top left to the canvas, which lies in the window's middle.</summary>
    static Vector2 ToCanvas(Vector2 pixel, Vector2 window) =>
        (pixel - window / 2) * new Vector2(1, -1) / MathF.Max(InterfaceBatch.ScaleFor(window), 0.01f) + Canvas.SizeFor(window) / 2;

    static void Lock(bool isLocked)
    {
        if (isLocked)
            Raylib.DisableCursor();
        else
            Raylib.EnableCursor();
    }

    void Follow(MouseState mouse)
    {
        var window = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        if (!_isLocked)
            Pointer.Move(ToCanvas(mouse.Position, window));
        if (mouse.IsDown && !_wasDown)
        {
            Application.HasFocus = true;
            Pointer.Press();
        }
        if (!mouse.IsDown || !_isLocked && Vector2.Clamp(mouse.Position, Vector2.Zero, window) != mouse.Position)
            Pointer.Release();
        _wasDown = mouse.IsDown;
    }

    void ShowWhatCanBeClicked()
    {
        EventSystem.Hover(Raylib.IsCursorOnScreen());
        var cursor = EventSystem.Hovered switch
        {
            null => MouseCursor.Default,
            TextField => MouseCursor.IBeam,
            _ => MouseCursor.PointingHand,
        };
        if (cursor != _cursor)
            Raylib.SetMouseCursor(cursor);
        _cursor = cursor;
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
