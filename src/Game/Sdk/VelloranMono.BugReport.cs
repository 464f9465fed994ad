/*
 * Collects log lines while storing is on and turns them, with the player's words, into one report.
 * StartLogStoring hooks TrackLog to the journal, and TrackLog sorts each line into one of three
 * stacks by level. ShowBugReportPanel wires the panel to SendBugReport, which posts the report if
 * a service is configured and otherwise, or after a failure, writes it to the data folder through
 * Keep. The flag and the stacks are thread-static, so a report holds the lines of the thread it is
 * put together on.
 */
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>A line of the log as a report carries it.</summary>
public readonly record struct StoredLog(string LogContent, string StackTrace, string LogType)
{
    public override string ToString() => $"[LogType: {LogType}] [StackTrace: {StackTrace}] Log: {LogContent}";
}

// Keeps the lines of the log, and sends them with what a player has to say about a problem.
public sealed partial class VelloranMono
{
    /// <summary>Of each kind.</summary>
    const int MostLogsKept = 1001;

    const double ReportLimitSeconds = 15;
    const string BugReportPanelId = "BugReportPanel";

    [ThreadStatic] static bool _isStoringLogs;

    BugReportPanel? _bugReportPanel;

    /// <summary>
    /// Created on first use, because an initializer on a thread-static field would run for one
    /// thread only and leave null on the others.
    /// </summary>
    [field: ThreadStatic] static Stack<StoredLog> InformationLogsStack => field ??= [];
    [field: ThreadStatic] static Stack<StoredLog> WarningLogsStack => field ??= [];
    [field: ThreadStatic] static Stack<StoredLog> ErrorLogsStack => field ??= [];

    /// <summary>A second call changes nothing.</summary>
    internal static void StartLogStoring()
    {
        // The flag keeps TrackLog from being hooked twice, which would store each line twice.
        // Log.Journal must exist by now.
        if (!_isStoringLogs) Log.Journal!.Written += TrackLog;
        _isStoringLogs = true;
    }

    internal static void StopLogStoring()
    {
        // The lines stored so far stay until ClearStorage.
        Log.Journal!.Written -= TrackLog;
        _isStoringLogs = false;
    }

    internal static void ClearStorage()
    {
        InformationLogsStack.Clear();
        WarningLogsStack.Clear();
        ErrorLogsStack.Clear();
    }

    internal void ShowBugReportPanel()
    {
        _bugReportPanel ??= Container.Current.Resolve<Template>(BugReportPanelId).Instantiate(SceneObject).Require<BugReportPanel>();
        if (_bugReportPanel.SceneObject.Active) return;
        _bugReportPanel.SubmitWords.Term = SDKConfigs.GeneralService == "" ? "Report/Save" : "Report/Send";
        _bugReportPanel.OnBugReportCancelled = HideBugReportPanel;
        _bugReportPanel.OnBugReportSubmitted = data => SendBugReport(data).Forget();
        _bugReportPanel.SceneObject.Active = true;
        _bugReportPanel.SubjectInput.Focus();
    }

    internal void HideBugReportPanel() => _bugReportPanel?.SceneObject.Active = false;

    /// <summary>Whoever is to read it: the service, or the player's own disk. The panel says which.</summary>
    internal async Task SendBugReport(BugReportPanelData data)
    {
        // Logged before the stacks are read, so that this line can go into the report too.
        Log.Info(GetAdditionalInformation());
        // A stack is read from the top, so within each kind the newest line comes first.
        var logs = InformationLogsStack.Concat(WarningLogsStack).Concat(ErrorLogsStack);
        var report = new BugReportPayload(
            TamberLocal.AppIdentifier, DeviceModel, data.Comment, [.. logs.Select(log => log.ToString())], data.Subject);
        if (SDKConfigs.GeneralService is not "" and var service)
        {
            var answer = await WebService.Send(WebService.AddressOf(service, "general/error-log"), report, ReportLimitSeconds, Lifetime);
            if (WebService.IsTaken(ref answer))
            {
                VelloranAPI.WriteLine($"Bug report sent successfully. Response: {answer.Text}");
                _bugReportPanel?.ShowOutcome("Report/Sent");
                return;
            }
            VelloranAPI.WriteLine($"Bug report sending failed. Error: {answer.Error}");
        }
        // Reached without a service and also after a failed sending; only a report that the
        // service took skips the file.
        Keep(report);
    }

    static void TrackLog(LogLevel level, string message)
    {
        var (logs, type, kind) = level switch
        {
            LogLevel.Error => (ErrorLogsStack, "Error", "Error"),
            LogLevel.Warning => (WarningLogsStack, "Warning", "Warning"),
            _ => (InformationLogsStack, "Log", "Information"),
        };
        // 1001 lines fit. The next one empties its stack and isn't stored itself; the other levels
        // keep their lines.
        if (logs.Count < MostLogsKept)
        {
            logs.Push(new(message, "", type));
            return;
        }
        // What is said about it is a line of the log too, and needs room.
        logs.Clear();
        VelloranAPI.WriteLine($"{kind} log stack full.");
    }

    void Keep(BugReportPayload report)
    {
        try
        {
            var file = Path.Combine(Application.DataFolder, $"report-{Time.DeviceUtcNow:yyyy-MM-dd-HHmmss}.json");
            File.WriteAllText(file, JsonConvert.SerializeObject(report, Formatting.Indented));
            // Saved is the normal end when there is no service; Kept tells the player that sending
            // failed.
            var outcome = SDKConfigs.GeneralService == "" ? "Report/Saved" : "Report/Kept";
            _bugReportPanel?.ShowOutcome(outcome, Localization.Path(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Errors.ErrorWhileSendingBugReport(error.Message);
            _bugReportPanel?.ShowOutcome("Report/Lost");
        }
    }

    /// <summary>
    /// The JSON names are fixed apart from the C# names. ErrorMessage carries the player's comment,
    /// and StackTrace the formatted log lines.
    /// </summary>
    sealed record BugReportPayload(
        [property: JsonProperty("appId")] string AppId,
        [property: JsonProperty("deviceInfo")] string DeviceInfo,
        [property: JsonProperty("errorMessage")] string ErrorMessage,
        [property: JsonProperty("stackTrace")] string[] StackTrace,
        [property: JsonProperty("subject")] string Subject);
}
