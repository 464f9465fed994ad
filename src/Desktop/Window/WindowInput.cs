using Hairpin.Game;
using Raylib_cs;
using GamepadButton = Hairpin.Engine.GamepadButton;

namespace Hairpin.Desktop;

/// <summary>Makes the mouse the game's one finger, or a few keys or a gamepad, and passes on keys and focus.</summary>
sealed class WindowInput : IDisposable
{
    static readonly (Key Key, KeyboardKey Source)[] Keys =
        [.. Enum.GetValues<Key>().Select(key => (key, Enum.Parse<KeyboardKey>(key.ToString())))];

    readonly IMouseLog? _mouse = (IMouseLog?)X11Mouse.TryListen() ?? WindowsMouse.TryListen();
    readonly WindowTyping _typing = new();
    readonly KeyFinger _keyFinger = new();
    readonly HashSet<KeyboardKey> _tapped = [];
    bool _wasFocused, _isLocked;

    /// <summary>The mouse's button went down in the window and is still held, wherever the mouse is now.</summary>
    bool _isMouseDown;

    /// <summary>Enter was meant for a text or the window, and presses nothing until it is up.</summary>
    bool _isEnterTaken;

    MouseCursor _cursor;
    SceneObject? _hand;

    public WindowInput() => Gamepad.Device = new WindowGamepad();

    /// <summary>F11, or Alt and Enter.</summary>
    public bool AsksForFullScreen { get; private set; }

    public void Deliver()
    {
        // Only a change counts: without a window manager a window never has the focus, and still gets clicks.
        bool focused = Raylib.IsWindowFocused();
        if (focused != _wasFocused) Application.HasFocus = _wasFocused = focused;
        Application.IsPaused = Raylib.IsWindowMinimized();

        // A window that is put away may never hear that the button was let go.
        if (!Application.HasFocus) _isMouseDown = false;

        if (Pointer.IsLocked != _isLocked) Lock(_isLocked = Pointer.IsLocked);
        if (_mouse is null)
            Follow(new(Raylib.GetMousePosition(), Raylib.IsMouseButtonDown(MouseButton.Left), Raylib.IsMouseButtonPressed(MouseButton.Left)));
        while (_mouse?.States.TryDequeue(out var mouse) == true) Follow(mouse);
        Pointer.Roll(Raylib.GetMouseWheelMove());
        ShowWhatCanBeClicked();

        foreach (var (key, source) in Keys) Keyboard.Set(key, Raylib.IsKeyDown(source));
        _typing.Deliver();
        _tapped.Clear();
        AsksForFullScreen = false;
        for (int tapped; (tapped = Raylib.GetKeyPressed()) != 0;)
        {
            if (tapped == (int)KeyboardKey.F11 || (tapped == (int)KeyboardKey.Enter && IsDown(KeyboardKey.LeftAlt, KeyboardKey.RightAlt)))
            {
                // It means the window alone, and ends no text.
                AsksForFullScreen = true;
                continue;
            }
            _tapped.Add((KeyboardKey)tapped);
            Tap((KeyboardKey)tapped);
            _typing.Tap((KeyboardKey)tapped);
        }
        _keyFinger.HasRoad = !EventManager.IsGarageOpened;
        var keys = ReadFingerKeys();

        // A mouse that has come down on the road beside a key goes on when the key is let go.
        if (_keyFinger.IsDown && _isMouseDown) keys = keys with { Holds = true };
        if (_keyFinger.IsDown || !_isMouseDown) _keyFinger.Follow(keys);
        else _keyFinger.FollowBesideMouse(keys);
        ShowWhatKeysChoose();
    }

    public void Dispose() => _mouse?.Dispose();

    /// <summary>From pixels below the window's top left to the canvas, which lies in the window's middle.</summary>
    static Vector2 ToCanvas(Vector2 pixel, Vector2 window) =>
        (pixel - window / 2) * new Vector2(1, -1) / MathF.Max(InterfaceBatch.ScaleFor(window), 0.01f) + Canvas.SizeFor(window) / 2;

    static void Lock(bool isLocked)
    {
        if (isLocked) Raylib.DisableCursor();
        else Raylib.EnableCursor();
    }

    /// <summary>With <c>--dev</c> all but Escape belong to the developer.</summary>
    FingerKeys ReadFingerKeys()
    {
        var enters = IsDown(KeyboardKey.Enter, KeyboardKey.KpEnter);
        _isEnterTaken = enters && (_isEnterTaken || TextField.Focused is not null || IsDown(KeyboardKey.LeftAlt, KeyboardKey.RightAlt));
        if (!Application.HasFocus) return default;

        var leaves = IsDown(KeyboardKey.Escape);
        if (Application.IsDev) return new(Holds: false, Drags: 0, leaves);

        var drives = Gamepad.RightTrigger > 0.3f || IsMeant(KeyboardKey.W, KeyboardKey.Up);
        var right = IsMeant(KeyboardKey.Right, KeyboardKey.D) || Gamepad.Held(GamepadButton.Right);
        var left = IsMeant(KeyboardKey.Left, KeyboardKey.A) || Gamepad.Held(GamepadButton.Left);
        var up = IsMeant(KeyboardKey.Up, KeyboardKey.W) || Gamepad.Held(GamepadButton.Up);
        var down = IsMeant(KeyboardKey.Down, KeyboardKey.S) || Gamepad.Held(GamepadButton.Down);
        return new(
            drives || IsMeant(KeyboardKey.Space) || (enters && !_isEnterTaken) || Gamepad.Held(GamepadButton.South),
            right == left ? Gamepad.LeftStick.X : right ? 1 : -1,
            leaves || Gamepad.Held(GamepadButton.East),
            drives,
            up == down ? Gamepad.LeftStick.Y : up ? 1 : -1);
    }

    /// <summary>Whoever types means the text. A gamepad works beside it.</summary>
    bool IsMeant(params ReadOnlySpan<KeyboardKey> keys) => TextField.Focused is null && IsDown(keys);

    /// <summary>One of them is held, or was tapped since the last frame.</summary>
    bool IsDown(params ReadOnlySpan<KeyboardKey> keys)
    {
        foreach (var key in keys)
        {
            if (Raylib.IsKeyDown(key) || _tapped.Contains(key)) return true;
        }
        return false;
    }

    void Follow(MouseState mouse)
    {
        var place = ToCanvas(mouse.Position, new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
        if (mouse.IsPress) _keyFinger.GiveWayTo(place);
        _isMouseDown = mouse.IsPress || (_isMouseDown && mouse.IsDown);
        if (_keyFinger.IsDown) return;

        if (!_isLocked) Pointer.Move(place);
        if (mouse.IsPress)
        {
            Application.HasFocus = true;
            Pointer.Press();
        }
        if (!_isMouseDown) Pointer.Release();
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
        if (cursor != _cursor) Raylib.SetMouseCursor(cursor);
        _cursor = cursor;
    }

    /// <summary>A hand lies on it as a mouse's would: a light alone would be lost among buttons that glow.</summary>
    void ShowWhatKeysChoose()
    {
        var chosen = (_keyFinger.Chosen is Slider slider ? slider.Handle : _keyFinger.Chosen?.RectTransform)?.SceneObject;
        if (_hand?.Parent != chosen)
        {
            _hand?.Destroy();
            _hand = chosen?.Add(Kit.ChoosingHand(chosen));
        }
        _hand?.Children[0].Active = _keyFinger.HasSlider;
    }

    static void Tap(KeyboardKey tapped)
    {
        foreach (var (key, source) in Keys)
        {
            if (source == tapped) Keyboard.Set(key, isDown: true);
        }
    }
}
