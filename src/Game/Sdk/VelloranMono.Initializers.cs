namespace Hairpin.Game;

// Brings the services up, one after the other. The configuration says which of them are waited for.
public sealed partial class VelloranMono
{
    /// <summary>For all services together. After it the game starts without those that aren't ready.</summary>
    const double BootLimitSeconds = 7.5;

    readonly List<InitializeFlag> _flags = [];
    Task<bool> _fetch = Task.FromResult(false);
    double _deadline;

    /// <summary>Starts a service, and returns the question whether it is ready.</summary>
    delegate Func<bool> Initializer();

    /// <summary>The services that have been started, in their order.</summary>
    public IReadOnlyList<InitializeFlag> IsInitializedFlags => _flags;

    /// <summary>A provider is bound under the name of its <see cref="SdkType"/>.</summary>
    static IOutsideService ProviderOf(SdkType type) =>
        Container.Current.TryResolve<IOutsideService>(type.ToString()) ?? new SilentService();

    async Task RunInitializers()
    {
        _deadline = Time.Unscaled + BootLimitSeconds;
        var environment = GetString(EnvironmentKey, "1") == "0" ? ServiceEnvironment.Sandbox : ServiceEnvironment.Production;

        await RunInitializer(SdkType.MaxSdk, SDKConfigs.Mediation, StartClips);
        await RunInitializer(SdkType.TamberSdk, SDKConfigs.Tamber, FetchRemoteValues);
        await RunProvider(SdkType.FirebaseSdk, SDKConfigs.Firebase, environment);
        await RunProvider(SdkType.AdjustSdk, SDKConfigs.Adjust, AttributionEnvironment());
        await RunProvider(SdkType.GameAnalyticsSdk, SDKConfigs.GameAnalytics, environment);
        await RunProvider(SdkType.BytebrewSdk, SDKConfigs.Bytebrew, environment);
        await RunProvider(SdkType.Facebook, SDKConfigs.Facebook, environment);

        VelloranAPI.WriteLine("Waiting for all InitializeRunner flags.");
        await Wait.Until(IsThirdPartiesInitialized, _deadline - Time.Unscaled, Lifetime);
        foreach (var late in _flags.Where(flag => (flag.BlocksMainThread || flag.IsPrecondition) && !flag.IsInitialized()))
            Log.Warning($"{late.SdkType} wasn't ready in time. The game starts without it.");
    }

    Task RunProvider(SdkType type, BootConfiguration section, ServiceEnvironment environment) => RunInitializer(type, section, () =>
    {
        var provider = ProviderOf(type);
        provider.Initialize(environment, _deviceId.Value);
        return () => provider.IsInitialized;
    });

    async Task RunInitializer(SdkType type, BootConfiguration section, Initializer start)
    {
        try
        {
            var flag = new InitializeFlag(type, start(), section.BlocksMainThread, section.IsPrecondition);
            _flags.Add(flag);
            if (SDKConfigs.Velloran.DevMode) Benchmark(type, flag.IsInitialized).Forget();
            if (flag.BlocksMainThread) await Wait.Until(flag.IsInitialized, _deadline - Time.Unscaled, Lifetime);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"Starting {type}", error);
        }
    }

    /// <summary>The clips are the game's own and load by themselves, in <see cref="AdMediation"/>: there is nothing to wait for.</summary>
    static Func<bool> StartClips() => () => true;

    bool IsThirdPartiesInitialized() => _flags.TrueForAll(flag => !flag.IsPrecondition || flag.IsInitialized());

    Func<bool> FetchRemoteValues()
    {
        if (SDKConfigs.ParameterService != "") _fetch = RemoteConfigs.Fetch(_deviceId.Value, _version.Value, Lifetime);
        return () => _fetch.IsCompleted;
    }

    /// <summary>Attribution has a setting of its own, which holds while this installation has made no choice.</summary>
    ServiceEnvironment AttributionEnvironment()
    {
        var isSandbox = HasKey(EnvironmentKey)
            ? GetString(EnvironmentKey, "") != "1"
            : SDKConfigs.Adjust.Environment == nameof(ServiceEnvironment.Sandbox);
        return isSandbox ? ServiceEnvironment.Sandbox : ServiceEnvironment.Production;
    }

    async Task Benchmark(SdkType type, Func<bool> isReady)
    {
        var start = Time.Unscaled;
        await Wait.Until(isReady, Lifetime);
        VelloranAPI.WriteLine(FormattableString.Invariant($"{type} init benchmark: {Time.Unscaled - start:0.###} seconds."));
    }
}
