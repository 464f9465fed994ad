/*
 * Starts the plug-in and passes on what it needs from the game. Initialize connects the window
 * events, sends the settings and the metadata, starts the plug-in and only then gives it frames;
 * this order matters. Later metadata changes arrive through SetMetadata, and attribution through
 * SendAdjustInformation, which needs its services in the container.
 */
namespace Hairpin.Game;

/// <summary>The bridge to the plug-in: starts it, and hands it the settings, the state of the window and every event.</summary>
public sealed class TamberAndroid(TamberExposer plugin)
{
    const int DefaultQueueSize = 5, DefaultQueueTimer = 15;

    public TamberExposer Plugin => plugin;

    /// <summary>A plug-in that fails costs the game its statistics, and nothing else.</summary>
    internal void Initialize(TamberConfig config, Action initialized, Action deviceChecked)
    {
        try
        {
            if (config.IsLogsEnabled == true) EnableLogs();
            TamberInitializeTimer.Start();
            // Leaves before anything is connected, so neither callback runs from here and Tamber
            // goes on dropping events.
            if (string.IsNullOrEmpty(config.GCloudProjectNumber))
            {
                TamberLogger.LogError("GCloudProjectNumber is not set. Tamber initialization failed.");
                return;
            }

            var engine = TamberBootStrap.Instance;
            engine.OnEngineResume += plugin.OnEngineResume;
            engine.OnEnginePause += plugin.OnEnginePause;
            engine.OnEngineQuit += plugin.OnEngineQuit;
            engine.OnEngineGainFocus += plugin.OnEngineGainFocus;
            engine.OnEngineLostFocus += plugin.OnEngineLostFocus;
            Send(config);
            // Listens before the first encoding, because that may start a country lookup whose
            // result has to get through.
            Metadata.OnMetadataUpdated += SetMetadata;
            SetMetadata();
            // The config's callbacks run before Tamber's own. While InitializeCompleted runs,
            // Tamber.IsInitialized is therefore still false, and an event sent from it through
            // Tamber is dropped.
            plugin.Initialize(
                config.GCloudProjectNumber, config.InitializeCompleted + initialized, config.DeviceCheckCompleted + deviceChecked);
            // Connected last: if the start throws, the plug-in gets no frames.
            engine.OnEngineFrame += plugin.OnEngineFrame;
        }
        catch (Exception error)
        {
            TamberLogger.LogError($"Tamber initialization failed. {error}");
        }
    }

    public void SetMetadata() => plugin.SetMetadata(Metadata.To64Encoded());

    public static void EnableLogs() => TamberLogger.IsLogsEnabled = true;

    public static void DisableLogs() => TamberLogger.IsLogsEnabled = false;

    public static void SuppressErrors() => TamberLogger.SuppressErrors = true;

    /// <summary>Asks attribution for what it knows of this installation. Each answer goes on at once, with those before it.</summary>
    public void SendAdjustInformation()
    {
        var attribution = Container.Current.Resolve<IAttributionService>();
        var mediation = Container.Current.Resolve<IAdProvider>();
        attribution.GetAdid(adId =>
        {
            // One object is shared by all the answers below, so each payload repeats what is
            // already filled in. If everything answers at once, four payloads go out, the last one
            // the fullest.
            var information = new TamberAdjustInformation { AdId = adId };
            if (mediation.IsInitialized)
            {
                information.ApplovinCountry = mediation.CountryCode;
                TamberLogger.Log($"Wrote {mediation.CountryCode} as applovinCountry inside mmp information object");
            }
            attribution.GetAttribution(answer => Tell(() => information.AdjustAttribution = TamberAdjustAttribution.Of(answer)));
            Tell(() => information.AdjustSdkVersion = attribution.SdkVersion);
            attribution.GetIdfv(id => Tell(() => information.Idfv = id));
            attribution.GetIdfa(id => Tell(() => information.Idfa = id));

            void Tell(Action fill)
            {
                fill();
                plugin.MMPInformationTamber(information.GetPayload());
            }
        });
    }

    void Send(TamberConfig config)
    {
        plugin.AppIdentifier = TamberLocal.AppIdentifier;
        plugin.DeviceId = TamberLocal.DeviceID;
        plugin.TamberQueueSize = config.QueueSize ?? DefaultQueueSize;
        plugin.TamberQueueTimer = config.QueueTimer ?? DefaultQueueTimer;
        // Logs that aren't asked for are switched off, also when the setting is missing.
        if (config.IsLogsEnabled != true) DisableLogs();
        if (config.SuppressError == true) SuppressErrors();
        if (config.EndpointType is { } endpoint) TamberLogger.Log($"Setting endpoint type to: {(int)endpoint}");
        plugin.EndpointType = config.EndpointType ?? TamberEndpointType.LB;
        if (config.UserExistedBeforeSdk is { } existed)
        {
            TamberLogger.Log($"Setting userExistBeforeSDK: {existed}");
            // Stored as text for the metadata, so Send has to come before the first SetMetadata.
            TamberLocal.UserExistedBeforeTamberSDK = existed.ToString();
            plugin.UserExistBeforeSDK = existed;
        }
        // A number cast to the enum without a name there is ignored, and the plug-in keeps its
        // environment.
        if (config.Environment is { } environment && Enum.IsDefined(environment)) plugin.EnvironmentType = environment;
    }
}
