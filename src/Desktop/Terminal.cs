using System.Runtime.InteropServices;
using System.Text;

namespace Hairpin.Desktop;

/// <summary>What the game says reaches the terminal if there is one. A disk that is full or a terminal that was closed doesn't end the game.</summary>
sealed class Terminal(TextWriter output) : TextWriter(output.FormatProvider)
{
    public override Encoding Encoding => output.Encoding;

    /// <summary>The published program has no terminal of its own on Windows, but may have been started from one.</summary>
    public static void Open()
    {
        const uint ParentProcess = uint.MaxValue;
        if (OperatingSystem.IsWindows()) _ = AttachConsole(ParentProcess);
        Console.SetOut(new Terminal(Console.Out));
        Console.SetError(new Terminal(Console.Error));
    }

    public override void Write(char value) => Write([value], 0, 1);

    public override void Write(char[] buffer, int index, int count)
    {
        try
        {
            output.Write(buffer, index, count);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Nobody reads it.
        }
    }

    [DllImport("kernel32")]
    static extern int AttachConsole(uint process);
}
