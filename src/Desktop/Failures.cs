using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>What a person reads when the game can't start or go on: a sentence, never a bare stack trace.</summary>
static class Failures
{
    /// <summary>Runs the program and gives its exit code.</summary>
    public static int Explain(Action program)
    {
        try
        {
            program();
            return 0;
        }
        catch (OperationCanceledException)
        {
            // The player has read why, and closed the window.
            return 1;
        }
        catch (Exception error)
        {
            GameLoop.AbandonCurrent();
            Log.Journal?.AddLastWords($"{error}");
            var sentence = SentenceFor(error);
            Tell(sentence);
            if (PlainWindow.IsNeeded) PlainWindow.Show(sentence);
            return 1;
        }
    }

    /// <summary>In the terminal; on Windows, where the program seldom has one, in a message of the system.</summary>
    public static void Tell(string sentence)
    {
        const int ErrorStream = -12;
        const uint ErrorIcon = 0x10;
        Console.Error.WriteLine(sentence);
        if (OperatingSystem.IsWindows() && GetStdHandle(ErrorStream) == 0) _ = MessageBoxW(0, sentence, "Hairpin", ErrorIcon);
    }

    public static void ShowInTerminal(LogLevel level, string message)
    {
        if (level == LogLevel.Error) Console.Error.WriteLine(Application.IsDev ? message : message.Split('\n')[0]);
    }

    static string SentenceFor(Exception error) => error switch
    {
        ReadableException => error.Message,
        TypeInitializationException { InnerException: { } cause } => SentenceFor(cause),
        DllNotFoundException => $"A library that the game needs can't be loaded. Install it, or the game, again.\n{error.Message}",
        IOException or UnauthorizedAccessException =>
            $"The game can't use its files: {error.Message} Check that folder, or name another for the saved game with --data DIR.",
        _ => $"The game has stopped through a fault of its own; what you earned is saved. Please report this:\n{error}",
    };

    [DllImport("kernel32")]
    static extern nint GetStdHandle(int stream);

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
