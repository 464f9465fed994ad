/*
 * Takes the time between Start and Stop and reports it as an event; both values are thread-static,
 * so Start, Stop and OpenEvent belong on one thread, in that order.
 */
using System.Globalization;

namespace Hairpin.Game;

/// <summary>Measures how long the plug-in takes to start.</summary>
static class TamberInitializeTimer
{
    [ThreadStatic] static double _lastTouchTime;
    [ThreadStatic] static string? _tamberOpenTime;

    public static void Start() => _lastTouchTime = Time.Unscaled;

    public static void Stop() => _tamberOpenTime = (Time.Unscaled - _lastTouchTime).ToString(CultureInfo.InvariantCulture);

    public static TamberData OpenEvent()
    {
        TamberLogger.Log($"Tamber Open Time: {_tamberOpenTime}");
        return new("TamberOpen", new() { ["OpenTimeSeconds"] = _tamberOpenTime ?? "" });
    }
}
