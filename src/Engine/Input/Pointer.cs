namespace Hairpin.Engine;

/// <summary>The one finger, in canvas units with the origin at the bottom left. The window or a test moves it; the game reads it.</summary>
public static class Pointer
{
    [ThreadStatic] static Vector2 _nextPosition;
    [ThreadStatic] static float _nextScroll;
    [ThreadStatic] static bool _willBeDown;

    [field: ThreadStatic] public static Vector2 Position { get; private set; }

    /// <summary>The mouse is hidden and kept in the window; the finger stays where it is, and can still press.</summary>
    [field: ThreadStatic] public static bool IsLocked { get; set; }

    /// <summary>Its way since the frame before.</summary>
    [field: ThreadStatic] public static Vector2 Delta { get; private set; }

    [field: ThreadStatic] public static bool IsDown { get; private set; }

    /// <summary>It went down in this frame.</summary>
    [field: ThreadStatic] public static bool Pressed { get; private set; }

    /// <summary>It went up in this frame.</summary>
    [field: ThreadStatic] public static bool Released { get; private set; }

    /// <summary>How long it hasn't touched anything.</summary>
    [field: ThreadStatic] public static float RestSeconds { get; private set; }

    /// <summary>Notches of the mouse wheel in this frame, positive away from the player.</summary>
    [field: ThreadStatic] public static float Scroll { get; private set; }

    /// <summary>It went down or up, and the game hasn't seen it yet.</summary>
    internal static bool HasMore => Changes.Count > 0;

    // One change a frame, so that a tap quicker than a frame is still seen as down, then up.
    [field: ThreadStatic]
    static Queue<(bool IsDown, Vector2 Position)> Changes => field ??= new();

    public static void Move(Vector2 position) => _nextPosition = position;
    public static void Press() => Change(isDown: true);
    public static void Release() => Change(isDown: false);
    public static void Roll(float notches) => _nextScroll += notches;

    internal static void BeginFrame()
    {
        var (wasDown, before) = (IsDown, Position);
        (IsDown, Position) = Changes.TryDequeue(out var change) ? change : (IsDown, _nextPosition);
        Delta = Position - before;
        Pressed = IsDown && !wasDown;
        Released = wasDown && !IsDown;
        RestSeconds = IsDown ? 0 : RestSeconds + Time.Delta;
        (Scroll, _nextScroll) = (_nextScroll, 0);
    }

    static void Change(bool isDown)
    {
        if (isDown == _willBeDown) return;
        _willBeDown = isDown;
        Changes.Enqueue((isDown, _nextPosition));
    }
}
