namespace Hairpin.Engine;

/// <summary>The keys that the game can ask about. There is room for 64.</summary>
public enum Key
{
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Space, Enter, Escape, Left, Right, Up, Down, LeftShift, LeftAlt, LeftControl,
}

/// <summary>
/// The developer's keys. The game is played with one finger: without <c>--dev</c> no key is ever down, and none is while a text is edited.
/// </summary>
public static class Keyboard
{
    [ThreadStatic] static ulong _next;
    [ThreadStatic] static ulong _tapped;
    [ThreadStatic] static ulong _held;
    [ThreadStatic] static ulong _heldBefore;

    public static bool Held(Key key) => (_held & Bit(key)) != 0;
    public static bool Pressed(Key key) => (_held & ~_heldBefore & Bit(key)) != 0;
    public static bool Released(Key key) => (~_held & _heldBefore & Bit(key)) != 0;

    /// <summary>Called by the window or a test. A key that goes down and up between two frames is held for one.</summary>
    public static void Set(Key key, bool isDown)
    {
        _next = isDown ? _next | Bit(key) : _next & ~Bit(key);
        _tapped |= _next & ~_held;
    }

    internal static void BeginFrame()
    {
        _heldBefore = _held;
        _held = Application.IsDev && TextField.Focused is null ? _next | _tapped : 0;
        _tapped = 0;
    }

    static ulong Bit(Key key) => 1UL << (int)key;
}
