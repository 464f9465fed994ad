namespace Hairpin.Game;

// Developer mode, the developer console and reports of problems.
public static partial class VelloranAPI
{
    public static bool IsDevModeEnabled => Sdk.SDKConfigs.Velloran.DevMode;

    /// <summary>A log line that appears only in developer mode.</summary>
    public static void WriteLine(string text)
    {
        if (IsDevModeEnabled) Log.Info($"[Velloran]: {text}");
    }

    /// <summary>Puts an action into the developer console. A name is taken once.</summary>
    public static void AddDebugMethod(string name, Action method, string category) => Sdk.AddDebugMethod(new(name, method, category));

    /// <summary>Puts a value into the developer console.</summary>
    public static void AddDebugInfo(string key, Func<object?> valueGetter, string title) => Sdk.AddDebugInfo(new(key, valueGetter, title));

    public static void StartLogStoring() => VelloranMono.StartLogStoring();

    public static void StopLogStoring() => VelloranMono.StopLogStoring();

    /// <summary>Lets the player say what went wrong. The latest lines of the log go with it.</summary>
    public static void ShowBugReportPanel() => Sdk.ShowBugReportPanel();
}
