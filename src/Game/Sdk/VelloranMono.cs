using System.Net.NetworkInformation;

namespace Hairpin.Game;

/// <summary>
/// Starts what reaches outside the game and holds its state; rules go through <see cref="VelloranAPI"/>. Without a configured service it
/// is ready at once, and no service can keep it waiting longer than a few seconds.
/// </summary>
[Order(-900)]
public sealed partial class VelloranMono : Component
{
    const string DeviceKey = "Velloran_DeviceId";

    [Inject("deviceId")] GenericParameter<string> _deviceId = null!;
    [Inject("currentVersionNumber")] GenericParameter<string> _version = null!;
    [Inject("abGroupName")] GenericParameter<string> _abGroupName = null!;

    /// <summary>Becomes the <see cref="Instance"/> at once: services read the shipped remote values while they are being bound.</summary>
    public VelloranMono(SDKConfiguration configuration, AnalyticContainer analytics)
    {
        SDKConfigs = configuration;
        Analytics = analytics;
        RemoteConfigs = new(configuration);
        Instance = this;
    }

    [field: ThreadStatic]
    public static VelloranMono Instance { get => field ?? throw new InvalidOperationException("No game is running."); private set; }

    public SDKConfiguration SDKConfigs { get; }
    public AnalyticContainer Analytics { get; }

    /// <summary>Whether the machine is on any network; asked only when a service is configured.</summary>
    public Func<bool> IsNetworkAvailable { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    public bool IsVelloranInitialized { get; private set; }

    internal VelloranRemoteConfigs RemoteConfigs { get; }

    /// <summary>The remote values as they stood when start-up ended.</summary>
    internal IReadOnlyDictionary<string, string>? Variants { get; private set; }

    protected override void Created()
    {
        if (!Preferences.HasKey(DeviceKey)) Preferences.SetString(DeviceKey, Guid.NewGuid().ToString("N"));
        _deviceId.Value = Preferences.GetString(DeviceKey);
        _version.Value = VersionInfoService.GetVersionInfo().BuildVersion;
        Boot().Forget();
    }

    protected override void Enabled() => Application.Quitting += EndFirstSession;

    protected override void Disabled() => Application.Quitting -= EndFirstSession;

    async Task Boot()
    {
        if (SDKConfigs.Velloran.DevMode) Benchmark(SdkType.Velloran, () => IsVelloranInitialized).Forget();
        await RunInitializers();
        Variants = VelloranAPI.GetAllRemoteValues();
        IsVelloranInitialized = true;
        if (await _fetch) VelloranAPI.OnRemoteConfigFetched?.Invoke();
        ReportExperiments();
    }

    void ReportExperiments()
    {
        if (!VelloranAPI.TryGetExperiments(out var experiments)) return;

        Dictionary<string, string> groups = [];
        foreach (var experiment in new[] { experiments.Primary, experiments.Secondary }.OfType<Experiment>())
            groups[experiment.Name] = experiment.Value;
        VelloranAPI.TrackCustomEvent("ABGroup", groups);

        if (experiments.Primary is not { } primary) return;
        _abGroupName.Value = primary.Value;
        VelloranAPI.TrackEvent("abGroup");
    }
}
