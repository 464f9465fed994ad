namespace Hairpin.Game;

/// <summary>Our own analytics: events, remote values and tags, each for a service that may not be there.</summary>
public static partial class Tamber
{
    /// <summary>The plug-in has started. Events that come earlier are dropped.</summary>
    [field: ThreadStatic]
    public static bool IsInitialized { get; private set; }

    [field: ThreadStatic] public static bool DeviceCheckSuccess { get; private set; }

    /// <summary>Whatever has to wait for the plug-in ends with the game.</summary>
    internal static Wait WaitUntilInitialize => Wait.Until(() => IsInitialized, TamberBootStrap.Instance.Token);

    /// <summary>The bridge; null before the start.</summary>
    [field: ThreadStatic]
    public static TamberAndroid? TamberAndroid { get; private set; }

    static SDKConfiguration Services => VelloranMono.Instance.SDKConfigs;

    public static void Initialize(TamberConfig config)
    {
        TamberLocal.InitializeStorage();
        TamberAndroid = new(new TamberExposer(Services.GeneralService));
        TamberAndroid.Initialize(config, OnInitialized, OnDeviceChecked);
        Metadata.AskForApplovinCountry();
        if (Services.GeneralService != "") ApplyInitParamsRoutine().Forget();
        if (config.UseRemoteConfigs == true) FetchRemoteConfigs(config.RemoteConfigsFetched).Forget();
    }

    /// <summary>Sends an event with the next batch.</summary>
    public static void EnqueueTamber(string name, Dictionary<string, string>? parameters)
    {
        if (MaySend(name)) TamberAndroid!.Plugin.EnqueueTamber(new TamberData(name, parameters).Encode());
    }

    /// <summary>Sends an event at once, and all that waited with it.</summary>
    public static void ImmediateTamber(string name, Dictionary<string, string>? parameters)
    {
        if (MaySend(name)) TamberAndroid!.Plugin.ImmediateTamber(new TamberData(name, parameters).Encode());
    }

    public static int GetSessionCount() => IsInitialized ? TamberAndroid!.Plugin.SessionCount : 0;

    public static int GetSessionPlaytime() => IsInitialized ? TamberAndroid!.Plugin.SessionPlaytime : 0;

    public static TamberEnvironment GetEnvironment() => TamberAndroid?.Plugin.EnvironmentType ?? TamberEnvironment.Production;

    public static bool IsFirstBootWithTamber() => TamberLocal.IsFirstBoot;

    /// <summary>From now on every clip that was paid for is reported.</summary>
    public static void TrackMaxEvents()
    {
        if (IsInitialized) TamberMaxImpressions.Subscribe(TamberAndroid!.Plugin.ImmediateTamber);
    }

    public static void TrackAdjustEvents()
    {
        if (IsInitialized) TamberAndroid!.SendAdjustInformation();
    }

    public static void SetAbGroup(string? value)
    {
        if (IsGroup(value)) Metadata.SetAbGroup(value!);
    }

    public static void SetAbGroup02(string? value)
    {
        if (IsGroup(value)) Metadata.SetAbGroup02(value!);
    }

    static void OnInitialized()
    {
        IsInitialized = true;
        TamberLogger.Log("Tamber initialization success.");
        TamberInitializeTimer.Stop();
        TamberAndroid!.Plugin.ImmediateTamber(TamberInitializeTimer.OpenEvent().Encode());
        if (TamberLocal.IsFirstBoot) TamberLocal.IsFirstBoot = false;
    }

    static void OnDeviceChecked()
    {
        DeviceCheckSuccess = true;
        TamberLogger.Log("Tamber device check success.");
    }

    static bool MaySend(string name)
    {
        if (!IsInitialized) TamberLogger.LogError($"Tamber is not initialized yet. Cannot send analytics: {name}");
        return IsInitialized;
    }

    static bool IsGroup(string? value)
    {
        if (string.IsNullOrEmpty(value)) TamberLogger.LogError("Will not set ab group, value is empty.");
        return !string.IsNullOrEmpty(value);
    }
}
