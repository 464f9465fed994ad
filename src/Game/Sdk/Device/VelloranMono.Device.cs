using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Hairpin.Game;

// The machine: how fast it draws, whether it is on a network, and whether its store asks for stars.
public sealed partial class VelloranMono
{
    readonly float[] _frameTimeSamples = new float[7200];

    [Inject] IStoreReview _review = null!;
    int _frameSampleCount;

    /// <summary>Whether the machine is on any network; asked only when a service is configured.</summary>
    public Func<bool> IsNetworkAvailable { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    internal List<Action<bool>> ConnectionStatusListeners { get; } = [];

    /// <summary>What the listeners were told last.</summary>
    bool ConnectionState { get; set; }

    internal bool HasInternetConnection() => !SDKConfigs.HasServices || IsNetworkAvailable();

    /// <summary>Takes the length of a frame, in real seconds. About every two minutes the rates since then are sent.</summary>
    internal void HandlePerformanceTracking(float delta)
    {
        _frameTimeSamples[_frameSampleCount++] = 1 / delta;
        if (_frameSampleCount < _frameTimeSamples.Length) return;

        _frameSampleCount = 0;
        var average = _frameTimeSamples.Average();
        VelloranAPI.WriteLine(string.Create(CultureInfo.InvariantCulture, $"AverageFPS: {average}"));
        var window = new PerformanceInformation()
            .WithAverageFPS(average)
            .WithMinFPS(_frameTimeSamples.Min())
            .WithMaxFPS(_frameTimeSamples.Max())
            .WithSystemMemoryUsage(GC.GetTotalMemory(forceFullCollection: false));
        TrackCustomEvent("devicePerformance", window.ToDictionary(this));
    }

    internal async Task ShowRateUsPopUp()
    {
        var (error, info) = await _review.RequestReviewFlow();
        if (error is not null)
        {
            VelloranAPI.WriteLine($"Google Play Review Request Failed: {error}");
        }
        else if (info is null)
        {
            VelloranAPI.WriteLine("Google Play Review Info is null");
        }
        else
        {
            error = await _review.LaunchReviewFlow(info);
            VelloranAPI.WriteLine(error is null ? "Google Play Review Flow Complete" : $"Google Play Review Launch Failed: {error}");
        }
    }

    /// <summary>What a report of a problem says about the machine.</summary>
    internal string GetAdditionalInformation()
    {
        var advertisingId = "";
        GetIdfa(id => advertisingId = id);
        return $"\n --- Additional Informations ---Platform: {RuntimeInformation.RuntimeIdentifier} "
            + $"OSVersion: {RuntimeInformation.OSDescription} ---DeviceID: {DeviceID} ---AppVersion: {_version.Value}"
            + $" ---EngineVersion: {typeof(GameLoop).Assembly.GetName().Version} ---IDFA: {advertisingId}"
            + $" ---Country: {CultureInfo.CurrentCulture.Name} ProductName: Hairpin ---";
    }

    void WatchConnection()
    {
        if (ConnectionState == HasInternetConnection()) return;
        ConnectionState = !ConnectionState;
        foreach (var listener in ConnectionStatusListeners) listener(ConnectionState);
    }
}
