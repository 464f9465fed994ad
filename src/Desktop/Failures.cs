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
        catch (Exception error)
        {
            Console.Error.WriteLine(SentenceFor(error));
            return 1;
        }
    }

    public static void ShowInTerminal(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            Console.Error.WriteLine(Application.IsDev ? message : message.Split('\n')[0]);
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
}
