/*
 * Starts seven services in a fixed order and holds the game's start until the needed ones are
 * ready or a shared deadline passes. RunInitializers gives each initializer to RunInitializer,
 * which calls it, files the returned InitializeFlag in _flags and waits at once if the flag blocks
 * the main thread. Flags marked as preconditions are waited for together at the end. A flag's
 * IsInitialized is a function that can be asked repeatedly, so an initializer may return while its
 * service is still starting.
 */
namespace Hairpin.Game;

// Brings the services up, one after the other. The configuration says which of them are waited for.
public sealed partial class VelloranMono
{
    /// <summary>For all services together. After it the game starts without those that aren't ready.</summary>
    const double BootLimitSeconds = 7.5;

    readonly Dictionary<SdkType, InitializeFlag> _flags = [];

    [Inject(nameof(SdkType.FirebaseSdk))] ICrashReportingService _firebase = null!;
    /// <summary>
    /// Two services share IAnalyticsService, so the SdkType name is the key that tells them apart.
    /// </summary>
    [Inject(nameof(SdkType.GameAnalyticsSdk))] IAnalyticsService _gameAnalytics = null!;
    [Inject(nameof(SdkType.BytebrewSdk))] IAnalyticsService _bytebrew = null!;
    [Inject] IAttributionService _attribution = null!;
    [Inject] ISocialService _social = null!;
    bool _firebaseSequenceCompleted;
    /// <summary>
    /// A point in time, not a length: each wait gets what the ones before it have left. If the
    /// first takes 5 of the 7.5 seconds, 2.5 remain for all the others.
    /// </summary>
    double _deadline;

    /// <summary>The services that have been started, in their order.</summary>
    public IReadOnlyCollection<InitializeFlag> IsInitializedFlags => _flags.Values;

    /// <summary>What this installation has chosen; without a choice it is production.</summary>
    static ServiceEnvironment StoredEnvironment =>
        GetString(EnvironmentKey, "1") == "0" ? ServiceEnvironment.Sandbox : ServiceEnvironment.Production;

    async Task RunInitializers()
    {
        _deadline = Time.Unscaled + BootLimitSeconds;
        await RunInitializer(MaxInitializer);
        await RunInitializer(TamberInitializer);
        await RunInitializer(FirebaseInitializer);
        await RunInitializer(AdjustSdkInitializer);
        await RunInitializer(GameAnalyticsInitializer);
        await RunInitializer(BytebrewSdkInitializer);
        await RunInitializer(FacebookSdkInitializer);

        VelloranAPI.WriteLine("Waiting for all InitializeRunner flags.");
        await Wait.Until(IsThirdPartiesInitialized, _deadline - Time.Unscaled, Lifetime);
        // Blocking services count here as well, since their own wait may have run out without
        // stopping the sequence.
        foreach (var late in _flags.Values.Where(flag => (flag.BlocksMainThread || flag.IsPrecondition) && !flag.IsInitialized()))
            Log.Warning($"{late.SdkType} wasn't ready in time. The game starts without it.");
    }

    /// <summary>Starts a service, and waits for it if its section says so. One that fails to start is logged and left behind.</summary>
    async Task RunInitializer(Func<InitializeFlag> initializer)
    {
        try
        {
            // If this throws, no flag is filed, so the final wait doesn't hang on a service that
            // never started.
            var flag = initializer();
            Benchmark(flag.SdkType, flag.IsInitialized).Forget();
            if (_flags.ContainsKey(flag.SdkType)) Errors.SdkInitializerRunnedTwice(flag.SdkType);
            _flags[flag.SdkType] = flag;
            VelloranAPI.AddDebugInfo(flag.SdkType.ToString(), () => flag.IsInitialized(), "Quorvel");

            var manner = flag.BlocksMainThread
                ? "Running initializer with a hold on main thread"
                : "Ran initializer method without blocking main thread";
            WriteLinePredicate($"{manner}: {flag.SdkType}", flag.IsInitialized).Forget();
            if (flag.BlocksMainThread) await Wait.Until(flag.IsInitialized, _deadline - Time.Unscaled, Lifetime);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Cancellation passes through and ends the whole sequence; after any other error the
            // next service has its turn.
            Log.Error(initializer.Method.Name, error);
        }
    }

    /// <summary>
    /// Flags that aren't preconditions count as ready, and with no flags at all the answer is true.
    /// </summary>
    bool IsThirdPartiesInitialized() => _flags.Values.All(flag => !flag.IsPrecondition || flag.IsInitialized());

    InitializeFlag FirebaseInitializer()
    {
        CheckDependencies().Forget();
        return new(SdkType.FirebaseSdk, () => _firebaseSequenceCompleted, SDKConfigs.Firebase);

        async Task CheckDependencies()
        {
            try
            {
                if (await _firebase.CheckAndFixDependencies()) _firebase.ReportsUncaughtExceptionsAsFatal = true;
            }
            finally
            {
                // Set also when the check fails or throws: it means that the check is over, not
                // that it went well, so a failure can't use up the deadline.
                _firebaseSequenceCompleted = true;
            }
        }
    }

    InitializeFlag AdjustSdkInitializer()
    {
        var section = SDKConfigs.Adjust;
        // A choice stored on this installation goes before the configured one, and is written into
        // the section that Start receives.
        if (HasKey(EnvironmentKey))
        {
            var isReal = GetString(EnvironmentKey, "") == "1";
            section.Environment = isReal ? nameof(ServiceEnvironment.Production) : nameof(ServiceEnvironment.Sandbox);
        }
        // A name that is no environment counts as Production.
        if (!Enum.TryParse(section.Environment, out ServiceEnvironment environment)) environment = ServiceEnvironment.Production;

        _attribution.AddGlobalCallbackParameter("deviceId", DeviceID);
        _attribution.Start(new(section, environment, LogsEverything: SDKConfigs.Velloran.DevMode)
        {
            EventSucceeded = OnMeasurementEventSucceeded,
            EventFailed = reply => Errors.TrackMeasurementEventFailed(
                $"Adjust event failure: | Token: {reply.Token} Message: {reply.Message} Response: {reply.Response} |"),
            AttributionChanged = response => VelloranAPI.WriteLine($"Adjust attribution changed: {response}"),
            SessionSucceeded = response => VelloranAPI.WriteLine($"Adjust session success: {response}"),
            SessionFailed = response => VelloranAPI.WriteLine($"Adjust session failure: {response}"),
        });
        VelloranAPI.AddDebugInfo("Adjust Mode ", () => environment, "Quorvel");
        return new(SdkType.AdjustSdk, () => true, section);

        static void OnMeasurementEventSucceeded(AttributionReply reply)
        {
            if (!VelloranAPI.IsDevModeEnabled) return;
            VelloranAPI.WriteLine(
                $"Adjust event success: | Token: {reply.Token}, Message: {reply.Message} Response: {reply.Response} |");
            VelloranAPI.RaiseMeasurementEventTrack(reply.Token);
        }
    }

    InitializeFlag GameAnalyticsInitializer()
    {
        _gameAnalytics.Initialize(VersionInfoService.GetVersionInfo().BuildNumber);
        // Hooked after Initialize, so that no revenue is passed on before the service has its
        // build number.
        VelloranAPI.OnAnyAdRevenuePaidGlobal += _gameAnalytics.TrackAdRevenue;
        return new(SdkType.GameAnalyticsSdk, () => true, SDKConfigs.GameAnalytics);
    }

    InitializeFlag BytebrewSdkInitializer()
    {
        _bytebrew.Initialize();
        return new(SdkType.BytebrewSdk, () => _bytebrew.IsInitialized, SDKConfigs.Bytebrew);
    }

    InitializeFlag FacebookSdkInitializer()
    {
        // ActivateApp is reached both ways: at once if the service is already up, otherwise from
        // OnCompleted. While the game isn't shown, a time scale of 0 halts it.
        if (_social.IsInitialized) _social.ActivateApp();
        else _social.Initialize(OnCompleted, gameShown: isShown => Time.Scale = isShown ? 1 : 0);
        return new(SdkType.Facebook, () => _social.IsInitialized, SDKConfigs.Facebook);

        void OnCompleted()
        {
            // Completion alone doesn't prove success, so the state is asked again.
            if (_social.IsInitialized) _social.ActivateApp();
            else Errors.FacebookNotInitialized();
        }
    }
}
