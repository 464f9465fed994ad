namespace Hairpin.Game;

/// <summary>An action that somebody has put into the developer console.</summary>
public readonly record struct DebugMethod(string Name, Action Method, string Category);

/// <summary>A value that somebody has put there.</summary>
public readonly record struct DebugInfo(string Name, Func<object?> Value, string Title);

// Developer mode, and what the outside services add to the developer console.
public sealed partial class VelloranMono
{
    const string DevModeKey = "velloran_devModeEnabledLocalOverride";
    const string Category = "Velloran";

    /// <summary>What the console shows.</summary>
    public List<DebugMethod> DebugMethods { get; } = [];

    public List<DebugInfo> DebugInfos { get; } = [];

    // Until the services are up, all waits here.
    List<DebugMethod> DebugMethodQueue { get; } = [];
    List<DebugInfo> DebugInfoQueue { get; } = [];

    /// <summary>This installation's own choice, if it has made one. It holds from the start on.</summary>
    internal static bool? GetDevModeLocalOverrideValue() => HasKey(DevModeKey) ? GetString(DevModeKey, "") == "1" : null;

    internal static void EnableDevMode() => SetDevMode(true);

    internal static void DisableDevMode() => SetDevMode(false);

    internal void AddDebugMethod(DebugMethod method)
    {
        var place = IsVelloranInitialized ? DebugMethods : DebugMethodQueue;
        if (!place.Exists(placed => placed.Name == method.Name)) place.Add(method);
        else if (IsVelloranInitialized) VelloranAPI.WriteLine($"Method with {method.Name} already added debugger panel.");
        else VelloranAPI.WriteLine($"Method with {method.Name} already added debug method queue before.");
    }

    internal void AddDebugInfo(DebugInfo info) => (IsVelloranInitialized ? DebugInfos : DebugInfoQueue).Add(info);

    static void SetDevMode(bool isOn)
    {
        Instance.SDKConfigs.Velloran.DevMode = isOn;
        SetString(DevModeKey, isOn ? "1" : "0");
    }

    /// <summary>Called once, when the services are up.</summary>
    void PlaceDebugOptions()
    {
        Add("EnableVelloranLogs", EnableDevMode);
        Add("DisableVelloranLogs", DisableDevMode);
        Add("Copy BundleId:DeviceId", () => Clipboard.Text = $"{TamberLocal.AppIdentifier}:{DeviceID}");
        Add("RateUs Test", VelloranAPI.ShowRateUsPopUp);
        Add("EnableProductionEnvironment", EnableProductionEnvironment);
        Add("EnableSandboxEnvironment", EnableSandboxEnvironment);
        Add("Show Bug Report Panel", ShowBugReportPanel);
        ProcessQueues();
        Add("Reject InterHighCPM", () => Interstitial.Controller.RejectFill = true);
        Add("Accept InterHighCPM", () => Interstitial.Controller.RejectFill = false);
        Add("Reject RewardedHighCPM", () => Rewarded.Controller.RejectFill = true);
        Add("Accept RewardedHighCPM", () => Rewarded.Controller.RejectFill = false);

        void Add(string name, Action method) => AddDebugMethod(new(name, method, Category));
    }

    void ProcessQueues()
    {
        DebugMethodQueue.ForEach(AddDebugMethod);
        DebugInfoQueue.ForEach(AddDebugInfo);
        AddDebugInfo(new("DeviceID", () => DeviceID, "Quorvel"));
    }

    /// <summary>The services learn of it at the next start, so the game ends.</summary>
    static void EnableProductionEnvironment()
    {
        SetString(EnvironmentKey, "1");
        Application.Quit();
    }

    static void EnableSandboxEnvironment()
    {
        SetString(EnvironmentKey, "0");
        EnableDevMode();
        Application.Quit();
    }
}
