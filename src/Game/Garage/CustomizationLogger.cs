namespace Hairpin.Game;

/// <summary>What the cars' looks have to say, for developers: silent until somebody switches the topic on.</summary>
public static class CustomizationLogger
{
    const string Topic = "Customization";

    public static bool IsLoggingEnabled
    {
        get => TraceLog.Topics.GetValueOrDefault(Topic);
        set => TraceLog.Topics[Topic] = value;
    }

    public static void Log(string message) => Write(Engine.Log.Info, "INFO", message);
    public static void LogWarning(string message) => Write(Engine.Log.Warning, "WARNING", message);
    public static void LogError(string message) => Write(Engine.Log.Error, "ERROR", message);

    static void Write(Action<string> log, string level, string message)
    {
        if (IsLoggingEnabled) log($"[{level}] {message}");
    }
}
