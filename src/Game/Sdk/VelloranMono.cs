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
    bool _hasBegun;

    /// <summary>Becomes the <see cref="Instance"/> at once: services read the shipped remote values while they are being bound.</summary>
    public VelloranMono(SDKConfiguration configuration)
    {
        SDKConfigs = configuration;
        configuration.Velloran.DevMode = GetDevModeLocalOverrideValue() ?? configuration.Velloran.DevMode;
        RemoteConfigs = new(configuration.BaseConfigs);
        Instance = this;
    }

    [field: ThreadStatic]
    public static VelloranMono Instance { get => field ?? throw new InvalidOperationException("No game is running."); private set; }

    public SDKConfiguration SDKConfigs { get; }
    public bool IsVelloranInitialized { get; private set; }

    /// <summary>Chosen at random for each installation.</summary>
    public string DeviceID => _deviceId.Value;

    public string DeviceModel { get; } = DeviceInfo.Desktop.Model;

    /// <summary>Not the machine's own name, which may be its owner's.</summary>
    public string DeviceName => DeviceType;

    public string DeviceType => "Desktop";

    internal Delegates Delegates { get; private set; }

    /// <summary>Runs the start once. The answers of the game are there before the first service is.</summary>
    public void InitializeVelloran(Delegates delegates)
    {
        if (_hasBegun)
        {
            Errors.VelloranAlreadyInitialized();
            return;
        }
        _hasBegun = true;
        InitializeVelloranRoutine(delegates).Forget();
    }

    protected override void Created()
    {
        if (!Preferences.HasKey(DeviceKey)) Preferences.SetString(DeviceKey, Guid.NewGuid().ToString("N"));
        _deviceId.Value = Preferences.GetString(DeviceKey);
        _version.Value = VersionInfoService.GetVersionInfo().BuildVersion;
        OpenAdChannels();
    }

    protected override void Listen(Wires wires) => wires.On(ref Application.Quitting, EndFirstSession);

    protected override void Frame() => HandlePerformanceTracking(Time.UnscaledDelta);

    protected override void Destroyed() => RemoveMaxCallbackListeners();

    async Task InitializeVelloranRoutine(Delegates delegates)
    {
        Benchmark(SdkType.Velloran, () => IsVelloranInitialized).Forget();
        ConnectionState = HasInternetConnection();
        VelloranAPI.WriteLine($"Starting initialize sequence for deviceID: {DeviceID}, Environment: {StoredEnvironment}");
        Delegates = delegates;
        RemoteConfigs.BeginBoot();

        await RunInitializers();
        Variants = RemoteConfigs.GetRemoteValuesClone();
        IsVelloranInitialized = true;

        LogExperimentStatus();
        GetAttribution(found => TrackCustomEvent("attribution", found.ToDictionary(pair => pair.Key, pair => pair.Value ?? "")));
        PlaceDebugOptions();
        TrackABGroupEventWhenReady().Forget();
        SlowUpdate().Forget();
    }

    /// <summary>Once in every real second, also while the game stands still.</summary>
    async Task SlowUpdate()
    {
        while (true)
        {
            await Wait.Unscaled(1, Lifetime);
            WatchConnection();
        }
    }

    async Task WriteLinePredicate(string text, Func<bool> condition)
    {
        await Wait.Until(condition, Lifetime);
        VelloranAPI.WriteLine(text);
    }

    /// <summary>In developer mode, logs how long something took to get ready.</summary>
    async Task Benchmark(SdkType type, Func<bool> isReady)
    {
        if (!SDKConfigs.Velloran.DevMode) return;
        var start = Time.Unscaled;
        await Wait.Until(isReady, Lifetime);
        VelloranAPI.WriteLine(FormattableString.Invariant($"{type} init benchmark: {Time.Unscaled - start:0.###} seconds."));
    }
}
