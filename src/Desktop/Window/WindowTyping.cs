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
        (KeyboardKey.Tab, EditKey.Tab),
        (KeyboardKey.Down, EditKey.Down),
    ];

    static readonly (KeyboardKey Source, EditKey Key)[] Commands =
    [
        (KeyboardKey.A, EditKey.SelectAll),
        (KeyboardKey.C, EditKey.Copy),
        (KeyboardKey.X, EditKey.Cut),
        (KeyboardKey.V, EditKey.Paste),
    ];

    bool _selects, _commands;

    public WindowTyping() => Clipboard.Device = this;

    public string Text
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Once a frame, before its taps.</summary>
    public void Deliver()
    {
        // Characters that were typed before the field had the focus are dropped.
        for (int character; (character = Raylib.GetCharPressed()) != 0;)
        {
            if (TextField.Focused is not null) Typing.Type(char.ConvertFromUtf32(character));
        }

        _selects = Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);
        _commands = OperatingSystem.IsMacOS()
            ? Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper)
            : Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl);
        foreach (var (source, _) in Keys)
        {
            if (TextField.Focused is not null && Raylib.IsKeyPressedRepeat(source)) Tap(source);
        }
    }

    /// <summary>A key went down since the last frame. It may be up again, and a key that was held with it too.</summary>
    public void Tap(KeyboardKey tapped)
    {
        _selects |= tapped is KeyboardKey.LeftShift or KeyboardKey.RightShift;
        _commands |= OperatingSystem.IsMacOS()
            ? tapped is KeyboardKey.LeftSuper or KeyboardKey.RightSuper
            : tapped is KeyboardKey.LeftControl or KeyboardKey.RightControl;
        if (TextField.Focused is null) return;

        foreach (var (source, key) in _commands ? Commands : Keys)
        {
            if (source == tapped) Typing.Press(key, _selects);
        }
    }
}
