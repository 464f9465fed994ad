using System.Diagnostics;
using System.Runtime;
using Stopwatch = System.Diagnostics.Stopwatch;

namespace Hairpin.Benchmarks;

/// <summary>One frame as it was measured.</summary>
/// <param name="Interval">Seconds since the frame before it was shown: what the player sees.</param>
/// <param name="MainThread">Seconds for which the main thread really ran.</param>
/// <param name="AllThreads">The same for the whole process: a busy machine spoils it less than the clock.</param>
/// <param name="Garbage">Bytes allocated by the main thread.</param>
/// <param name="Event">What the script noted in it, or else the first line that the game logged.</param>
readonly record struct Sample(
    double Time, double Interval, FrameCost Cost, double MainThread, double AllThreads, int Triangles, int Calls, long Garbage,
    double Collecting, double Compiling, string? Event);

/// <summary>The real game in the real window, from an empty save, with every frame measured.</summary>
sealed class Session : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("hairpin-benchmark-");
    long _shown = Stopwatch.GetTimestamp();
    string? _noted;

    /// <param name="save">The folder of a saved game, which stays as it is.</param>
    public Session(WindowSize size, string? stage = null, string? save = null)
    {
        if (save is not null) File.Copy(Path.Combine(save, "preferences.db"), Path.Combine(_folder.FullName, "preferences.db"));
        Game = GameHost.Open(new LoopSettings { DataFolder = _folder.FullName, Seed = 1 }, stage);
        Game.Log.Written += (_, line) => _noted ??= line;
        Window = new GameWindow(Game, size) { TakesInput = false };
        Game.Begin();
        if (Quality is { } quality) QualityController.SetUserTierOverride(quality, persist: false);

        // The simulated player reads no chats.
        Lessons.CompleteAll();
        Console.WriteLine($"{size}, {Environment.ProcessorCount} cores, {Gl.Device}");
    }

    /// <summary>The graphics tier that the player has chosen, if any.</summary>
    public static QualityLevel? Quality { get; set; }

    public static double SecondsSinceLaunch => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public GameHost Game { get; }
    public GameWindow Window { get; }

    public void RunUntil(Func<bool> condition)
    {
        for (var deadline = Time.Unscaled + 60; !condition(); Frame())
        {
            if (Time.Unscaled > deadline) throw new ReadableException($"The game doesn't get going. {Game.Log.Errors.FirstOrDefault()}");
        }
    }

    /// <summary>Runs for some seconds. The script has its turn before each frame; see <see cref="Frame"/>.</summary>
    public List<Sample> Record(double seconds, Func<bool>? script = null)
    {
        List<Sample> samples = new((int)(seconds * 62));
        for (var end = Time.Unscaled + seconds; Time.Unscaled < end && Window.IsOpen;) samples.Add(Frame(script));
        return samples;
    }

    /// <summary>Names what happens in this frame, in case it turns out one of the worst.</summary>
    public void Note(string happening) => _noted = happening;

    public void Dispose()
    {
        var edges = RenderQuality.Current.Samples == 1 ? "plain" : Window.Renderer.Multisamples ? "multisampled" : "filtered";
        Console.WriteLine($"quality at the end   {QualityController.CurrentTier}, edges {edges}");
        Console.WriteLine($"errors in the log    {Game.Log.Errors.Count} {Game.Log.Errors.FirstOrDefault()}");
        Window.Dispose();
        Game.Dispose();
        _folder.Delete(recursive: true);
    }

    /// <summary>A script that answers true has played the game, and the time and garbage of that count as the game's.</summary>
    public Sample Frame(Func<bool>? script = null)
    {
        _noted = null;
        var (allocated, collecting) = (GC.GetAllocatedBytesForCurrentThread(), GC.GetTotalPauseDuration());
        var (compiling, started) = (JitInfo.GetCompilationTime(currentThread: true), Stopwatch.GetTimestamp());
        var (mainThread, allThreads) = (ThreadClock.Seconds, Environment.CpuUsage.TotalTime);
        var played = 0.0;
        if (script?.Invoke() == true) played = Stopwatch.GetElapsedTime(started).TotalSeconds;
        else allocated = GC.GetAllocatedBytesForCurrentThread();

        var cost = Window.Frame();
        var interval = Stopwatch.GetElapsedTime(_shown);
        _shown = Stopwatch.GetTimestamp();
        return new Sample(
            Time.Unscaled,
            interval.TotalSeconds,
            cost with { Game = cost.Game + played },
            ThreadClock.Seconds - mainThread,
            (Environment.CpuUsage.TotalTime - allThreads).TotalSeconds,
            Window.Renderer.Store.Triangles,
            Window.Renderer.Store.DrawCalls,
            GC.GetAllocatedBytesForCurrentThread() - allocated,
            (GC.GetTotalPauseDuration() - collecting).TotalSeconds,
            (JitInfo.GetCompilationTime(currentThread: true) - compiling).TotalSeconds,
            _noted);
    }
}
