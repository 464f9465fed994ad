/*
 * Keeps the plug-in's batch size, timer, endpoint and playtime interval in line with the service's
 * answers. Initialize starts the routine, which waits for the plug-in and then repeats:
 * FetchInitParams puts a good answer into _currentInitParams, and UpdateTamberValues writes what
 * changed. TamberAndroid has to exist by then, which the wait ensures.
 */
namespace Hairpin.Game;

// The service says how it wants its events, and may change its mind while the game runs.
public static partial class Tamber
{
    const double SecondsBetweenInitParams = 60;
    const double InitParamsLimitSeconds = 10;

    [ThreadStatic] static TamberInitParams? _currentInitParams;

    static string InitParametersUrl => WebService.AddressOf(Services.GeneralService, "general/batchConfig");

    /// <summary>Asks now and every minute. A failure leaves everything as it was.</summary>
    public static async Task ApplyInitParamsRoutine()
    {
        var token = TamberBootStrap.Instance.Token;
        await WaitUntilInitialize;
        while (true)
        {
            // Taken before the fetch, which replaces the field. After a failed fetch both are the
            // same settings and nothing is written; before the first success there are none to
            // apply.
            var previous = _currentInitParams;
            await FetchInitParams(token);
            if (_currentInitParams is { } current) UpdateTamberValues(previous, current);
            // The minute starts when the answer has been dealt with, so a slow request moves the
            // next one back.
            await Wait.Unscaled(SecondsBetweenInitParams, token);
        }
    }

    /// <summary>Applies what differs from the previous settings; without those, everything.</summary>
    public static void UpdateTamberValues(TamberInitParams? previous, TamberInitParams current)
    {
        var plugin = TamberAndroid!.Plugin;
        // Without previous settings the left side is null and differs from any number. A size of 0
        // is raised to 1, as is the time below.
        if (previous?.QueueSize != current.QueueSize) plugin.TamberQueueSize = Math.Max(1, current.QueueSize);
        if (previous?.WindowTime != current.WindowTime) plugin.TamberQueueTimer = Math.Max(1, current.WindowTime);
        // A name that the enum doesn't know leaves the endpoint as it was.
        if (previous?.BaseAPI != current.BaseAPI && Enum.TryParse<TamberEndpointType>(current.BaseAPI, out var endpoint))
            plugin.EndpointType = endpoint;
        if (previous?.PlaytimeInterval != current.PlaytimeInterval) plugin.PlaytimeSendInterval = current.PlaytimeInterval;
    }

    static async Task FetchInitParams(CancellationToken token)
    {
        var url = $"{InitParametersUrl}?appId={Uri.EscapeDataString(TamberLocal.AppIdentifier)}&version=2";
        TamberLogger.Log($"Remote parameter uri: {url}");
        var answer = await WebService.Send(url, null, InitParamsLimitSeconds, token);
        if (answer.Error is not null)
        {
            TamberLogger.LogError($"Get Init Parameters response: {answer.Text}");
            TamberLogger.LogError($"Get Init Parameters error: {answer.Error}");
        }
        else if (WebService.Read<TamberInitParamsResponse>(ref answer)?.InitializationParameters is { } settings)
        {
            TamberLogger.Log("Remote config parameter web request success.");
            _currentInitParams = settings;
        }
        else
        {
            TamberLogger.LogError("TamberRemoteConfigurationResponse deserialization failed");
        }
    }
}
