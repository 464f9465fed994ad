namespace Hairpin.Engine;

/// <summary>How bad a line of the log is.</summary>
public enum LogLevel { Info, Warning, Error }

/// <summary>Writes to the running game's <see cref="Engine.Journal"/>. An error is something that should never happen.</summary>
public static class Log
{
    [field: ThreadStatic] public static Journal? Journal { get; internal set; }

    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(string who, Exception error) =>
        Error($"{who} failed: {(error is ReadableException ? error.Message : error)}");

    static void Write(LogLevel level, string message)
    {
        if (Journal is { } journal) journal.Add(level, message);
        else if (level != LogLevel.Info) Console.Error.WriteLine(message);
    }
}
