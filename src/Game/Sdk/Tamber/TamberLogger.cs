namespace Hairpin.Game;

/// <summary>The lines of the analytics. Players' logs have neither kind; developer mode switches them on.</summary>
static class TamberLogger
{
    [field: ThreadStatic] public static bool IsLogsEnabled { get; set; }
    [field: ThreadStatic] public static bool SuppressErrors { get; set; }

    public static void Log(string text)
    {
        if (IsLogsEnabled) Engine.Log.Info($"[Tamber] {text}");
    }

    public static void LogError(string text)
    {
        if (!SuppressErrors) Engine.Log.Warning($"[Tamber] {text}");
    }
}
