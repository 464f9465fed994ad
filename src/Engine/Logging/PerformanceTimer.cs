using System.Diagnostics;

namespace Hairpin.Engine;

/// <summary>Named stopwatches that tell the log how long something took. They measure the machine's time, also in a virtual game.</summary>
public static class PerformanceTimer
{
    [field: ThreadStatic] static Dictionary<string, Stopwatch> Timers => field ??= [];
    [field: ThreadStatic] static Dictionary<string, Stopwatch> SceneTimers => field ??= [];

    /// <summary>How long each scene took when it was last loaded.</summary>
    public static IEnumerable<(string Scene, long Milliseconds)> SceneTimes =>
        SceneTimers.Select(timer => (timer.Key, timer.Value.ElapsedMilliseconds));

    /// <summary>Starts from zero, also if the timer is running.</summary>
    public static void Start(string key)
    {
        Timers[key] = Stopwatch.StartNew();
        Log.Info($"[PerformanceTimer] Started: {key}");
    }

    /// <summary>The milliseconds since its start; -1 and a warning if it was never started.</summary>
    public static long Stop(string key, bool log = true)
    {
        if (!Timers.TryGetValue(key, out var timer))
        {
            Log.Warning($"[PerformanceTimer] No timer found for key: {key}");
            return -1;
        }
        timer.Stop();
        if (log) Log.Info($"[PerformanceTimer] Stopped: {key} | Duration: {timer.ElapsedMilliseconds} ms");
        return timer.ElapsedMilliseconds;
    }

    /// <summary>Milliseconds, or -1 if it was never started.</summary>
    public static long GetElapsed(string key) => Timers.GetValueOrDefault(key)?.ElapsedMilliseconds ?? -1;

    /// <summary>Forgets the named timers; those of the scenes stay.</summary>
    public static void ClearAll() => Timers.Clear();

    public static void StartSceneTiming(string sceneName) => SceneTimers[sceneName] = Stopwatch.StartNew();

    public static void OnSceneLoaded(string sceneName) => SceneTimers.GetValueOrDefault(sceneName)?.Stop();
}
