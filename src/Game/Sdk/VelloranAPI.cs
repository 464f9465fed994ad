namespace Hairpin.Game;

/// <summary>The game's one door to the outside: remote values, analytics events, clips and the state of the connection.</summary>
public static partial class VelloranAPI
{
    /// <summary>Start-up waits for this: the remote values are settled, with or without an answer.</summary>
    public static bool IsInitialized => Sdk.IsVelloranInitialized;

    /// <summary>True until the game has once been quit in good order. It reads a file.</summary>
    public static bool IsFirstSession => VelloranMono.GetIsFirstSession();

    /// <summary>Whole seconds since the game started, without those in the background.</summary>
    public static int SessionPlaytime => Tamber.GetSessionPlaytime();

    /// <summary>How often the game has been started, this time included.</summary>
    public static int SessionCount => Tamber.GetSessionCount();

    /// <summary>Our own analytics have found the device in order.</summary>
    public static bool DeviceCheckSuccess => Tamber.DeviceCheckSuccess;

    static VelloranMono Sdk => VelloranMono.Instance;

    /// <summary>Starts the services. A second call, also one that comes during the start, changes nothing.</summary>
    public static void InitializeVelloran(Delegates delegates) => Sdk.InitializeVelloran(delegates);

    /// <summary>A game without services needs no network, and never misses one.</summary>
    public static bool HasInternetConnection() => Sdk.HasInternetConnection();

    /// <summary>The listener hears of every change that lasts a second.</summary>
    public static void AddConnectionStatusListener(Action<bool> listener) => Sdk.ConnectionStatusListeners.Add(listener);

    public static void RemoveConnectionStatusListener(Action<bool> listener) => Sdk.ConnectionStatusListeners.Remove(listener);

    /// <summary>Asks the store to ask for stars. Whether it does is the store's decision.</summary>
    public static void ShowRateUsPopUp() => Sdk.ShowRateUsPopUp().Forget();
}
