using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>
/// Shows a sentence to somebody who has started the game by a double click on Linux, where no terminal tells it. (macOS opens one, and Windows has
/// messages.) It needs none of the game's files.
/// </summary>
static partial class PlainWindow
{
    const int Width = 760, Height = 320, Margin = 40, LetterSize = 22, Spacing = 1, LineHeight = 32, MostLines = 6;
    const int OutputStream = 1, ErrorStream = 2;

    static readonly Raylib_cs.Color Paper = new(226, 237, 252), Ink = new(41, 36, 92), PaleInk = new(110, 112, 160);

    /// <summary>
    /// A desktop starts a program without options and without a terminal, and sends what it says where nobody looks. A script or a test would
    /// wait for the window for ever, so anything else that is known of them speaks against it.
    /// </summary>
    public static bool IsNeeded =>
        OperatingSystem.IsLinux()
        && Environment.GetCommandLineArgs().Length == 1
        && Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP") is not null
        && !HasTerminal()
        && IsUnread(OutputStream)
        && IsUnread(ErrorStream)
        && NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, searchPath: null, out _);

    /// <summary>Returns when it has been closed.</summary>
    public static void Show(string sentence)
    {
        const string Farewell = "Press Escape, or close this window.";
        RaylibLog.Listen();
        Raylib.InitWindow(Width, Height, "Hairpin");
        Raylib.SetTargetFPS(20);
        var font = LoadFont(sentence + Farewell);
        var lines = Break(sentence, font).Take(MostLines).ToList();
        while (!Raylib.WindowShouldClose() && !QuitSignals.HaveCome)
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Paper);
            foreach (var (row, line) in lines.Index()) Write(line, Margin + row * LineHeight, Ink);
            Write(Farewell, Height - Margin - LetterSize, PaleInk);
            Raylib.EndDrawing();
        }
        Raylib.CloseWindow();

        void Write(string line, int y, Raylib_cs.Color color) => Raylib.DrawTextEx(font, line, new(Margin, y), LetterSize, Spacing, color);
    }

    static unsafe Font LoadFont(string letters)
    {
        using var file = typeof(PlainWindow).Assembly.GetManifestResourceStream("letters.ttf")!;
        using var bytes = new MemoryStream();
        file.CopyTo(bytes);
        int[] runes = [.. (letters + "?").EnumerateRunes().Select(rune => rune.Value).Distinct()];
        var font = Raylib.LoadFontFromMemory(".ttf", bytes.ToArray(), LetterSize, runes, runes.Length);

        // What the font lacks is in its list all the same, and would be drawn as nothing. What isn't in the list is drawn as "?".
        foreach (ref var glyph in new Span<GlyphInfo>(font.Glyphs, font.GlyphCount))
        {
            if (glyph is { AdvanceX: 0, Image.Width: 0 }) glyph.Value = 0;
        }
        return font;
    }

    /// <summary>Into lines that fit, also within the path of a file and a long name. Where in the code it happened is for the log alone.</summary>
    static List<string> Break(string text, Font font)
    {
        List<string> lines = [];
        foreach (var paragraph in text.Split("\n   at ")[0].Split('\n'))
        {
            lines.Add("");
            foreach (var part in Breaks().Split(paragraph))
            {
                if (Raylib.MeasureTextEx(font, lines[^1] + part, LetterSize, Spacing).X > Width - 2 * Margin) lines.Add("");
                lines[^1] += part;
            }
        }
        return lines;
    }

    [GeneratedRegex("(?<=[ /]|[^ /]{25})")]
    private static partial Regex Breaks();

    static bool HasTerminal()
    {
        try
        {
            File.OpenHandle("/dev/tty").Dispose();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static bool IsUnread(int stream) =>
        new FileInfo($"/proc/self/fd/{stream}").LinkTarget is { } target
        && (target == "/dev/null" || target.EndsWith("/.xsession-errors", StringComparison.Ordinal) || IsReadByJournal(stream));

    /// <summary>A script may also read from a socket; the journal's has a name.</summary>
    static bool IsReadByJournal(int stream)
    {
        var address = new byte[110];
        var length = address.Length;
        return getpeername(stream, address, ref length) == 0 && Encoding.UTF8.GetString(address).Contains("/systemd/journal/");
    }

    [DllImport("libc")]
    static extern int getpeername(int socket, byte[] address, ref int length);
}
