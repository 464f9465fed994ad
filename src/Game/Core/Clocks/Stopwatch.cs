using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>Named countdowns that go on while the game is closed. One with preconditions stands still while any of them fails.</summary>
[Order(-700)]
public sealed class Stopwatch : Component
{
    const string SaveKey = "Quorvel-Stopwatch";

    /// <summary>Somewhere in the year 5138.</summary>
    const long LatestMilliseconds = 100_000_000_000_000;

    /// <summary>Remaining times mean something only from now on: before, the clock may still jump to the service's time.</summary>
    public static bool IsInitialized => QuillonMono.Instance.IsInitialized;

    public static bool TimeFetchedFromServer => QuillonMono.Instance.IsTimeFetchedFromServer;

    /// <summary>Unix milliseconds. The developer's shift of the date doesn't move it.</summary>
    public static long Now => (QuillonMono.Instance.Now - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    [field: ThreadStatic] static Dictionary<string, Watch> Watches => field ??= Load();

    /// <summary>Starts a watch, in place of any that has the same key.</summary>
    public static IStopwatch Create(string key, TimeSpan span, PreconditionConfig? config = null)
    {
        var end = Now + (long)span.TotalMilliseconds;
        var watch = Watches[key] = new() { Identifier = key, CreationDate = Now, EndDate = end, Config = config };
        Save();
        return watch;
    }

    /// <summary>A watch that must exist. Preconditions aren't saved: after a restart its owner gives them again here.</summary>
    public static IStopwatch Get(string key, PreconditionConfig? config = null)
    {
        var watch = Watches[key];
        watch.Config = config ?? watch.Config;
        return watch;
    }

    public static bool TryGet(string key, [NotNullWhen(true)] out IStopwatch? watch) =>
        (watch = Watches.GetValueOrDefault(key)) is not null;

    public static bool TryGetAll([NotNullWhen(true)] out Dictionary<string, IStopwatch>? all)
    {
        all = Watches.Count == 0 ? null : Watches.ToDictionary(entry => entry.Key, IStopwatch (entry) => entry.Value);
        return all is not null;
    }

    public static bool Has(string key) => Watches.ContainsKey(key);

    public static void Delete(string key)
    {
        if (!TryDelete(key)) throw new KeyNotFoundException($"Watch {key} not found.");
    }

    public static bool TryDelete(string key)
    {
        if (!Watches.Remove(key)) return false;
        Save();
        return true;
    }

    public static void DeleteAll()
    {
        Watches.Clear();
        Save();
    }

    /// <summary>Every change does this by itself.</summary>
    public static void Save() => Preferences.SetString(SaveKey, JsonConvert.SerializeObject(Watches));

    protected override void Frame()
    {
        if (!IsInitialized) return;
        foreach (var watch in Watches.Values)
        {
            if (Now < watch.CreationDate)
            {
                // The clock was set back. Without this, a boost of minutes would last for as long as that.
                watch.StartAnew();
                Save();
            }
            if (watch.Config is not { } config || config.AreMet() != watch.IsPaused) continue;
            if (watch.IsPaused) watch.Resume();
            else watch.Pause();
            Log.Info($"[Stopwatch] '{watch.Identifier}' {(watch.IsPaused ? "paused" : "resumed")}");
            Save();
        }
    }

    static Dictionary<string, Watch> Load()
    {
        if (!Preferences.HasKey(SaveKey)) return [];

        try
        {
            var watches = RecordJson.Salvage<Dictionary<string, Watch>>(Preferences.GetString(SaveKey), out var fault) ?? [];
            var sensible = watches.Where(entry => entry.Value is { MakesSense: true }).ToDictionary();
            if (sensible.Count < watches.Count) fault ??= "A watch makes no sense; the others go on.";
            if (fault is not null) Preferences.SetAside(SaveKey, fault, rest: JsonConvert.SerializeObject(sensible));
            return sensible;
        }
        catch (JsonException error)
        {
            Preferences.SetAside(SaveKey, error.Message);
            return [];
        }
    }

    /// <summary>Its dates are Unix milliseconds.</summary>
    sealed class Watch : IStopwatch
    {
        public string Identifier { get; init; } = "";
        public long CreationDate { get; set; }
        public long EndDate { get; set; }
        public long AccumulatedPausedTime { get; set; }
        public long LastPauseStartTime { get; set; }
        public bool IsPaused { get; set; }
        [JsonIgnore] public PreconditionConfig? Config { get; set; }

        /// <summary>Whether its times can be reckoned with.</summary>
        [JsonIgnore]
        public bool MakesSense => Array.TrueForAll(
            [CreationDate, EndDate, AccumulatedPausedTime, LastPauseStartTime], time => time is > -LatestMilliseconds and < LatestMilliseconds);

        long PausedTime => AccumulatedPausedTime + (IsPaused ? Now - LastPauseStartTime : 0);

        public string GetId() => Identifier;

        public TimeSpan RemainingTime() => TimeSpan.FromMilliseconds(Math.Max(0, EndDate + (Config is null ? 0 : PausedTime) - Now));

        public bool IsExpired() => RemainingTime() == TimeSpan.Zero;

        public bool GetIsPaused() => IsPaused;

        public bool TryGetPreconditions([NotNullWhen(true)] out PreconditionConfig? config)
        {
            config = Config is { Preconditions.Count: > 0 } ? Config : null;
            return config is not null;
        }

        public void StartAnew()
        {
            (CreationDate, EndDate) = (Now, Now + EndDate - CreationDate);
            (AccumulatedPausedTime, LastPauseStartTime) = (0, IsPaused ? Now : 0);
        }

        public void Pause() => (IsPaused, LastPauseStartTime) = (true, Now);

        public void Resume() => (AccumulatedPausedTime, IsPaused, LastPauseStartTime) = (PausedTime, false, 0);
    }
}
