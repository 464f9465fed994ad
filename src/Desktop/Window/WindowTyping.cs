using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Passes on what is typed, and the system's clipboard.</summary>
sealed class WindowTyping : IClipboard
{
    static readonly (KeyboardKey Source, EditKey Key)[] Keys =
    [
        (KeyboardKey.Left, EditKey.Left),
        (KeyboardKey.Right, EditKey.Right),
        (KeyboardKey.Home, EditKey.Home),
        (KeyboardKey.End, EditKey.End),
        (KeyboardKey.Backspace, EditKey.Backspace),
        (KeyboardKey.Delete, EditKey.Delete),
        (KeyboardKey.Enter, EditKey.Enter),
        (KeyboardKey.KpEnter, EditKey.Enter),
        (KeyboardKey.Escape, EditKey.Escape),
    ];

    static readonly (KeyboardKey Source, EditKey Key)[] Commands =
    [
        (KeyboardKey.A, EditKey.SelectAll),
        (KeyboardKey.C, EditKey.Copy),
        (KeyboardKey.X, EditKey.Cut),
        (KeyboardKey.V, EditKey.Paste),
    ];

    public WindowTyping() => Clipboard.Device = this;

    public string Text
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public void Deliver()
    {
        bool isEdited = TextField.Focused is not null;

        // What was typed before a field had the focus isn't meant for it.
        for (int character; (character = Raylib.GetCharPressed()) != 0;)
        {
            if (isEdited)
                Typing.Type(char.ConvertFromUtf32(character));
        }
        if (!isEdited)
            return;

        bool selects = IsDown(KeyboardKey.LeftShift, KeyboardKey.RightShift);
        bool commands = OperatingSystem.IsMacOS()
            ? IsDown(KeyboardKey.LeftSuper, KeyboardKey.RightSuper)
            : IsDown(KeyboardKey.LeftControl, KeyboardKey.RightControl);
        foreach (var (source, key) in commands ? Commands : Keys)
        {
            if (Raylib.IsKeyPressed(source) || Raylib.IsKeyPressedRepeat(source))
                Typing.Press(key, selects);
        }
    }

    static bool IsDown(KeyboardKey left, KeyboardKey right) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right);
}
