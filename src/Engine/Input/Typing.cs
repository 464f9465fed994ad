namespace Hairpin.Engine;

/// <summary>What can be done to a text besides typing characters.</summary>
public enum EditKey
{
    Left,
    Right,
    Home,
    End,
    Backspace,
    Delete,
    Enter,

    /// <summary>On to the next field; with what selects, back to the one before.</summary>
    Tab,

    /// <summary>To the end of the text, and from there on to what stands below.</summary>
    Down,

    Escape,
    SelectAll,
    Copy,
    Cut,
    Paste,
}

/// <summary>
/// The keyboard as a <see cref="TextField"/> needs it. The window or a test calls it; unlike other keys, these work for players.
/// </summary>
public static class Typing
{
    readonly record struct Stroke(string? Characters, EditKey Key, bool Selects);

    [field: ThreadStatic]
    static Queue<Stroke> Strokes => field ??= new();

    public static void Type(string characters) => Strokes.Enqueue(new(characters, default, false));

    /// <param name="selects">Whether moving the caret selects what it passes.</param>
    public static void Press(EditKey key, bool selects = false) => Strokes.Enqueue(new(null, key, selects));

    internal static void Deliver()
    {
        while (Strokes.TryDequeue(out var stroke))
        {
            if (stroke.Characters is { } characters) TextField.Focused?.Type(characters);
            else TextField.Focused?.Press(stroke.Key, stroke.Selects);
        }
    }
}
